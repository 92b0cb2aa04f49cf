/*
 * Checks how filter choices in the house lists become query fields, and which rows of 筛选 a
 * property type leaves visible. The first table sends a choice through visibleChoice and then
 * houseQuery, the middle test reuses one builder to show that it remembers a confirmed panel, and
 * the last table applies the rows' own `shown` to a property type.
 */
import { expect, test } from 'vitest'
import { visibleChoice, type FilterRow } from '@/lists/filters'
import { houseFilters, houseQuery, type HouseKind } from './filters'

/**
 * The price has an upper end alone, so its lower end must come out as an empty price_min. The sort
 * id joins field and direction with a dash.
 */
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

// The third entry lists fields that must be absent rather than empty, because that kind has no
// such row or order.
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
  const choice = visibleChoice(filters, kind === 2 ? { ...chosen, sort: 'rent_order-desc' } : chosen)
  // Index 3 is the 筛选 column. Naming it as the one just used makes the builder include fields such
  // as `point`.
  const query = houseQuery(filters)(choice, filters[3]!)
  expect(query).toMatchObject({ ...common, ...own })
  for (const field of never) expect(query).not.toHaveProperty(field)
})

test('the fields of 筛选 are absent until that panel has been confirmed', () => {
  const filters = houseFilters(1)
  const query = houseQuery(filters)
  // The order matters: sorting (4) first omits `point`, confirming 筛选 (3) adds it, and sorting
  // again keeps it.
  expect([4, 3, 4].map((used) => query({}, filters[used]!).point)).toEqual([undefined, '', ''])
})

// An empty type shows all rows of the kind. Kind 3 with type 8 has none, since its facts cover
// types 1 to 7.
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
  const column = houseFilters(kind)[3]!
  const rows: FilterRow[] = column.kind === 'rows' ? column.rows : []
  expect(
    rows
      .filter(({ shown }) => shown!({ house_type_id }))
      .map(({ label }) => label)
      .join(' '),
  ).toBe(labels)
})
