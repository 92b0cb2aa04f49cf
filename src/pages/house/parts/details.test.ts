/*
 * Checks the facts and figures of listing details, and the figures and sale state of projects.
 * record() fills in a minimal listing, and said() runs listingFacts with an opener that does
 * nothing and a single viewing time, so 看房时间 can only resolve to id 3401.
 */
import { expect, test } from 'vitest'
import { listingFacts, listingFigures, type ListingDetail } from './details'
import { projectFigures, saleState, type Project } from './projects'

const record = (fields: object) =>
  ({
    type: 1,
    house_type_id: 1,
    publish_type_name: '房东',
    contact_name: '王先生',
    floorage: '40.00',
    detail: null,
    ...fields,
  }) as unknown as ListingDetail
const said = (fields: object, kind: 1 | 2) => listingFacts(record(fields), kind, () => undefined, [{ id: 3401, name: '随时看房' }])

test('each property type has its own facts, the publisher last', () => {
  // A label of half width gets a trailing "·", so one string checks order and width together.
  const labels = (house_type_id: number, kind: 1 | 2) =>
    said({ house_type_id }, kind)
      .map(({ label, wide }) => (wide ? label : `${label}·`))
      .join(' ')
  expect(labels(7, 1)).toBe('土地类型· 土地概况· 土地描述 房东')
  expect(labels(7, 2)).toBe('土地类型 土地概况 土地描述 房东')
  expect(labels(4, 1)).toBe('建造年代 厂房配套 配套设施 厂房特点 厂房描述 房东')
  expect(labels(8, 1)).toBe('商户类型· 共几层· 宽度· 进深· 层高· 是否临街· 经营状态· 经营行业· 商铺描述 房东')
  // The publisher is counted too: 13 table rows for a sale home and 11 for a rental one, plus one.
  expect(said({}, 1)).toHaveLength(14)
  expect(said({}, 2)).toHaveLength(12)
})

// 1.50万 over 40 m² gives 15000 / 40 = 375. A rental width of '0' loses its unit first and then
// falls back to 无.
test.each<[1 | 2, object, string, string]>([
  [1, { price: '1.50' }, '单价', '375元/㎡'],
  [1, { price: '1.50', floorage: '' }, '单价', '0元/㎡'],
  [1, {}, '产权年限', '无'],
  [1, { floor_number: '18' }, '楼层总高', '共18层'],
  [1, { house_type_id: 8, wide: '4.5' }, '宽度', '4.5'],
  [2, { house_type_id: 8, wide: '4.5' }, '宽度', '4.5米'],
  [2, { house_type_id: 8, wide: '0' }, '宽度', '无'],
  [2, { show_house_time: '3401' }, '看房时间', '随时看房'],
  [2, { check_in_time: 0 }, '入住时间', ''],
  [2, {}, '装修情况', ''],
])('kind %i with %j says of %s: %s', (kind, fields, label, value) => {
  expect(said(fields, kind).find((fact) => fact.label === label)?.value).toBe(value)
})

test('prices that are missing, and those that are nothing', () => {
  const figures = (fields: object, kind: 1 | 2) => listingFigures(record(fields), kind)[0]!.value
  expect([figures({ price: '120.00' }, 1), figures({ price: '95.50' }, 1), figures({}, 1)]).toEqual(['120万', '95.50万', '0万'])
  // A missing rent leaves the unit alone, whereas a missing sale price reads 0万.
  expect([figures({ rent: '800.00', rent_unit: '元/月' }, 2), figures({ rent_unit: '元/月' }, 2)]).toEqual(['800元/月', '元/月'])
  const project = { refer_unit_price: '0.00', refer_total_price: '' } as Project
  expect(projectFigures(project).map(({ value }) => value)).toEqual(['0元/㎡', '待定', undefined])
  expect([1, 2, 3, ''].map(saleState)).toEqual(['在售', '待售', '售馨', '售馨'])
})
