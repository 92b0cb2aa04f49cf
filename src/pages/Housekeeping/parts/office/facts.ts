import { previewImages } from '@/platform/media'
import type { Fact } from '@/records/FactGrid.vue'
import { ageOf, dateText, timeText } from '@/utils/dates'
import { agesText, moneyText, type OfficeRow } from './cards'
import type { OfficeName } from './kinds'

/** What is said of a record in the office, as labels and fields: first what is always in view, then the rest. */
const service = '编号:code 服务类型:service_type'
const origin = '信息来源:source 来源方式:source_type'
const notes = '更多事项:more_matters 备注:notes'
const person = '属相:chinese_zodiac 保险:insurance 健康证:health_certificate 岗位证:job_post'
const dealing = '收费:collect_fee 成交情况:transaction_situation'
const tables: Record<OfficeName, [shown: string, more: string]> = {
  job: [
    '编号:code 岗位:service_type 服务技能:service_skills 服务承诺:commitment 籍贯:native_place 所在小区:local_community 工作经验:experience 性别:sex 年龄:ages 学历:education 月休:monthly_holiday 工作时间:jobtime 时间段:spans',
    `${person} ${dealing} ${origin} ${notes}`,
  ],
  cleaning: [`${service} 服务技能:service_skills 服务时间:service_time 服务承诺:service_commitment`, `工作经验:experience ${origin} ${notes}`],
  recycling: [`${service} 服务时间:service_time 服务承诺:service_commitment`, `工作经验:experience ${origin} ${notes}`],
  moving: [
    '编号:code 类型:service_type 技能:service_skills 车型:che_type 服务时间:service_time 服务承诺:service_commitment',
    `工作经验:experience 保险:insured ${origin} ${notes}`,
  ],
  worker: [
    '编号:code 性别:sex 类型:service_type 工作经验:experience 技能:service_skills 籍贯:native_place 学历:education 工作时间:jobtime 工作时间段:spans 所在小区:local_community',
    `出生日期:birthdate ${person} ${dealing} ${origin} ${notes} 录入时间:createtime`,
  ],
}

const text = (value: unknown) => String(value ?? '')
const wanted = (field: string) => (row: OfficeRow) => (Number(row[field]) === 1 ? '有' : '不限')
/** Facts that are not simply the text of a field. */
const told: Partial<Record<string, (row: OfficeRow) => string>> = {
  insurance: wanted('insurance'),
  health_certificate: wanted('health_certificate'),
  job_post: wanted('job_post'),
  insured: ({ insurance }) => (Number(insurance) === 1 ? '有' : '无'),
  ages: agesText,
  spans: ({ jobtime_a, jobtime_b }) => [jobtime_a, jobtime_b].filter(Boolean).join('、'),
  birthdate: ({ birthdate }) => (Number(birthdate) ? dateText(text(birthdate)) : ''),
  createtime: ({ createtime }) => timeText(createtime),
  native_place: ({ native_place }) => text(native_place).replaceAll('/', ''),
}

function read(row: OfficeRow, table: string): Fact[] {
  return table.split(' ').map((entry) => {
    const [label = '', field = ''] = entry.split(':')
    const value = told[field]?.(row) ?? text(row[field]).replaceAll(',', '、')
    return { label, value, wide: value.length > 11 }
  })
}

/** The facts, and how many of them are in view at first. */
export function officeFacts(kind: OfficeName, row: OfficeRow): { facts: Fact[]; first: number } {
  const [shown, more] = tables[kind].map((table) => read(row, table)) as [Fact[], Fact[]]
  const papers = (row.papers_images ?? []) as string[]
  if (papers[0]) more.push({ label: '证件照片', value: '查看图片', open: () => previewImages(papers) })
  const { identity, shop_name, shop_address } = row
  const company = Number(identity) === 1 && (kind === 'job' || kind === 'cleaning')
  if (company) more.push({ label: '公司名称', value: text(shop_name), wide: true }, { label: '公司地址', value: text(shop_address), wide: true })
  return { facts: [...shown, ...more], first: shown.length }
}

const money: Record<OfficeName, string> = { job: '工资', worker: '期望薪资', cleaning: '收费', moving: '收费', recycling: '' }

/** What decides at a glance. */
export function officeFigures(kind: OfficeName, row: OfficeRow): { label: string; value: string }[] {
  const age = Number(row.birthdate) ? ageOf(text(row.birthdate)) : row.age
  const others: [string, unknown][] =
    kind === 'worker' ? [['年龄', age && `${text(age)}岁`], ['经验', row.experience]] : kind === 'job' ? [['工作时间', row.jobtime]] : [['服务时间', row.service_time]]
  return [[money[kind], moneyText(kind, row)], ...others].flatMap(([label, value]) => (label && value ? [{ label: text(label), value: text(value) }] : []))
}

/** What a record is called on its screen and on a shared card. */
export const officeTitle = (kind: OfficeName, row: OfficeRow): string =>
  text(kind === 'worker' ? row.publisher_name : kind === 'job' ? row.service_type : row.title) || '-'
export function shareTitle(kind: OfficeName, row: OfficeRow, name: string): string {
  const what = kind === 'worker' ? `${text(row.publisher_name)} / ${text(row.service_type)}` : text(row.title || row.service_type || row.service_skills)
  return `${what}[${name}分享]`
}
