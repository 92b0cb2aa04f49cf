import type { RecordAction } from '@/records/actions'
import type { ShopTransfer } from '../../parts/transfers'

/** The tabs of the owner's list, sent as `my_status`. */
export const ShopTransferStatusTab = { shown: 3, entrusted: 6, unpaid: 5, withdrawn: 4, reviewed: 1, rejected: 2 } as const
export type ShopTransferStatusTab = (typeof ShopTransferStatusTab)[keyof typeof ShopTransferStatusTab]

/** An entrusted shop is its company's to manage; only its fee is left to the owner. */
const when = ({ is_entrust }: ShopTransfer) => Number(is_entrust) !== 1

type OwnAction = RecordAction<ShopTransfer, 'pay'>

const takeDown: OwnAction = {
  label: '下架',
  when,
  question: { title: '提示', message: '是否下架该条信息' },
  send: ({ id }) => ['api/fwfw/store_transfer_set_my_status', { id, status: 4 }],
  done: '下架成功',
}
const again: OwnAction = { label: '重新发布', when, open: ({ id }) => ['/pages/house/storeTransfer/release', { type: 'edit', id }] }
const remove: OwnAction = {
  label: '删除信息',
  when,
  question: { title: '提示', message: '是否删除该条信息' },
  send: ({ id }) => ['api/fwfw/store_transfer_set_my_del', { id }],
  done: '删除成功',
}
const pay: OwnAction = { label: '付款', when: () => true, step: 'pay' }

export const statusTabs: { key: ShopTransferStatusTab; title: string; actions: OwnAction[] }[] = [
  { key: 3, title: '展示中', actions: [takeDown] },
  { key: 6, title: '已委托', actions: [] },
  { key: 5, title: '待付款', actions: [again, pay] },
  { key: 4, title: '已下架', actions: [again, remove] },
  { key: 1, title: '审核中', actions: [] },
  { key: 2, title: '已驳回', actions: [again] },
]
