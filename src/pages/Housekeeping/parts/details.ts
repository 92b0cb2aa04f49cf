import type { BottomAction } from '@/components/BottomActions.vue'
import type { Fact } from '@/records/FactGrid.vue'
import { dateText } from '@/utils/dates'
import { feeText, getPrice, split } from '@/utils/text'
import { salaryText, wageText, type KeepingRow } from './cards'
import { keepingKinds, type KeepingName } from './kinds'

/** A part of a record's screen: facts, a text, or what the publisher wrote as HTML. */
export interface Section {
  title: string
  facts?: Fact[]
  text?: string
  html?: string
}

/** What the details of the kinds differ in; the rest is one screen. */
export interface KeepingDetail {
  title: (row: KeepingRow) => string
  price?: (row: KeepingRow) => string
  sections: (row: KeepingRow) => Section[]
  /** Stands on the share card, behind the name of the record. */
  share: string
  actions: readonly BottomAction[]
  /** Told to customers as people with a name and address; owners see how it is doing. */
  published?: boolean
  /** Consultants of the same store can go on to their own screen. */
  handOver?: 'housework' | 'worker' | 'recycling'
  /** `BondMoneyType` */
  deposit?: number
}

const text = (value: KeepingRow[string]): string => String(value ?? '')
/** Records store several choices joined by commas. */
const listed = (value: KeepingRow[string]): string => (Array.isArray(value) ? value : split(text(value))).join('、')
const field = (name: string) => (row: KeepingRow) => text(row[name])
const fact = (row: KeepingRow, label: string, name: string): Fact => ({ label, value: listed(row[name]) })
const wide = (row: KeepingRow, label: string, name: string): Fact => ({ ...fact(row, label, name), wide: true })
const spans = (row: KeepingRow) => [row.jobtime_a, row.jobtime_b].map((span) => text(span)).filter(Boolean).join('、')
const years = (value: KeepingRow[string]) => (value ? `${text(value)}岁` : '')
const yes = (value: KeepingRow[string], otherwise: string) => (Number(value) === 1 ? '有' : otherwise)

export const regionText = ({ region }: KeepingRow): string => (Array.isArray(region) ? region : split(region, '/')).join('')

const company = (row: KeepingRow, offered: string): Section[] => [
  { title: '服务区域', text: [regionText(row), text(row.service_area_tags)].filter(Boolean).join('，') },
  { title: '服务类型', text: listed(row[offered]) },
  { title: '公司介绍', html: text(row.introduce_content) },
  { title: '主营服务', html: text(row.imp_service_content) },
]

