import type { Options } from '@/components/options'
import RegionField from '@/components/RegionField.vue'
import AgeField from '@/forms/fields/AgeField.vue'
import RangeField from '@/forms/fields/RangeField.vue'
import { isEmptyOrZero } from '@/forms/form'
import { choice, custom, decimal, empty, longText, picker, text, type FormRecord, type FormRow } from '@/forms/rows'
import { asSent, split } from '@/utils/text'
import BirthField from './BirthField.vue'
import { any, maritalStates, nations, owned, sexes, withAny, type Names } from './choices'
import { ranges } from './profiles'

/** The shared part of the members' and matchmakers' forms. The bounds of a range are fields of their own while they are edited. */
export const personRecord: FormRecord = empty(`name sex age height income nation education hun industry fang che domicile x_address mobile
  constellation love_text content images d_age_from d_age_to d_height_from d_height_to d_income_from d_income_to d_hun d_fang d_che
  d_domicile d_address d_education d_industry`)

type Range = (typeof ranges)[number]

/** A stored record with the bounds of its ranges, which come as "25-30" or as a list of two. As text, a stored 0 counts as entered. */
export function withBounds(stored: FormRecord, which: readonly Range[] = ranges): FormRecord {
  const record = { ...stored }
  for (const field of which) {
    const range = stored[field] as string | unknown[] | null
    const [from, to] = Array.isArray(range) ? range : split(range, '-')
    Object.assign(record, { [`${field}_from`]: asSent(from), [`${field}_to`]: asSent(to) })
  }
  return record
}

/** The record as it is sent: ranges as "25-30", with 0 for an empty bound. */
export function withRanges(record: FormRecord, which: readonly Range[] = ranges): FormRecord {
  const sent = { ...record }
  for (const field of which) {
    sent[field] = `${String(record[`${field}_from`] || 0)}-${String(record[`${field}_to`] || 0)}`
    delete sent[`${field}_from`]
    delete sent[`${field}_to`]
  }
  return sent
}

// Rows

export const pickName = (field: string, label: string, options: Options): FormRow => picker(field, label, options, { returnName: true })
export const area = (field: string, label: string): FormRow => custom(field, label, RegionField)
/** The same with a "不限" toggle. */
export const areaOrAny = (field: string, label: string): FormRow => custom(field, label, RegionField, { props: { any } })
export const bounds = (field: Range, label: string, mode: 'digits' | 'decimal' | 'text' = 'decimal'): FormRow =>
  custom(`${field}_from`, label, RangeField, {
    fields: [`${field}_from`, `${field}_to`],
    props: { label, mode, placeholders: ['请输入', '请输入'] },
    below: true,
  })

export const nickname = text('name', '昵称', { max: 30, placeholder: '请输入昵称' })
export const sex = choice(
  'sex',
  '性别',
  sexes.map(({ name }) => ({ text: name, value: name })),
)
export const birth = (field: string): FormRow => custom(field, '出生日期', BirthField, { fields: [field, 'age'] })
export const age = custom('age', '年龄', AgeField, { marked: true, props: { placeholder: '请输入年龄' } })
export const heightInput = { max: 30, placeholder: '请输入身高', unit: 'cm' }
export const height = decimal('height', '身高', heightInput)
export const incomeInput = { max: 30, placeholder: '请输入月收入' }
export const vow = text('love_text', '爱情宣言', { max: 30 })
export const introduction = (max: number): FormRow => longText('content', '自我介绍', { max, placeholder: '~简单介绍下自己吧' })

/** The lists of the service from which a form offers its education and occupation rows. */
interface Lists {
  degrees: Names
  trades: Names
}

export const background = ({ degrees, trades }: Lists): FormRow[] => [
  pickName('nation', '民族', nations),
  pickName('education', '学历', degrees),
  pickName('hun', '婚姻情况', maritalStates),
  pickName('industry', '行业', trades),
  pickName('fang', '买房情况', owned),
  pickName('che', '买车情况', owned),
]

export const wishedStanding: FormRow[] = [
  pickName('d_hun', '婚姻状况', withAny(maritalStates)),
  pickName('d_fang', '买房情况', withAny(owned)),
  pickName('d_che', '买车情况', withAny(owned)),
]

/** The wished partner; `place` makes the two region rows. */
export const wishes = ({ degrees, trades }: Lists, place: typeof area): FormRow[] => [
  bounds('d_age', '年龄', 'digits'),
  bounds('d_height', '身高(cm)'),
  bounds('d_income', '月收入(元)'),
  ...wishedStanding,
  place('d_domicile', '户籍'),
  place('d_address', '现居地'),
  pickName('d_education', '学历', async () => withAny(await degrees())),
  pickName('d_industry', '行业', trades),
]

/** Gives the rows that a form requires their validation errors, by field. A range needs both bounds. */
export const required = (rows: readonly FormRow[], errors: Record<string, string>): FormRow[] =>
  rows.map((row) => {
    const message = errors[row.field]
    if (message === undefined) return row
    const needed = row.control === RangeField ? row.fields! : [row.field]
    const check = (record: FormRecord) => (needed.some((field) => isEmptyOrZero(record[field])) ? { field: row.field, message } : undefined)
    return { marked: true, ...row, check }
  })
