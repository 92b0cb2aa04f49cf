import { pointOf } from '@/platform/map'
import type { Point } from '@/platform/coordinates'
import type { MapMarker } from '@/platform/MapView.vue'

/** `MapAreaNode`: a district with its roads, a road with its communities, and how many listings lie in each. */
interface Area {
  id: number | string
  name: string
  /** "longitude,latitude", or nothing. */
  position?: string | null
  house_num: number | string
}
type CommunityArea = Area
interface RoadArea extends Area {
  rq?: CommunityArea[]
}
export interface DistrictArea extends Area {
  region: string
  road?: RoadArea[]
}

/** An area as the map shows it: it knows what it belongs to, and what lies in it. */
export interface MapNode extends Area {
  region: string
  road_id?: Area['id']
  below: Area[]
}

/** What the map shows: 0 districts, 1 roads, 2 communities. */
export type Level = 0 | 1 | 2

/** The scales from which roads and communities are shown. */
export type Steps = readonly [roads: number, communities: number]

export function levelOf(scale: number, [roads, communities]: Steps): Level {
  const whole = Math.ceil(scale)
  return whole >= communities ? 2 : whole >= roads ? 1 : 0
}

/** The nodes of each level. Roads and communities without a listing are left out, districts show their 0. */
export function levelsOf(districts: readonly DistrictArea[]): Record<Level, MapNode[]> {
  const found = (area: Area) => pointOf(area.position) !== undefined
  const offers = (area: Area) => found(area) && Number(area.house_num) > 0
  const roads = districts.flatMap(({ region, road = [] }) => road.filter(offers).map((area) => ({ ...area, region, below: area.rq ?? [] })))
  return {
    0: districts.filter(found).map((area) => ({ ...area, below: area.road ?? [] })),
    1: roads,
    2: roads.flatMap(({ region, id, below }) => below.filter(offers).map((area) => ({ ...area, region, road_id: id, below: [] }))),
  }
}

export const markerOf = ({ id, name, house_num, position }: MapNode): MapMarker => ({
  id: Number(id),
  text: `${name}${house_num}套`,
  ...pointOf(position)!,
})

/** Where the map goes when a district or road is tapped: to the first area in it that has listings, so that something is in view. */
export function inside({ below, position }: MapNode): Point {
  const points = below.filter((area) => pointOf(area.position))
  return pointOf((points.find(({ house_num }) => Number(house_num) > 0) ?? points[0])?.position ?? position)!
}
