import { beCurrent } from '@/api/client'
import type { Option } from '@/api/types'
import type { Options } from '@/components/options'
import type { CardContent } from '@/components/RecordCard.vue'
import type { FilterColumn, FilterRow } from '@/lists/filters'
import { ageSpans, constellations, educations, maritalStates, nations, occupations, owned, sexes } from '@/pages/marriage/parts/choices'
import { range } from '@/pages/marriage/parts/filters'
import { cover, factsOf, MatchStatus, personText, type MemberProfile } from '@/pages/marriage/parts/profiles'
import { open, pick } from '@/platform/screens'
import type { Fact } from '@/records/FactGrid.vue'
import { recordKinds } from '@/records/kinds'
import { recordSorts, type RecordList } from '@/records/office/lists'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { outcomeLines, type Outcome } from '@/records/office/recommendations'
import { OwnershipTab, ownershipTabs } from '@/records/office/rights'
import { timeText } from '@/utils/dates'
import { beside } from '@/utils/text'

/** `MatchmakerCustomer`: a member as a company's matchmakers keep them. */
export interface Customer extends MemberProfile {
  status: number
  mobile?: string
  real_name?: string
  id_number?: string
  photograph?: string
  source: string
  source_type: string
  notes: string
  createtime: number
  publish_nickname?: string
  publish_avatar?: string
  noavail_cause?: string
  noavail_notes?: string
  followup?: Recommendation | null
}

/** `MatchmakingConfigType`: the dictionaries of the line. Records keep names. */
export const MatchConfigType = { mode: 1, result: 2, source: 3, sourceType: 4, invalidReason: 6 } as const
export const dictionary = (type: number) => (): Promise<Option[]> => beCurrent(`api/hy/get_configtype?type_id=${type}`)

export const stateNames: Record<number, string> = {
  [MatchStatus.internal]: '内网',
  [MatchStatus.public]: '外网',
  [MatchStatus.draft]: '草稿箱',
  [MatchStatus.invalid]: '无效',
}

export const loadCustomer = (id: unknown): Promise<Customer> => beCurrent('api/hy/myMarriageDetail', { id })

export const customerFacts = (customer: Customer): Fact[] =>
  factsOf(customer, {
    nation: '民族',
    income: '月收入',
    love_text: '爱情宣言',
    content: '自我介绍',
    x_address: '现居地',
    domicile: '户籍',
    education: '学历',
    beborn_time_text: '生日',
    hun: '婚姻状况',
    industry: '行业',
    che: '买车情况',
    fang: '买房情况',
    constellation: '星座',
    height: '身高',
  })
/** Whom the customer wishes for, and how the customer came. */
export const wishFacts = (customer: Customer): Fact[] => [
  ...factsOf(customer, {
    d_age: '年龄',
    d_height: '身高',
    d_income: '月收入',
    d_industry: '行业',
    d_hun: '婚姻状况',
    d_education: '学历',
    d_fang: '买房情况',
    d_che: '买车情况',
    d_domicile: '户籍',
    d_address: '现居地',
  }),
  { label: '信息来源', value: customer.source },
  { label: '来源方式', value: customer.source_type },
  { label: '备注', value: customer.notes, wide: true },
  { label: '录入时间', value: timeText(customer.createtime), wide: true },
]
/** Only for those whom the gate lets through. */
export const coreFacts = ({ real_name, id_number }: Customer): Fact[] => [
  { label: '真实姓名', value: real_name, wide: true },
  { label: '身份证号', value: id_number, wide: true },
]

// Lists

export const customerCard = (row: Customer): CardContent => ({
  picture: cover(row),
  label: row.status === MatchStatus.internal ? '内' : undefined,
  title: row.name,
  lines: [beside(row.sex, personText(row)), row.love_text && `爱情宣言：${row.love_text}`],
  priceNote: beside(`ID:${row.id}`, row.createtime ? `${timeText(row.createtime)}录入` : ''),
})

