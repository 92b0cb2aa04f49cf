import type { Point } from './coordinates'
import { overlay } from './overlay'
import { loadPart } from './parts'

/** A place as its chooser gives it, in GCJ-02 like every position that records keep. */
export interface Place extends Point {
  name: string
  address: string
}

/** Where maps open when nothing says where the user is. */
export const defaultCentre: Point = { lat: 39.909, lng: 116.39742 }

/** The point of a position as records keep it, "longitude,latitude"; nothing when it holds no two numbers. */
export function pointOf(position: string | null | undefined): Point | undefined {
  const [lng, lat] = (position ?? '').split(',').map((part) => (part.trim() ? Number(part) : NaN))
  return Number.isFinite(lat) && Number.isFinite(lng) ? { lat: lat!, lng: lng! } : undefined
}

/** Lets the user choose a place on the map; nothing when the choice was called off. */
export const chooseLocation = async (start?: Point): Promise<Place | undefined> =>
  overlay<Place>((await loadPart(() => import('./PlaceChooser.vue'))).default, { start })

/** Shows a place on a map, with the way there. */
export const openLocation = async (place: Place): Promise<void> =>
  overlay((await loadPart(() => import('./PlaceViewer.vue'))).default, { place })
