import type { Point } from '@/platform/coordinates'

/**
 * The address of a picture that shows a point with its label. Labels hold at most 10 characters, and
 * none of the signs by which the picture service parts its fields.
 */
export function mapPictureUrl({ lat, lng }: Point, label: string, { staticMapUrl, staticMapKey }: { staticMapUrl: string; staticMapKey: string }): string {
  const letters = [...label.replace(/[,:;|]/g, ' ').trim()]
  const text = letters.length > 10 ? `${letters.slice(0, 10).join('')}...` : letters.join('')
  const query = new URLSearchParams({
    size: '330*150',
    markers: `mid,0xFF0000,A:${lng},${lat}`,
    labels: `${text},2,0,12,0xff7700,0xffffff:${lng},${lat}`,
    key: staticMapKey,
  })
  return `${staticMapUrl}?${query.toString()}`
}
