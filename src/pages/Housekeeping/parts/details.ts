import type { BottomAction } from '@/components/BottomActions.vue'
import type { Fact } from '@/records/FactGrid.vue'
import { dateText } from '@/utils/dates'
import { beside, feeText, getPrice, split } from '@/utils/text'
import { regionNames, town, wageText, type KeepingRow } from './cards'
import type { KeepingName } from '@/records/keepingKinds'

/** A part of a record's screen: facts, a text, or what the publisher wrote as HTML. */
export interface Section {
  title: string
  facts?: Fact[]
  text?: string
  html?: string
  /** What it says can be reported to the platform. */
  reported?: boolean
}

type Told = (row: KeepingRow) => string

/** What the details of the kinds differ in; the rest is one screen. */
export interface KeepingDetail {
  /** In the bar, where it doesn't name the kind. */
  bar?: string
  /** Said when there is no such record. */
  missing?: string
  title: Told
  region?: Told
  price?: Told
  /** `own`: for the owner's eyes. */
  sections: (row: KeepingRow, own: boolean) => Section[]
  /** The fields that name the place beside the marker, and on the phone's own map. */
  map?: { label: string; name: string; address?: string }
  /** What a share card says. */
  share: Told
  actions: readonly BottomAction[]
  /** Said after the favourite was kept, and after it was dropped. */
  favourite?: readonly [kept: string, dropped: string]
  /** The rules are read before a booking. */
  rules?: boolean
  /** People sign up for it instead of calling. */
  signUp?: boolean
  /** Told to customers as people with a name and address; owners see how it is doing. */
  published?: boolean
  /** Consultants of the same store can go on to their own screen. */
  handOver?: 'job' | 'worker' | 'recycling'
  /** `BondMoneyType` */
  deposit?: number
}

const text = (value: KeepingRow[string]): string => String(value ?? '')
/** Records store several choices joined by commas. */
const listed = (value: KeepingRow[string]): string => (Array.isArray(value) ? value : split(text(value))).join('、')
const field = (name: string) => (row: KeepingRow) => text(row[name])
const joined = (row: KeepingRow, names: string, between: string) =>
  names
    .split(' ')
    .map((name) => text(row[name]))
    .filter(Boolean)
    .join(between)
const fact = (row: KeepingRow, label: string, name: string): Fact => ({ label, value: listed(row[name]) })
const wide = (row: KeepingRow, label: string, name: string): Fact => ({ ...fact(row, label, name), wide: true })
const spans = (row: KeepingRow, label: string): Fact => ({ label, value: joined(row, 'jobtime_a jobtime_b', '、'), wide: true })
const yes = (value: KeepingRow[string]) => (Number(value) === 1 ? '有' : '不限')
const amount = (name: string, unit: string) => (row: KeepingRow) => (row[name] ? getPrice(text(row[name])) + unit : '')
const region: Told = (row) => regionNames(row).join('')

const done = ['操作成功', '操作成功'] as const
const untold = '暂无信息'

const company = (row: KeepingRow, offered: string): Section[] => [
  { title: '服务区域', text: beside(region(row), text(row.service_area_tags)) },
  { title: '服务类型', text: listed(row[offered]) },
  { title: '公司介绍', html: text(row.introduce_content) },
  { title: '主营服务', html: text(row.imp_service_content) },
]

const workerFacts = (row: KeepingRow, own: boolean): Fact[] => [
  fact(row, '姓名', 'publisher_name'),
  ...(own ? [fact(row, '电话', 'publisher_phone')] : []),
  fact(row, '类型', 'service_type'),
  fact(row, '经验', 'experience'),
  fact(row, '性别', 'sex'),
  { label: '出生日期', value: Number(row.birthdate) ? dateText(row.birthdate as number) : '' },
  { label: '年龄', value: row.age ? `${text(row.age)}岁` : '' },
  fact(row, '学历', 'education'),
  fact(row, '工作时间', 'jobtime'),
  spans(row, '工作时间段'),
  fact(row, '期望薪资', 'salary'),
  wide(row, '籍贯', 'native_place'),
]

