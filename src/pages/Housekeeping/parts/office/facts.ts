import type { Fact } from '@/records/FactGrid.vue'
import { dateText, timeText } from '@/utils/dates'
import { asSent, beside, listOf, txt } from '@/utils/text'
import { feeLine, wageText } from '../cards'
import type { OfficeRow } from './cards'
import type { DemandName, OfficeName } from './kinds'

const wanted = (field: string) => (row: OfficeRow) => (Number(row[field]) === 1 ? '有' : '不限')

/** Facts that are not simply the text of a field. */
const computed: Partial<Record<string, (row: OfficeRow) => string>> = {
  insurance: wanted('insurance'),
  health_certificate: wanted('health_certificate'),
  job_post: wanted('job_post'),
  insured: ({ insurance }) => (Number(insurance) === 1 ? '有' : '无'),
  ages: ({ age_min, age_max }) => txt`${age_min}-${age_max}`,
  spans: ({ jobtime_a, jobtime_b }) => beside(asSent(jobtime_a), asSent(jobtime_b)),
  birthdate: ({ birthdate }) => (Number(birthdate) ? dateText(Number(birthdate)) : ''),
  createtime: ({ createtime }) => timeText(createtime),
  shop_name: ({ shop_name }) => asSent(shop_name) || '-',
}

/** Reads a table of `label:field` entries; a "!" behind the field gives the fact a line of its own. */
function read(row: OfficeRow, table: string, empty = ''): Fact[] {
  return table.split(/\s+/).map((entry) => {
    const [label = '', field = ''] = entry.replace('!', '').split(':')
    return { label, value: (computed[field]?.(row) ?? asSent(row[field])) || empty, wide: entry.endsWith('!') }
  })
}

const origin = '信息来源:source 来源方式:source_type 备注:notes! 更多事项:more_matters!'
const person = '属相:chinese_zodiac 保险:insurance 健康证:health_certificate 岗位证:job_post'
const hours = '服务时间:service_time 服务承诺:service_commitment!'

/** The facts always shown, and those unfolded by "更多信息". */
const tables: Record<DemandName, [basic: string, more: string]> = {
  job: [
    `编号:code 岗位:service_type 服务技能:service_skills! 服务承诺:commitment! 籍贯:native_place! 所在小区:local_community! 工作经验:experience
    性别:sex 年龄:ages 学历:education 月休:monthly_holiday 工作时间:jobtime 时间段:spans!`,
    `${person} 收费:collect_fee 成交情况:transaction_situation ${origin}`,
  ],
  cleaning: [`编号:code 服务类型:service_type 服务技能:service_skills! ${hours}`, `工作经验:experience ${origin}`],
  recycling: [`编号:code 服务类型:service_type ${hours}`, `工作经验:experience ${origin}`],
  moving: [`编号:code 类型:service_type 技能:service_skills! 车型:che_type ${hours}`, `工作经验:experience 保险:insured ${origin}`],
}

export function demandFacts(kind: DemandName, row: OfficeRow): Record<'basic' | 'more' | 'company', Fact[]> {
  const [basic, more] = tables[kind]
  const namesCompany = (kind === 'job' || kind === 'cleaning') && Number(row.identity) === 1
  return {
    basic: read(row, basic).filter(({ label, value }) => value || kind !== 'moving' || label !== '服务时间'),
    more: read(row, more),
    company: namesCompany ? read(row, '公司名称:shop_name! 公司地址:shop_address!') : [],
  }
}

export function demandPrice(kind: DemandName, row: OfficeRow): string {
  if (kind === 'job') {
    const wage = wageText(row, '-')
    return wage && `工资:${wage}`
  }
  return kind === 'recycling' ? '' : feeLine(row)
}

export const workerFacts = (row: OfficeRow): Fact[] =>
  read(
    row,
    `性别:sex 城市:region! 区域:regionalism! 籍贯:native_place! 所在小区:local_community! 类型:service_type 技能:service_skills! 工作经验:experience
    出生日期:birthdate 学历:education 工作时间:jobtime 工作时间段:jobtime_a 工作时间段:jobtime_b ${person} 自我介绍:content! 信息来源:source!
    来源方式:source_type! 收费:collect_fee! 成交情况:transaction_situation! 更多事项:more_matters! 备注:notes! 录入时间:createtime!`,
    '暂无信息',
  )

const YEAR = 365.25 * 86_400_000
export const workerAge = ({ birthdate }: OfficeRow, now = Date.now()): string =>
  Number(birthdate) ? `${Math.floor((now - Number(birthdate) * 1000) / YEAR)}岁` : ''

const stateNames: Record<string, string> = { 3: '外网', 4: '内网', 5: '草稿', 6: '无效' }
export const stateText = ({ status }: OfficeRow): string | undefined => stateNames[asSent(status)]

/** The URLs of a picture field; a list may hold a single empty entry. */
export const picturesOf = (value: unknown): string[] => listOf(value as string[] | null).filter(Boolean)

export function shareTitle(kind: OfficeName, row: OfficeRow, name: string): string {
  const what = kind === 'worker' ? txt`${row.publisher_name} / ${row.service_type}` : row.title || row.service_type || row.service_skills
  return txt`${what}[${name}分享]`
}
