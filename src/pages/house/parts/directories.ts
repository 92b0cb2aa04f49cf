import { ref } from 'vue'
import type { Fields } from '@/api/request'
import { range, rows } from '@/lists/columns'
import { queryOf, type Choice, type FilterColumn, type FilterManner } from '@/lists/filters'
import { useCRUD, type PagedListOptions, type ListEndpoint } from '@/lists/pagedList'
import { userRegion } from '@/utils/location'
import { getPrice } from '@/utils/text'
import type { Text } from './listings'

/** The shared parts of the house area's lists and directories. */

export const regionColumn: FilterColumn = { kind: 'region', key: 'region', title: '区域' }
/** The same for lists that send no `region` for "全部". */
export const optionalRegionColumn: FilterColumn = { ...regionColumn, empty: undefined }
/** The same over brokers and companies. */
export const contactsRegion: FilterColumn = { kind: 'regionPopup', key: 'region', title: '区域', empty: undefined, whole: ['全部'] }

export const servedColumn = rows('服务人数', [range('service_nums', '服务人数', { unit: '人', whole: true, joined: ',' })], {
  confirm: '确定',
})
const from2020To2035 = { start: 1_577_808_000, end: 2_051_193_600 }
export const joinedColumn = rows(
  '入驻时间',
  [{ kind: 'dates', key: 'createtime', label: '入驻时间', whole: true, joined: ',', picker: { ...from2020To2035, clears: true } }],
  { confirm: '确定' },
)
/** The bar over brokers and companies. */
export const contactsManner: FilterManner = { reset: 'reports', unconfirmed: 'stay' }

/** A community's price or rent with its unit; a missing one shows the unit alone. */
export const priceLevel = (price: Text | undefined, unit: string): string => (price ? getPrice(price) : '') + unit

interface RegionListOptions<Row> extends PagedListOptions<Row> {
  /** Sent from the first request on. `region` replaces the user's own. */
  start?: Fields & { region?: string }
  /** The query of a choice; by default every field of the columns, empty where nothing is chosen. */
  query?: (choice: Choice, column: FilterColumn) => Fields
}

/** A list that starts in the user's region, and whose keyword is dropped by every filter. Returns the props of its `ListScreen`. */
export function useRegionList<Row>(url: ListEndpoint<Row>, filters: FilterColumn[], options: RegionListOptions<Row> = {}) {
  const { start, query = (choice) => queryOf(filters, choice, ''), ...paging } = options
  const region = start?.region ?? userRegion()
  const list = useCRUD<Row>(url, { ...start, region: region || undefined }, paging)
  void list.getDataList()

  const choice = ref<Choice>({ region })
  const onFilter = (choice: Choice, column: FilterColumn) => list.getDataList({ ...query(choice, column), keyword: undefined })
  return { choice, screen: { list, filters, pause: 500, onFilter } }
}
