import { isEmpty } from '@/forms/form'
import { choice, day, empty, region, richText, text, type FormRecord, type Gap } from '@/forms/rows'
import { RecruitConfigType } from './dictionaries'
import { isLabour, JobKind, kinds } from './jobs'
import { agesRow, dictionaryRow, headCountRow, jobNameRow, salaryRows } from './rows'

export const adRecord: FormRecord = {
  type: JobKind.ordinary,
  number: 0,
  ...empty('title jobtype_id job_info education salary sex experience age_min age_max jobtime job_start_time job_end_time address endtime'),
}

export function ageGap({ age_min, age_max }: FormRecord): Gap | undefined {
  if (isEmpty(age_min) || isEmpty(age_max)) return { field: 'age_min', message: '请输入年龄' }
  if (Number(age_min) < 16 || Number(age_max) > 76) return { field: 'age_min', message: '年龄不得小于16岁或大于76岁' }
  return Number(age_min) > Number(age_max) ? { field: 'age_min', message: '最小年龄不能大于最大年龄' } : undefined
}

export const kindRow = choice(
  'type',
  '招聘类型',
  kinds.map(({ id, name }) => ({ value: id, text: name })),
)

/** The rows of an ad, card by card. The last day depends on the first, so they read the form's record. */
export const adRows = (record: () => FormRecord) => ({
  job: [
    text('title', '标题', { placeholder: '请输入标题', max: 30, required: '请输入标题' }),
    jobNameRow,
    richText('job_info', '职位详情', { required: '请输入职位详情' }),
  ],
  demands: [
    dictionaryRow(RecruitConfigType.education, 'education', '最低学历', { placeholder: '请选择学历', required: '请选择最低学历' }),
    ...salaryRows({ placeholder: '请选择合理的薪资范围', required: '请选择薪资范围' }),
    dictionaryRow(RecruitConfigType.sex, 'sex', '性别要求', { required: '请选择性别要求' }),
    dictionaryRow(RecruitConfigType.experience, 'experience', '经验要求', { placeholder: '请选择经验要求', required: '请选择经验要求' }),
    agesRow({ unit: '岁' }, ageGap),
  ],
  times: [
    dictionaryRow(RecruitConfigType.jobtime, 'jobtime', '工作时间', { required: '请选择工作时间' }),
    day('job_start_time', '工作开始时间', { required: '请选择工作开始时间' }),
    {
      ...day('job_end_time', '工作结束时间', { shown: isLabour, marked: true }),
      get props() {
        const start = Number(record().job_start_time) || undefined
        return { title: '工作结束时间', start, notYet: start ? undefined : '请先选择开始时间' }
      },
    },
    region('address', '工作地址', { required: '请选择工作地址' }),
    headCountRow(false),
    day('endtime', '报名结束时间', { shown: isLabour, marked: true, minutes: true }),
  ],
})

/** The checks of a new labour ad. */
export function labourGap(record: FormRecord, now = Date.now() / 1000): Gap | undefined {
  if (!isLabour(record)) return undefined
  const { job_start_time, job_end_time, endtime } = record
  if (isEmpty(job_end_time)) return { field: 'job_end_time', message: '请选择工作结束时间' }
  if (Number(job_start_time) > Number(job_end_time)) return { field: 'job_end_time', message: '工作结束时间选择有误' }
  if (isEmpty(endtime)) return { field: 'endtime', message: '请选择报名截至时间' }
  return Number(endtime) < now ? { field: 'endtime', message: '报名截至时间有误' } : undefined
}

/** A regular job has neither a head count nor a deadline. */
export function outgoingAd({ number, endtime, ...ad }: FormRecord): FormRecord {
  return isLabour(ad) ? { ...ad, number: Number(number), endtime } : ad
}
