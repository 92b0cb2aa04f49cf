/*
 * Checks the texts and picture of listing cards, and how the filters of the house lists behave.
 * The card cases start from one complete row and override a few fields, so that a difference in
 * the result comes from the kind of listing or from the place of the card. The filter cases cover
 * the choice of a visitor and the rows that a property type leaves in 筛选.
 */
import { expect, test } from 'vitest'
import { textQueryOf, visibleChoice, type FilterRow } from '@/lists/filters'
import { houseFilters, houseQuery, type HouseKind } from './filters'
import { listingCard, type CardPlaceName, type ListingRow } from './listings'

/**
 * The rooms mix texts and numbers on purpose: '3', 2, '0' and '1' must read 3室2厅1卫, with the zero
 * kitchen left out. The overrides are spread last, so they replace these defaults.
 */
const row = (fields: Partial<ListingRow>): ListingRow => ({
  id: 1,
  type: 1,
  house_type_id_name: '住宅',
  rq_name: '锦绣花园',
  title: '标题',
  room: '3',
  hall: 2,
  kitchen: '0',
  toilet: '1',
  floorage: '120.00',
  region: '番禺区',
  address: '市桥路1号',
  images: 'a.png,b.png',
  indoor_images: 'v.mp4',
  publish_type_name: '房东',
  show_name: '王先生',
  contact_name: '李女士',
  select_label: 1,
  weigh: 0,
  ...fields,
})

/**
 * The same unit price reads 500元/㎡ in `lists` and 500.50元/㎡ in `strips`, while 6.00 loses its
 * decimals in both.
 */
const sale = { price: '6.00', refer_unit_price: '500.50' }
/**
 * With an empty lease type, `lists` still expects 整租, and `community` expects no lease at all.
 */
const rental = { type: 2, rent: '2000.50', rent_unit: '元/月', lease_type_name: '', house_type_id_name: '厂房' } as const
/**
 * A zero unit price is expected as 0元/㎡ in `lists` and `shared`, but as 待定 in `strips`.
 */
const newHome = { type: 3, all_house_type_name: '-', all_floorage_name: '78-143m²', point_name: '朝南', refer_unit_price: '0.00' } as const

// After the place and the overrides come title, line, price, price note and picture. The `lists`
// and `strips` cases expect the video v.mp4, the other places the first image a.png.
test.each<[CardPlaceName, Partial<ListingRow>, string, string, string, string | undefined, string]>([
  ['lists', sale, '锦绣花园 3室2厅1卫', '120m² 丨 番禺区', '6万', '500元/㎡', 'v.mp4'],
  ['strips', sale, '锦绣花园 3室2厅1卫', '120m² 丨 番禺区', '6万', '500.50元/㎡', 'v.mp4'],
  ['others', { ...sale, refer_unit_price: '0.00' }, '锦绣花园 3室2厅1卫', '120m² 丨 番禺区', '6万', undefined, 'a.png'],
  ['areaMap', sale, '锦绣花园 3室2厅1卫', '120m² 丨 市桥路1号', '6万', '500元/㎡', 'a.png'],
  ['lists', rental, '标题 3室2厅1卫', '整租 丨 120.00m² 丨 番禺区', '2000.50元/月', undefined, 'v.mp4'],
  ['community', rental, '标题 3室2厅1卫', '120m² 丨 番禺区', '2000.5元/月', undefined, 'a.png'],
  ['lists', newHome, '锦绣花园', '建面 78-143m² 朝南 丨 番禺区', '0元/㎡', undefined, 'v.mp4'],
  ['strips', newHome, '锦绣花园', '建面 78-143m² 丨 番禺区', '待定', undefined, 'v.mp4'],
  ['shared', newHome, '锦绣花园', '建面 120m²朝南 丨 番禺区', '0元/㎡', undefined, 'a.png'],
])('a card in %s of %j', (place, fields, title, line, price, priceNote, picture) => {
  const card = listingCard(row(fields), place)
  expect(card).toMatchObject({ title, lines: [line], price, picture })
  // Compared apart from the rest, because toMatchObject wants the key present even where undefined
  // is expected, while toBe also accepts a card without a note.
  expect(card.priceNote).toBe(priceNote)
})

const chosen = {
  region: '广东省',
  house_type_id: '1',
  price: ['', '200'] as [string, string],
  floor_number: ['3', '10'] as [string, string],
  room: '2',
  workshop_trait: '901', // chosen before the type was, and hidden since
  point: '501',
  sort: 'refer_unit_price_order-asc',
}
const common = {
  keyword: '',
  region: '广东省',
  house_type_id: '1',
  price_min: '',
  price_max: '200',
  area_select_min: '',
  area_select_max: '',
  floor_number: '3-10',
  room: '2',
  hall: '',
  point: '501',
  workshop_trait: '',
}

test.each<[HouseKind, object, string[]]>([
  [1, { refer_unit_price_order: 'asc', price_order: '', fw_age_order: '', publish_type: '' }, ['pay_type', 'transfer_fee', 'rent_order']],
  [
    3,
    { refer_unit_price_order: 'asc', price_order: '', fw_age_order: '' },
    ['publish_type', 'is_unique_housing', 'pay_type', 'transfer_fee'],
  ],
  [
    2,
    { rent_order: 'desc', pay_type: '', transfer_fee: '' },
    ['ownership_age', 'ownership_type', 'accreditation_state', 'accreditation_age', 'price_order', 'fw_age_order'],
  ],
])('the choice becomes the query of kind %i', (kind, own, never) => {
  const filters = houseFilters(kind)
  // Rentals are sorted by rent alone, so kind 2 gets a sort id that exists among its orders.
  const choice = visibleChoice(filters, kind === 2 ? { ...chosen, sort: 'rent_order-desc' } : chosen)
  const query = houseQuery(filters, choice)
  expect(query).toMatchObject({ ...common, ...own })
  for (const field of never) expect(query).not.toHaveProperty(field)
  // A floor range with one end, here from 3 upwards, is expected to be sent as empty rather than
  // as half a span.
  expect(textQueryOf(filters, { floor_number: ['3', ''] })).toMatchObject({ floor_number: '' })
})

test.each<[HouseKind, string, string]>([
  [
    1,
    '',
    '房源归属 产权年限 产权类型 是否要求电梯 装修情况 朝向 是否唯一住房 产权证况 办证年限 厂房配套 配套设施 厂房特点 仓库配套 仓库特点 车位类型 车位概况 土地类型 土地概况',
  ],
  [1, '1', '房源归属 产权年限 产权类型 是否要求电梯 装修情况 朝向 是否唯一住房 产权证况 办证年限 配套设施'],
  [1, '4', '房源归属 厂房配套 厂房特点'],
  [3, '8', ''],
  [2, '8', '房源归属 付款方式 转让费'],
])('kind %i with property type "%s" asks about %s', (kind, house_type_id, labels) => {
  // Index 3 is the 筛选 column. The check of its kind below narrows the type; a column without rows
  // would yield an empty text, which just the case of kind 3 with type 8 accepts.
  const column = houseFilters(kind)[3]!
  const rows: FilterRow[] = column.kind === 'rows' ? column.rows : []
  expect(
    rows
      .filter(({ shown }) => shown!({ house_type_id }))
      .map(({ label }) => label)
      .join(' '),
  ).toBe(labels)
})
