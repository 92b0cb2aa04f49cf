/*
 * Draws homes as SVG text: building fronts, furnished rooms and floor plans, all on a canvas of
 * 400 by 300. Each drawing joins strings from small helpers, and SVG paints in that order, so
 * whatever stands in front has to come later. The number chooses the motif; in fronts and rooms
 * the dice vary colours and sizes. The dice are asked one after another, so adding or moving a
 * call can change what is picked after it.
 */
import type { Dice } from '../random'
import { blend, box, canvas, disc, shape, times, words, type Drawing } from './svg'

const skies = [
  ['#8ec9f2', '#e4f4ff'],
  ['#a9d5ee', '#fdf3e1'],
  ['#f7b98b', '#fde8d0'],
  ['#9fb9ea', '#eceffd'],
] as const
const walls = ['#f3e6d3', '#e9d5c0', '#dfe6ec', '#f6efe6', '#e8cdb8', '#d9e2d5']

/**
 * x and y are the centre of the left disc. The box closes the flat underside, and the opacity sits
 * on the group so that overlapping parts don't show through one another.
 */
const cloud = (x: number, y: number) =>
  `<g opacity=".8">${disc(x, y, 13, '#fff')}${disc(x + 17, y - 7, 17, '#fff')}${disc(x + 36, y, 13, '#fff')}${box(x, y - 1, 36, 14, '#fff')}</g>`
const tree = (x: number, y: number, size: number) =>
  box(x - 3, y - size, 6, size, '#8a6a4f') +
  disc(x, y - size * 1.5, size * 0.8, '#6fae6b') +
  disc(x - size * 0.3, y - size * 1.7, size * 0.4, '#8cc486')

function block(dice: Dice, x: number, floors: number, columns: number): string {
  const wall = dice.pick(walls)
  // Columns are 26 apart, and the extra 14 leaves 12 free on either side of the windows: four
  // columns make 118.
  const width = columns * 26 + 14
  // The ground lies at y 246 and a block grows upwards from it: 3 floors put its top at 160, 8
  // floors at 40.
  const top = 246 - floors * 24 - 14
  const window = (column: number, floor: number) => {
    const [left, above] = [x + 12 + column * 26, top + 14 + floor * 24]
    return (
      box(left, above, 16, 13, dice.pick(['#7fa8c4', '#9cc0d6', '#ffe2a3', '#6f97b5'])) +
      (column % 2 ? box(left - 2, above + 10, 20, 5, '#fff') : '')
    )
  }
  return (
    box(x - 3, top - 7, width + 6, 8, '#b98f78') +
    box(x, top, width, 246 - top, wall) +
    box(x + width - 9, top, 9, 246 - top, 'rgb(60 50 40 / 9%)') +
    times(floors, (floor) => times(columns, (column) => window(column, floor)))
  )
}

function villa(dice: Dice): string {
  const roof = dice.pick(['#a9573f', '#5c6f86', '#7b5a49'])
  // The chimney ends at y 124, just below the slope of the roof, which is at about 122.5 under its
  // right edge, so no sky shows between them.
  return (
    box(96, 150, 208, 96, dice.pick(walls)) +
    shape('M80 152 200 84l120 68z', roof) +
    box(250, 88, 18, 36, roof) +
    times(
      2,
      (at) =>
        box(116 + at * 124, 172, 44, 36, '#fff', 2) +
        box(120 + at * 124, 176, 17, 28, '#8fb6cf') +
        box(139 + at * 124, 176, 17, 28, '#ffe2a3'),
    ) +
    box(182, 186, 36, 60, '#7a5441', 3) +
    disc(211, 217, 2.5, '#f5d58a') +
    disc(200, 126, 13, '#fff') +
    disc(200, 126, 9, '#8fb6cf')
  )
}

