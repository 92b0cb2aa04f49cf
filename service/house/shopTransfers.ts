import { days, now } from '../records'
import { picture } from '../pictures'
import { Dice } from '../random'
import { dictionary, nameOf, rentUnits } from './dictionaries'
import { listings, shownListing, type Listing } from './listings'
import { roads } from './places'

/** Shops offered for transfer stand among the listings, as kind 4: phone numbers, favourites and recommendations find them there. */
export const shopTransfer = 4

/** A title for each trade, and the first picture with its sign; every tenth has the same. */
const trades = [
  ['旺铺小炒店转让，客源稳定', 0],
  ['地铁口女装店转让，可空转', 2],
  ['小区门口便利店整体转让', 6],
  ['精装美容店低价转让，设备齐全', 5],
  ['学校旁托管班转让，带生源', 7],
] as const

/** The first ones belong to the sample user, one for each state that an owner meets. */
const owned = [3, 3, 4, 0, 2, 1, 3]

function sample(at: number): Omit<Listing, 'id'> {
  const dice = new Dice(at * 53 + 3)
  const trade = (at + Math.floor(at / trades.length)) % trades.length
  const [title, sign] = trades[trade]!
  const road = roads[(at * 7) % roads.length]!
  const choice = (type: number) => dice.pick(dictionary(type)).id
  return {
    type: shopTransfer,
    uid: at < owned.length ? 1 : 3,
    status: owned[at] ?? 3,
    reject: owned[at] === 2 ? '店铺图片不清晰，请重新上传' : '',
    is_entrust: at === 6 ? '1' : '0',
    house_type_id: 8,
    title,
    transfer_type: dictionary(35)[trade]!.id,
    transfer_industry: dictionary(36)[trade]!.id,
    rent: (dice.roll(25, 320) * 100).toFixed(2),
    rent_unit: rentUnits[at % 9 === 4 ? 1 : 0],
    pay_type: choice(37),
    floorage: dice.roll(18, 260).toFixed(2),
    transfer_fee: dice.pick(['1', '1', '2']),
    transfer_state: choice(38),
    transfer_additional: dice
      .some(dictionary(39), dice.roll(1, 3))
      .map(({ id }) => id)
      .join(','),
    transfer_highlights: ['临街转角，客流稳定', '带全套设备，接手即可营业', '周边小区多，回头客多', ''][at % 4],
    region: road.district.region,
    road_id: road.id,
    address: `${road.name}${dice.roll(1, 260)}号`,
    position: at % 8 === 5 ? '' : road.position.join(','),
    images: Array.from({ length: dice.roll(1, 4) }, (_, more) => picture('shop', sign + 10 * (at + more))).join(','),
    indoor_images: '',
    contact_name: dice.pick(['黄老板', '林女士', '何先生', '郑女士']),
    contact_phone: `137${String(30_000_000 + at * 65_537).slice(0, 8)}`,
    publish_type: 2,
    createtime: now() - days(at) - at * 61,
    weigh: at % 13 === 8 ? 1 : 0,
    select_label: at % 9 === 2 ? 1 : 0,
    contacts: at % 3 ? [] : [{ phone: '13800000002', createtime: now() - days(1) }],
    ...(at === 7 && {
      images: '',
      indoor_images: null,
      rent: null,
      rent_unit: null,
      floorage: null,
      position: null,
      contact_name: null,
      pay_type: null,
    }),
  }
}

for (let at = 47; at >= 0; at--) listings.add(sample(at))

export const transfers = (): Listing[] => listings.rows.filter(({ type }) => type === shopTransfer)

const states = ['待付款', '审核中', '已驳回', '展示中', '已下架']

/** A shop transfer as replies carry it, with the names of its choices. */
export const shownTransfer = (row: Listing) => ({
  ...shownListing(row),
  code: `DP${String(row.id).padStart(6, '0')}`,
  type_name: nameOf(row.transfer_type),
  industry_name: nameOf(row.transfer_industry),
  pay_type_name: nameOf(row.pay_type),
  state_name: nameOf(row.transfer_state),
  additional_name: nameOf(row.transfer_additional),
  highlights_name: row.transfer_highlights,
  status_name: row.is_entrust === '1' ? '已委托' : states[row.status],
})
