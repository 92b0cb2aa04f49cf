import { watch } from 'vue'
import type { Options } from '@/components/options'
import RegionField from '@/components/RegionField.vue'
import AgeField from '@/forms/fields/AgeField.vue'
import RangeField from '@/forms/fields/RangeField.vue'
import { isEmptyOrZero } from '@/forms/form'
import { choice, custom, day, decimal, digits, photos, picker, text, type FormRecord, type FormRow, type PhotoOptions } from '@/forms/rows'
import { ageOf, dateText } from '@/utils/dates'
import { any, educations, maritalStates, nations, orAny, owned, sexes } from './choices'
import { ranges } from './profiles'

/** What members and matchmakers say of a person alike. The ends of ranges are fields of their own while they are edited. */
export const personRecord = {
  name: '',
  sex: '',
  beborn_time: '' as number | string,
  age: '' as number | string,
  height: '',
  income: '',
  nation: '',
  education: '',
  hun: '',
  industry: '',
  fang: '',
  che: '',
  domicile: '',
  x_address: '',
  mobile: '',
  constellation: '',
  love_text: '',
  content: '',
  images: '',
  d_age_from: '',
  d_age_to: '',
  d_height_from: '',
  d_height_to: '',
  d_income_from: '',
  d_income_to: '',
  d_hun: '',
  d_fang: '',
  d_che: '',
  d_domicile: '',
  d_address: '',
  d_education: '',
  d_industry: '',
}

/** The stored ranges as the ends that the form edits. */
export const withEnds = (stored: object): FormRecord => ({
  ...stored,
  ...Object.fromEntries(
    ranges.flatMap((field) => {
      const [from = '', to = ''] = String((stored as FormRecord)[field] ?? '').split('-')
      return [
        [`${field}_from`, from],
        [`${field}_to`, to],
      ]
    }),
  ),
})
/** What is sent: ranges as "25-30", with 0 for an open end. */
export function withRanges(record: FormRecord): FormRecord {
  const sent = { ...record }
  for (const field of ranges) {
    sent[field] = `${String(record[`${field}_from`] || 0)}-${String(record[`${field}_to`] || 0)}`
    delete sent[`${field}_from`]
    delete sent[`${field}_to`]
  }
  return sent
}

/** Start it once a stored record is filled in: that keeps its age until another day is chosen. */
export function followBirth(record: FormRecord): void {
  watch(
    () => record.beborn_time as number | '',
    (born) => (record.age = born === '' ? '' : ageOf(born)),
  )
}
/** The day of birth travels as a text as well. */
export const birthText = ({ beborn_time }: FormRecord): string => (beborn_time ? dateText(beborn_time as number) : '')

// Rows

export const pickName = (field: string, label: string, options: Options): FormRow => picker(field, label, options, { returnName: true })
const buttons = (field: string, label: string, names: readonly { name: string }[], below?: boolean): FormRow =>
  choice(
    field,
    label,
    names.map(({ name }) => ({ text: name, value: name })),
    { below },
  )
const anyOr = (names: readonly { name: string }[]) => [{ name: any }, ...names]
export const area = (field: string, label: string, anywhere?: boolean): FormRow =>
  custom(field, label, RegionField, { props: { any: anywhere ? any : undefined } })
const ends = (field: string, label: string): FormRow =>
  custom(`${field}_from`, label, RangeField, {
    fields: [`${field}_from`, `${field}_to`],
    props: { label, placeholders: ['请输入', '请输入'] },
    below: true,
  })

export const sex = buttons('sex', '性别', sexes)
export const born: FormRow[] = [day('beborn_time', '出生日期', { birth: true }), custom('age', '年龄', AgeField, { marked: true })]
export const body: FormRow[] = [
  digits('height', '身高', { placeholder: '请输入身高', unit: 'cm' }),
  decimal('income', '月收入(元)', { placeholder: '请输入月收入' }),
]
export const background = (trades: Options): FormRow[] => [
  pickName('nation', '民族', nations),
  pickName('education', '学历', educations),
  buttons('hun', '婚姻情况', maritalStates),
  pickName('industry', '行业', trades),
  buttons('fang', '买房情况', owned),
  buttons('che', '买车情况', owned),
]
export const pictures = (options: PhotoOptions): FormRow => photos('images', '上传图片', options)
export const vow = text('love_text', '爱情宣言')

/** The wished partner. Matchmakers may say that the place doesn't matter. */
export const wishes = (trades: Options, anywhere = false): FormRow[] => [
  ends('d_age', '年龄'),
  ends('d_height', '身高(cm)'),
  ends('d_income', '月收入(元)'),
  buttons('d_hun', '婚姻状况', anyOr(maritalStates), true),
  buttons('d_fang', '买房情况', anyOr(owned)),
  buttons('d_che', '买车情况', anyOr(owned)),
  area('d_domicile', '户籍', anywhere),
  area('d_address', '现居地', anywhere),
  pickName('d_education', '学历', orAny(educations)),
  pickName('d_industry', '行业', trades),
]

/** Rows whose gaps are told in the words of a form. A row of several fields wants them all. */
export const asked = (rows: readonly FormRow[], words: Record<string, string>): FormRow[] =>
  rows.map((row) => {
    const message = words[row.field]
    if (message === undefined) return row
    if (!row.fields) return { ...row, required: message }
    return {
      ...row,
      marked: true,
      check: (record) => (row.fields!.some((field) => isEmptyOrZero(record[field])) ? { field: row.field, message } : undefined),
    }
  })