export const house: Drawing = (dice, number) => {
  const [from, to] = dice.pick(skies)
  // Pale towers behind the building. Each is 130 high, so even one raised by 70 ends at y 250,
  // hidden by the lawn that starts at 246.
  const skyline = times(12, (at) => box(at * 36 - 8, 190 - dice.roll(0, 70), 30, 130, '#fff4'))
  // Numbers 4, 9, 14 and so on get a villa. Of the three blocks the first has only three columns,
  // because it starts at 34 and must end, at 126, before the next one at 132.
  const building = number % 5 === 4 ? villa(dice) : [34, 132, 262].map((x, at) => block(dice, x, dice.roll(3, 8), at ? 4 : 3)).join('')
  return canvas(
    400,
    300,
    blend(400, 300, from, to) +
      cloud(dice.roll(20, 120), 52) +
      cloud(dice.roll(220, 320), 36) +
      skyline +
      building +
      box(0, 246, 400, 54, '#a9cf97') +
      shape('M150 300 186 246h28l36 54z', '#e7dfd3') +
      [30, 84, 318, 372].map((x) => tree(x, 258, dice.roll(17, 25))).join(''),
  )
}

const plant = (x: number, y: number) =>
  shape(`M${x - 13} ${y - 24}h26l-5 24h-16z`, '#e8a07a') +
  [-18, 0, 18]
    .map(
      (lean) =>
        `<ellipse cx="${x + lean * 0.7}" cy="${y - 46}" rx="8" ry="24" fill="#6aa56c" transform="rotate(${lean * 1.4} ${x} ${y - 24})"/>`,
    )
    .join('')
/**
 * The two towers stand on the lower edge of the pane. Their offsets are fixed, so a window must be
 * at least 70 wide and 68 high to hold them.
 */
const view = (x: number, y: number, width: number, height: number) =>
  box(x, y, width, height, '#fff', 3) +
  box(x + 6, y + 6, width - 12, height - 12, '#bfe1f5') +
  box(x + 18, y + height - 48, 18, 42, '#dcebf4') +
  box(x + 42, y + height - 62, 22, 56, '#e9f3f9') +
  box(x + width / 2 - 2, y, 4, height, '#fff')

/** What stands in the room, by its kind: living room, bedroom, kitchen, study. */
const furniture: ((colour: string) => string)[] = [
  (colour) =>
    `<ellipse cx="196" cy="264" rx="130" ry="20" fill="#fff8"/>` +
    box(96, 172, 200, 60, colour, 14) +
    box(84, 194, 32, 54, colour, 11) +
    box(276, 194, 32, 54, colour, 11) +
    box(114, 206, 164, 36, '#fff5', 8) +
    box(130, 184, 34, 30, '#ffe0b0', 6) +
    box(226, 184, 34, 30, '#fff', 6) +
    box(150, 252, 92, 8, '#9b7257', 4) +
    box(162, 258, 6, 22, '#9b7257') +
    box(224, 258, 6, 22, '#9b7257'),
  (colour) =>
    box(86, 138, 210, 80, '#a98267', 10) +
    box(80, 196, 222, 66, '#fff', 10) +
    box(80, 220, 222, 46, colour, 10) +
    box(104, 176, 74, 32, '#fbf6ee', 9) +
    box(204, 176, 74, 32, '#fbf6ee', 9) +
    box(316, 212, 44, 48, '#b48d70', 4) +
    shape('M322 186h32l-7-24h-18z', '#ffe2a3') +
    box(336, 186, 4, 26, '#8a6a4f'),
  (colour) =>
    box(60, 190, 290, 78, colour, 4) +
    box(54, 182, 302, 11, '#f9f6f1', 3) +
    times(4, (at) => box(66 + at * 72, 200, 64, 60, '#fff3', 3) + box(88 + at * 72, 206, 20, 3, '#fff')) +
    box(214, 70, 136, 54, colour, 4) +
    box(280, 72, 3, 50, '#fff7') +
    box(238, 160, 40, 22, '#6d7680', 4) +
    box(226, 166, 64, 4, '#6d7680', 2) +
    shape('M96 182v-26q0-12 12-12t12 12', '#aab4bd'),
  (colour) =>
    box(92, 196, 214, 9, '#a37c5f', 3) +
    box(104, 204, 8, 64, '#a37c5f') +
    box(286, 204, 8, 64, '#a37c5f') +
    box(158, 140, 84, 50, '#4b545e', 5) +
    box(164, 146, 72, 38, '#a9d2ee', 2) +
    box(192, 190, 16, 6, '#4b545e') +
    box(262, 170, 8, 26, colour) +
    box(271, 164, 9, 32, '#e6b25e') +
    box(281, 172, 7, 24, '#7fa58a') +
    box(168, 218, 62, 14, colour, 7) +
    box(194, 230, 8, 38, '#69727b'),
]

