import { watch } from 'vue'
import { api } from '@/api/client'
import type { PagedList } from '@/api/types'
import AgeField from '@/forms/fields/AgeField.vue'
import { choice, custom, decimal, digits, photos, region, text, type FormRecord } from '@/forms/rows'
import { uniquePhone, type Duplicates } from '@/records/duplicates'
import { ageOf, dateText } from '@/utils/dates'
import { userRegion } from '@/utils/location'
import { beside, split } from '@/utils/text'
import { dictionaryRow, expectedPay, jobType, RecruitConfigType, stated } from '../dictionaries'
import { payText } from '../jobs'
import { birthday, outgoing, resumeRecord, sexes, stories, workTimes } from '../resumeForm'
import { candidateList, loadCandidate, type CandidateRow } from './candidates'
import { insideRecord, notesRow, sourceRows, type RecruiterEntry } from './entry'

type Known = CandidateRow & { uid_name: string }
/** Candidates of the agency with this phone. */
const duplicates: Duplicates<Known> = {
  find: (phone) => api.get_repeat_resum<PagedList<Known>>({ phone, pagenum: 10_000 }),
  total: (count) => `共计：${count}记录`,
  card: (row) => ({
    picture: split(row.images)[0] ?? null,
    title: row.job_name ?? '',
    lines: [beside(row.education_name, row.name), row.uid_name],
    tags: [`${dateText(row.createtime)}录入`],
    price: payText(row.salary_name),
  }),
  open: ({ id }) => [candidateList.details, { id, type: 3 }],
}

const option = (type: RecruitConfigType, field: string, label: string, marked = false) =>
  dictionaryRow(stated(type), field, label, { placeholder: `请选择${label}`, marked })

/** A resume with what the office adds. Only the service can refuse a candidate: often little is known at first. */
export const candidateEntry = (editing: boolean): RecruiterEntry => ({
  title: { add: '新增求职人才信息', edit: '编辑求职人才信息' },
  record: { ...resumeRecord, sex: 1, from_where: userRegion(), address: userRegion(), reserve_phone: '', ...insideRecord, id: '' },
  sections: {
    核心信息: [
      text('name', '人才姓名', { marked: true }),
      uniquePhone('phone', '人才电话', duplicates, { marked: true }),
      ...(editing ? [uniquePhone('reserve_phone', '备用人才电话', duplicates)] : []),
      choice('sex', '性别', sexes, { marked: true }),
      birthday('出生日期'),
      custom('age', '年龄', AgeField, { marked: true, props: { placeholder: '请选择出生日期' } }),
      option(RecruitConfigType.education, 'education', '学历'),
      decimal('height', '身高', { unit: 'cm' }),
      decimal('weight', '体重', { unit: 'kg' }),
      option(RecruitConfigType.matrimony, 'matrimony', '婚姻情况', !editing),
      option(RecruitConfigType.jobwanted, 'jobwanted', '求职状态'),
      digits('jobex', '工作经验', { unit: '年', marked: true }),
      option(RecruitConfigType.jobnature, 'jobnature', '工作性质'),
    ],
    基本信息: [
      ...workTimes,
      region('from_where', '来自哪里', { marked: true }),
      jobType('job', '求职意向', { marked: true }),
      dictionaryRow(expectedPay, 'salary', '期望薪资'),
      region('address', '期望城市'),
      ...stories(),
      ...sourceRows,
      notesRow,
      photos('images', '图片', { max: 1, marked: true }),
    ],
  },
  follow: ({ record }) =>
    watch(
      () => record.birthday as string | number,
      (born) => (record.age = born === '' ? '' : ageOf(born)),
    ),
  load: async (id) => (await loadCandidate(id)) as unknown as FormRecord,
  endpoints: { add: 'api/zpqz/agent_add_resume', edit: 'api/zpqz/agent_edit_resume', revive: 'api/zpqz/agent_edit_resume_effective' },
  save: '确定',
  revived: '已转内网',
  details: candidateList.details,
  checks: () => [],
  body(record, mode) {
    const { id, age, is_open, reserve_phone, ...said } = record
    return mode === 'add' ? outgoing({ ...said, is_open, ageOne: age }) : { ...said, id, age, reserve_phone }
  },
})
