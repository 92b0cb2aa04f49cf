import type { Point } from '@/platform/coordinates'
import { map } from '@/settings'

/** `StaticMapImage`: the address of a map picture with a marker and its label. */
export function mapPicture({ lng, lat }: Point, label: string): string {
  const text = label.length > 10 ? `${label.slice(0, 10)}...` : label
  const at = `${lng},${lat}`
  const labels = `${encodeURIComponent(text)},2,0,12,0xff7700,0xffffff:${at}`
  return `${map.staticMapUrl}?size=330*150&markers=mid,0xFF0000,A:${at}&labels=${labels}&key=${map.staticMapKey}`
}
