import type { CardContent } from '@/components/RecordCard.vue'
import type { RecordAction } from '@/records/actions'
import { beside } from '@/utils/text'
import { jobPay, type JobDetails } from './jobDetails'
import { jobStatusNames, JobStatus, openTo, placeText } from './jobs'

/** An employer's own ad. */
export interface Ad extends JobDetails {
  jobtype_name: string
  seeme_num: number
  user_payrecord?: { order_no: string } | null
}

export const adTabs = [JobStatus.recruiting, JobStatus.unpaid, JobStatus.reviewed, JobStatus.withdrawn, JobStatus.rejected].map((key) => ({
  key,
  title: jobStatusNames[key]!,
}))

const inState =
  (...states: number[]) =>
  ({ status }: Ad) =>
    states.includes(Number(status))

export const adActions: RecordAction<Ad, 'pay' | 'remove'>[] = [
  {
    label: '下架',
    when: inState(JobStatus.recruiting),
    question: '下架后不再展示，是否下架该职位',
    send: ({ id }) => ['api/zpqz/user_set_status', { status: JobStatus.withdrawn, job_id: id }],
    done: '下架成功',
  },
  { label: '删除信息', when: inState(JobStatus.unpaid, JobStatus.withdrawn), step: 'remove' },
  { label: '继续付款', when: inState(JobStatus.unpaid), step: 'pay' },
  { label: '编辑信息', when: inState(JobStatus.rejected), open: ({ id }) => ['/pages/recruitment/recruit/Post', { type: 2, id }] },
]

export const adCard = (ad: Ad): CardContent => ({
  title: ad.title,
  lines: [
    beside(ad.jobtype_name, openTo('学历', ad.education_name), openTo('经验', ad.experience_name)),
    placeText(ad.address),
    Number(ad.status) === JobStatus.rejected ? `驳回原因：${ad.reject ?? ''}` : '',
  ],
  tags: [jobStatusNames[Number(ad.status)], `${ad.seeme_num}人看过`],
  price: jobPay(ad),
})
