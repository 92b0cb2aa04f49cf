import type { Point } from '@/platform/coordinates'
import { pointOf } from '@/platform/map'
import type { MapMarker } from '@/platform/MapView.vue'
import { map } from '@/settings'
import { listOf } from '@/utils/text'
import type { Text, Value } from '../../parts/listings'

/** A district, road or community, with the number of listings in it. */
interface Area {
  id: number | string
  name: Text
  /** "longitude,latitude", or nothing. */
  position?: Text
  house_num: Value
}
export interface DistrictArea extends Area {
  region: Text
  road?: (Area & { rq?: Area[] | null })[] | null
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/fwfw/map_find_house_get_message_all': DistrictArea[] | null
  }
}

/** An area as the map shows it: it knows what it belongs to, and what lies in it. */
export interface MapNode extends Area {
  region: Text
  road_id?: Area['id']
  below: Area[]
}
export interface AreaMarker extends MapMarker {
  level: Level
  node: MapNode
}

export type Level = 'districts' | 'roads' | 'communities'

export const startCentre: Point = pointOf(map.centre)!

export function levelOf(scale: number): Level {
  const whole = Math.ceil(scale)
  return whole >= 15 ? 'communities' : whole >= 11 ? 'roads' : 'districts'
}

/** The same on the early map. Exactly on a threshold, the markers stay as they are. */
export function earlyLevelOf(scale: number): Level | undefined {
  if (scale === 12.3 || scale === 16.3) return undefined
  return scale > 16.3 ? 'communities' : scale > 12.3 ? 'roads' : 'districts'
}

const isPlaced = (area: Area) => pointOf(area.position) !== undefined
export const hasListings = (area: Area): boolean => isPlaced(area) && Number(area.house_num) > 0

/** The nodes of each level: all districts, and the roads and communities that `keeps` accepts. */
export function levelsOf(tree: DistrictArea[] | null | undefined, keeps: (area: Area) => boolean): Record<Level, MapNode[]> {
  const districts = listOf(tree).map((area) => ({ ...area, below: listOf(area.road) }))
  const roads = districts.flatMap(({ region, below }) => below.filter(keeps).map((area) => ({ ...area, region, below: listOf(area.rq) })))
  const communities = roads.flatMap(({ region, id, below }) =>
    below.filter(keeps).map((area) => ({ ...area, region, road_id: id, below: [] })),
  )
  return { districts, roads, communities }
}

/** One marker for each node of the level that has a position. */
export const markersOf = (levels: Record<Level, MapNode[]>, level: Level, label: (node: MapNode) => string): AreaMarker[] =>
  levels[level].filter(isPlaced).map((node) => ({ id: Number(node.id), text: label(node), ...pointOf(node.position)!, level, node }))

/** The map's target when a district or road is tapped: its first area with listings, so that something is in view. */
export const inside = ({ below, position }: MapNode): Point =>
  pointOf((below.find(hasListings) ?? below.find(isPlaced))?.position ?? position)!