const [details] = recordKinds.marriage.office
export const customerList: RecordList<Customer> = {
  url: 'api/hy/myMarriage',
  scope: 'type',
  tabs: [...ownershipTabs, { key: OwnershipTab.drafts, title: '草稿箱' }, { key: OwnershipTab.invalid, title: '无效' }],
  details,
  isPublic: ({ status }) => status === MatchStatus.public,
  shared: {
    what: '红娘信息',
    path: '/pages/commissionNote/shareList1?type=marriage',
    picture: (first) => cover(first) ?? undefined,
    nothing: '请选择需要分享的信息',
  },
}

const chips = (key: string, label: string, options: Options): FilterRow => ({ kind: 'chips', key, label, options, any: '全部' })
const span = (key: string, label: string, unit: string) => range(key, label, { unit, placeholders: ['请输入', '请输入'] })
export const customerFilters: FilterColumn[] = [
  {
    kind: 'rows',
    title: '客户信息筛选',
    rows: [
      chips('age', '年龄', ageSpans),
      span('height', '身高', 'cm'),
      span('income', '月收入', '元'),
      chips('sex', '性别', sexes),
      chips('education', '学历', educations),
      chips('hun', '婚姻情况', maritalStates),
      chips('industry', '行业', occupations),
      chips('fang', '是否买房', owned),
      chips('che', '是否买车', owned),
      { kind: 'region', key: 'domicile', label: '户籍' },
      { kind: 'region', key: 'x_address', label: '现居地' },
      chips('nation', '民族', nations),
      chips('constellation', '星座', constellations),
    ],
  },
  {
    kind: 'rows',
    title: '择偶条件筛选',
    rows: [
      span('d_age', '年龄', '岁'),
      span('d_height', '身高', 'cm'),
      span('d_income', '月收入', '元'),
      chips('d_education', '择偶学历', educations),
      chips('d_hun', '婚姻情况', maritalStates),
      chips('d_fang', '是否买房', owned),
      chips('d_che', '是否买车', owned),
      chips('d_industry', '行业', occupations),
      { kind: 'region', key: 'd_domicile', label: '户籍' },
      { kind: 'region', key: 'd_address', label: '现居地' },
    ],
  },
  recordSorts('推荐'),
]

// Picking

declare module '@/platform/events' {
  interface AppEvents {
    /** The customer of a match confirmation was picked. */
    marryInfo1: Customer
    /** The person to whom that customer was introduced. */
    marryInfo2: Customer
    /** A customer was picked to be recommended. */
    marryInfo: Customer
  }
}
export const pickEvents = { 1: 'marryInfo1', 2: 'marryInfo2', 3: 'marryInfo' } as const

/** Has one of the other sex chosen: of everybody, while nobody is there to match. */
export const pickMatch = (type: keyof typeof pickEvents, sex = ''): Promise<Customer | undefined> =>
  pick('/pages/matchmaker/matchmaker', { info: 'change', type, sex })
export const otherSex = (sex: string | undefined): string => ({ 男: '女', 女: '男' })[sex ?? ''] ?? ''

// Recommendations

/** One customer recommended to another, as the history of either has it. */
export interface Recommendation extends Outcome {
  detail_id: number | string
  detail_name: string
  visitor_id: number | string
  visitor_name: string
  images?: string
  broker_name?: string
  createtime: number
}

/** Seen from the record that is open: the link leads to the other one. */
export const recommendationEntry =
  (of: number | string | undefined) =>
  (row: Recommendation): LogEntry => {
    const sides = [
      { id: row.detail_id, name: row.detail_name },
      { id: row.visitor_id, name: row.visitor_name },
    ]
    const [own, other] = String(row.detail_id) === String(of) ? sides : sides.reverse()
    return {
      heading: own!.name,
      createtime: row.createtime,
      link: row.visitor_id ? { name: other!.name, open: () => open(details, { id: other!.id, type: OwnershipTab.company }) } : undefined,
      lines: [...outcomeLines(row), row.broker_name && `推荐人：${row.broker_name}`],
      images: row.images,
    }
  }
