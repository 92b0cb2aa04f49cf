import type { RecordAction } from '@/records/actions'
import type { Fact } from '@/records/FactGrid.vue'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { all, keeps, OwnershipTab, under, type Held } from '@/records/office/rights'
import { show } from '@/platform/notices'
import { open } from '@/platform/screens'
import type { ListingKind } from '@/records/listings'
import { look_photo } from '@/utils/contact'
import { exactTimeText } from '@/utils/dates'
import { split } from '@/utils/text'
import type { FollowUpRow } from '../../parts/listing'
import { brokerScreen, ListingStatus } from '../../parts/listings'
import { areaText, budgetText, isBuyer, isHome, rangeText, roomsText, type ClientRow, type Value } from './clients'

/** `ClientRecord`: all that the company knows of a client. Texts of its choices end in `_name`. */
export interface Client extends ClientRow {
  publisher: number | string
  publisher_name?: string
  avatar_name?: string
  notes?: string
  floor_min?: Value
  floor_max?: Value
  house_age_min?: Value
  house_age_max?: Value
  rent_age?: Value
  is_first_floor?: Value
  is_attic?: Value
  is_stairs?: Value
  visitornotes?: { notes?: string; images?: string }[] | null
  noavail_cause_text?: string
  noavail_notes?: string
  followup?: ClientFollowUp[] | null
}

// Follow-ups

/** `FollowUpRow` of a client, with the listing that it was about. */
export interface ClientFollowUp extends FollowUpRow {
  house_id?: number | string
  house_type?: number | string
}

function openListing({ house_id, house_type }: ClientFollowUp, sb?: OwnershipTab): void {
  if (!Number(house_id)) return show('未匹配房源信息')
  const screen = brokerScreen(Number(house_type) as ListingKind)
  if (screen) open(screen, { id: house_id, sb })
}
const followUpEntry = (row: ClientFollowUp, heading?: string, listing?: string, sb?: OwnershipTab): LogEntry => ({
  heading,
  createtime: row.createtime,
  link: listing ? { name: listing, open: () => openListing(row, sb) } : undefined,
  lines: [row.content, row.notes && `备注：${row.notes}`, `跟进人：${row.broker_name ?? ''}`],
  images: row.images,
})
/** Among the latest ones, which come with the client. */
export const latestFollowUp = (row: ClientFollowUp): LogEntry =>
  followUpEntry(row, row.visitor_name, row.follow_object_name, OwnershipTab.company)
/** The list of all of them has the two names the other way round. */
export const listedFollowUp = (row: ClientFollowUp): LogEntry => followUpEntry(row, row.follow_object_name, row.visitor_name)

// Facts

const named: Record<string, string> = {
  装修情况: 'renovation',
  产权证况: 'accreditation_state',
  办证年限: 'accreditation_age',
  附带配套: 'supporting',
  买房付款方式: 'sell_method',
  买房用途: 'buy_use_to',
  家具家电: 'furniture_appliances',
  租房付款方式: 'pay_type',
  租房用途: 'rent_use_to',
  看房时间: 'show_house_time',
  心态: 'mentality',
  信息来源: 'source',
  来源方式: 'source_type',
  更多事项: 'more_matters',
}
const wanted = (value: Value) => ({ 1: '是', 2: '否' })[Number(value)] ?? '不限'
const worded: Record<string, (client: Client) => Value> = {
  备注: ({ notes }) => notes,
  意向地址: ({ region }) => region,
  意向区域: ({ address }) => address,
  房屋类型: ({ house_type_id_name }) => house_type_id_name,
  面积: areaText,
  价格: budgetText,
  预算租金: budgetText,
  户型: roomsText,
  楼层: ({ floor_min, floor_max }) => rangeText(floor_min, floor_max, '层'),
  一楼是否考虑: ({ is_first_floor }) => wanted(is_first_floor),
  超值顶楼是否考虑: ({ is_attic }) => wanted(is_attic),
  电梯: ({ is_stairs }) => wanted(is_stairs),
  房龄: ({ house_age_min, house_age_max }) => rangeText(house_age_min, house_age_max, '年'),
  租房年限: ({ rent_age }) => rent_age && `${rent_age}年`,
  经纪人备注: ({ visitornotes }) => visitornotes?.[0]?.notes || '无',
  录入时间: ({ createtime }) => exactTimeText(createtime),
}

