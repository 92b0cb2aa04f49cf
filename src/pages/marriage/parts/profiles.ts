import type { CardContent } from '@/components/RecordCard.vue'
import type { Fact } from '@/records/FactGrid.vue'
import { beside } from '@/utils/text'

/** `MatchmakerStatus` */
export const MatchStatus = { internal: 0, public: 1, draft: 2, invalid: 3 } as const
/** Who shows a profile: a company, whose matchmakers answer, or the member. */
export const PublishType = { company: 1, member: 2 } as const

/** `MemberProfile`: a member, and the partner whom the member wishes for. Choices carry their names. */
export interface MemberProfile {
  id: number
  publish_type: number
  store_id?: number | string
  name: string
  sex: string
  beborn_time: number | string
  age: number | string
  height: string
  income: string
  nation: string
  education: string
  hun: string
  industry: string
  fang: string
  che: string
  domicile: string
  region?: string
  x_address: string
  constellation: string
  love_text: string
  content: string
  /** Joined by commas; lists have them in `images_text` as well. */
  images: string
  images_text?: string[]
  /** The wished partner. Ranges are two ends joined by "-"; 0 leaves an end open. */
  d_age: string
  d_height: string
  d_income: string
  d_hun: string
  d_fang: string
  d_che: string
  d_domicile: string
  d_address: string
  d_education: string
  d_industry: string
}

/** Several facts of a record that have a common form. */
export const ranges = ['d_age', 'd_height', 'd_income'] as const

/** "25-30" is 25-30岁, "25-0" is 25岁以上. */
export function rangeText(range: string | undefined, unit: string): string {
  const [from = '', to = ''] = (range ?? '').split('-').map((end) => (Number(end) ? String(Number(end)) : ''))
  if (from && to) return `${from}-${to}${unit}`
  return from || to ? `${from || to}${unit}${from ? '以上' : '以下'}` : ''
}

const whole = (amount: number | string): number => Math.trunc(Number(amount) || 0)

export const personText = ({ hun, age, height, education }: Pick<MemberProfile, 'hun' | 'age' | 'height' | 'education'>): string =>
  beside(hun, whole(age) ? `${whole(age)}岁` : '', height && `${height}cm`, education)

const wishText = ({ d_age, d_height, d_hun }: MemberProfile): string => beside(rangeText(d_age, '岁'), rangeText(d_height, 'cm'), d_hun === '不限' ? '' : d_hun)

export const cover = ({ images, images_text }: Pick<MemberProfile, 'images' | 'images_text'>): string | null => (images && images_text?.[0]) || null

export const profileCard = (row: MemberProfile): CardContent => ({
  picture: cover(row),
  label: { 1: '红娘', 2: '个人' }[row.publish_type],
  title: row.name,
  lines: [personText(row), row.love_text && `爱情宣言：${row.love_text}`, wishText(row) && `理想对象：${wishText(row)}`],
  tags: [`ID:${row.id}`],
})

const place = (path: string | undefined) => path?.replaceAll('/', '')
const known = (facts: Fact[]): Fact[] => facts.filter(({ value }) => value)

export const personFacts = (one: MemberProfile): Fact[] =>
  known([
    { label: '现居地', value: place(one.x_address), wide: true },
    { label: '户籍', value: place(one.domicile), wide: true },
    { label: '区域', value: place(one.region), wide: true },
    { label: '身高', value: one.height && `${one.height}cm` },
    { label: '月收入', value: whole(one.income) ? `${whole(one.income)}元` : '' },
    { label: '学历', value: one.education },
    { label: '行业', value: one.industry },
    { label: '婚姻状况', value: one.hun },
    { label: '民族', value: one.nation },
    { label: '买房情况', value: one.fang },
    { label: '买车情况', value: one.che },
    { label: '星座', value: one.constellation },
  ])

export const wishFacts = (one: MemberProfile): Fact[] =>
  known([
    { label: '年龄', value: rangeText(one.d_age, '岁') },
    { label: '身高', value: rangeText(one.d_height, 'cm') },
    { label: '月收入', value: rangeText(one.d_income, '元') },
    { label: '婚姻状况', value: one.d_hun },
    { label: '学历', value: one.d_education },
    { label: '行业', value: one.d_industry },
    { label: '买房情况', value: one.d_fang },
    { label: '买车情况', value: one.d_che },
    { label: '现居地', value: place(one.d_address), wide: true },
    { label: '户籍', value: place(one.d_domicile), wide: true },
  ])
