import { placeAt, type GeocodeResult } from '@/platform/geocoder'
import { http } from '@/platform/http'
import { locate } from '@/platform/device'
import { local } from '@/platform/local'
import { staticUrl } from '@/settings'
import { regionPath } from './text'

export interface UserLocation {
  location: { lat: number; lng: number }
  province: string
  city: string
  district: string
}

declare module '@/platform/local' {
  interface LocalRecords {
    userLocation: UserLocation
  }
}

/** Where the user is now; rejects when the phone or the geocoder doesn't tell. */
export const address = async (): Promise<GeocodeResult> => placeAt(await locate('gcj02'))

/** Locates the user and remembers the region for every list. */
export async function locateUser(): Promise<UserLocation> {
  const { location, address_component } = await address()
  const { province, city, district } = address_component
  const found = { location, province, city, district }
  local.set('userLocation', found)
  return found
}

/** The remembered region as filters take it; the empty text while there is none. */
export function userRegion(): string {
  const { province, city, district } = local.get('userLocation') ?? {}
  return regionPath(province, city, district)
}

/** A node of the region tree: provinces hold cities, cities hold districts. */
export interface Region {
  name: string
  code: string
  children?: Region[]
}

let tree: Promise<Region[]> | undefined

/** The region tree; read-only, and fetched once. */
export function regions(): Promise<Region[]> {
  tree ??= http({ url: `${staticUrl}/regions.json` }).then(({ body }) => {
    if (!Array.isArray(body)) throw new Error('No region tree')
    return body as Region[]
  })
  tree.catch(() => (tree = undefined)) // the next one asks again
  return tree
}
