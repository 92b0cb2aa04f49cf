/*
 * Turns a sale listing or rental into the labelled facts and headline figures of its details.
 * Tables of FactRow, picked by kind of listing and then by house_type_id, say what each fact reads
 * and what stands in when it is empty; factsOf evaluates them against a record. listingFacts and
 * ownFacts start from the same tables and adjust rows by comparing label texts, so renaming a
 * label there means changing those comparisons too. listingFigures uses no table and formats price
 * or rent, layout and area directly.
 */
import type { Option, PagedList } from '@/api/types'
import { sameId } from '@/components/options'
import type { Fact } from '@/records/FactGrid.vue'
import type { Favourite } from '@/records/favourite'
import { layoutText, ListingKind } from '@/records/listings'
import { dateText } from '@/utils/dates'
import { asSent, getPrice } from '@/utils/text'
import { getUnitPrice, type ListingRow, type Text, type Value } from './listings'

/** The shared fields of every kind of listing. */
export interface PublicListing extends ListingRow, Favourite {
  rq_id?: Value
  rq_id_name?: Text
  position: Text
  publisher: Value
  store_id?: number | string
  house_recommend_arr?: PagedList<ListingRow> | null
}

/** A sale listing or rental. Texts of its choices end in `_name`. */
export interface ListingDetail extends PublicListing {
  house_type_id: number | string
  detail?: { describe?: Text; ownership_age_name?: Text; furniture_appliances_name?: Text } | null
  /**
   * Lets the tables below name any such field as a plain string. Declared members ending in
   * `_name`, inherited ones included, must fit this type as well.
   */
  [fact: `${string}_name`]: Text | undefined
  construction_time?: Value
  floor?: Value
  floor_number?: Value
  is_stairs?: Value
  is_unique_housing?: Value
  is_street?: Value
  wide?: Value
  deep?: Value
  high?: Value
  show_house_time?: Value
  check_in_time?: Value
}

/** A fact of the table: its label, what it reads, and what is said when there is nothing. */
interface FactRow {
  label: string
  /**
   * A key reads the field as it stands; a function derives the value and may look up `times`.
   */
  read: keyof ListingDetail | ((record: ListingDetail, times: readonly Option[]) => Value | undefined)
  otherwise: string
  wide: boolean
}
const half = (label: string, read: FactRow['read'], otherwise = ''): FactRow => ({ label, read, otherwise, wide: false })
const wide = (label: string, read: FactRow['read'], otherwise = ''): FactRow => ({ label, read, otherwise, wide: true })

const yes = (value?: Value) => Number(value) === 1
/**
 * The record's own type decides here, not the kind passed to listingFacts: a sale divides price by
 * area, anything else shows the unit price it was sent with.
 */
const unitPrice = (record: ListingDetail) =>
  `${Number(record.type) === ListingKind.sale ? getUnitPrice(record) : asSent(record.refer_unit_price)}元/㎡`
const describe = (record: ListingDetail) => record.detail?.describe
/**
 * A missing floor count passes through as a falsy value, so the row's fallback applies instead of
 * a sentence around nothing.
 */
const storeys = (record: ListingDetail) => record.floor_number && `共${record.floor_number}层`
const lift = half('有无电梯', (record) => (yes(record.is_stairs) ? '有' : '无'))
const onlyHome = half('是否唯一住房', (record) => (yes(record.is_unique_housing) ? '是' : '否'))
/**
 * Zero, empty and non-numeric values give '', so a unit never stands alone: '4.5' becomes '4.5米',
 * while '0' leaves the row to its fallback.
 */
const withUnit = (field: 'wide' | 'deep' | 'high' | 'floor_number', unit: string) => (record: ListingDetail) =>
  Number(record[field]) ? `${record[field]}${unit}` : ''

const workshop = [
  wide('厂房配套', 'workshop_supporting_name', '无'),
  wide('配套设施', 'supporting_fac_name', '无'),
  wide('厂房特点', 'workshop_trait_name', '无'),
  wide('厂房描述', describe, '无'),
]
const warehouse = [
  wide('仓库配套', 'warehouse_supporting_name', '无'),
  wide('配套设施', 'supporting_fac_name', '无'),
  wide('仓库特点', 'warehouse_trait_name', '无'),
  wide('仓库描述', describe, '无'),
]
const parking = [
  wide('所在小区', 'rq_name'),
  wide('车位类型', 'parking_type_name', '无'),
  wide('车位概况', 'parking_state_name', '无'),
  wide('车位描述', describe, '无'),
]
/**
 * The width of the first two rows is a parameter because sales set them in halves and rentals
 * across the full width.
 */
const land = (width: typeof half) => [
  width('土地类型', 'land_type_name', '无'),
  width('土地概况', 'land_state_name', '无'),
  wide('土地描述', describe, '无'),
]
const shop = (measures: FactRow[]) => [
  half('商户类型', 'shops_type_name', '无'),
  ...measures,
  half('是否临街', (record) => (String(record.is_street) === '0' ? '否' : '是')),
  half('经营状态', 'manage_state_name'),
  half('经营行业', 'manage_industry_name'),
  wide('商铺描述', describe, '无'),
]

