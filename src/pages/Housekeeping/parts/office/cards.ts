import type { CardContent } from '@/components/RecordCard.vue'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { outcomeLines, type Outcome } from '@/records/office/recommendations'
import { open } from '@/platform/screens'
import { timeText } from '@/utils/dates'
import { beside, feeText } from '@/utils/text'
import { salaryText, wageText, type KeepingRow } from '../cards'
import { recordScreen, type OfficeName } from './kinds'

type Value = string | number | null | undefined

/** A record in the office: the facts of the marketplace, and what only the company knows. */
export interface OfficeRow {
  id: number
  status: number
  images?: string[] | null
  createtime: number
  [fact: string]: unknown
}

export const RecordStatus = { public: 3, internal: 4, draft: 5, invalid: 6 } as const
const stateNames: Record<number, string> = { 3: '外网', 4: '内网', 5: '草稿', 6: '无效' }
/** A customer's wish lies among the drafts, but it is no unfinished entry: the customer waits for a call. */
export const isEntrusted = ({ status, is_entrust }: OfficeRow): boolean => status === RecordStatus.draft && Number(is_entrust) === 1
export const stateText = (row: OfficeRow): string | undefined => (isEntrusted(row) ? '客户委托' : stateNames[row.status])

const text = (value: unknown): string => String(value ?? '')
const facts = (row: OfficeRow, names: string) => beside(...names.split(' ').map((name) => row[name] as Value)).replaceAll(',', ' ')

const agesText = ({ age_min, age_max }: OfficeRow): string => (age_min && age_max ? `${text(age_min)}~${text(age_max)}岁` : '')
/** What is paid: for a visit, or by the month. */
export function moneyText(kind: OfficeName, row: OfficeRow): string {
  if (kind === 'worker') return salaryText(row as unknown as KeepingRow)
  if (kind === 'job') return row.salary_min && row.salary_max ? wageText(row as unknown as KeepingRow) : ''
  return feeText(row)
}

/** What stands under the name, line by line. */
const lines: Record<OfficeName, (row: OfficeRow) => string[]> = {
  job: (row) => [
    beside(text(row.service_type), agesText(row)),
    facts(row, 'service_skills'),
    facts(row, 'jobtime jobtime_a jobtime_b'),
    text(row.local_community),
  ],
  cleaning: (row) => [text(row.title), facts(row, 'service_type service_skills'), text(row.service_time)],
  recycling: (row) => [text(row.title), facts(row, 'service_type service_commitment'), text(row.service_time)],
  moving: (row) => [
    text(row.title),
    facts(row, 'service_type service_skills'),
    facts(row, 'che_type service_commitment'),
    text(row.service_time),
  ],
  worker: (row) => [
    beside(
      row.age ? `${text(row.age)}岁` : '',
      text(row.sex),
      row.education === '不限' ? '不限学历' : text(row.education),
      text(row.local_community),
    ),
    facts(row, 'service_type service_skills'),
    facts(row, 'jobtime jobtime_a jobtime_b'),
  ],
}

export const officeCard = (kind: OfficeName, row: OfficeRow): CardContent => ({
  picture: row.images?.[0] ?? null,
  title: text(row.publisher_name),
  lines: lines[kind](row),
  price: moneyText(kind, row),
})
/** In lists, with who entered it and when. */
export const listCard = (kind: OfficeName, row: OfficeRow): CardContent => ({
  ...officeCard(kind, row),
  lines: [...lines[kind](row), row.createtime ? `${text(row.publisher_text)}${timeText(row.createtime)}录入` : ''],
  label: row.status === RecordStatus.internal ? '内' : isEntrusted(row) ? stateText(row) : undefined,
})

/** A recommendation: of a worker for a job, or a word on what came of a demand. */
export interface FollowUpRow extends Outcome {
  service_id: number | string
  service_name: string
  visitor_id: number | string
  visitor_name: string
  broker_name: string
  images?: string
  createtime: number
}

/** Leads to the other record: from the job to the worker, and back. */
export function followUpEntry(kind: OfficeName, row: FollowUpRow): LogEntry {
  const [heading, name, other, id] =
    kind === 'worker'
      ? [row.visitor_name, row.service_name, 'job' as const, row.service_id]
      : [row.service_name, row.visitor_name, 'worker' as const, row.visitor_id]
  return {
    heading,
    createtime: row.createtime,
    link: id ? { name, open: () => open(...recordScreen(other, { id, from: 3 })) } : undefined,
    lines: [...outcomeLines(row), `推荐人：${row.broker_name}`],
    images: row.images,
  }
}
