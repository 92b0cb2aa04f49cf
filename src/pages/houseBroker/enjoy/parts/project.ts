import { wholeLayoutText } from '@/pages/house/parts/listings'
import { developerFacts, fixedPrice, type LayoutDetail, type Project } from '@/pages/house/parts/projects'
import type { Fact } from '@/records/FactGrid.vue'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { open } from '@/platform/screens'
import { timeText } from '@/utils/dates'
import { getPrice, plainNumber } from '@/utils/text'
import type { FollowUpRow } from '../../parts/listing'

type Value = string | number | null | undefined

/** `NewHouseProject`, as the brokers who bring clients to it see it. */
export interface BrokerProject extends Project {
  status: number | string
  disc_type: number | string
  road_id_name?: string
  contact_phone?: string
  followup?: FollowUpRow[] | null
}

export const priceText = ({ refer_unit_price, refer_total_price }: BrokerProject): string =>
  `${fixedPrice(refer_unit_price, '元/㎡', '单价待定')} - ${Number(refer_total_price) ? `${getPrice(refer_total_price)}万/套` : '总价待定'}`

export const figures = (project: BrokerProject) => [
  { label: '户型', value: project.all_house_type_name || '-' },
  { label: '面积', value: project.all_floorage_name || '-' },
  { label: '类型', value: project.house_type_id_name || '-' },
]

const withUnit = (value: Value, unit: string) => (value || value === 0 ? `${value}${unit}` : '-')

/** What developer and company agreed on. */
export function agencyRules({ newdetail }: Pick<BrokerProject, 'newdetail'>): Fact[] {
  const rule = (field: string): Value => newdetail?.[field]
  const said = (label: string, field: string, wide = false): Fact => ({ label, value: rule(field) || '-', wide })
  return [
    said('合作状态', 'cooperate_status_name'),
    said('新房负责人', 'house_head'),
    said('开发商/代理对接人', 'contact_person'),
    { label: '报备有效期', value: withUnit(rule('reporting_validity'), '天') },
    { label: '提前报备时间', value: withUnit(rule('reporting_time'), '分钟') },
    said('报备号码', 'reporting_phone'),
    said('报备有效期计算规则', 'reporting_rule', true),
    { label: '到访保护期', value: withUnit(rule('come_protection'), '天') },
    { label: '佣金', value: rule('commission') ? plainNumber(rule('commission')) : '-' },
    said('签约人', 'signatory'),
    said('负责人', 'head'),
    said('佣金说明', 'commission_illustrate', true),
    said('报备说明', 'reporting_illustrate', true),
    said('到访说明', 'come_illustrate', true),
  ]
}

const moment = (seconds: Value) => (Number(seconds) ? timeText(seconds!) : '暂无信息')

export const projectFacts = (project: BrokerProject): Fact[] => [
  { label: '联系人', value: project.contact_name || '-' },
  { label: '联系电话', value: project.contact_phone || '-' },
  { label: '地址', value: project.address || '-', wide: true },
  { label: '装修', value: project.renovation_name || '-' },
  { label: '产权年限', value: project.ownership_age_name || '-' },
  { label: '开盘', value: moment(project.opening_quotation) },
  { label: '交房', value: moment(project.delivery) },
  ...developerFacts(project).map((fact) => ({ ...fact, value: fact.value || '-' })),
]

/** An accompanied viewing. */
export const viewingEntry = ({
  follow_object_name,
  createtime,
  visitor_id,
  visitor_name,
  content,
  notes,
  broker_name,
  images,
}: FollowUpRow): LogEntry => ({
  heading: follow_object_name,
  createtime,
  link: visitor_name
    ? { name: visitor_name, open: () => open('/pages/houseBroker/visitor/details', { id: visitor_id, type: 3 }) }
    : undefined,
  lines: [content, notes && `备注：${notes}`, `带看人：${broker_name ?? ''}`],
  images,
})

// Layouts

export const layoutScreen = '/pages/houseBroker/enjoy/HouseTypeDetails'

export const layoutFacts = (layout: LayoutDetail): Fact[] => [
  { label: '参考总价', value: fixedPrice(layout.reference_price, '万') },
  { label: '参考单价', value: fixedPrice(layout.refer_unit_price, '/㎡') },
  { label: '居室', value: wholeLayoutText(layout) },
  { label: '面积', value: layout.floorage ? `${plainNumber(layout.floorage)}m²` : '' },
  { label: '朝向', value: layout.point_name || '-' },
  ...(layout.rq_name ? [{ label: '小区', value: layout.rq_name }] : []),
  { label: '地址', value: `${layout.region || '-'}-${layout.road_name || '-'}`, wide: true },
]
