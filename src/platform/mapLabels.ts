/** A marker's position in pixels, and its label. */
export interface Spot {
  x: number
  y: number
  text: string
}
export type Side = 'top' | 'right' | 'left' | 'bottom'

const sides: Side[] = ['top', 'right', 'left', 'bottom']

interface Box {
  left: number
  top: number
  width: number
  height: number
}

/** In pixels: the size of a pin, and the gap between point and label, which leaves one grid cell free. */
const pin = 10
const away = 11
const cell = 6
const line = 20
const padding = 10
/** With more markers than this in view, those without room are hidden until the user zooms in. */
const crowd = 200

/** The size of a label in pixels; Chinese characters are twice as wide as Latin ones. */
export function labelSize(text: string): { width: number; height: number } {
  const lines = text.split('\n')
  const units = lines.map((part) => [...part].reduce((sum, letter) => sum + (letter > '\xff' ? 2 : 1), 0))
  return { width: Math.max(...units) * 7 + 2 * padding, height: lines.length * line + 8 }
}

function labelBox({ x, y }: Spot, { width, height }: { width: number; height: number }, side: Side): Box {
  return {
    left: side === 'right' ? x + away : side === 'left' ? x - away - width : x - width / 2,
    top: side === 'top' ? y - away - height : side === 'bottom' ? y + away : y - height / 2,
    width,
    height,
  }
}

/**
 * Finds a place for every label, so that none covers another; earlier spots choose first. A marker
 * whose label has no room shows its pin alone ("none"), and nothing at all when the map is crowded.
 */
export function arrange(spots: readonly Spot[], width: number): (Side | 'none' | undefined)[] {
  const taken = new Set<number>()
  /** True when the test holds for one of the cells that a box covers. */
  const some = ({ left, top, width, height }: Box, test: (cell: number) => boolean): boolean => {
    for (let row = Math.floor(top / cell); row * cell < top + height; row++) {
      for (let column = Math.floor(left / cell); column * cell < left + width; column++) if (test(row * 10_000 + column)) return true
    }
    return false
  }
  const free = (box: Box) => !some(box, (at) => taken.has(at))
  const take = (box: Box) => void some(box, (at) => !taken.add(at))
  const pinBox = ({ x, y }: Spot): Box => ({ left: x - pin / 2, top: y - pin / 2, width: pin, height: pin })
  const whole = ({ left, width: wide }: Box) => left >= 0 && left + wide <= width

  const crowded = spots.length > crowd
  if (!crowded) spots.forEach((spot) => take(pinBox(spot)))
  return spots.map((spot) => {
    if (crowded && !free(pinBox(spot))) return undefined
    take(pinBox(spot))
    const size = labelSize(spot.text)
    const possible = sides.filter((side) => free(labelBox(spot, size, side)))
    const side = possible.find((side) => whole(labelBox(spot, size, side))) ?? possible[0]
    if (!side) return crowded ? undefined : 'none'
    take(labelBox(spot, size, side))
    return side
  })
}
