import type { Contact } from '@/records/office/PhoneGate.vue'
import type { Fact } from '@/records/FactGrid.vue'
import { getUnitPrice } from '@/pages/house/parts/listings'
import { layoutText, ListingKind } from '@/records/listings'
import { dateText, timeText } from '@/utils/dates'
import { look_photo } from '@/utils/contact'
import { getPrice, split } from '@/utils/text'
import type { BrokerListingRow } from './listings'

type Value = string | number | null | undefined

/** A follow-up as the service lists it: `FollowUpRow`. */
export interface FollowUpRow {
  id: number
  follow_object_name?: string
  createtime: number
  visitor_id?: number | string
  visitor_name?: string
  content: string
  notes?: string
  images?: string
  broker_name?: string
}

/** `BrokerListingDetail`: a listing as its company's brokers work on it. Texts of its choices end in `_name`. */
export interface BrokerListing extends BrokerListingRow {
  code?: string
  house_type_id: number | string
  position?: string
  publisher: number | string
  publisher_name?: string
  avatar_name?: string
  noavail_cause_name?: string
  noavail_notes?: string
  point_name?: string
  block?: string
  block_unit_name?: string
  unit?: string
  unit_unit_name?: string
  room_number?: string
  owner?: Contact[]
  followup?: FollowUpRow[] | null
  housenotes?: { notes?: string; images?: string }[] | null
  /** What only brokers know. */
  detail?: Record<string, Value> | null
}

/** A fact of a listing, which the service keeps with the listing or with its details. */
const read = (record: BrokerListing, name: string): Value =>
  (record.detail?.[name] ?? (record as unknown as Record<string, Value>)[name]) as Value
const nothing = '暂无'
const or = (value: Value, otherwise = nothing): string => (value && value !== '0' ? String(value) : otherwise)
const yes = (value: Value) => Number(value) === 1

// Every fact by its label

/** Facts that are shown as they are. Their labels change with the type of property. */
const plain: Record<string, string> = {
  title: '标题',
  region: '城市',
  road_id_name: '区域',
  address: '详细地址',
  floor_region: '楼层区域',
  construction_time: '建造年代',
  disc_type_name: '盘别',
  ownership_type_name: '产权类型',
  ownership_age_name: '产权年限',
  accreditation_state_name: '产权证况',
  renovation_name: '装修情况',
  supporting_name: '配套 附带配套',
  furniture_appliances_name: '家具家电情况',
  describe: '房源描述 仓库描述 车位描述 土地描述 商铺描述',
  mentality_name: '房主心态 车主心态 心态',
  reason_name: '售房原因',
  situation_name: '房屋现状 厂房现状 仓库现状 车位现状 车主现状 土地现状 商铺现状',
  source_name: '信息来源',
  source_type_name: '来源方式',
  mortgage_status_name: '抵押状态',
  buy_method_name: '房东买入方式 车主买入方式 业主买入方式',
  sell_method_name: '房东售出方式 车主售出方式 业主售出方式',
  documents_name: '证件情况',
  workshop_supporting_name: '厂房配套',
  workshop_trait_name: '厂房特点',
  warehouse_supporting_name: '仓库配套',
  warehouse_trait_name: '仓库特点',
  parking_type_name: '车位类型',
  parking_state_name: '车位概况',
  land_type_name: '土地类型',
  land_state_name: '土地概况',
  shops_type_name: '商铺类型',
  manage_state_name: '经营状态',
  manage_industry_name: '经营行业',
  ownership_state_name: '产权情况',
  lease_type_name: '出租方式',
  pay_type_name: '付款方式',
  show_house_time_name: '看房时间',
  water: '水',
  electricity: '电',
  natural_gas: '天然气',
  property_fees: '物业费',
  more_matters_name: '更多事项',
  transfer_highlights_name: '房源亮点',
  transfer_type_name: '店铺类型',
  transfer_state_name: '状态',
  transfer_additional_name: '附加',
}
const fields = new Map(Object.entries(plain).flatMap(([field, labels]) => split(labels, ' ').map((label) => [label, field])))

const metres = (field: string) => (record: BrokerListing) => (Number(read(record, field)) ? `${read(record, field)}米` : nothing)
const flag = (field: string, on: string, off: string) => (record: BrokerListing) => (yes(read(record, field)) ? on : off)
const day = (field: string) => (record: BrokerListing) => (Number(read(record, field)) ? dateText(read(record, field)!) : nothing)
const wan = (value: Value) => `${value ? getPrice(value) : '-'}万`
const note =
  (otherwise: string) =>
  ({ housenotes }: BrokerListing) =>
    or(housenotes?.[0]?.notes, otherwise)
