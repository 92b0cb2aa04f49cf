import { beCurrent } from '@/api/client'
import type { CardContent } from '@/components/RecordCard.vue'
import type { FilterColumn } from '@/lists/filters'
import {
  areas,
  offerFacts,
  picturesOf,
  placeText,
  qualifications,
  typeText,
  wishes,
  whatFor,
  type PublicListing,
} from '@/pages/install/parts/listings'
import type { Fact } from '@/records/FactGrid.vue'
import { recordKinds } from '@/records/kinds'
import { officeRegion, recordSorts, type RecordList } from '@/records/office/lists'
import type { LogEntry } from '@/records/office/LogItem.vue'
import { outcomeLines, type Outcome } from '@/records/office/recommendations'
import { OwnershipTab, ownershipTabs } from '@/records/office/rights'
import { timeText } from '@/utils/dates'
import { beside, feeText, split } from '@/utils/text'

/** `ServiceRecordStatus`, as the company sees it. */
export const Status = { public: 3, internal: 4, draft: 5, invalid: 6 } as const
export const stateNames: Record<number, string> = { 3: '外网', 4: '内网', 5: '草稿', 6: '无效' }

/** A provider as an installation company keeps him. */
export interface CompanyRecord extends PublicListing {
  more_matters?: string
  notes?: string
  createtime: number
  /** The area is known only where a company entered it. */
  publish_type?: number
  noavail_cause?: string
  noavail_notes?: string
  /** Who entered it. */
  nickname?: string
  avatar?: string
  followup?: Recommendation | null
}
export const loadRecord = (id: unknown): Promise<CompanyRecord> => beCurrent('api/az/myInstallDetail', { id })
/** As the form and the letter take it: its pictures are one text. */
export const loadForForm = (id: unknown): Promise<CompanyRecord> => beCurrent('api/az/myInstallDetails', { id })

/** A draft may have no title yet, but always a name. */
export const titleOf = ({ title, publisher_name = '' }: CompanyRecord): string => title || publisher_name

export const mainFacts = (row: CompanyRecord): Fact[] => [
  ...offerFacts(row),
  ...(row.publish_type === 1 ? [{ label: '区域', value: row.regionalism, wide: true }] : []),
]
export const furtherFacts = (row: CompanyRecord): Fact[] => [
  ...qualifications(row),
  { label: '更多事项', value: row.more_matters, wide: true },
  { label: '备注', value: row.notes, wide: true },
  { label: '录入时间', value: timeText(row.createtime), wide: true },
]

export const recordCard = (row: CompanyRecord): CardContent => ({
  picture: picturesOf(row)[0] ?? null,
  label: row.status === Status.internal ? '内' : undefined,
  title: titleOf(row),
  lines: [placeText(row), beside(typeText(row.service_type), ...split(row.service_skills))],
  tags: [row.createtime ? `${timeText(row.createtime)}录入` : ''],
  price: feeText(row),
})

export const recordList: RecordList<CompanyRecord> = {
  url: 'api/az/myInstallList',
  scope: 'type',
  tabs: [
    ownershipTabs[2],
    ownershipTabs[0],
    ownershipTabs[1],
    { key: OwnershipTab.drafts, title: '草稿箱' },
    { key: OwnershipTab.invalid, title: '无效的' },
  ],
  details: recordKinds.install.office[0],
  isPublic: ({ status }) => status === Status.public,
  shared: {
    what: '安装维修信息',
    path: '/pages/commissionNote/shareList1?type=install',
    picture: (first) => picturesOf(first)[0],
    nothing: '请选择需要分享的信息',
  },
}

const networks = [Status.public, Status.internal].map((id) => ({ id, name: stateNames[id]! }))
export const recordFilters: FilterColumn[] = [
  officeRegion(),
  { kind: 'options', any: '不限', key: 'regionalism', title: '区域', options: areas },
  ...whatFor('不限'),
  {
    kind: 'rows',
    title: '筛选',
    rows: [...wishes(['请输入', '请输入']), { kind: 'chips', any: '不限', key: 'status_copy', label: '内外网', options: networks }],
  },
  recordSorts('跟进', 'dynamic_time'),
]

declare module '@/platform/events' {
  interface AppEvents {
    /** The record of a confirmation letter was picked. */
    azfollowInfo: { id: number }
  }
}

export interface Recommendation extends Outcome {
  broker_name: string
  createtime: number
  detail_name?: string
  images?: string
}
export const recommendationEntry = (row: Recommendation): LogEntry => ({
  heading: `推荐人：${row.broker_name}`,
  createtime: row.createtime,
  lines: [row.detail_name, ...outcomeLines(row)],
  images: row.images,
})
