import { api } from '@/api/client'
import type { PagedList } from '@/api/types'
import AgeField from '@/forms/fields/AgeField.vue'
import { choice, custom, decimal, digits, empty, photos, region, text, unset, type FormRecord, type FormRow } from '@/forms/rows'
import { entryLine } from '@/records/duplicates'
import { userRegion } from '@/utils/location'
import { joined } from '@/utils/text'
import { RecruitConfigType, stated } from '../dictionaries'
import type { Numbers, Texts } from '../jobs'
import { birthday, expectedPay, jobSought, nulls, sexes, stories, workTimes } from '../resumeForm'
import { photoOf, ResumeOpenFlag } from '../resumes'
import { dictionaryRow } from '../rows'
import { notesRow, phoneRow, sourceRows } from './entry'

type Duplicate = Texts<'images' | 'job_name' | 'education_name' | 'name' | 'uid_name' | 'salary_name'> & Numbers<'createtime'>
const phone = phoneRow<Duplicate>({
  find: (phone) => api.get_repeat_resum<PagedList<Duplicate>>({ phone, pagenum: 10_000 }),
  card: (row) => ({
    picture: photoOf(row),
    title: row.job_name,
    lines: [joined('·', row.education_name, row.name), entryLine(row.uid_name, row.createtime)],
    tags: [row.salary_name],
  }),
})

export const newCandidate = (): FormRecord => ({
  ...empty('name ageOne height eduundergo notes images'),
  ...nulls('phone birthday jobex education matrimony jobwanted jobnature jobtime job salary jobundergo describe'),
  ...unset('weight job_time_a job_time_b source_way source_channel more_items'),
  sex: 1,
  is_open: ResumeOpenFlag.public,
  address: userRegion() || null,
  from_where: userRegion() || null,
})

const asReturned = unset(`name sex age jobex phone reserve_phone height weight birthday from_where address notes
  education matrimony jobwanted jobnature jobtime job salary source_way source_channel more_items
  education_name matrimony_name jobwanted_name jobnature_name jobtime_name job_name salary_name
  source_way_name source_channel_name more_items_name`)
const neverMissing = empty('eduundergo jobundergo describe job_time_a job_time_b images')

/** The fields that an edit sends. The names of the options go back as they were loaded. */
export const editedCandidate = (stored: FormRecord = {}): FormRecord =>
  Object.fromEntries([
    ...Object.keys(asReturned).map((field) => [field, stored[field]]),
    ...Object.keys(neverMissing).map((field) => [field, stored[field] ?? '']),
  ])

const option = (type: RecruitConfigType, field: string, label: string, marked = false) =>
  dictionaryRow(stated(type), field, label, { placeholder: `请选择${label}`, marked })

/** The marks are guidance only: often little is known at first, and only the service refuses a candidate. */
export const coreRows = (editing: boolean): FormRow[] => [
  text('name', '人才姓名', { marked: true }),
  phone('phone', '人才电话', { marked: true }),
  ...(editing ? [phone('reserve_phone', '备用人才电话')] : []),
  choice('sex', '性别', sexes, { marked: true }),
  birthday('出生日期', editing ? 'age' : 'ageOne'),
  custom(editing ? 'age' : 'ageOne', '年龄', AgeField, { marked: true, props: { placeholder: editing ? '' : '请选择出生日期' } }),
  option(RecruitConfigType.education, 'education', '学历'),
  decimal('height', '身高', { unit: 'cm' }),
  decimal('weight', '体重', { unit: 'kg' }),
  option(RecruitConfigType.matrimony, 'matrimony', '婚姻情况', !editing),
  option(RecruitConfigType.jobwanted, 'jobwanted', '求职状态'),
  digits('jobex', '工作经验', { unit: '年', marked: true }),
  option(RecruitConfigType.jobnature, 'jobnature', '工作性质'),
]

export const basicRows: FormRow[] = [
  ...workTimes,
  region('from_where', '来自哪里', { marked: true }),
  jobSought({ marked: true }),
  expectedPay,
  region('address', '期望城市'),
  ...stories(),
  ...sourceRows,
  notesRow,
  photos('images', '图片', { max: 1, marked: true }),
]
