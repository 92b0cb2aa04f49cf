/*
 * Supplies the filter columns, the owner's card and the fact rows for shops offered for transfer.
 * ShopTransfer extends the common listing row, so the card and the facts read rent, area and
 * address from there and the transfer's own fields from here. The columns take their choices
 * partly from dictionaries and partly from the fixed lists shared with the house filters.
 */
import { HouseConfigType } from '@/api/dictionaries'
import type { Option } from '@/api/types'
import { byName, sameId } from '@/components/options'
import type { CardContent } from '@/components/RecordCard.vue'
import { chips, options, rows } from '@/lists/columns'
import type { FilterColumn } from '@/lists/filters'
import type { Fact } from '@/records/FactGrid.vue'
import type { Favourite } from '@/records/favourite'
import { getPrice, joined, split, txt } from '@/utils/text'
import { dictionaries } from './dictionaries'
import { regionColumn } from './directories'
import { feeOrNone, rentOrders } from './filters'
import type { ListingRow, Text, Value } from './listings'

/** A shop offered for transfer. */
export interface ShopTransfer extends ListingRow, Favourite {
  transfer_type: Value
  /**
   * Tells whether there is a fee, not how much: 1 is 有, and transferFacts reads any other value as
   * 无.
   */
  transfer_fee: Value
  /** Longitude and latitude. */
  position: Text
  /** 0 waits for its fee, 3 is shown, 4 was taken down. */
  status: number
  status_name: Text
  reject: Text
  is_entrust: Value
  code: Text
  type_name: Text
  industry_name: Text
  pay_type_name: Text
  state_name: Text
  additional_name: Text
  highlights_name: Text
  /**
   * May be null or absent, as may the order number inside it, so check both before use.
   */
  user_payrecord?: { order_no?: string; show_mode_id?: Value } | null
}

declare module '@/api/endpoints' {
  interface Replies {
    'api/fwfw/store_transfer_get_my_detail': ShopTransfer | null
  }
}

/** The columns over the public list. */
export function transferFilters(): FilterColumn[] {
  // One loader serves all the columns below. Each dictionary type that they pick from it is named
  // in this call, so a new column with another type needs it added here too.
  const dictionary = dictionaries([
    HouseConfigType.transferType,
    HouseConfigType.transferTrade,
    HouseConfigType.transferState,
    HouseConfigType.transferExtras,
    HouseConfigType.transferPayment,
  ])
  // The extras are the one row that accepts several choices at once. Sorting is by rent alone,
  // with the same ids as for rentals, such as rent_order-asc.
  return [
    regionColumn,
    options('transfer_type', '类型', dictionary(HouseConfigType.transferType), { any: '不限' }),
    rows('筛选', [
      chips('rent_unit', '租金单位', byName(['月', '年']), { any: '不限' }),
      chips('transfer_fee', '转让费', feeOrNone, { any: '不限' }),
      chips('transfer_industry', '行业', dictionary(HouseConfigType.transferTrade), { any: '不限' }),
      chips('transfer_state', '店铺状态', dictionary(HouseConfigType.transferState), { any: '不限' }),
      chips('transfer_additional', '附加', dictionary(HouseConfigType.transferExtras), { any: '不限', several: true }),
      chips('pay_type', '付款方式', dictionary(HouseConfigType.transferPayment), { any: '不限' }),
    ]),
    { kind: 'sort', any: '不限', key: 'sort', title: '排序', options: rentOrders },
  ]
}

/** A shop in its owner's list. */
export function ownTransferCard(row: ShopTransfer, types: readonly Option[]): CardContent {
  // Shows '-' while the types are still empty or the shop has none. A type id that matches no
  // option gives undefined instead. sameId does the comparison because `transfer_type` may be a
  // text or a number.
  const type = types.length && row.transfer_type ? types.find(({ id }) => sameId(id, row.transfer_type))?.name : '-'
  return {
    picture: split(row.images)[0] ?? null,
    title: joined(' ', type, row.title),
    lines: [txt`${row.floorage}m²丨${row.address}`],
    price: txt`${getPrice(row.rent)}${row.rent_unit}`,
  }
}

/**
 * The fallbacks use `||`, so an empty text becomes 无 just like null. The last row takes its label
 * from the record: the kind of publisher, such as 房东, stands beside the contact's name, and a
 * missing kind leaves the label empty.
 */
export const transferFacts = (row: ShopTransfer): Fact[] => [
  { label: '编号', value: row.code },
  { label: '支付方式', value: row.pay_type_name || '无' },
  { label: '店铺类型', value: row.type_name },
  { label: '转让费', value: Number(row.transfer_fee) === 1 ? '有' : '无' },
  { label: '状态', value: row.state_name || '无' },
  { label: '附加', value: row.additional_name || '无' },
  { label: '房源亮点', value: row.highlights_name || '无' },
  { label: '城市', value: row.region, wide: true },
  { label: row.publish_type_name ?? '', value: row.contact_name },
]