export const keepingDetails: Record<KeepingName, KeepingDetail> = {
  cleaning: {
    title: field('title'),
    region,
    price: feeText,
    sections: (row) => [
      { title: '信息介绍', facts: [fact(row, '服务时间', 'service_time'), wide(row, '服务承诺', 'service_commitment')] },
      { title: '类型', text: text(row.service_type) },
      { title: '技能', text: listed(row.service_skills) },
      { title: '详情描述', text: text(row.content) },
    ],
    map: { label: 'shop_name', name: 'title', address: 'company_addr' },
    share: ({ title }) => `${text(title)}[保洁服务分享]`,
    actions: ['share', 'favorite', 'pay', 'contact'],
    favourite: done,
    rules: true,
    published: true,
    deposit: 5,
  },
  moving: {
    title: field('title'),
    region,
    price: feeText,
    sections: (row) => [
      {
        title: '服务详情',
        facts: [
          fact(row, '编号', 'code'),
          fact(row, '服务时间', 'service_time'),
          fact(row, '车型', 'che_type'),
          fact(row, '类型', 'service_type'),
          wide(row, '服务', 'service_skills'),
          wide(row, '服务承诺', 'service_commitment'),
        ],
      },
      { title: '服务技能', text: listed(row.service_skills) },
      { title: '服务描述', text: text(row.content) },
    ],
    map: { label: 'shop_name', name: 'title', address: 'shop_name' },
    share: ({ title }) => `${text(title)}[搬家服务分享]`,
    actions: ['share', 'favorite', 'pay', 'contact'],
    favourite: done,
    rules: true,
    published: true,
    deposit: 6,
  },
  recycling: {
    title: field('title'),
    region,
    sections: (row) => [
      {
        title: '信息介绍',
        facts: [
          fact(row, '编号', 'code'),
          fact(row, '服务时间', 'service_time'),
          wide(row, '类型', 'service_type'),
          wide(row, '服务承诺', 'service_commitment'),
        ],
      },
      { title: '详情描述', text: text(row.content) },
    ],
    map: { label: 'title', name: 'title', address: 'company_addr' },
    share: ({ title }) => `${text(title)}[物品回收服务分享]`,
    actions: ['share', 'contact'],
    published: true,
    handOver: 'recycling',
  },
  job: {
    title: field('service_type'),
    region,
    price: (row) => `工资：${wageText(row, ' - ', ' ')}`,
    sections: (row) => [
      {
        title: '招聘要求',
        reported: true,
        facts: [
          fact(row, '编号', 'code'),
          fact(row, '类型', 'service_type'),
          fact(row, '服务时间', 'jobtime'),
          spans(row, '服务时间段'),
          fact(row, '性别', 'sex'),
          { label: '年龄', value: joined(row, 'age_min age_max', '-') },
          fact(row, '学历', 'education'),
          fact(row, '属相', 'chinese_zodiac'),
          fact(row, '工作经验', 'experience'),
          fact(row, '月休', 'monthly_holiday'),
          { label: '岗位证', value: String(row.job_post) === '0' ? '没有' : '有' },
          { label: '保险', value: yes(row.insurance) },
          { label: '健康证', value: yes(row.health_certificate) },
          wide(row, '籍贯', 'native_place'),
        ],
      },
      { title: '岗位', text: listed(row.service_skills) },
      { title: '详情描述', text: text(row.content) },
      { title: '服务承诺', text: listed(row.commitment) },
    ],
    map: { label: 'shop_name', name: 'shop_name' },
    share: (row) => `${joined(row, 'service_type service_skills', '-')}[家政工作分享]`,
    actions: ['share', 'favorite', 'contact'],
    favourite: ['收藏成功', '取消成功'],
    published: true,
    handOver: 'job',
  },
  worker: {
    title: field('service_type'),
    region,
    sections: (row, own) => [
      {
        title: '信息介绍',
        facts: [fact(row, '编号', 'code'), ...workerFacts(row, own).map((one) => ({ ...one, value: one.value || untold }))],
      },
      { title: '技能', text: listed(row.service_skills) || untold },
      { title: '自我介绍', text: text(row.content) || untold },
    ],
    map: { label: 'title', name: 'shop_name', address: 'shop_address' },
    share: (row) => `${joined(row, 'publisher_name service_type service_skills', '/')}[家政人员分享]`,
    actions: ['share', 'contact'],
    published: true,
    handOver: 'worker',
  },
  lock: {
    missing: '找不到记录',
    title: field('title'),
    region: town,
    price: amount('fees', '元起/次'),
    sections: (row) => [
      {
        title: '服务详情',
        facts: [
          { label: '服务时间', value: joined(row, 'service_time_begin service_time_end', '-') },
          wide(row, '服务承诺', 'service_commitment'),
        ],
      },
      { title: '服务区域', text: text(row.service_city) },
      { title: '服务类型', text: listed(row.service_skills) },
      { title: '公司介绍', text: text(row.company_content) },
      { title: '主营服务', text: text(row.content) },
    ],
    map: { label: 'title', name: 'title', address: 'service_city' },
    share: ({ title }) => text(title) || '[开锁换锁分享]',
    actions: ['share', 'pay', 'contact'],
    rules: true,
  },
  company: {
    title: field('company_name'),
    price: amount('low_price', '元'),
    sections: (row) => company(row, 'service_type'),
    share: ({ company_name }) => `${text(company_name)}[家政公司分享]`,
    actions: ['share', 'favorite', 'contact'],
    favourite: done,
  },
  training: {
    title: field('company_name'),
    sections: (row) => company(row, 'training_type'),
    share: ({ company_name }) => `${text(company_name)}[服务培训公司分享]`,
    actions: ['share', 'favorite', 'contact'],
    favourite: done,
    signUp: true,
  },
  nanny: {
    bar: '详情',
    title: field('service_type'),
    region: (row) => regionNames(row).join(' '),
    price: amount('salary', '元'),
    sections: (row) => [
      {
        title: '信息介绍',
        facts: [
          fact(row, '姓名', 'publisher_name'),
          fact(row, '工作经验', 'experience'),
          fact(row, '服务时间', 'jobtime'),
          { label: '服务时间段', value: joined(row, 'jobtime_a jobtime_b', '-') },
          fact(row, '性别', 'sex'),
          fact(row, '年纪', 'age'),
          fact(row, '类型', 'service_type'),
        ],
      },
      { title: '技能', text: listed(row.service_skills) },
      { title: '详情描述', text: text(row.content) },
    ],
    map: { label: 'title', name: 'title' },
    share: field('title'),
    actions: ['share', 'favorite', 'pay', 'contact'],
  },
}

const isCompany = ({ identity }: KeepingRow) => Number(identity) === 1

/** Who published a record, and where the company is. */
export const publisherFacts = (row: KeepingRow): Fact[] => [
  ...(row.publisher_text ? [wide(row, '发布人', 'publisher_text')] : []),
  ...(isCompany(row) ? [wide(row, '公司名称', 'shop_name'), wide(row, '公司地址', 'shop_address')] : []),
]

/** Where a record is found, for the map: companies say it, people don't. */
export function placeOf({ map, published }: KeepingDetail, row: KeepingRow) {
  if (!map || !row.position || (published && !isCompany(row))) return undefined
  return {
    position: text(row.position),
    label: text(row[map.label]),
    name: text(row[map.name]),
    address: text(map.address && row[map.address]),
  }
}
