import type { CardContent } from '@/components/RecordCard.vue'
import { beside } from '@/utils/text'

/** `JobKind` */
export const JobKind = { ordinary: 1, labour: 2 } as const
export type JobKind = (typeof JobKind)[keyof typeof JobKind]

/** `JobStatus`; 5 is a draft in the office, 6 is known there only. */
export const JobStatus = { unpaid: 0, reviewed: 1, rejected: 2, recruiting: 3, withdrawn: 4, ended: 5, invalid: 6 } as const
export const jobStatusNames: Record<number, string> = { 0: '待支付', 1: '审核中', 2: '已驳回', 3: '招聘中', 4: '已下架', 5: '已结束' }

/** A job as the public lists carry it: names stand where the record has ids. */
export interface JobRow {
  id: number
  title: string
  company_images: string
  company_name: string
  /** 1 an agency, 2 an employer. */
  store_type: number
  jobtype_id: string
  salary: string
  education: string
  experience: string
  address: string
  select_label: number
  weigh: number
}

/** "不限" alone says nothing: 学历不限. */
export const openTo = (what: string, name: string | null | undefined): string => (name === '不限' ? what + name : (name ?? ''))
export const payText = (name: string | null | undefined): string => (name === '不限' ? '面议' : (name ?? ''))
/** 广东省/广州市/番禺区 as it is read: 广州市番禺区. */
export const placeText = (path: string | null | undefined): string => {
  const names = (path ?? '').split('/')
  return names.slice(names.length > 1 ? 1 : 0).join('')
}
export const publisherKind = (store_type: number | string): string => ({ 1: '经纪人', 2: '个人' })[Number(store_type)] ?? ''

export const jobCard = (row: JobRow): CardContent => ({
  picture: row.company_images,
  selected: row.select_label > 0 && '招聘求职',
  top: row.weigh > 0,
  title: row.title,
  lines: [beside(openTo('职位', row.jobtype_id), openTo('学历', row.education), openTo('经验', row.experience)), placeText(row.address)],
  tags: [publisherKind(row.store_type), row.company_name],
  price: payText(row.salary),
})
