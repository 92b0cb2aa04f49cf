import type { MapMarker } from '@/platform/MapView.vue'
import { staticUrl } from '@/settings'
import { split, txt } from '@/utils/text'

/** A colleague's last reported position: latitude, longitude, in WGS-84. */
export interface StaffPosition {
  position?: string | null
  avatar?: string | null
  nickname?: string | null
  mobile?: string | null
}

const rounded = (part = '') => (part.trim() ? Math.round(Number(part) * 1e6) / 1e6 : NaN)

/** People without a position are left out; those at one place share a marker, so that each can be read. */
export function staffMarkers(rows: readonly StaffPosition[]): MapMarker[] {
  const markers: MapMarker[] = []
  rows.forEach(({ position, avatar, nickname, mobile }, id) => {
    const [lat, lng, ...rest] = split(position).map(rounded)
    if (rest.length || !Number.isFinite(lat) || !Number.isFinite(lng)) return
    const text = txt`店员：${nickname} ${mobile}`
    const there = markers.find((marker) => marker.lat === lat && marker.lng === lng)
    if (there) there.text += `\n${text}`
    else markers.push({ id, lat: lat!, lng: lng!, text, picture: avatar || `${staticUrl}/static/header.png` })
  })
  return markers
}
