import type { CardContent } from '@/components/RecordCard.vue'
import type { RecordAction } from '@/records/actions'
import { during, stateOf, type Publication } from '@/records/publications'
import { beside } from '@/utils/text'
import { feeAsSent, picturesOf, type Offered, type Priced } from './listings'

/** A provider's own publication. */
export interface OwnListing extends Offered, Priced, Publication {
  /** The order of its fee, until that is paid. */
  order_no: string | null
}

const companyStates: Record<number, string> = { 5: '草稿', 6: '无效' }
export const ownState = (row: OwnListing): string => stateOf(row) || (companyStates[row.status] ?? '')

export const ownCard = (row: OwnListing): CardContent => ({
  picture: picturesOf(row)[0] ?? null,
  title: row.title,
  lines: [beside(row.service_type, row.service_skills)],
  place: row.region,
  price: feeAsSent(row),
})

export const ownActions: RecordAction<OwnListing, 'pay'>[] = [
  { label: '继续付款', when: during(0), step: 'pay' },
  { label: '编辑信息', when: during(0, 2, 4, 5, 6), open: ({ id }) => ['/pages/install/release', { id }] },
  { label: '下架信息', when: during(3), send: ({ id }) => ['api/az/installXia', { id }], done: '下架成功' },
  {
    label: '删除信息',
    when: during(0, 4, 5, 6),
    question: '你确定要删除此信息吗？',
    send: ({ id }) => ['api/az/installDel', { id }],
    done: '删除成功',
  },
]
