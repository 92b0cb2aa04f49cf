import { show } from '@/platform/notices'
import { open } from '@/platform/screens'
import type { Fact } from '@/records/FactGrid.vue'
import { officeOf } from '@/records/kinds'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { OwnershipTab } from '@/records/office/rights'
import { txt } from '@/utils/text'
import type { Numbers, Texts } from '../jobs'

/** A follow-up on a job order or a candidate. `customer_name` names the record on the other side. */
export interface FollowUpRow
  extends
    Texts<'follow_object_name' | 'content' | 'customer_name' | 'notes' | 'broker_name' | 'images'>,
    Partial<Texts<'follow_mode_name' | 'follow_result_name'>>,
    Partial<Numbers<'id' | 'resume_id' | 'job_id' | 'follow_mode' | 'follow_result'>>,
    Numbers<'createtime'> {}

/** The office's fields of job orders and candidates alike. */
export interface AgencyRecord
  extends
    Texts<'notes' | 'source_way_name' | 'source_channel_name' | 'more_items_name' | 'noavail_cause_text' | 'noavail_notes'>,
    Numbers<'createtime'> {
  id: number
  followup: FollowUpRow[] | null
}

/** Facts by their labels, one to a line; those without a value are left out. */
export const known = (facts: Record<string, string | null>): Fact[] =>
  Object.entries(facts).flatMap(([label, value]) => (value ? [{ label: `${label}：`, value, wide: true }] : []))

export const sources = (record: AgencyRecord) => ({
  来源方式: record.source_way_name,
  来源渠道: record.source_channel_name,
  更多项: record.more_items_name,
})

const openCandidate = ({ resume_id }: FollowUpRow, tab?: OwnershipTab) =>
  Number(resume_id) ? open(...officeOf('resume', resume_id, tab)) : show('暂无匹配人员')
const openOrder = ({ job_id }: FollowUpRow) =>
  Number(job_id) ? open(...officeOf('jobOrder', job_id, OwnershipTab.company)) : show('暂无匹配工作')

const head = (row: FollowUpRow) => ({ heading: row.follow_object_name, createtime: row.createtime, images: row.images })
const outcome = (row: FollowUpRow) => [
  !!row.follow_mode && txt`跟进方式： ${row.follow_mode_name}`,
  !!row.follow_result && txt`跟进结果： ${row.follow_result_name}`,
]

// The latest follow-up, on the screen of its record

/** The candidate's name opens the candidate without a tab, so it grants no rights. */
const orderPreview = (row: FollowUpRow): LogEntry => ({
  ...head(row),
  lines: [
    row.content,
    row.customer_name && { name: row.customer_name, open: () => openCandidate(row) },
    row.notes && `备注：${row.notes}`,
    row.broker_name && `跟进人：${row.broker_name}`,
  ],
})

const candidatePreview = (row: FollowUpRow): LogEntry => ({
  ...head(row),
  open: () => openOrder(row),
  lines: [row.content, row.customer_name, txt`备注：${row.notes}`, txt`跟进人：${row.broker_name}`],
})

// The rows of the follow-up lists

export const orderFollowUp = (row: FollowUpRow): LogEntry => ({
  ...head(row),
  open: () => openCandidate(row, OwnershipTab.company),
  lines: [
    row.content,
    row.customer_name,
    ...outcome(row),
    row.notes && `备注： ${row.notes}`,
    row.broker_name && `跟进人： ${row.broker_name}`,
  ],
})

export const candidateFollowUp = (row: FollowUpRow): LogEntry => ({
  ...head(row),
  open: () => openOrder(row),
  lines: [row.content, row.customer_name, ...outcome(row), txt`备注： ${row.notes}`, txt`跟进人： ${row.broker_name}`],
})

/**
 * The differences at the end of the two record screens: the number by which commission notes and letters know the kind,
 * the list of all follow-ups, and the field without which the latest one isn't shown.
 */
export const histories = {
  job: { code: 1, list: '/pages/recruitment/recruitingSpecialist/ViewAll', shown: 'follow_object_name', preview: orderPreview },
  resume: { code: 2, list: '/pages/recruitment/talentInformation/ViewAlls', shown: 'id', preview: candidatePreview },
} as const
