export type PictureKind = 'house' | 'room' | 'plan' | 'shop' | 'person' | 'banner' | 'notice' | 'work' | 'tile'

/** The address of a sample picture; the same number always gives the same one. */
export const picture = (kind: PictureKind, number: number): string => `/frondend/static/sample/${kind}/${number}.svg`

/** Several pictures as records keep them. */
export const pictures = (kind: PictureKind, from: number, count = 3): string =>
  Array.from({ length: count }, (_, at) => picture(kind, from + at)).join(',')

const hue = (number: number) => (number * 47) % 360

export function drawPicture(kind: string, number: number): string {
  const color = hue(number)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300"><rect width="400" height="300" fill="hsl(${color} 45% 82%)"/><text x="200" y="165" font-size="40" text-anchor="middle" fill="hsl(${color} 40% 40%)">${kind} ${number}</text></svg>`
}
