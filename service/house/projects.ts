/*
 * Keeps the layouts of new-home projects and makes up the remaining facts about them. planLayouts
 * fills the table once for each sample project, and layoutsOf is the way the readers get at it.
 * Project facts and agency rules are not stored: each call computes them again from dice seeded
 * with the project's id.
 */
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
  /**
   * Square metres as text with two decimals; convert before comparing.
   */
  floorage: string
  point: number
  /** 1 on sale, 2 soon, 3 sold out. */
  is_forsale: number
  /** In 万; "0.00" while the price is not fixed. */
  reference_price: string
}

export const layouts = new Table<Layout>()
/**
 * The filter returns a new array, so sorting by rooms leaves the table's own order alone.
 */
export const layoutsOf = (house_id: number): Layout[] =>
  layouts.rows.filter((row) => row.house_id === house_id).sort((a, b) => a.room - b.room)
export const shownLayout = (layout: Layout) => ({ ...layout, point_name: nameOf(layout.point) })

/** Gives a sample project its layouts. */
export function planLayouts(house_id: number, unitPrice: number): void {
  const dice = new Dice(house_id * 13 + 1)
  // The limit is rolled again on each pass. Two rooms always fit, since the roll starts at 2, and
  // larger layouts become less likely up to five.
  for (let room = 2; room <= dice.roll(2, 5); room++) {
    // Three rooms give 78 plus 18 to 34, so 96 to 112 m².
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
  // Sorted as numbers, because as text "104.00" would come before "96.00".
  const areas = all.map(({ floorage }) => Number(floorage)).sort((a, b) => a - b)
  // The set folds equal ends together: a single layout gives "96m²" and not "96-96m²". Without
  // layouts the rooms read "-" and the area stays empty.
  return {
    all_house_type_name: all.map(({ room }) => `${room}室`).join(',') || '-',
    all_floorage_name: areas.length ? [...new Set([areas[0], areas.at(-1)])].join('-') + 'm²' : '',
  }
}

export function projectFacts(house_id: number, name: string) {
  const dice = new Dice(house_id * 7 + 3)
  // Multiples of 50 from 300 to 2000. Parking is a tenth more, so 350 households have 385 spaces.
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

/** What developer and company agreed on: when a client counts as the broker's, and what that is worth. */
export function agencyRules(house_id: number) {
  const dice = new Dice(house_id * 11 + 7)
  return {
    cooperate_status_name: dice.pick(['合作中', '合作中', '洽谈中']),
    house_head: dice.pick(['周敏', '刘倩', '黄俊杰']),
    contact_person: dice.pick(['吴经理', '谢经理', '曾经理']),
    reporting_validity: dice.pick([7, 15, 30]),
    reporting_time: dice.pick([30, 60, 120]),
    reporting_phone: `020-${dice.roll(31, 89)}${dice.roll(100_000, 999_999)}`,
    reporting_rule: '自报备成功当天起计算，逾期需重新报备',
    come_protection: dice.pick([15, 30, 60]),
    commission: `${dice.roll(8, 30) * 1000}.00`,
    signatory: '周敏',
    head: '周敏',
    commission_illustrate: '客户签约并付首期后15个工作日内结佣',
    reporting_illustrate: '报备须隐藏号码中间四位，到访前补全',
    come_illustrate: dice.pick(['', '到访需在案场签到，否则视为无效带看']),
  }
}
