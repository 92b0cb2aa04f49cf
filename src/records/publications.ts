import type { Endpoint } from '@/api/endpoints'
import type { Target } from '@/platform/addresses'
import type { RecordAction } from './actions'

/** A publication in its owner's list, in any line. */
export interface Publication {
  id: number
  /** 0 to pay, 1 in review, 2 rejected, 3 shown, 4 withdrawn. */
  status: number
  /** 1 while a company looks after it. */
  is_entrust?: number | string | null
  /** Why it was rejected. */
  reject?: string | null
}

/** The keys are the states, but for the first, which takes all. */
export const all = 7
export const entrusted = 5
export const statusTabs = [
  { key: all, title: '全部' },
  { key: 3, title: '展示中' },
  { key: entrusted, title: '已委托' },
  { key: 4, title: '已下架' },
  { key: 1, title: '审核中' },
  { key: 0, title: '待付款' },
  { key: 2, title: '已驳回' },
]

const isEntrusted = ({ is_entrust }: Publication): boolean => Number(is_entrust) === 1

/** The state of a publication in a word. */
export const stateOf = (row: Publication): string =>
  isEntrusted(row) ? '已委托' : ({ 0: '待付款', 1: '审核中', 2: '已驳回', 3: '展示中', 4: '已下架' }[row.status] ?? '')

/** Tells the publications in these states that are their owner's to manage: an entrusted one is its company's. */
export const during =
  (...states: number[]) =>
  (row: Publication): boolean =>
    !isEntrusted(row) && states.includes(Number(row.status))

interface Ways<Row> {
  edit: (row: Row) => Target
  withdraw: (row: Row) => [endpoint: Endpoint, fields: Record<string, unknown>]
  remove: (row: Row) => [endpoint: Endpoint, fields: Record<string, unknown>]
  /** The fee of an entrusted publication is left to its owner. */
  paysEntrusted?: boolean
}

/** The owner's actions by state. */
export function ownerActions<Row extends Publication>({ edit, withdraw, remove, paysEntrusted }: Ways<Row>): RecordAction<Row, 'pay'>[] {
  return [
    { label: '下架', when: during(3), question: { title: '提示', message: '是否下架该条信息' }, send: withdraw, done: '下架成功' },
    { label: '重新发布', when: during(0, 4, 2), open: edit },
    { label: '删除信息', when: during(0, 4), question: { title: '提示', message: '是否删除该条信息' }, send: remove, done: '删除成功' },
    { label: '继续付款', when: paysEntrusted ? ({ status }) => Number(status) === 0 : during(0), step: 'pay' },
  ]
}
