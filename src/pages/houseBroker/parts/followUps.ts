import type { PagedList } from '@/api/types'
import { open } from '@/platform/screens'
import { officeOf } from '@/records/kinds'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { OwnershipTab } from '@/records/office/rights'
import { txt } from '@/utils/text'
import type { Text, Value } from './listings'

export interface FollowUpRow {
  follow_object_name?: Text
  createtime?: Value
  visitor_id?: Value
  visitor_name?: Text
  content?: Text
  notes?: Text
  images?: Text
  broker_name?: Text
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/fwfwagent/get_all_house_followup': PagedList<FollowUpRow>
  }
}

/** The foot of a complete log. */
export const logEnd = { endLine: '没有更多了' }

/** A follow-up on a listing, with the link to its client. Whole lists have a blank after some colons. */
const entry =
  (content: string, notes: string, broker: string) =>
  (row: FollowUpRow): LogEntry => ({
    heading: row.follow_object_name,
    createtime: row.createtime,
    link: row.visitor_name
      ? { name: row.visitor_name, open: () => open(...officeOf('houseClient', row.visitor_id, OwnershipTab.company)) }
      : undefined,
    lines: [txt`${content}${row.content}`, row.notes && notes + row.notes, txt`${broker}${row.broker_name}`],
    images: row.images,
  })

export const latestFollowUp = entry('结果说明：', '备注：', '跟进人：')
export const listedFollowUp = entry('结果说明：', '备注： ', '跟进人： ')
export const latestViewing = entry('', '备注：', '带看人：')
export const listedViewing = entry('', '备注： ', '带看人： ')
