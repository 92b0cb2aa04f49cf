import gcoord from 'gcoord'

export interface Point {
  lat: number
  lng: number
}

const convert =
  (from: Parameters<typeof gcoord.transform>[1], to: typeof from) =>
  (point: Point): Point => {
    const [lng, lat] = gcoord.transform([point.lng, point.lat], from, to)
    return { lat, lng }
  }

export const toGcj02 = convert(gcoord.WGS84, gcoord.GCJ02)
export const toWgs84 = convert(gcoord.GCJ02, gcoord.WGS84)