const foreclosed = flag('is_foreclosure', '是', '否')
const isHome = ({ house_type_id }: BrokerListing) => Number(house_type_id) <= 3

const worded: Record<string, (record: BrokerListing) => string> = {
  期望售价: ({ price }) => wan(price),
  期望租金: ({ rent, rent_unit = '' }) => (rent ? getPrice(rent) : '-') + rent_unit,
  底价: (record) => {
    const floor = read(record, 'floor_price')
    return record.type === ListingKind.sale ? wan(floor) : (floor ? getPrice(floor) : '-') + (record.rent_unit ?? '')
  },
  买进价: (record) => {
    const price = read(record, 'buy_price')
    if (!isHome(record)) return wan(price)
    return Number(price) ? `${Math.floor(Number(price))}万` : nothing
  },
  使用面积: (record) => (Number(read(record, 'use_area')) ? `${read(record, 'use_area')}㎡` : nothing),
  几梯几户: (record) => {
    const [lifts, homes] = [read(record, 'stairs_number'), read(record, 'household_number')]
    return Number(lifts) || Number(homes) ? `${or(lifts)}梯${or(homes)}户` : nothing
  },
  办证年限: (record) => or(read(record, 'accreditation_age_name')).replace(/^\d+$/, '$&年'),
  有无电梯: flag('is_stairs', '有', '无'),
  有无钥匙: flag('is_key', '有', '无'),
  转让费: flag('transfer_fee', '有', '无'),
  是否唯一住房: flag('is_unique_housing', '是', '否'),
  是否为法拍房: foreclosed,
  是否为法拍车位: foreclosed,
  是否为法拍土地: foreclosed,
  是否可办环评: flag('is_possible_eia', '是', '否'),
  是否临街: flag('is_street', '是', '否'),
  宽度: metres('wide'),
  进深: metres('deep'),
  层高: metres('high'),
  入住时间: day('check_in_time'),
  到期时间: day('becomedue_time'),
  配套设施: (record) => or(read(record, record.type === ListingKind.shopTransfer ? 'transfer_supporting_name' : 'supporting_fac_name')),
  备注: note('无'),
  经纪人备注: note(nothing),
  录入时间: ({ createtime }) => (createtime ? timeText(createtime) : ''),
}
const certificate = (record: BrokerListing) => read(record, 'property_images')
const noted = ({ housenotes }: BrokerListing) => housenotes?.[0]?.images
const pictures: Record<string, (record: BrokerListing) => Value> = {
  房产证: certificate,
  车位产权证: certificate,
  土地产权证: certificate,
  商铺产权证: certificate,
  备注照片: noted,
  经纪人备注图片: noted,
}

// Their order, a line each; facts joined by | share lines

const saleEnd = '更多事项 备注 备注照片 录入时间'
const sale: Record<string, string> = {
  home: `城市|区域 详细地址 楼层区域|使用面积|买进价|几梯几户|产权类型|产权年限|办证年限|产权证况|装修情况|有无电梯|是否唯一住房|有无钥匙 配套 家具家电情况 房源描述
    盘别 房主心态 售房原因 房屋现状 信息来源 来源方式|抵押状态|是否为法拍房|房东买入方式|房东售出方式 更多事项 房产证 备注 备注照片 录入时间`,
  4: `买进价 城市 详细地址 建造年代|盘别 是否可办环评 厂房配套 配套设施 厂房特点 房源描述 证件情况|厂房现状|房主心态 信息来源
    来源方式|抵押状态|是否为法拍房|房东买入方式|房东售出方式 更多事项 房产证 备注 备注照片 录入时间`,
  5: `买进价 城市 详细地址 盘别|建造年代 仓库配套 配套设施 仓库特点 仓库描述 房产证 证件情况|房主心态|房屋现状 信息来源 来源方式
    抵押状态|是否为法拍房|房东买入方式|房东售出方式 ${saleEnd}`,
  6: `标题 买进价 城市|区域|盘别|车位类型|车位概况 车位描述 车位产权证 车主心态|车主现状|信息来源|来源方式|抵押状态|是否为法拍车位|车主买入方式|车主售出方式 ${saleEnd}`,
  7: `买进价 城市 详细地址 盘别|土地类型|土地概况 土地描述 土地产权证 证件情况|房主心态|土地现状|信息来源|来源方式|抵押状态|是否为法拍土地|业主买入方式|业主售出方式 ${saleEnd}`,
  8: `买进价 城市 详细地址 宽度|进深|层高|盘别|商铺类型|是否临街|经营状态|经营行业|产权情况 商铺描述 商铺产权证
    房主心态|商铺现状|售房原因|信息来源|来源方式|抵押状态|是否为法拍房|房东买入方式|房东售出方式 ${saleEnd}`,
}
const rentalEnd = '信息来源|来源方式|水|电|天然气|物业费 更多事项 备注 备注照片 录入时间'
const rental: Record<string, string> = {
  home: '标题 城市|区域 详细地址 盘别|出租方式|付款方式|看房时间|入住时间|装修情况|有无电梯|有无钥匙|到期时间 附带配套 家具家电情况 房源描述 房主心态|房屋现状',
  4: '城市 详细地址 盘别|建造年代 厂房配套 配套设施 厂房特点 房源描述 有无钥匙|到期时间|房主心态|厂房现状',
  5: '城市 详细地址 盘别|建造年代 仓库配套 配套设施 仓库特点 仓库描述 有无钥匙|到期时间|心态|仓库现状',
  6: '城市 详细地址 盘别|车位类型|车位概况|车位现状 车位描述 有无钥匙|到期时间|心态',
  7: '城市 详细地址 盘别|土地类型|土地概况 土地描述 有无钥匙|到期时间|心态|土地现状',
  8: '城市 详细地址 盘别|宽度|进深|层高|商铺类型|是否临街|经营状态|经营行业 商铺描述 有无钥匙|到期时间|心态|商铺现状',
}
const shop =
  '房源亮点 盘别|店铺类型|付款方式|转让费|状态|有无钥匙 附加 到期时间 房主心态|房屋现状|信息来源|来源方式 配套设施 更多事项 经纪人备注 经纪人备注图片 录入时间'

