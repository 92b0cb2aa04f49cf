import { open } from '@/platform/screens'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { asSent, txt } from '@/utils/text'
import { recordScreen, type OfficeName } from './kinds'

/** A recommendation: of a worker for a job, or a note on what came of a demand. */
export interface FollowUpRow {
  service_id: number | string | null
  service_name: string | null
  visitor_id: number | string | null
  visitor_name: string | null
  content: string | null
  follow_mode?: string | null
  follow_result?: string | null
  notes: string | null
  broker_name: string | null
  images: string | null
  createtime: number | null
}

const opens = (kind: OfficeName, id: FollowUpRow['service_id']) => () => open(...recordScreen(kind, { id, from: 3 }))
const workerLink = ({ visitor_id, visitor_name }: FollowUpRow) =>
  !!visitor_id && { name: asSent(visitor_name), open: opens('worker', visitor_id) }
const stamp = ({ createtime, images }: FollowUpRow) => ({ createtime, images })
const ifSet = (caption: string, value: string | null | undefined) => value && caption + value

/** The latest recommendation on the screen of a demand. */
export const latestOfDemand = (row: FollowUpRow): LogEntry => ({
  ...stamp(row),
  heading: row.service_name,
  lines: [workerLink(row), txt`结果说明:${row.content}`, ifSet('备注:', row.notes), txt`推荐人:${row.broker_name}`],
})

/** The latest recommendation on the screen of a worker. */
export const latestOfWorker = (row: FollowUpRow): LogEntry => ({
  ...stamp(row),
  heading: row.service_id ? row.visitor_name : '-',
  lines: [
    !!row.service_id && { name: asSent(row.service_name), open: opens('job', row.service_id) },
    txt`结果说明:${row.content}`,
    txt`备注:${row.notes}`,
    txt`推荐人:${row.broker_name}`,
  ],
})

/** A row in the list of a record's recommendations. It leads from a worker to the job, and from a job to the worker. */
export const followUpEntry = (kind: OfficeName, row: FollowUpRow): LogEntry => ({
  ...stamp(row),
  heading: row.service_name,
  open: kind === 'worker' && row.service_id ? opens('job', row.service_id) : undefined,
  lines: [
    kind === 'job' && workerLink(row),
    kind === 'worker' && !!row.visitor_id && row.visitor_name,
    ifSet('结果说明：', row.content),
    ifSet('推荐方式：', row.follow_mode),
    ifSet('推荐结果：', row.follow_result),
    ifSet('备注:', row.notes),
    txt`推荐人:${row.broker_name}`,
  ],
})
