/*
 * Draws portraits, shop fronts and scenes of work as SVG text, painted from back to front. The
 * number settles what is shown, such as the hair, the sign or the icons, and the dice choose the
 * colours and the height of the goods. Shops and offices share one front, and both kinds of work
 * picture share one scene, so a change to either helper shows in both.
 */
import type { Dice } from '../random'
import { blend, box, canvas, disc, icon, shape, times, words, type Drawing } from './svg'

const softs = [
  ['#fde6d8', '#fbd0bb'],
  ['#dfeaf8', '#c3d8f0'],
  ['#e3f1e4', '#c6e2ca'],
  ['#f3e6f5', '#e0cbe8'],
  ['#fdf0cf', '#f8dfa4'],
] as const

export const person: Drawing = (dice, number) => {
  const [from, to] = dice.pick(softs)
  const skin = dice.pick(['#f7d3b8', '#f2c7a5', '#fbdcc5'])
  const hair = dice.pick(['#2f2a2a', '#43332c', '#54423a'])
  const clothes = dice.pick(['#5b7fb5', '#e07a5f', '#5fa08a', '#8b74b5', '#43536b'])
  // Odd numbers give a woman, even ones a man. This takes no dice call, so the colours above are
  // picked in the same way for both.
  const woman = number % 2 === 1
  // Long hair comes first because it hangs behind the shoulders and face. The fringe or short hair
  // comes after the face, since it lies over the forehead.
  return canvas(
    400,
    300,
    blend(400, 300, from, to) +
      (woman ? shape('M134 196V120q0-68 66-68t66 68v76q-20 16-66 16t-66-16z', hair) : '') +
      shape('M92 300q4-78 74-86h68q70 8 74 86z', clothes) +
      shape('M178 180h44v38q-22 22-44 0z', skin) +
      shape('M166 215l34 30 34-30 10 5-30 40-14-14-14 14-30-40z', '#fff') +
      disc(148, 136, 9, skin) +
      disc(252, 136, 9, skin) +
      shape('M150 116q0-52 50-52t50 52v26q0 52-50 54-50-2-50-54z', skin) +
      shape(
        woman ? 'M144 128q-2-72 56-72t56 72q-10-30-38-42-24 24-74 42z' : 'M146 124q-8-70 54-72 62 2 54 72-8-8-10-26-44 8-80-8-14 10-18 34z',
        hair,
      ) +
      disc(180, 136, 4, '#3a3232') +
      disc(220, 136, 4, '#3a3232') +
      disc(168, 154, 8, '#f3a58f66') +
      disc(232, 154, 8, '#f3a58f66') +
      '<path d="M186 164q14 13 28 0" stroke="#b5604c" stroke-width="4" fill="none" stroke-linecap="round"/>',
  )
}

const signs = '禾香小馆 鲜果时光 云裳服饰 一间茶铺 阿婆肠粉 美丽人生 便民超市 晨光书店 好味烘焙 花间里'.split(' ')

/** A shop front under its sign, with the goods in its window. */
const front = (dice: Dice, sign: string, goods: number): string => {
  const colour = dice.pick(['#d9593d', '#3f7f78', '#c98a2b', '#4d6a9c', '#8a5a83'])
  return canvas(
    400,
    300,
    blend(400, 300, '#dcebf3', '#fbf6ee') +
      box(30, 34, 340, 222, dice.pick(['#f0e2cf', '#e6e9ea', '#eed8c6'])) +
      box(52, 52, 296, 50, colour, 4) +
      words(sign, 200, 87, 30, '#fff', 'text-anchor="middle" font-weight="700" letter-spacing="6"') +
      box(60, 118, 182, 116, '#fff') +
      box(66, 124, 170, 104, '#a8cfe0') +
      shape('M66 228 134 124h34L100 228z', '#fff5') +
      times(goods, (at) => {
        // Goods differ in height but all end at y 230, where the sill drawn after them hides their
        // lower edge. Five fit: the last spans 202 to 224, and a sixth would reach past the glass,
        // which ends at 236.
        const height = dice.roll(24, 42)
        return box(78 + at * 31, 230 - height, 22, height, dice.pick(['#f2b36b', '#e6836a', '#8dbb8a', '#fff']), 3)
      }) +
      box(60, 226, 182, 12, '#b58b6b') +
      box(262, 122, 72, 134, '#7b5945', 3) +
      box(270, 130, 56, 92, '#bfe0ec') +
      disc(272, 236, 3, '#f5d58a') +
      times(10, (at) => shape(`M${46 + at * 31} 102h31v18q-15.5 16-31 0z`, at % 2 ? '#fff' : colour)) +
      box(0, 256, 400, 44, '#cfc8bd') +
      box(0, 256, 400, 5, '#e4ded4'),
  )
}
/**
 * The signs repeat after ten numbers, so 3 and 13 share a name, though their colours may differ.
 */
export const shop: Drawing = (dice, number) => front(dice, signs[number % signs.length]!, 5)
/** Where a company receives its customers: it sells nothing over the counter. */
export const office: Drawing = (dice) => front(dice, '欢迎光临', 0)

/** Scenes of work: the thing at its centre, and two beside it. */
const scenes = [
  ['laptop', 'coffee', 'chart-line-up'],
  ['broom', 'drop', 'sparkle'],
  ['wrench', 'toolbox', 'screwdriver'],
  ['truck', 'package', 'map-pin'],
  ['cooking-pot', 'bowl-food', 'carrot'],
  ['headset', 'chat-circle-dots', 'phone'],
] as const

/**
 * The main icon is 148 wide from 126 and 72, which centres it on the pale disc at 200 and 146. The
 * second name goes to the lower left and the third to the upper right, both smaller and fainter.
 */
const scene = (dice: Dice, [main, left, right]: readonly [string, string, string]): string => {
  const [from, to] = dice.pick(softs)
  const colour = dice.pick(['#c4553a', '#3d6a94', '#3f7f63', '#7a5a94'])
  return canvas(
    400,
    300,
    blend(400, 300, from, to, true) +
      disc(200, 146, 104, '#fff8') +
      disc(70, 240, 60, '#fff4') +
      disc(348, 50, 44, '#fff4') +
      icon(`${main}-duotone`, 126, 72, 148, colour) +
      icon(`${left}-duotone`, 48, 176, 62, colour, 0.7) +
      icon(`${right}-duotone`, 292, 64, 58, colour, 0.7),
  )
}

export const work: Drawing = (dice, number) => scene(dice, scenes[number % scenes.length]!)
export const recycling: Drawing = (dice) => scene(dice, ['recycle', 'armchair', 'device-mobile'])
