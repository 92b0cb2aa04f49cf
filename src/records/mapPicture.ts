import type { Point } from '@/platform/coordinates'
import { map } from '@/settings'

/** `StaticMapImage`: the address of a map picture with a marker and its label. The signs that part its fields can't stand in a label. */
export function mapPicture({ lng, lat }: Point, label: string): string {
  const plain = label.replace(/[,:|]/g, ' ')
  const text = plain.length > 10 ? `${plain.slice(0, 10)}...` : plain
  const at = `${lng},${lat}`
  const labels = `${encodeURIComponent(text)},2,0,12,0xff7700,0xffffff:${at}`
  return `${map.staticMapUrl}?size=330*150&markers=mid,0xFF0000,A:${at}&labels=${labels}&key=${map.staticMapKey}`
}