export const keepingDetails: Record<KeepingName, KeepingDetail> = {
  cleaning: {
    title: field('title'),
    price: feeText,
    sections: (row) => [
      { title: '信息介绍', facts: [fact(row, '类型', 'service_type'), fact(row, '服务时间', 'service_time'), wide(row, '服务承诺', 'service_commitment'), wide(row, '技能', 'service_skills')] },
      { title: '详情描述', text: text(row.content) },
    ],
    share: '[保洁服务分享]',
    actions: ['share', 'favorite', 'pay', 'contact'],
    published: true,
    deposit: 5,
  },
  moving: {
    title: field('title'),
    price: feeText,
    sections: (row) => [
      {
        title: '服务详情',
        facts: [
          fact(row, '编号', 'code'),
          fact(row, '服务时间', 'service_time'),
          fact(row, '类型', 'service_type'),
          fact(row, '车型', 'che_type'),
          wide(row, '服务技能', 'service_skills'),
          wide(row, '服务承诺', 'service_commitment'),
        ],
      },
      { title: '服务描述', text: text(row.content) },
    ],
    share: '[搬家服务分享]',
    actions: ['share', 'favorite', 'pay', 'contact'],
    published: true,
    deposit: 6,
  },
  recycling: {
    title: field('title'),
    sections: (row) => [
      { title: '信息介绍', facts: [fact(row, '编号', 'code'), fact(row, '服务时间', 'service_time'), wide(row, '类型', 'service_type'), wide(row, '服务承诺', 'service_commitment')] },
      { title: '详情描述', text: text(row.content) },
    ],
    share: '[物品回收服务分享]',
    actions: ['share', 'contact'],
    published: true,
    handOver: 'recycling',
  },
  job: {
    title: field('service_type'),
    price: (row) => wageText(row, ' - '),
    sections: (row) => [
      {
        title: '招聘要求',
        facts: [
          fact(row, '编号', 'code'),
          fact(row, '服务时间', 'jobtime'),
          { label: '服务时间段', value: spans(row), wide: true },
          fact(row, '性别', 'sex'),
          { label: '年龄', value: years([row.age_min, row.age_max].map(text).filter(Boolean).join('-')) },
          fact(row, '学历', 'education'),
          fact(row, '属相', 'chinese_zodiac'),
          fact(row, '工作经验', 'experience'),
          fact(row, '月休', 'monthly_holiday'),
          { label: '岗位证', value: String(row.job_post) === '0' ? '没有' : '有' },
          { label: '保险', value: yes(row.insurance, '不限') },
          { label: '健康证', value: yes(row.health_certificate, '不限') },
          fact(row, '籍贯', 'native_place'),
        ],
      },
      { title: '岗位', text: listed(row.service_skills) },
      { title: '详情描述', text: text(row.content) },
      { title: '服务承诺', text: text(row.commitment) },
    ],
    share: '[家政工作分享]',
    actions: ['share', 'favorite', 'contact'],
    published: true,
    handOver: 'housework',
  },
  worker: {
    title: (row) => [row.publisher_name, row.service_type].map(text).filter(Boolean).join(' · '),
    price: salaryText,
    sections: (row) => [
      {
        title: '信息介绍',
        facts: [
          fact(row, '编号', 'code'),
          fact(row, '经验', 'experience'),
          fact(row, '性别', 'sex'),
          { label: '年龄', value: years(row.age) },
          { label: '出生日期', value: Number(row.birthdate) ? dateText(row.birthdate as number) : '' },
          fact(row, '学历', 'education'),
          fact(row, '工作时间', 'jobtime'),
          { label: '工作时间段', value: spans(row), wide: true },
          wide(row, '籍贯', 'native_place'),
        ],
      },
      { title: '技能', text: listed(row.service_skills) },
      { title: '自我介绍', text: text(row.content) },
    ],
    share: '[家政人员分享]',
    actions: ['share', 'contact'],
    published: true,
    handOver: 'worker',
  },
  lock: {
    title: field('title'),
    price: (row) => (row.fees ? `${getPrice(text(row.fees))}元起/次` : ''),
    sections: (row) => [
      {
        title: '服务详情',
        facts: [
          { label: '服务时间', value: [row.service_time_begin, row.service_time_end].map(text).filter(Boolean).join('-') },
          fact(row, '服务区域', 'service_city'),
          wide(row, '服务类型', 'service_skills'),
          wide(row, '服务承诺', 'service_commitment'),
        ],
      },
      { title: '公司介绍', text: text(row.company_content) },
      { title: '主营服务', text: text(row.content) },
    ],
    share: '[开锁换锁分享]',
    actions: ['share', 'pay', 'contact'],
  },
  company: {
    title: field('company_name'),
    price: (row) => (row.low_price ? `${getPrice(text(row.low_price))}元起` : ''),
    sections: (row) => company(row, 'service_type'),
    share: '[家政公司分享]',
    actions: ['share', 'favorite', 'contact'],
  },
  training: {
    title: field('company_name'),
    sections: (row) => company(row, 'training_type'),
    share: '[服务培训公司分享]',
    actions: ['share', 'favorite', 'contact'],
  },
  nanny: {
    title: (row) => [row.publisher_name, row.service_type].map(text).filter(Boolean).join(' · '),
    price: (row) => (row.salary ? `${getPrice(text(row.salary))}元` : ''),
    sections: (row) => [
      {
        title: '信息介绍',
        facts: [
          fact(row, '工作经验', 'experience'),
          fact(row, '服务时间', 'jobtime'),
          { label: '服务时间段', value: [row.jobtime_a, row.jobtime_b].map(text).filter(Boolean).join('-') },
          fact(row, '性别', 'sex'),
          { label: '年龄', value: years(row.age) },
        ],
      },
      { title: '技能', text: listed(row.service_skills) },
      { title: '详情描述', text: text(row.content) },
    ],
    share: '[保姆月嫂分享]',
    actions: ['share', 'favorite', 'pay', 'contact'],
  },
}

const both = (row: KeepingRow, ...names: string[]) => names.map((name) => text(row[name])).filter(Boolean)

/** What a share card says of a record. */
export function shareTitle(kind: KeepingName, row: KeepingRow): string {
  const name =
    kind === 'job' ? both(row, 'service_type', 'service_skills').join('-') : kind === 'worker' ? both(row, 'publisher_name', 'service_type', 'service_skills').join('/') : text(row.title ?? row.company_name)
  return name + keepingDetails[kind].share
}

/** Who published a record, and where the company is. */
export function publisherFacts(row: KeepingRow, own: boolean): Fact[] {
  const isCompany = Number(row.identity) === 1
  return [
    ...(row.publisher_text ? [wide(row, '发布人', 'publisher_text')] : []),
    ...(own ? [wide(row, '电话', 'publisher_phone')] : []),
    ...(isCompany ? [wide(row, '公司名称', 'shop_name'), wide(row, '公司地址', 'shop_address')] : []),
  ]
}

/** Where a record is found, for the map: companies say it, people don't. */
export function placeOf(kind: KeepingName, row: KeepingRow) {
  if (!row.position || (keepingDetails[kind].published && Number(row.identity) !== 1)) return undefined
  const name = text(row.shop_name || row.title) || keepingKinds[kind].name
  return { position: text(row.position), name, address: text(row.shop_address || row.service_city), label: name }
}
