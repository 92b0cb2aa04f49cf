import { onUnmounted } from 'vue'
import { api } from '@/api/client'
import type { PagedList } from '@/api/types'
import {
  day,
  empty,
  longText,
  photos,
  picker,
  region,
  richText,
  text,
  timeSlot,
  type Check,
  type FormRecord,
  type FormRow,
} from '@/forms/rows'
import { Failure } from '@/platform/failure'
import { useScreen } from '@/platform/screens'
import { entryLine } from '@/records/duplicates'
import { asSent } from '@/utils/text'
import { RecruitConfigType } from '../dictionaries'
import { isHtml } from '../jobDetails'
import { isLabour, JobKind, kinds, type Numbers, type Texts } from '../jobs'
import { agesRow, dictionaryRow, headCountRow, jobNameRow, salaryRows } from '../rows'
import { notesRow, phoneRow, sourceRows } from './entry'

type Duplicate = Texts<'company_images' | 'jobtype_name' | 'education_name' | 'publisher_name' | 'salary_name'> & Numbers<'createtime'>
const phone = phoneRow<Duplicate>({
  find: (recruit_phone) => api.get_repeat_job<PagedList<Duplicate>>({ recruit_phone, pagenum: 10_000 }),
  card: (row) => ({
    picture: row.company_images,
    title: row.jobtype_name,
    lines: [row.education_name, entryLine(row.publisher_name, row.createtime)],
    tags: [row.salary_name],
  }),
})

/** The stored order has the names of these options under their fields, and the ids under the fields with `_id`. */
const choices = ['jobtype_id', 'education', 'salary', 'sex', 'experience', 'jobtime']

export const orderRecord: FormRecord = {
  type: JobKind.ordinary,
  ...empty(choices.join(' ')),
  ...empty(`title recruit_name recruit_company recruit_phone reserve_phone job_info age_min age_max jobnature job_time_a job_time_b
    job_start_time job_end_time address number endtime notes source_way source_channel more_items images`),
}

/** A stored order as the edit form holds it, and the captions of its options. */
export function editedOrder(order: FormRecord): { record: FormRecord; names: Record<string, string> } {
  const fields = Object.keys(orderRecord).map((field) => [field, order[choices.includes(field) ? `${field}_id` : field]])
  const names = [
    ...choices.map((field) => [`${field}_name`, asSent(order[field])]),
    ...['jobnature_name', 'source_way_name', 'source_channel_name', 'more_items_name'].map((name) => [name, asSent(order[name])]),
  ]
  return {
    record: { ...Object.fromEntries(fields), images: order.images ?? '', job_id: order.id, status: order.status, age: order.age_id },
    names: Object.fromEntries(names),
  }
}

/** Only a labour job has a head count and a deadline. What the service gave as null is left out, and so stays as it is. */
export function orderBody({ number, endtime, ...order }: FormRecord): FormRecord {
  const body = isLabour(order) ? { ...order, number, endtime: endtime || 0 } : order
  return Object.fromEntries(Object.entries(body).filter(([, value]) => value !== null && value !== undefined))
}

/** Returns a function that sends a body a second later, and fails when the form closes before that. */
export function useDelayedSend(send: (body: FormRecord) => Promise<unknown>) {
  const { later } = useScreen()
  let close = () => {}
  onUnmounted(() => close())
  return (body: FormRecord) =>
    new Promise((resolve, reject) => {
      close = () => reject(new Failure('页面已关闭，未提交'))
      later(() => resolve(send(body)), 1000)
    })
}

export const agesFit: Check = ({ age_min, age_max }) => {
  const [from, to] = [Number(age_min), Number(age_max)]
  if (from < 16 || to > 76) return { field: 'age_min', message: '年龄不得小于16岁或大于76岁' }
  return to && from > to ? { field: 'age_min', message: '年龄选择有误' } : undefined
}

export const draftChecks = ['title', 'recruit_name', 'recruit_phone']
export const publishChecks = [...draftChecks, 'recruit_company', 'jobtype_id', 'job_info', 'job_start_time', 'address', agesFit]

const description = { placeholder: '介绍工作内容，职位要求、加分项', required: '请输入职位详情' }

const hours = (placeholder?: string) => [
  dictionaryRow(RecruitConfigType.jobtime, 'jobtime', '工作时间'),
  timeSlot('job_time_a', '工作时间段A', { placeholder }),
  timeSlot('job_time_b', '工作时间段B', { placeholder }),
]
const days = [
  day('job_start_time', '工作开始时间', { required: '请选择工作开始时间' }),
  day('job_end_time', '工作结束时间', { marked: true, shown: isLabour }),
]

/** The rows of both forms, around those in which they differ. */
const orderRows = (own: Record<'title' | 'info' | 'ages', FormRow> & { times: FormRow[] }): FormRow[] => [
  picker('type', '发布类型', kinds, { marked: true }),
  own.title,
  text('recruit_name', '姓名', { required: '请输入姓名' }),
  text('recruit_company', '公司名称', { required: '请输入公司名称' }),
  phone('recruit_phone', '手机号', { required: '请输入手机号' }),
  phone('reserve_phone', '备用手机号'),
  jobNameRow,
  own.info,
  dictionaryRow(RecruitConfigType.education, 'education', '最低学历', { placeholder: '请选择学历' }),
  ...salaryRows({ placeholder: '请选择薪资范围' }),
  dictionaryRow(RecruitConfigType.sex, 'sex', '性别要求', { placeholder: '请选择性别' }),
  dictionaryRow(RecruitConfigType.experience, 'experience', '经验要求', { placeholder: '请选择经验要求' }),
  own.ages,
  dictionaryRow(RecruitConfigType.jobnature, 'jobnature', '工作性质'),
  ...own.times,
  region('address', '工作地址', { required: '请选择工作地址' }),
  headCountRow(true),
  day('endtime', '报名结束时间', { marked: true, shown: isLabour }),
  notesRow,
  ...sourceRows,
  photos('images', '图片', { max: 9, tooMany: '最多上传9张图片', props: { full: '最多上传9张照片' } }),
]

export const entryRows = orderRows({
  title: text('title', '标题', { placeholder: '请输入标题', max: 30, required: '请输入标题' }),
  info: longText('job_info', '职位详情', description),
  ages: agesRow({ max: 2 }),
  times: [...hours(), ...days],
})

/** A stored description that is HTML already keeps a rich editor; a plain one would show its tags. */
export const editRows = (storedInfo?: unknown): FormRow[] =>
  orderRows({
    title: text('title', '标题', { required: '请输入标题' }),
    info: (isHtml(storedInfo) ? richText : longText)('job_info', '职位详情', description),
    ages: agesRow({ max: 2, unit: '岁' }),
    times: [...days, ...hours('请选择')],
  })
