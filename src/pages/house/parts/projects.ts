/*
 * Describes the records of new-home projects and their layouts, and turns them into the labelled
 * values shown for them. Amounts may be texts, numbers, null or absent, so the small formatters
 * first settle what a missing or zero value says. The figure functions give the few headline
 * values and the fact functions the longer grid, where the developer's rows are placed just before
 * the address.
 */
import type { PagedList } from '@/api/types'
import type { Fact } from '@/records/FactGrid.vue'
import type { Favourite } from '@/records/favourite'
import { formatTime } from '@/utils/dates'
import { beside, getPrice, joined, plainNumber } from '@/utils/text'
import type { ListingDetail, PublicListing } from './details'
import type { ListingRow, Text, Value } from './listings'

/** New-home projects and their layouts. */

export interface ProjectLayout {
  id: number
  images: Text
  room?: Value
  hall?: Value
  kitchen?: Value
  toilet?: Value
  balcony?: Value
  floorage?: Value
  point_name?: Text
  is_forsale?: Value
  /**
   * In 万, the unit that layoutFigures appends.
   */
  reference_price?: Value
}

/** A layout on its own screen. */
export interface LayoutDetail extends ProjectLayout, Favourite {
  house_id: number
  rq_name: Text
  region: Text
  road_name: Text
  property_type: Text
  refer_unit_price?: Value
  housetypearr?: ProjectLayout[] | null
  house_recommend_arr?: PagedList<ListingRow> | null
}

export interface Project extends PublicListing {
  refer_total_price?: Value
  /**
   * A time in seconds, as is `delivery`; zero or less counts as not known.
   */
  opening_quotation?: Value
  delivery?: Value
  ownership_age_name?: Text
  renovation_name?: Text
  /**
   * Keyed by the field names in `aboutProject`. When it is null, the developer's nine rows remain,
   * without values.
   */
  newdetail?: Record<string, Value> | null
  house_typeid_arr_arr?: ProjectLayout[] | null
}

/**
 * Merges the reply type of this path into the shared `Replies` interface. It exists for the type
 * checker alone, and the null obliges callers to handle a missing listing.
 */
declare module '@/api/endpoints' {
  interface Replies {
    'api/fwfw/house_detail': (ListingDetail & Project & { status: number; order_no?: string }) | null
  }
}

/**
 * Number lets 1 and '1' match alike. Any other state, including null and undefined, reads 售馨.
 */
export const saleState = (state: Value | undefined): string => ({ 1: '在售', 2: '待售' })[Number(state)] ?? '售馨'

/** A price with its unit, or what is said while it isn't fixed. */
export const fixedPrice = (price: Value | undefined, unit: string, unfixed = '待定'): string =>
  Number(price) ? plainNumber(price) + unit : unfixed

/**
 * Tests the raw value, unlike fixedPrice: the text '0.00' is truthy and so is shown with its unit,
 * whereas fixedPrice turns it into 待定. Null, an empty text and the number 0 give 待定 here too.
 */
const sentPrice = (price: Value | undefined, unit: string) => (price ? getPrice(price) + unit : '待定')
/**
 * Text that is no number fails the comparison as NaN and gets the same 暂无信息 as a missing date.
 */
const day = (seconds: Value | undefined) => (Number(seconds) > 0 ? formatTime(seconds, 'YYYY.MM.DD') : '暂无信息')

export const projectFigures = (project: Project) => [
  { label: '参考单价', value: sentPrice(project.refer_unit_price, '元/㎡') },
  { label: '参考总价', value: sentPrice(project.refer_total_price, '万/套起') },
  { label: '全部户型', value: project.all_house_type_name },
]

/**
 * The order of the keys is the order of the rows.
 */
const aboutProject = {
  preferential: '优惠情况',
  developer: '开发商',
  property_company: '物业公司',
  property_fees: '物业费用',
  plot_ratio: '容积率',
  greening_rate: '绿化率',
  block_num: '小区栋数',
  household_num: '总户数',
  parking_space_num: '车位数量',
}
/** Names and sentences need a line of their own. */
const long = ['preferential', 'developer', 'property_company']
/** The developer's information on a project. */
const developerFacts = ({ newdetail }: Project): Fact[] =>
  Object.entries(aboutProject).map(([field, label]) => ({ label, value: newdetail?.[field], wide: long.includes(field) }))

/**
 * `openCommunity` is handed over uncalled, as the action of the community's row.
 */
export const projectFacts = (project: Project, openCommunity: () => unknown): Fact[] => [
  { label: '小区名称', value: project.rq_id_name, wide: true, open: openCommunity },
  { label: '建面', value: project.all_floorage_name },
  { label: '开盘', value: day(project.opening_quotation) },
  { label: '交房', value: day(project.delivery) },
  { label: '类型', value: project.house_type_id_name },
  { label: '产权', value: project.ownership_age_name },
  { label: '装修', value: project.renovation_name },
  ...developerFacts(project),
  { label: '地址', value: joined('', project.region, project.address), wide: true },
]

/**
 * Missing room counts become 0, so a room of '3' without a hall reads 3室0厅.
 */
export const layoutFigures = (layout: LayoutDetail) => [
  { label: '参考价格', value: fixedPrice(layout.reference_price, '万起') },
  { label: '户型', value: `${layout.room || 0}室${layout.hall || 0}厅` },
  { label: '建筑面积', value: `${plainNumber(layout.floorage)}平` },
]

export const layoutFacts = (layout: LayoutDetail): Fact[] => [
  { label: '状态', value: saleState(layout.is_forsale) },
  { label: '参考单价', value: fixedPrice(layout.refer_unit_price, '元/m²') },
  { label: '物业类型', value: layout.property_type },
  { label: '朝向', value: layout.point_name },
  { label: '所属楼盘', value: layout.rq_name, wide: true },
  { label: '地址', value: beside(layout.region, layout.road_name), wide: true },
]
