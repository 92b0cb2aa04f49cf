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
  /** Starts with the day. */
  beborn_time_text?: string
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

export const ageText = (age: number | string): string => (whole(age) ? `${whole(age)}岁` : '')
export const personText = ({ hun, age, height, education }: Pick<MemberProfile, 'hun' | 'age' | 'height' | 'education'>): string =>
  beside(hun, ageText(age), height && `${height}cm`, education)

export const cover = ({ images, images_text }: Pick<MemberProfile, 'images' | 'images_text'>): string | null =>
  (images && images_text?.[0]) || null

export const profileCard = (row: MemberProfile): CardContent => ({
  picture: cover(row),
  label: { 1: '红娘', 2: '个人' }[row.publish_type],
  title: row.name,
  lines: [beside(row.sex, `ID:${row.id}`), personText(row), row.love_text && `爱情宣言：${row.love_text}`],
  below: {
    title: '理想对象',
    facts: known(factsOf(row, { d_age: '年龄', d_height: '身高', d_hun: '婚姻状况', d_address: '居住地址' })).map(
      ({ label, value }) => `${label}:${value}`,
    ),
  },
})

// Facts

export const placeText = (path: string | undefined): string => path?.replaceAll('/', '') ?? ''

const places = ['x_address', 'domicile', 'region', 'd_address', 'd_domicile']
const long = [...places, 'love_text', 'content']
const written: Record<string, (value: string) => string> = {
  ...Object.fromEntries(places.map((field) => [field, placeText])),
  beborn_time_text: (time) => time.slice(0, 10),
  height: (height) => `${height}cm`,
  income: (income) => (whole(income) ? `${whole(income)}元` : ''),
  d_age: (range) => rangeText(range, '岁'),
  d_height: (range) => rangeText(range, 'cm'),
  d_income: (range) => rangeText(range, '元'),
}

/** What a screen tells of a profile: its fields in the screen's order, each under the screen's own word for it. */
export const factsOf = (profile: MemberProfile, labels: Partial<Record<keyof MemberProfile, string>>): Fact[] =>
  Object.entries(labels).map(([field, label]) => {
    const value = String(profile[field as keyof MemberProfile] || '')
    return { label, value: value && (written[field]?.(value) ?? value), wide: long.includes(field) }
  })
const known = (facts: Fact[]): Fact[] => facts.filter(({ value }) => value)

/** Other members read only what was filled in. */
export const publicFacts = (profile: MemberProfile): Record<string, Fact[]> => ({
  个人情况: known(
    factsOf(profile, {
      x_address: '现居地',
      domicile: '户籍',
      region: '区域',
      height: '身高',
      income: '月收入',
      nation: '民族',
      constellation: '星座',
      education: '学历',
      industry: '所在行业',
      hun: '婚姻状态',
      che: '买车情况',
      fang: '买房情况',
    }),
  ),
  理想对象: known(
    factsOf(profile, {
      d_age: '年龄',
      d_height: '身高',
      d_education: '学历',
      d_hun: '婚姻',
      d_income: '薪资',
      d_address: '现居地',
      d_domicile: '户籍',
      d_che: '买车情况',
      d_fang: '买房情况',
      d_industry: '行业',
    }),
  ),
})
