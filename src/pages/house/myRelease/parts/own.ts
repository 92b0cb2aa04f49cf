import type { CardContent } from '@/components/RecordCard.vue'
import type { RecordAction } from '@/records/actions'
import { getPrice, plainNumber, split } from '@/utils/text'
import { layoutText, listingName, type ListingRow } from '../../parts/listings'
import { formRoute } from '../../release/parts/forms'

/** `PublicationRow`: a listing as its owner's list shows it. */
export interface OwnListing extends ListingRow {
  house_type_id: number
  /** `ListingStatus` */
  status: number
  /** 1 while a company looks after it. */
  is_entrust: number | string
  reject?: string
  order_no?: string
}

/** `PublicationStatusTab`: the keys are the states, but for the first, which takes all. */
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

const isEntrusted = ({ is_entrust }: OwnListing) => Number(is_entrust) === 1

/** The state of a row in a word. A rejected one tells its reason instead. */
export function stateOf(row: OwnListing): string {
  if (row.status === 2) return ''
  return isEntrusted(row) ? '已委托' : ({ 0: '待付款', 1: '审核中', 3: '展示中', 4: '已下架' }[row.status] ?? '')
}

const counts = ({ room, hall }: OwnListing) => layoutText({ room, hall })

export const ownCard = (row: OwnListing, sale: boolean): CardContent => ({
  picture: split(row.images)[0] ?? null,
  title: `${row.house_type_id_name} ${listingName(row)}`,
  lines: [[counts(row), row.floorage && `${plainNumber(row.floorage)}m²`].filter(Boolean).join('丨'), row.region],
  tags: [stateOf(row)],
  price: sale ? row.price && `${getPrice(row.price)}万` : row.rent && getPrice(row.rent) + (row.rent_unit ?? ''),
})

/** What the owner can do in each state. What a company looks after is up to the company. */
const during =
  (...states: number[]) =>
  (row: OwnListing) =>
    !isEntrusted(row) && states.includes(row.status)

export const ownActions: RecordAction<OwnListing, 'pay'>[] = [
  {
    label: '下架',
    when: during(3),
    question: '是否下架该条信息',
    send: ({ id }) => ['api/fwfw/user_set_status', { house_id: id, status: 4 }],
    done: '下架成功',
  },
  {
    label: '重新发布',
    when: during(0, 4, 2),
    open: ({ id, type, house_type_id, house_type_id_name }) => formRoute(type, { id: house_type_id, name: house_type_id_name }, id),
  },
  {
    label: '删除信息',
    when: during(0, 4),
    question: '是否删除该条信息',
    send: ({ id }) => ['api/fwfw/user_del_house', { house_id: id }],
    done: '删除成功',
  },
  { label: '继续付款', when: during(0), step: 'pay' },
]