const saleShop = shop([
  half('共几层', 'floor_number', '无'),
  half('宽度', 'wide', '无'),
  half('进深', 'deep', '无'),
  half('层高', 'high', '无'),
])
const rentalShop = shop([
  half('共几层', withUnit('floor_number', '层')),
  half('宽度', withUnit('wide', '米'), '无'),
  half('进深', withUnit('deep', '米'), '无'),
  half('层高', withUnit('high', '米'), '无'),
])

const saleHome = [
  wide('小区名称', 'rq_id_name', '无'),
  wide('单价', unitPrice),
  half('建造年代', 'construction_time', '无'),
  half('产权类型', 'ownership_type_name', '无'),
  half('产权年限', (record) => record.detail?.ownership_age_name, '无'),
  half('产权证况', 'accreditation_state_name', '无'),
  half('办证年限', 'accreditation_age_name', '无'),
  half('装修情况', 'renovation_name', '无'),
  lift,
  half('主卧朝向', 'point_name', '无'),
  onlyHome,
  half('楼层总高', storeys),
  wide('房源描述', describe, '无'),
]
/**
 * Most rows here have no fallback and stay blank where a sale says 无. A viewing time needs a
 * positive id, so an entry with id 0 is never matched, and a check_in_time of 0 stays blank
 * instead of becoming a date.
 */
const rentalHome = [
  wide('小区名称', 'rq_name'),
  half('出租方式', 'lease_type_name'),
  half('付款方式', 'pay_type_name'),
  half('看房时间', ({ show_house_time }, times) => times.find(({ id }) => Number(id) > 0 && sameId(id, show_house_time))?.name),
  half('入住时间', ({ check_in_time }) => (Number(check_in_time) > 0 ? dateText(check_in_time) : '')),
  half('装修情况', 'renovation_name'),
  lift,
  half('家具家电', (record) => record.detail?.furniture_appliances_name),
  half('主卧朝向', 'point_name'),
  half('楼层总高', storeys),
  wide('房源描述', describe),
]

/** By property type; shops are all the rest. */
const byType = (home: FactRow[], built: FactRow, plot: FactRow[], shop: FactRow[]) => (type: number) =>
  ({ 1: home, 2: home, 3: home, 4: [built, ...workshop], 5: [built, ...warehouse], 6: parking, 7: plot })[type] ?? shop

/**
 * The kind picks the function, the property type then picks the rows. Workshops and warehouses,
 * types 4 and 5, get the building year put in front.
 */
const factRows = {
  [ListingKind.sale]: byType(saleHome, wide('建造年代', 'construction_time', '无'), land(half), saleShop),
  [ListingKind.rental]: byType(rentalHome, wide('建造年代', 'construction_time'), land(wide), rentalShop),
}

const factsOf = (rows: FactRow[], record: ListingDetail, times: readonly Option[]): Fact[] =>
  rows.map(({ label, read, otherwise, wide }) => {
    // `keyof` also admits fields that hold objects, such as detail. The cast holds as long as the
    // tables name only plain values by key and reach into detail through functions.
    const value = (typeof read === 'function' ? read(record, times) : record[read]) as Value
    // 0, '0', '' and null all count as nothing and take the fallback.
    return { label, value: value && value !== '0' ? value : otherwise, wide }
  })

/** The facts of a sale listing or rental, its publisher last. `times` names the hours for viewings. */
export function listingFacts(record: ListingDetail, kind: 1 | 2, openCommunity: () => unknown, times: readonly Option[] = []): Fact[] {
  const facts = factsOf(factRows[kind](Number(record.house_type_id)), record, times)
  // Only the community's name can be opened. The publisher is added after factsOf, so no fallback
  // applies to it.
  return [
    ...facts.map((fact) => (fact.label === '小区名称' ? { ...fact, open: openCommunity } : fact)),
    { label: record.publish_type_name ?? '', value: record.contact_name, wide: true },
  ]
}

/** The same as their owner sees them: what was published, without the way to the community. */
export function ownFacts(record: ListingDetail, kind: 1 | 2, times: readonly Option[] = []): Fact[] {
  // flatMap lets a row be replaced, doubled or dropped. The floor count gains the listing's own
  // floor beside it, furniture disappears, and a rental gets 是否唯一住房 after the orientation, which
  // the sale table already contains.
  const rows = factRows[kind](Number(record.house_type_id)).flatMap((row) => {
    if (row.label === '小区名称') return [{ ...row, read: 'rq_name' as const }]
    if (row.label === '共几层') return [{ ...row, otherwise: '无' }, half('所在楼层', 'floor', '无')]
    if (row.label === '家具家电') return []
    return kind === ListingKind.rental && row.label === '主卧朝向' ? [row, onlyHome] : [row]
  })
  return factsOf(rows, record, times)
}

export function listingFigures(record: ListingDetail, kind: 1 | 2) {
  // A rent of zero or none becomes '', not 0, so only the unit remains.
  const rent = Number(record.rent) ? getPrice(record.rent) : ''
  // The same types that byType gives the home rows; others show the name of their property type
  // instead of a layout.
  const isHome = [1, 2, 3].includes(Number(record.house_type_id))
  return [
    kind === ListingKind.sale
      ? { label: '售价', value: `${getPrice(record.price)}万` }
      : { label: '租金', value: rent + (record.rent_unit ?? '') },
    { label: '房型', value: isHome ? layoutText(record) : record.house_type_id_name },
    { label: '建筑面积', value: `${record.floorage || 0}㎡` },
  ]
}