const first = '备注 意向地址 意向区域'
const last = '心态 信息来源 来源方式 更多事项 经纪人备注 经纪人备注照片 录入时间'
const home = '户型 楼层 一楼是否考虑 超值顶楼是否考虑 电梯 装修情况'
/** What is asked of buyers and renters, for homes, for workshops and warehouses, and for all else. */
const wishes = {
  buyer: [
    `面积 价格 ${home} 产权证况 办证年限 附带配套 买房付款方式 买房用途 房龄`,
    '面积 价格 买房付款方式 买房用途 房龄 附带配套',
    '面积 价格 买房付款方式 买房用途 房龄',
  ],
  renter: [
    `面积 预算租金 ${home} 附带配套 家具家电 租房付款方式 租房用途 租房年限 看房时间`,
    '面积 预算租金 附带配套 租房付款方式 租房用途 租房年限 看房时间',
    '面积 预算租金 租房付款方式 租房用途 租房年限 看房时间',
  ],
}

export function clientFacts(client: Client): Fact[] {
  const type = Number(client.house_type_id)
  const own = wishes[isBuyer(client) ? 'buyer' : 'renter'][isHome(type) ? 0 : type === 4 || type === 5 ? 1 : 2]
  const images = client.visitornotes?.[0]?.images
  return split(`${first} 房屋类型 ${own} ${last}`, ' ').map((label) => ({
    label,
    wide: `${first} ${last}`.split(' ').includes(label),
    ...(label === '经纪人备注照片'
      ? { value: '查看图片', open: () => look_photo(images, label) }
      : { value: worded[label] ? worded[label](client) : ((client as unknown as Record<string, Value>)[`${named[label]}_name`] as Value) }),
  }))
}

// What can be done

type HeldClient = Held<Client>
/** What the screen itself does. */
export type Step = 'phone' | 'share' | 'edit' | 'revive'
type Action = RecordAction<HeldClient, Step>

const { mine, shared, company, invalid } = OwnershipTab
export const isInvalid = ({ status }: Pick<Client, 'status'>): boolean => Number(status) === ListingStatus.invalid
const isOpen = (client: HeldClient) => !isInvalid(client)
const works = all<HeldClient>(isOpen, under(mine, shared, company))

const pass = (label: string, when: Action['when'], query: { yes_no: 1 | 2; set?: 'zhuanyi' }): Action => ({
  label,
  when,
  open: ({ id }) => ['/pages/houseBroker/source/TransferShare', { id, type: 1, ...query }],
})

export const mainActions: Action[] = [
  {
    label: '写跟进',
    when: isOpen,
    open: (client) => [
      '/pages/houseBroker/visitor/VisitRecord',
      { data: JSON.stringify({ ...client, standing: undefined, followup: undefined }) },
    ],
  },
  { label: '分享', when: (client) => isOpen(client) && Number(client.status) !== ListingStatus.internal, step: 'share' },
  { label: '查看电话', when: () => true, step: 'phone' },
]
export const moreActions: Action[] = [
  { label: '写提醒', when: works, open: ({ id }) => ['/pages/houseBroker/source/writeReminder', { id, type: 2 }] },
  {
    label: '匹配房源',
    when: works,
    open: ({ id, standing }) => ['/pages/houseBroker/visitor/source', { id, type: standing.scope || undefined }],
  },
  { label: '编辑客源', when: works, step: 'edit' },
  { label: '转为无效', when: works, open: ({ id }) => ['/pages/houseBroker/source/change', { id, type: 'ke' }] },
  { label: '无效转内网展示', when: all(isInvalid, under(mine, shared, company, invalid)), step: 'revive' },
  {
    label: '转为私客',
    when: ({ disc_type }) => Number(disc_type) === 1,
    send: ({ id }) => ['api/fwfwagent/convert_private', { type: 2, detail_id: id }],
    done: '已转为私客',
  },
  pass('转移客源', all(isOpen, keeps), { yes_no: 2, set: 'zhuanyi' }),
  pass('共享客源', works, { yes_no: 2 }),
  pass('取消共享', works, { yes_no: 1 }),
]
