import { watch } from 'vue'
import RangeField from '@/forms/fields/RangeField.vue'
import { custom, picker, record, type FormRecord, type FormRow } from '@/forms/rows'
import { pick } from '@/platform/screens'
import { entries, RecruitConfigType, type Entries, type JobType } from './dictionaries'
import HeadCount from './HeadCount.vue'
import { isLabour } from './jobs'

type RowOptions = Partial<FormRow> & { placeholder?: string }

export const dictionaryRow = (from: RecruitConfigType | Entries, field: string, label: string, options: RowOptions = {}): FormRow =>
  picker(field, label, typeof from === 'number' ? entries(from) : from, options)

export const jobNameRow = record('jobtype_id', '职位名称', () => pick<JobType>('/pages/recruitment/recruit/PositionName'), {
  required: '请选择职位',
  below: true,
  props: { placeholder: '请选择职位名称，如“销售专员”' },
})

/** One row for each kind of job, since each has its own pay ranges. */
export const salaryRows = (options: RowOptions): FormRow[] => [
  dictionaryRow(RecruitConfigType.salary, 'salary', '薪资范围', { ...options, shown: (job) => !isLabour(job) }),
  dictionaryRow(RecruitConfigType.labourSalary, 'salary', '薪资范围', { ...options, shown: isLabour }),
]

/** A pay range of one kind of job is no option of the other. */
export function clearSalaryWithKind({ record, names }: { record: FormRecord; names: Record<string, string> }): void {
  watch(
    () => isLabour(record),
    () => (record.salary = names.salary_name = ''),
  )
}

export const agesRow = (props: { max?: number; unit?: string }, check?: FormRow['check']): FormRow =>
  custom('age_min', '年龄要求', RangeField, {
    fields: ['age_min', 'age_max'],
    marked: true,
    below: true,
    check,
    props: { label: '年龄', mode: 'digits', placeholders: ['输入最小年龄', '输入最大年龄'], ...props },
  })

export const headCountRow = (marked: boolean): FormRow => custom('number', '报名人数', HeadCount, { shown: isLabour, marked })
