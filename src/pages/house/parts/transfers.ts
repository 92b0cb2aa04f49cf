import { HouseConfigType } from '@/api/dictionaries'
import type { CardContent } from '@/components/RecordCard.vue'
import type { FilterColumn } from '@/lists/filters'
import type { Fact } from '@/records/FactGrid.vue'
import type { Kept } from '@/records/favourite'
import { getPrice, plainNumber, split } from '@/utils/text'
import { dictionaries } from './dictionaries'
import { regionColumn } from './directories'
import { rentOrders } from './filters'

/** `ShopTransferRecord`: a shop that its owner hands on, as the service answers with it. */
export interface ShopTransfer extends Kept {
  title: string
  transfer_type: number | string
  transfer_fee: number | string
  rent: string
  rent_unit: string
  floorage: string
  region: string
  address: string
  /** Longitude and latitude. */
  position: string
  /** Addresses joined by commas; the first is the cover. */
  images: string
  indoor_images: string
  contact_name: string
  publish_type_name: string
  nickname?: string
  select_label: number
  weigh: number
  /** 0 waits for its fee, 3 is shown, 4 was taken down. */
  status: number
  status_name: string
  reject?: string
  is_entrust: number | string
  code: string
  type_name: string
  industry_name: string
  pay_type_name: string
  state_name: string
  additional_name: string
  highlights_name: string
  top_buy_id?: number | string | null
  user_payrecord?: { order_no: string; show_mode_id?: number | string } | null
}

/** The columns over the public list. */
export function transferFilters(): FilterColumn[] {
  const dictionary = dictionaries([
    HouseConfigType.transferType,
    HouseConfigType.transferTrade,
    HouseConfigType.transferState,
    HouseConfigType.transferExtras,
    HouseConfigType.transferPayment,
  ])
  return [
    regionColumn,
    { kind: 'options', any: '不限', key: 'transfer_type', title: '类型', options: dictionary(HouseConfigType.transferType) },
    {
      kind: 'rows',
      title: '筛选',
      rows: [
        { kind: 'chips', any: '不限', key: 'rent_unit', label: '租金单位', options: ['月', '年'].map((name) => ({ id: name, name })) },
        {
          kind: 'chips',
          any: '不限',
          key: 'transfer_fee',
          label: '转让费',
          options: [
            { id: '1', name: '有' },
            { id: '2', name: '无' },
          ],
        },
        { kind: 'chips', any: '不限', key: 'transfer_industry', label: '行业', options: dictionary(HouseConfigType.transferTrade) },
        { kind: 'chips', any: '不限', key: 'transfer_state', label: '店铺状态', options: dictionary(HouseConfigType.transferState) },
        {
          kind: 'chips',
          any: '不限',
          key: 'transfer_additional',
          label: '附加',
          options: dictionary(HouseConfigType.transferExtras),
          several: true,
        },
        { kind: 'chips', any: '不限', key: 'pay_type', label: '付款方式', options: dictionary(HouseConfigType.transferPayment) },
      ],
    },
    { kind: 'sort', any: '不限', key: 'sort', title: '排序', options: rentOrders },
  ]
}

const cover = ({ images }: ShopTransfer) => split(images)[0] ?? null
export const rentText = ({ rent, rent_unit }: ShopTransfer): string => (rent ? getPrice(rent) : '') + rent_unit

export const transferCard = (row: ShopTransfer): CardContent => ({
  picture: row.indoor_images || cover(row),
  video: row.indoor_images || undefined,
  selected: Number(row.select_label) === 1 && '房屋',
  top: Number(row.weigh) > 0,
  title: row.title,
  lines: [`面积 ${plainNumber(row.floorage)}m²`],
  tags: [row.publish_type_name, row.nickname],
  price: rentText(row),
})

/** The same shop for its owner; `type` is the name of its shop type. */
export const ownTransferCard = (row: ShopTransfer, type: string): CardContent => ({
  picture: cover(row),
  title: `${type} ${row.title}`.trim(),
  lines: [`${row.floorage}m² 丨 ${row.address}`],
  price: getPrice(row.rent) + row.rent_unit,
})

export const transferFacts = (row: ShopTransfer): Fact[] => [
  { label: '编号', value: row.code },
  { label: '支付方式', value: row.pay_type_name || '无' },
  { label: '店铺类型', value: row.type_name },
  { label: '转让费', value: Number(row.transfer_fee) === 1 ? '有' : '无' },
  { label: '状态', value: row.state_name || '无' },
  { label: '附加', value: row.additional_name || '无' },
  { label: '房源亮点', value: row.highlights_name || '无' },
  { label: '城市', value: row.region, wide: true },
  { label: row.publish_type_name, value: row.contact_name },
]