/**
 * The number's remainder by 4 chooses the furniture. Kind 2 has a wall cupboard where the framed
 * picture would hang, so it goes without one, and its furniture colour is the third pick instead
 * of the fourth. The skirting covers the seam of wall and floor.
 */
export const room: Drawing = (dice, number) =>
  canvas(
    400,
    300,
    blend(400, 300, dice.pick(['#f8f0e4', '#eef1ea', '#f3ece8', '#e9eff3']), '#fffdf9') +
      box(0, 226, 400, 74, dice.pick(['#d9b48f', '#c9a582', '#e0c5a5'])) +
      times(7, (at) => box(at * 64 - 20, 226, 1.5, 74, '#fff5')) +
      box(0, 221, 400, 6, '#fff') +
      view(64, 44, 116, 92) +
      (number % 4 === 2
        ? ''
        : box(246, 58, 58, 44, '#fff', 2) +
          box(251, 63, 48, 34, dice.pick(['#f4c6a5', '#b9d3c4', '#c3cfe6'])) +
          disc(275, 80, 9, '#fff9')) +
      furniture[number % 4]!(dice.pick(['#8fa9a3', '#c78f73', '#7f95b4', '#b7a07f'])) +
      plant(372, 272),
  )

/** Rooms of a floor plan: name, then left, top, width and height. */
type Plan = [string, number, number, number, number][]
/**
 * Neighbours share an edge so that their outlines fall together as one wall: 主卧 runs from 50 to
 * 150, where 次卧 begins. No room goes below y 260, which keeps the caption clear.
 */
const plans: Plan[] = [
  [
    ['主卧', 50, 40, 100, 90],
    ['次卧', 150, 40, 90, 90],
    ['厨房', 240, 40, 110, 64],
    ['卫', 240, 104, 110, 46],
    ['客厅', 50, 130, 190, 96],
    ['餐厅', 240, 150, 110, 76],
    ['阳台', 50, 226, 190, 34],
  ],
  [
    ['卧室', 60, 40, 130, 110],
    ['卫', 190, 40, 70, 70],
    ['厨房', 260, 40, 80, 70],
    ['客厅', 190, 110, 150, 110],
    ['阳台', 60, 150, 130, 70],
  ],
  [
    ['主卧', 40, 40, 110, 84],
    ['书房', 150, 40, 74, 84],
    ['次卧', 224, 40, 136, 84],
    ['卫', 40, 124, 70, 56],
    ['客厅', 110, 124, 170, 100],
    ['厨房', 280, 124, 80, 100],
    ['玄关', 40, 180, 70, 44],
    ['阳台', 110, 224, 170, 36],
  ],
]

export const plan: Drawing = (_, number) => {
  const rooms = plans[number % plans.length]!
  // The fill goes by the exact name; one that isn't listed here gets the ordinary cream. The label
  // sits 5 below the middle because y is the baseline of the text.
  const drawn = rooms.map(
    ([name, x, y, width, height]) =>
      `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${name === '阳台' ? '#eef4fb' : name === '卫' || name === '厨房' ? '#eef6f1' : '#fdf7ee'}" stroke="#59616b" stroke-width="5"/>` +
      words(name, x + width / 2, y + height / 2 + 5, 14, '#59616b', 'text-anchor="middle"') +
      box(x + 14, y + height - 3, 22, 6, '#fff'),
  )
  return canvas(
    400,
    300,
    box(0, 0, 400, 300, '#fff') + drawn.join('') + words('户型图仅供参考', 200, 286, 11, '#9aa1aa', 'text-anchor="middle"'),
  )
}