function orderOf({ type, house_type_id }: BrokerListing): string {
  if (type === ListingKind.shopTransfer) return shop
  const known = Number(house_type_id)
  const key = known >= 1 && known <= 3 ? 'home' : known
  return type === ListingKind.rental ? `期望租金 底价 ${rental[key] ?? ''} ${rentalEnd}` : `期望售价 底价 ${sale[key] ?? saleEnd}`
}

/** The money facts, with the field by which each is changed. */
export const prices: Record<string, 'price' | 'floor_price'> = { 期望售价: 'price', 期望租金: 'price', 底价: 'floor_price' }

/** All that is known of a listing. `editPrice` offers to change the prices; a draft, which has none to offer, begins with its title. */
export function brokerFacts(record: BrokerListing, editPrice?: (label: string) => unknown): Fact[] {
  const lines = split(orderOf(record).trim().replace(/\s+/g, ' '), ' ')
  const facts = lines.flatMap((line) => split(line, '|').map((label) => factOf(record, label, !line.includes('|'), editPrice)))
  return editPrice ? facts : facts.sort((a, b) => Number(b.label === '标题') - Number(a.label === '标题'))
}

function factOf(record: BrokerListing, label: string, wide: boolean, editPrice?: (label: string) => unknown): Fact {
  const images = pictures[label]
  if (images)
    return {
      label,
      wide,
      ...(images(record) ? { value: '查看图片', open: () => look_photo(images(record) as string, label) } : { value: nothing }),
    }
  const value = worded[label] ? worded[label](record) : or(read(record, fields.get(label)!))
  return { label, wide, value, ...(label in prices && editPrice && { action: '修改', open: () => editPrice(label) }) }
}

// The head of the screen

export function brokerFigures(record: BrokerListing) {
  const { type, floorage, balcony, floor, floor_number, point_name } = record as BrokerListing & { balcony?: Value }
  if (type === ListingKind.shopTransfer)
    return [
      { label: '租金', value: record.rent ? getPrice(record.rent) + (record.rent_unit ?? '') : '' },
      ...(record.transfer_industry_name ? [{ label: '行业', value: record.transfer_industry_name }] : []),
      { label: '建筑面积', value: `${getPrice(floorage)}m²` },
    ]
  const unitPrice = Math.floor((Number(record.price) / Number(floorage)) * 10_000)
  return [
    type === ListingKind.sale
      ? { label: getUnitPrice(record) ? `${unitPrice}元/㎡` : '售价', value: `${record.price ? getPrice(record.price) : ''}万` }
      : { label: '租金', value: (record.rent ? getPrice(record.rent) : '') + (record.rent_unit ?? '') },
    { label: layoutText(record) + (Number(balcony) ? `${balcony}阳` : ''), value: `${getPrice(floorage)}m²` },
    ...(Number(floor) > 0 ? [{ label: point_name ?? '', value: `${floor}${floor_number ? `/${floor_number}` : ''}层` }] : []),
  ]
}

/** Building, entrance and door. */
export const doorText = (
  { block, block_unit_name = '栋', unit, unit_unit_name = '单元', room_number }: BrokerListing,
  door = '户',
): string =>
  [block && block + block_unit_name, unit && unit + unit_unit_name, room_number && room_number + door].filter(Boolean).join(' · ')
