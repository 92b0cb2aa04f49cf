import { map } from '@/settings'
import type { Point } from './coordinates'
import { Failure } from './failure'
import { http } from './http'

/** The geocoder's result for a place. */
export interface GeocodeResult {
  location: Point
  address?: string
  /** The place's common name. */
  formatted_addresses?: { recommend?: string }
  address_component: { province: string; city: string; district: string }
}

export const hasGeocoder = map.geocoderUrl !== ''

async function ask(fields: Record<string, string>): Promise<GeocodeResult> {
  if (!hasGeocoder) throw new Failure('当前环境不支持地址查询')
  const { body } = await http({ url: map.geocoderUrl, data: { ...fields, key: map.key } })
  const { result } = (body ?? {}) as { result?: GeocodeResult }
  if (!result) throw new Error('The geocoder gave no result')
  return result
}

export const placeAt = ({ lat, lng }: Point) => ask({ location: `${lat},${lng}` })
export const placeNamed = (address: string) => ask({ address })
