import type { CardContent } from '@/components/RecordCard.vue'
import { asSent, beside, listOf, perUnit, txt, withUnit } from '@/utils/text'

type Texts =
  | 'title'
  | 'publisher_name'
  | 'service_type'
  | 'service_skills'
  | 'service_time'
  | 'service_commitment'
  | 'che_type'
  | 'fees'
  | 'mesure'
  | 'age'
  | 'age_min'
  | 'age_max'
  | 'salary'
  | 'salary_min'
  | 'salary_max'
  | 'jobtime'
  | 'jobtime_a'
  | 'jobtime_b'

/** A housekeeping record in a picker; each kind has some of these fields. */
export type PickerRow = { id: number; images?: string[] | null } & Partial<Record<Texts, string | number | null>>

const card = (row: PickerRow, title: unknown, lines: unknown[], price?: string): CardContent => ({
  picture: listOf(row.images)[0],
  title: asSent(title),
  lines: lines.map(asSent),
  price,
})
const between = (from: unknown, to: unknown, unit: string) => (from && to ? txt`${from}~${to}${unit}` : '')
const hours = ({ jobtime, jobtime_a, jobtime_b }: PickerRow) => beside(jobtime, jobtime_a, jobtime_b)

export const cards = {
  job: (row) =>
    card(
      row,
      beside(row.service_type, between(row.age_min, row.age_max, '岁')),
      [row.service_skills, hours(row)],
      between(row.salary_min, row.salary_max, '/月'),
    ),
  cleaning: (row) => card(row, row.title, [row.service_type, row.service_skills, row.service_time], perUnit(row.fees, row.mesure, '元')),
  recycling: (row) => card(row, row.title, [row.service_type, row.service_commitment, row.service_time]),
  moving: (row) =>
    card(
      row,
      row.title,
      [beside(row.service_type, row.service_skills), beside(row.che_type, row.service_commitment), row.service_time],
      perUnit(row.fees, row.mesure),
    ),
  worker: (row) =>
    card(
      row,
      beside(row.publisher_name, withUnit(row.age, '岁')),
      [row.service_type, row.service_skills, hours(row)],
      row.salary && row.salary !== '面议' ? `${row.salary}/月` : asSent(row.salary),
    ),
} satisfies Record<string, (row: PickerRow) => CardContent>

export type PickerKind = keyof typeof cards
