import AgeField from '@/forms/fields/AgeField.vue'
import { isEmpty } from '@/forms/form'
import { choice, custom, decimal, digits, empty, region, richText, text, timeSlot, type FormRecord, type FormRow } from '@/forms/rows'
import { bothPays, RecruitConfigType, stated } from './dictionaries'
import BornField from './BornField.vue'
import JobTypeField from './JobTypeField.vue'
import PhotoSlot from './PhotoSlot.vue'
import { ResumeOpenFlag } from './resumes'
import { dictionaryRow } from './rows'

/** Fields that start as null, by their names. */
export const nulls = (fields: string): FormRecord => Object.fromEntries(Object.keys(empty(fields)).map((field) => [field, null]))

export const resumeRecord: FormRecord = {
  ...empty('name age height weight eduundergo describe job_time_a job_time_b images'),
  ...nulls('sex birthday from_where address education matrimony jobwanted salary jobex jobnature jobtime job jobundergo phone'),
  is_open: ResumeOpenFlag.public,
}

export const sexes = [
  { text: '男', value: 1, blue: true },
  { text: '女', value: 2 },
]

/** Picking a date of birth also sets the field `age`. */
export const birthday = (label: string, age: string): FormRow =>
  custom('birthday', label, BornField, { marked: true, fields: ['birthday', age], props: { title: label } })

export const jobSought = (options: Partial<FormRow>): FormRow => custom('job', '求职意向', JobTypeField, { named: true, ...options })
export const expectedPay = dictionaryRow(bothPays(), 'salary', '期望薪资')

export const workTimes = [
  dictionaryRow(stated(RecruitConfigType.jobtime), 'jobtime', '工作时间'),
  timeSlot('job_time_a', '工作时间段A'),
  timeSlot('job_time_b', '工作时间段B'),
]
export const stories = (placeholder?: string): FormRow[] => [
  richText('jobundergo', '工作经历', { placeholder }),
  richText('eduundergo', '教育经历', { placeholder }),
  richText('describe', '自我描述', { placeholder }),
]

/** The rows of the seeker's own resume, card by card. */
export const resumeCards: FormRow[][] = [
  [
    text('name', '姓名', { placeholder: '请输入姓名', required: '请输入姓名' }),
    choice('sex', '性别', sexes, { required: '请选择性别' }),
    birthday('出生年月', 'age'),
    custom('age', '年龄', AgeField, { required: '请选择出生年月', props: { placeholder: '岁' } }),
    dictionaryRow(stated(RecruitConfigType.education), 'education', '学历'),
    decimal('height', '身高', { placeholder: '请输入(非必填)', unit: 'cm' }),
    decimal('weight', '体重', { placeholder: '请输入(非必填)', unit: 'kg' }),
    region('from_where', '来自哪里', { required: '请选择地址', defaultRegion: '440113' }),
    dictionaryRow(stated(RecruitConfigType.matrimony), 'matrimony', '婚姻情况'),
  ],
  [
    dictionaryRow(stated(RecruitConfigType.jobwanted), 'jobwanted', '求职状态'),
    expectedPay,
    region('address', '期望城市', { defaultRegion: '440113' }),
    digits('jobex', '工作经验', { unit: '年', required: '请输入工作经验' }),
    dictionaryRow(stated(RecruitConfigType.jobnature), 'jobnature', '工作性质'),
    ...workTimes,
    jobSought({ required: '请选择求职意向' }),
  ],
  stories('请输入...'),
  [
    digits('phone', '联系手机号', { required: '请输入手机号' }),
    choice(
      'is_open',
      '公开简历',
      [
        { text: '公开', value: ResumeOpenFlag.public },
        { text: '不公开', value: ResumeOpenFlag.private },
      ],
      { required: '请设置简历是否公开', missing: isEmpty },
    ),
    custom('images', '我的照片', PhotoSlot, { below: true, props: { hint: '请上传（最多可上传一张）', starred: true } }),
  ],
]
