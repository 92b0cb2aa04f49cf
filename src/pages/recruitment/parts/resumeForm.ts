import AgeField from '@/forms/fields/AgeField.vue'
import { choice, custom, day, decimal, digits, photos, region, richText, text, timeSlot, type FormRecord, type FormRow } from '@/forms/rows'
import { toSeconds } from '@/utils/dates'
import { dictionaryRow, expectedPay, jobType, RecruitConfigType, stated, untouched } from './dictionaries'
import { ResumeOpenFlag } from './resumes'

/** What is sent of a seeker's own resume. */
export const resumeRecord = {
  name: '',
  sex: '' as number | string,
  birthday: '' as number | string,
  age: '' as number | string,
  height: '',
  weight: '',
  from_where: '',
  address: '',
  education: '',
  matrimony: '',
  jobwanted: '',
  salary: '',
  jobex: '',
  jobnature: '',
  jobtime: '',
  job_time_a: '',
  job_time_b: '',
  job: '',
  jobundergo: '',
  eduundergo: '',
  describe: '',
  phone: '',
  is_open: ResumeOpenFlag.public as number | string,
  images: '',
}

export const sexes = [
  { text: '男', value: 1 },
  { text: '女', value: 2 },
]

/** People look for work into their seventies. */
export const birthday = (label: string): FormRow =>
  day('birthday', label, { marked: true, birth: true, start: toSeconds(Date.UTC(1940, 0, 1)) })

export const aboutPerson = [
  text('name', '姓名', { placeholder: '请输入姓名', required: '请输入姓名' }),
  choice('sex', '性别', sexes, { required: '请选择性别' }),
  birthday('出生年月'),
  custom('age', '年龄', AgeField, { required: '请选择出生年月', missing: (age) => age === '' || Number(age) < 0 }),
  dictionaryRow(stated(RecruitConfigType.education), 'education', '学历'),
  decimal('height', '身高', { placeholder: '请输入(非必填)', unit: 'cm' }),
  decimal('weight', '体重', { placeholder: '请输入(非必填)', unit: 'kg' }),
  region('from_where', '来自哪里', { required: '请选择地址' }),
  dictionaryRow(stated(RecruitConfigType.matrimony), 'matrimony', '婚姻情况'),
]
export const workTimes = [
  dictionaryRow(stated(RecruitConfigType.jobtime), 'jobtime', '工作时间'),
  timeSlot('job_time_a', '工作时间段A'),
  timeSlot('job_time_b', '工作时间段B'),
]
export const aboutWork = [
  dictionaryRow(stated(RecruitConfigType.jobwanted), 'jobwanted', '求职状态'),
  dictionaryRow(expectedPay, 'salary', '期望薪资'),
  region('address', '期望城市'),
  digits('jobex', '工作经验', { unit: '年', required: '请输入工作经验', missing: untouched }),
  dictionaryRow(stated(RecruitConfigType.jobnature), 'jobnature', '工作性质'),
  ...workTimes,
  jobType('job', '求职意向', { required: '请选择求职意向' }),
]
export const stories = (placeholder?: string): FormRow[] => [
  richText('jobundergo', '工作经历', { placeholder }),
  richText('eduundergo', '教育经历', { placeholder }),
  richText('describe', '自我描述', { placeholder }),
]
export const contactRows = [
  digits('phone', '联系手机号', { required: '请输入手机号', max: 11 }),
  choice(
    'is_open',
    '公开简历',
    [
      { text: '公开', value: ResumeOpenFlag.public },
      { text: '不公开', value: ResumeOpenFlag.private },
    ],
    { required: '请设置简历是否公开' },
  ),
  photos('images', '我的照片(最多可上传一张)', { max: 1 }),
]

const texts = ['name', 'age', 'height', 'weight', 'eduundergo', 'describe', 'job_time_a', 'job_time_b', 'images']
/** Choices that nobody made travel as null, texts as empty ones. */
export const outgoing = (record: FormRecord): FormRecord =>
  Object.fromEntries(Object.entries(record).map(([field, value]) => [field, value === '' && !texts.includes(field) ? null : value]))
