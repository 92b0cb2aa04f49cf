import { Table } from '../records'
import { picture } from '../pictures'
import { Dice } from '../random'
import { dictionary, nameOf } from './dictionaries'

/** The layouts and facts of new-home projects. A project is a listing of type 3. */

export interface Layout {
  id: number
  /** The project. */
  house_id: number
  images: string
  room: number
  hall: number
  kitchen: number
  toilet: number
  balcony: number
  floorage: string
  point: number
  /** 1 on sale, 2 soon, 3 sold out. */
  is_forsale: number
  /** In 万; "0.00" while the price is not fixed. */
  reference_price: string
}

export const layouts = new Table<Layout>()
export const layoutsOf = (house_id: number): Layout[] => layouts.rows.filter((row) => row.house_id === house_id).sort((a, b) => a.room - b.room)
export const shownLayout = (layout: Layout) => ({ ...layout, point_name: nameOf(layout.point) })

/** Gives a sample project its layouts. */
export function planLayouts(house_id: number, unitPrice: number): void {
  const dice = new Dice(house_id * 13 + 1)
  for (let room = 2; room <= dice.roll(2, 5); room++) {
    const floorage = room * 26 + dice.roll(18, 34)
    layouts.add({
      house_id,
      images: picture('plan', house_id * 5 + room),
      room,
      hall: room > 2 ? 2 : 1,
      kitchen: 1,
      toilet: room > 2 ? 2 : 1,
      balcony: 1,
      floorage: floorage.toFixed(2),
      point: dice.pick(dictionary(5)).id,
      is_forsale: dice.pick([1, 1, 1, 2, 3]),
      reference_price: dice.roll(0, 5) ? ((floorage * unitPrice) / 10_000).toFixed(2) : '0.00',
    })
  }
}

/** What lists say of a project's layouts. */
export function layoutSummary(house_id: number) {
  const all = layoutsOf(house_id)
  const areas = all.map(({ floorage }) => Number(floorage)).sort((a, b) => a - b)
  return {
    all_house_type_name: all.map(({ room }) => `${room}室`).join(',') || '-',
    all_floorage_name: areas.length ? [...new Set([areas[0], areas.at(-1)])].join('-') + 'm²' : '',
  }
}

export function projectFacts(house_id: number, name: string) {
  const dice = new Dice(house_id * 7 + 3)
  const households = dice.roll(6, 40) * 50
  return {
    preferential: dice.pick(['', '首付分期，限时95折', '按时签约总价减2万']),
    developer: `${dice.pick(['广州', '佛山', '粤港'])}${name.slice(0, 2)}房地产开发有限公司`,
    property_company: `${name.slice(0, 2)}物业服务有限公司`,
    property_fees: `${dice.roll(18, 48) / 10}元/㎡/月`,
    plot_ratio: String(dice.roll(18, 42) / 10),
    greening_rate: `${dice.roll(30, 45)}%`,
    block_num: dice.roll(4, 18),
    household_num: households,
    parking_space_num: Math.round(households * 1.1),
    info: `<p><strong>${name}</strong>位于城市发展轴线，临近地铁与大型商圈，园林由知名团队设计。</p><p>精装交付，配套幼儿园与社区商业，看房可安排专车接送。</p>`,
  }
}
