import type { Fields } from '@/api/request'
import { textQueryOf, type Choice, type FilterColumn } from '@/lists/filters'
import { userRegion } from '@/utils/location'
import { getPrice } from '@/utils/text'

/** What the directories of brokers, companies, communities and offices share. */

export const regionColumn: FilterColumn = { kind: 'region', key: 'region', title: '区域' }
export const servedColumn: FilterColumn = {
  kind: 'rows',
  title: '服务人数',
  confirm: '确定',
  rows: [{ kind: 'range', key: 'service_nums', label: '服务人数', unit: '人', whole: true, joined: ',' }],
}
export const joinedColumn: FilterColumn = {
  kind: 'rows',
  title: '入驻时间',
  confirm: '确定',
  rows: [{ kind: 'dates', key: 'createtime', label: '入驻时间', whole: true, joined: ',' }],
}

/** What homes of a community cost; one that isn't known is not 0. */
export const priceLevel = (price: string | undefined, unit: string): string => (price ? getPrice(price) : '') + unit

/** A directory opens at the user's own region; without one it asks for no region at all. */
export const startQuery = (): Fields => ({ region: userRegion() || undefined })
export const startChoice = (): Choice => ({ region: userRegion() })

/** A new choice of filters ends the search by name. */
export const directoryQuery = (filters: readonly FilterColumn[], choice: Choice): Fields => ({
  ...textQueryOf(filters, choice),
  region: choice.region || undefined,
  keyword: undefined,
})
