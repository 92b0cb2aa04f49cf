import { open } from '@/platform/screens'
import { show } from '@/platform/notices'
import type { Fact } from '@/records/FactGrid.vue'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { officeOf } from '@/records/kinds'

/** What the office notes on job orders and candidates alike. */
export interface InsideFacts {
  notes?: string | null
  source_way_name?: string
  source_channel_name?: string
  more_items_name?: string
  noavail_cause_text?: string
  noavail_notes?: string
}
export const insideFacts = ({ notes, source_way_name, source_channel_name, more_items_name }: InsideFacts): Fact[] =>
  [
    { label: '来源方式', value: source_way_name },
    { label: '来源渠道', value: source_channel_name },
    { label: '更多项', value: more_items_name },
    { label: '备注', value: notes, wide: true },
  ].filter(({ value }) => value)

/** A follow-up on a job order or a candidate; a recommendation names both. */
export interface FollowUpRow {
  id: number
  follow_object_name: string
  createtime: number
  content: string
  /** The other record: the candidate of a job order's follow-up, the job of a candidate's. */
  customer_name: string
  resume_id: number | string
  job_id: number | string
  follow_mode_name?: string
  follow_result_name?: string
  notes?: string
  broker_name?: string
  images?: string
}

/** What the screens of job orders and candidates share. */
export interface AgencyRecord extends InsideFacts {
  id: number
  /** Who entered it. */
  uid?: number
  /** The latest. */
  followup?: FollowUpRow[] | null
}

/** The other record that a follow-up leads to. */
const others = {
  job: { id: 'resume_id', kind: 'resume', none: '暂无匹配人员' },
  resume: { id: 'job_id', kind: 'jobOrder', none: '暂无匹配工作' },
} as const

export const followUpEntry =
  (of: keyof typeof others) =>
  (row: FollowUpRow): LogEntry => {
    const { id, kind, none } = others[of]

    return {
      heading: row.follow_object_name,
      createtime: row.createtime,
      link: row.customer_name
        ? { name: row.customer_name, open: () => (Number(row[id]) ? open(...officeOf(kind, row[id])) : show(none)) }
        : undefined,
      lines: [
        row.content,
        row.follow_mode_name && `跟进方式：${row.follow_mode_name}`,
        row.follow_result_name && `跟进结果：${row.follow_result_name}`,
        row.notes && `备注：${row.notes}`,
        row.broker_name && `跟进人：${row.broker_name}`,
      ],
      images: row.images,
    }
  }
