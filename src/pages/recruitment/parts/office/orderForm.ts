import { watch } from 'vue'
import { api } from '@/api/client'
import type { PagedList } from '@/api/types'
import { choice, day, digits, photos, region, richText, text, timeSlot, type Check, type FormRecord } from '@/forms/rows'
import { uniquePhone, type Duplicates } from '@/records/duplicates'
import { dateText } from '@/utils/dates'
import { userRegion } from '@/utils/location'
import { ages, dictionaryRow, jobName, RecruitConfigType } from '../dictionaries'
import { JobKind, JobStatus, payText } from '../jobs'
import { insideRecord, notesRow, sourceRows, type RecruiterEntry } from './entry'
import { kindText, loadOrder, orderList, type OrderRow } from './orders'

/** Job orders that name a recruiter with this phone. */
const duplicates: Duplicates<OrderRow> = {
  find: (phone) => api.get_repeat_job<PagedList<OrderRow>>({ recruit_phone: phone, pagenum: 10_000 }),
  total: (count) => `共计：${count}记录`,
  card: (row) => ({
    picture: row.company_images || null,
    title: row.jobtype_name,
    lines: [row.education_name, row.publisher_name],
    tags: [`${dateText(row.createtime)}录入`],
    price: payText(row.salary_name),
  }),
  open: ({ id }) => [orderList.details, { id, type: 3 }],
}

const isLabour = ({ type }: FormRecord) => Number(type) === JobKind.labour

/** Nobody younger than 16 or older than 76 is placed. */
export const agesFit: Check = ({ age_min, age_max }) => {
  const [from, to] = [Number(age_min), Number(age_max)]
  if (from < 16 || to > 76) return { field: 'age_min', message: '年龄不得小于16岁或大于76岁' }
  return to && from > to ? { field: 'age_min', message: '年龄选择有误' } : undefined
}

const person = ['title', 'recruit_name', 'recruit_phone']
const published = [...person, 'recruit_company', 'jobtype_id', 'job_info', 'job_start_time', 'address', agesFit]

/** The stored order has names in the fields of its choices, and their ids beside them. */
async function load(id: string): Promise<FormRecord> {
  const order = (await loadOrder(id)) as unknown as FormRecord
  const choices = ['jobtype_id', 'education', 'salary', 'sex', 'experience', 'jobtime']
  return {
    ...order,
    ...Object.fromEntries(
      choices.flatMap((name) => [
        [name, order[`${name}_id`]],
        [`${name}_name`, order[name]],
      ]),
    ),
    job_id: order.id,
    age: order.age_id,
  }
}

export function orderBody(record: FormRecord, mode: 'add' | 'edit' | 'revive', draft: boolean): FormRecord {
  const { number, endtime, job_id, status, age, ...body } = record
  return {
    ...body,
    ...(isLabour(record) && { number, endtime: endtime || 0 }),
    ...(mode === 'add' ? { draft: draft ? 1 : 0 } : { job_id, status, age, draft: draft ? 1 : 2, is_draft: draft ? 1 : 2 }),
  }
}

export const orderEntry = (): RecruiterEntry => ({
  title: { add: '发布招聘', edit: '修改招聘信息' },
  record: {
    type: JobKind.ordinary,
    title: '',
    recruit_name: '',
    recruit_company: '',
    recruit_phone: '',
    reserve_phone: '',
    jobtype_id: '',
    job_info: '',
    education: '',
    salary: '',
    sex: '',
    experience: '',
    age_min: '',
    age_max: '',
    jobnature: '',
    jobtime: '',
    job_time_a: '',
    job_time_b: '',
    job_start_time: '',
    job_end_time: '',
    address: userRegion(),
    number: '',
    endtime: '',
    images: '',
    ...insideRecord,
    // Known of stored orders only
    job_id: '',
    status: '',
    age: '',
  },
  sections: {
    核心信息: [
      choice(
        'type',
        '发布类型',
        [JobKind.ordinary, JobKind.labour].map((value) => ({ value, text: kindText(value) })),
        { marked: true },
      ),
      text('title', '标题', { placeholder: '请输入标题', max: 30, required: '请输入标题' }),
      text('recruit_name', '姓名', { required: '请输入姓名' }),
      text('recruit_company', '公司名称', { required: '请输入公司名称' }),
      uniquePhone('recruit_phone', '手机号', duplicates, { required: '请输入手机号' }),
      uniquePhone('reserve_phone', '备用手机号', duplicates),
    ],
    职位: [
      jobName,
      richText('job_info', '职位详情', { placeholder: '介绍工作内容，职位要求、加分项', required: '请输入职位详情' }),
      dictionaryRow(RecruitConfigType.education, 'education', '最低学历', { placeholder: '请选择学历' }),
      dictionaryRow(RecruitConfigType.salary, 'salary', '薪资范围', {
        placeholder: '请选择薪资范围',
        shown: (record) => !isLabour(record),
      }),
      dictionaryRow(RecruitConfigType.labourSalary, 'salary', '薪资范围', { placeholder: '请选择薪资范围', shown: isLabour }),
      dictionaryRow(RecruitConfigType.sex, 'sex', '性别要求', { placeholder: '请选择性别' }),
      dictionaryRow(RecruitConfigType.experience, 'experience', '经验要求', { placeholder: '请选择经验要求' }),
      ages(),
    ],
    时间地点: [
      dictionaryRow(RecruitConfigType.jobnature, 'jobnature', '工作性质'),
      dictionaryRow(RecruitConfigType.jobtime, 'jobtime', '工作时间'),
      timeSlot('job_time_a', '工作时间段A'),
      timeSlot('job_time_b', '工作时间段B'),
      day('job_start_time', '工作开始时间', { required: '请选择工作开始时间' }),
      day('job_end_time', '工作结束时间', { marked: true, shown: isLabour }),
      region('address', '工作地址', { required: '请选择工作地址' }),
      digits('number', '报名人数', { marked: true, unit: '人', max: 4, shown: isLabour }),
      day('endtime', '报名结束时间', { marked: true, shown: isLabour }),
    ],
    内部信息: [notesRow, ...sourceRows, photos('images', '图片')],
  },
  /** Each kind of job has pay ranges of its own. */
  follow: ({ record, names }) =>
    watch(
      () => record.type,
      () => {
        record.salary = ''
        names.salary_name = ''
      },
    ),
  load,
  endpoints: { add: 'api/zpqz/agent_add_job', edit: 'api/zpqz/agent_edit_job', revive: 'api/zpqz/agent_edit_job_effective' },
  save: '保存',
  revived: '已转为内网',
  details: orderList.details,
  checks: (mode, draft) => (mode !== 'add' ? ['title', 'recruit_name'] : draft ? person : published),
  body: orderBody,
  drafts: (stored) => !stored || Number(stored.status) === JobStatus.ended,
})
