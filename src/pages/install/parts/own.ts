import type { CardContent } from '@/components/RecordCard.vue'
import type { RecordAction } from '@/records/actions'
import { isEntrusted, stateOf, type Publication } from '@/records/publications'
import { beside, feeText, split } from '@/utils/text'
import { picturesOf, placeText, typeText, type ServiceListing } from './listings'

/** A provider's own publication. */
export interface OwnListing extends ServiceListing, Publication {
  status: number
  /** The order of its fee, until that is paid. */
  order_no: string
}

const others: Record<number, string> = { 5: '草稿', 6: '无效' }
export const ownState = (row: OwnListing): string => stateOf(row) || (others[row.status] ?? '')
export const ownCard = (row: OwnListing): CardContent => ({
  picture: picturesOf(row)[0] ?? null,
  title: row.title,
  lines: [beside(typeText(row.service_type), ...split(row.service_skills)), placeText(row)],

  price: feeText(row),
})

/** What a company looks after is up to the company. */
const during =
  (...states: number[]) =>
  (row: OwnListing) =>
    !isEntrusted(row) && states.includes(row.status)

export const ownActions: RecordAction<OwnListing, 'pay'>[] = [
  { label: '继续付款', when: during(0), step: 'pay' },
  { label: '编辑信息', when: during(0, 2, 4, 5, 6), open: ({ id }) => ['/pages/install/release', { id }] },
  // Showing it again costs another fee.
  {
    label: '下架信息',
    when: during(3),
    question: '下架后重新展示需再次付费，确定下架吗？',
    send: ({ id }) => ['api/az/installXia', { id }],
    done: '下架成功',
  },
  {
    label: '删除信息',
    when: during(0, 4, 5, 6),
    question: '你确定要删除此信息吗？',
    send: ({ id }) => ['api/az/installDel', { id }],
    done: '删除成功',
  },
]
