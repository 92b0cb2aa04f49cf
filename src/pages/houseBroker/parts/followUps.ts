import { open } from '@/platform/screens'
import type { LogEntry } from '@/records/office/LogItem.vue'
import type { FollowUpRow } from './listing'

/** A follow-up on a listing, with the way to the client it was matched with. */
export const followUpEntry = ({
  follow_object_name,
  createtime,
  visitor_id,
  visitor_name,
  content,
  notes,
  broker_name,
  images,
}: FollowUpRow): LogEntry => ({
  heading: follow_object_name,
  createtime,
  link: visitor_name
    ? { name: visitor_name, open: () => open('/pages/houseBroker/visitor/details', { id: visitor_id, type: 3 }) }
    : undefined,
  lines: [`结果说明：${content}`, notes && `备注：${notes}`, `跟进人：${broker_name ?? ''}`],
  images,
})
