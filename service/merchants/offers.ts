/*
 * Works out the offers of shops in both directories, records who takes part in them, and holds
 * what people say about merchants. Offers are not stored: offersOf derives them from the shop on
 * each call, and offerIn finds one again by its id. Joining stores a participation with the offer
 * and shop in it, and joined looks there to prevent a second one. Evaluations are samples made at
 * load, from which scoreOf takes its average.
 */
import { refuse, type Fields } from '../endpoint'
import { days, now, Table } from '../records'
import { picture } from '../pictures'
import { Dice } from '../random'
import type { User } from '../users'
import { merchants, suppliers, type Merchant, type Shop } from './shops'

/** Something that a shop sells at a lower price for a while. */
export interface Offer {
  id: number
  name: string
  info: string | null
  x_price: string
  y_price: string
  images: string[]
}

/**
 * An offer's id is this base plus ten times the shop's id plus its position: the second offer of
 * merchant 13 is 1000 + 130 + 1 = 1131. The sample merchants end at 70, so their ids stay below
 * 5000 and the two lines do not meet.
 */
const numbersFrom = { merchants: 1000, suppliers: 5000 }
const ideas = {
  merchants: ['双人尝鲜套餐', '老街坊会员日全场折扣优惠券', '工作日下午特惠', '新客首单立减'],
  suppliers: ['全屋设计加量房一口价套餐', '样板间征集', '以旧换新补贴', '套餐锁价定金'],
}

/** The offers of a shop; the same ones each time. */
export function offersOf(line: keyof typeof ideas, { id: shop, images, main_services }: Shop): Offer[] {
  // Seeded by the shop alone, since the ids that a client sends back must lead to the same offers
  // again.
  const dice = new Dice(shop * 31 + 7)
  // Shop 11 has none, as 11 % 6 = 5; shop 12 has one and shop 13 two. Three is the most, which
  // keeps the position to one digit in the id.
  return dice.some(ideas[line], shop % 6 === 5 ? 0 : (shop % 3) + 1).map((name, at) => {
    // A multiple of ten. A price of 90 sells at 89.90 for the first offer or 89.00 for the second,
    // against 180.00 before.
    const price = dice.roll(2, 20) * 10
    return {
      id: numbersFrom[line] + shop * 10 + at,
      name,
      info: main_services && `<p>${main_services}中任选一项。</p><p>到店出示参与记录即可使用，节假日通用，不与其他优惠同享。</p>`,
      x_price: `${price - 1}.${at % 2 ? '00' : '90'}`,
      y_price: `${price * 2}.00`,
      images: shop % 7 === 3 ? [] : images.slice(at),
    }
  })
}

/** A shop and one of its offers. */
export function offerIn(line: keyof typeof ideas, { list_id, activity_list_id }: Fields) {
  const shop = (line === 'merchants' ? merchants : suppliers).get(list_id)
  // The id may arrive as text, hence Number. An offer of another shop is refused too, because only
  // this shop's offers are searched.
  const offer = offersOf(line, shop).find(({ id }) => id === Number(activity_list_id)) ?? refuse('活动不存在或已结束')
  return { shop, offer }
}

export interface Participation {
  id: number
  uid: number
  offer: Offer
  shop: Shop
  line: keyof typeof ideas
  createtime: number
  evaluated: boolean
}
export const participations = new Table<Participation>()

/**
 * Without a user nothing matches, so guests have joined nothing.
 */
export const joined = (user: User | undefined, offer: Offer): boolean =>
  participations.rows.some((row) => row.uid === user?.id && row.offer.id === offer.id)

export function join(line: keyof typeof ideas, fields: Fields, user: User): void {
  const { shop, offer } = offerIn(line, fields)
  // Has to come before the add; it is what keeps one participation for each user and offer.
  if (joined(user, offer)) refuse('您已参与过该活动')
  participations.add({ uid: user.id, line, shop, offer, createtime: now(), evaluated: false })
}

export interface Evaluation {
  id: number
  merchant: number
  avatar: string
  user: { nickname: string }
  evaluate_time: number
  evaluate_star_level: number
  evaluate_content: string
  evaluate_img: string
}

const opinions = [
  '味道和服务都在线，街坊价，带爸妈来也合适。',
  '到店就能用，没有套路，店员很耐心。',
  '周末人多等了二十分钟，东西还是不错的。',
  '离地铁口近，下班顺路来，已经是第三次了。',
  '分量足，包装干净，下次还会参加活动。',
]
const neighbours = '阿珍 小鱼儿 爱吃的老陈 番禺阿强 木棉 MissLee'.split(' ')

/**
 * Merchant 1 gets 25, enough for several pages, and the others 0 to 5: merchant 5 has none, as (5
 * + 1) % 6 = 0.
 */
export const evaluations = new Table<Evaluation>(
  merchants.rows.flatMap(({ id: merchant, images }) =>
    Array.from({ length: merchant === 1 ? 25 : (merchant + 1) % 6 }, (_, at) => {
      const dice = new Dice(merchant * 97 + at)
      return {
        merchant,
        avatar: at % 4 === 3 ? '' : picture('person', merchant + at),
        user: { nickname: at % 6 === 5 ? '' : dice.pick(neighbours) },
        evaluate_time: now() - days(at * 3 + dice.roll(1, 3)),
        evaluate_star_level: dice.roll(3, 5),
        evaluate_content: dice.pick(opinions),
        evaluate_img: at % 3 === 1 ? images.slice(0, 2).join(',') : '',
      }
    }),
  ),
)
export const evaluationsOf = ({ id }: Merchant): Evaluation[] => evaluations.rows.filter(({ merchant }) => merchant === id)

/** Of five stars, by what people say. */
export function scoreOf(merchant: Merchant): number {
  const stars = evaluationsOf(merchant).map(({ evaluate_star_level }) => evaluate_star_level)
  // The check for length is needed because reduce without a start value throws on an empty list.
  // Stars of 3, 4 and 4 average 3.67 and give 3.7.
  return stars.length ? Math.round((stars.reduce((sum, count) => sum + count) / stars.length) * 10) / 10 : 0
}
