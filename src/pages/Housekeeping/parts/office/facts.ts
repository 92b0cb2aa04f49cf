import { previewImages } from '@/platform/media'
import { open } from '@/platform/screens'
import type { Fact } from '@/records/FactGrid.vue'
import { ageOf, dateText, timeText } from '@/utils/dates'
import { getPrice } from '@/utils/text'
import { moneyText, type OfficeRow } from './cards'
import type { OfficeName } from './kinds'

/** What is said of a record in the office. Facts are labels and fields. */
interface Sheet {
  /** The field by which the record is known. */
  title: string
  heading: string
  /** What is always in view, and the rest. */
  shown: string
  more: string
  /** Stands for an empty fact. */
  untold?: string
  /** Over the publisher's own words, where they are no fact. */
  content?: string
  /** Whether a company that published it is named. */
  company?: boolean
  /** `BondMoneyType` */
  deposit?: number
}

const origin = '信息来源:source 来源方式:source_type'
const notes = '备注:notes 更多事项:more_matters'
const person = '属相:chinese_zodiac 保险:insurance 健康证:health_certificate 岗位证:job_post'
const dealing = '收费:collect_fee 成交情况:transaction_situation'
const hours = '服务时间:service_time 服务承诺:service_commitment'
const service = { title: 'title', heading: '服务详情', content: '详情描述', more: `工作经验:experience ${origin} ${notes}` }

export const officeSheets: Record<OfficeName, Sheet> = {
  job: {
    title: 'service_type',
    heading: '信息介绍',
    shown: `编号:code 岗位:service_type 服务技能:service_skills 服务承诺:commitment 籍贯:native_place 所在小区:local_community 工作经验:experience
      性别:sex 年龄:ages 学历:education 月休:monthly_holiday 工作时间:jobtime 时间段:spans`,
    more: `${person} ${dealing} ${origin} ${notes}`,
    content: '职务详情',
    company: true,
  },
  cleaning: { ...service, shown: `编号:code 服务类型:service_type 服务技能:service_skills ${hours}`, company: true, deposit: 1 },
  recycling: { ...service, shown: `编号:code 服务类型:service_type ${hours}` },
  moving: {
    ...service,
    shown: `编号:code 类型:service_type 技能:service_skills 车型:che_type ${hours}`,
    more: `工作经验:experience 保险:insured ${origin} ${notes}`,
    deposit: 2,
  },
  worker: {
    title: 'publisher_name',
    heading: '信息',
    shown: `编号:code 性别:sex 城市:region 区域:regionalism 籍贯:native_place 所在小区:local_community 类型:service_type 技能:service_skills
      工作经验:experience 出生日期:birthdate`,
    more: `学历:education 工作时间:jobtime 工作时间段:spans ${person} 自我介绍:content ${origin} ${dealing} 更多事项:more_matters 备注:notes 录入时间:createtime`,
    untold: '暂无信息',
  },
}

const text = (value: unknown) => String(value ?? '')
const wanted = (field: string) => (row: OfficeRow) => (Number(row[field]) === 1 ? '有' : '不限')
const place = (field: string) => (row: OfficeRow) => text(row[field]).replaceAll('/', '')
/** Facts that are not simply the text of a field. */
const told: Partial<Record<string, (row: OfficeRow) => string>> = {
  insurance: wanted('insurance'),
  health_certificate: wanted('health_certificate'),
  job_post: wanted('job_post'),
  insured: ({ insurance }) => (Number(insurance) === 1 ? '有' : '无'),
  ages: ({ age_min, age_max }) => [age_min, age_max].filter(Boolean).join('-'),
  spans: ({ jobtime_a, jobtime_b }) => [jobtime_a, jobtime_b].filter(Boolean).join('、'),
  birthdate: ({ birthdate }) => (Number(birthdate) ? dateText(text(birthdate)) : ''),
  createtime: ({ createtime }) => timeText(createtime),
  region: place('region'),
  native_place: place('native_place'),
  content: ({ content }) => text(content),
  notes: ({ notes }) => text(notes),
}

/** In Chinese signs; digits and letters take half of one. */
const widthOf = (value: string) => value.length - (value.match(/[ -~]/g)?.length ?? 0) / 2

function read(row: OfficeRow, table: string, untold = ''): Fact[] {
  return table.split(/\s+/).map((entry) => {
    const [label = '', field = ''] = entry.split(':')
    const value = told[field]?.(row) ?? text(row[field]).replaceAll(',', '、')
    return { label, value: value || untold, wide: widthOf(value) > 9 }
  })
}

const depositFact = (type: number, { id, security_deposit_balance }: OfficeRow): Fact => ({
  label: '保证金',
  value: `${getPrice(text(security_deposit_balance))}元`,
  action: '查看',
  open: () => open('/pages/my/bondMoney', { type, dataId: id }),
})

/** The facts, and how many of them are in view at first. */
export function officeFacts(kind: OfficeName, row: OfficeRow): { facts: Fact[]; first: number } {
  const sheet = officeSheets[kind]
  const shown = read(row, sheet.shown, sheet.untold)
  const more = read(row, sheet.more, sheet.untold)
  if (sheet.deposit) shown.push(depositFact(sheet.deposit, row))
  const papers = (row.papers_images ?? []) as string[]
  if (papers[0]) more.push({ label: '证件照片', value: '查看图片', open: () => previewImages(papers) })
  if (sheet.company && Number(row.identity) === 1) more.push(...read(row, '公司名称:shop_name 公司地址:shop_address'))
  return { facts: [...shown, ...more], first: shown.length }
}

const money: Record<OfficeName, string> = { job: '工资', worker: '期望薪资', cleaning: '收费', moving: '收费', recycling: '' }

/** What decides at a glance. */
export function officeFigures(kind: OfficeName, row: OfficeRow): { label: string; value: string }[] {
  const age = Number(row.birthdate) ? ageOf(text(row.birthdate)) : row.age
  const others: [string, unknown][] =
    kind === 'worker'
      ? [
          ['年龄', age && `${text(age)}岁`],
          ['经验', row.experience],
        ]
      : kind === 'job'
        ? [['工作时间', row.jobtime]]
        : [['服务时间', row.service_time]]
  return [[money[kind], moneyText(kind, row)], ...others].flatMap(([label, value]) =>
    label && value ? [{ label: text(label), value: text(value) }] : [],
  )
}

/** What a record is called on its screen and on a shared card. */
export const officeTitle = (kind: OfficeName, row: OfficeRow): string => text(row[officeSheets[kind].title]) || '-'
export function shareTitle(kind: OfficeName, row: OfficeRow, name: string): string {
  const what =
    kind === 'worker'
      ? `${text(row.publisher_name)} / ${text(row.service_type)}`
      : text(row.title || row.service_type || row.service_skills)
  return `${what}[${name}分享]`
}
