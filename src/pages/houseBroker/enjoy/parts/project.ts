import type { LayoutDetail } from '@/pages/house/parts/projects'
import type { ProjectLayout } from '@/pages/house/parts/projects'
import type { Fact } from '@/records/FactGrid.vue'
import type { Rooms } from '@/records/listings'
import { timeText } from '@/utils/dates'
import { asSent, getPrice, plainNumber } from '@/utils/text'
import type { FollowUpRow } from '../../parts/followUps'
import type { Figure } from '../../parts/listing'
import { roomsText, type Text, type Value } from '../../parts/listings'

type Head = 'images' | 'indoor_images' | 'house_type_id_name' | 'rq_name' | 'title' | 'region' | 'road_id_name'
type About =
  'all_house_type_name' | 'all_floorage_name' | 'contact_name' | 'contact_phone' | 'address' | 'renovation_name' | 'ownership_age_name'
type Numbers = 'status' | 'disc_type' | 'refer_unit_price' | 'refer_total_price' | 'opening_quotation' | 'delivery'

/** A new-home project, as the brokers who bring clients to it see it. */
export interface BrokerProject extends Partial<Record<Head | About, Text> & Record<Numbers, Value>> {
  id: number
  /** The developer's information, and the rules for brokers. */
  newdetail?: Record<string, Value> | null
  house_typeid_arr_arr?: ProjectLayout[] | null
  followup?: FollowUpRow[] | null
}

export const priceText = ({ refer_unit_price: unit, refer_total_price: total }: BrokerProject): string =>
  `${unit ? `${plainNumber(unit)}元/㎡` : '单价待定'} - ${total ? `${getPrice(total)}万/套` : '总价待定'}`

export const figures = (project: BrokerProject): Figure[] => [
  { caption: '户型', value: project.all_house_type_name || '-' },
  { caption: '面积', value: project.all_floorage_name || '-' },
  { caption: '类型', value: project.house_type_id_name || '-' },
]

const lines = (values: Record<string, Value>, colon = '：'): Fact[] =>
  Object.entries(values).map(([label, value]) => ({ label: label + colon, value, wide: true }))
/** Without `newdetail`, every value that depends on it is a dash. */
const detailed = ({ newdetail }: BrokerProject, values: (detail: Record<string, Value>) => Record<string, Value>): Fact[] =>
  lines(values(newdetail ?? {})).map((fact) => (newdetail ? fact : { ...fact, value: '-' }))
const counted = (value: Value, unit: string) => (asSent(value) ? value + unit : '-')

export const agencyRules = (project: BrokerProject): Fact[] =>
  detailed(project, (rules) => ({
    合作状态: rules.cooperate_status_name,
    新房负责人: rules.house_head,
    '开发商/代理对接人': rules.contact_person,
    报备有效期: counted(rules.reporting_validity, '天'),
    提前报备时间: counted(rules.reporting_time, '分钟'),
    报备号码: rules.reporting_phone,
    报备有效期计算规则: rules.reporting_rule,
    到访保护期: counted(rules.come_protection, '天'),
    佣金: asSent(rules.commission) && plainNumber(rules.commission),
    签约人: rules.signatory,
    负责人: rules.head,
    佣金说明: rules.commission_illustrate || '-',
    报备说明: rules.reporting_illustrate || '-',
    到访说明: rules.come_illustrate || '-',
  }))

const moment = (seconds: Value) => (Number(seconds) ? timeText(seconds) : '暂无信息')

export const projectFacts = (project: BrokerProject): Fact[] => [
  ...lines({ 联系人: project.contact_name || '-', 联系电话: project.contact_phone || '-', 地址: project.address || '-' }),
  ...detailed(project, () => ({ 装修: project.renovation_name, 产权年限: project.ownership_age_name })),
  ...lines({ 开盘: moment(project.opening_quotation), 交房: moment(project.delivery) }),
  ...detailed(project, (detail) => ({
    优惠情况: detail.preferential,
    开发商: detail.developer,
    物业公司: detail.property_company,
    物业费用: detail.property_fees,
    容积率: detail.plot_ratio,
    绿化率: detail.greening_rate,
    小区栋数: detail.block_num,
    总户数: detail.household_num,
    车位数量: detail.parking_space_num,
  })),
]

// Layouts

export const layoutScreen = '/pages/houseBroker/enjoy/HouseTypeDetails'

type LayoutField = 'reference_price' | 'refer_unit_price' | 'floorage' | 'point_name' | 'rq_name' | 'region' | 'road_name'
export interface BrokerLayout extends Rooms, Partial<Record<LayoutField, Value>> {
  /** The project's other layouts. */
  housetypearr?: ProjectLayout[] | null
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/fwfw/housetype_detail': (LayoutDetail & BrokerLayout) | null
  }
}

const price = (value: Value, unit: string) => (Number(value) ? plainNumber(value) + unit : '待定')

export const layoutFacts = (layout: BrokerLayout): Fact[] =>
  lines(
    {
      参考总价: price(layout.reference_price, '万'),
      参考单价: price(layout.refer_unit_price, '/㎡'),
      居室: roomsText(layout),
      面积: layout.floorage ? `${plainNumber(layout.floorage)}m²` : '',
      朝向: layout.point_name || '-',
      ...(layout.rq_name && { 小区: layout.rq_name }),
      地址: `${layout.region || '-'}-${layout.road_name || '-'}`,
    },
    '',
  )
