import type { CardContent } from '@/components/RecordCard.vue'
import { beside, feeText, feeUnit, getPrice, split } from '@/utils/text'
import type { KeepingName } from '@/records/keepingKinds'

type Value = string | number | null | undefined

/** A record of any kind, as lists and details carry it; which fields are filled depends on its kind. */
export interface KeepingRow {
  id: number
  images?: string
  select_label?: Value
  is_topping?: Value
  /** 1 a company, 2 a person. */
  identity?: Value
  /** The names of province, city and district; companies and schools carry them as one text. */
  region?: string | string[]
  /** Companies and schools list what they offer. */
  service_type?: string | string[]
  training_type?: string[]
  publisher_phone?: string
  /** Several numbers, joined by commas. */
  phone_number_tags?: string
  [fact: string]: Value | string[]
}

const text = (value: KeepingRow[string]): string => (Array.isArray(value) ? value.join(' ') : String(value ?? ''))
const facts = (row: KeepingRow, names: string): string => beside(...names.split(' ').map((name) => text(row[name])))
/** Skills are stored joined by commas. */
const skills = (row: KeepingRow) => split(text(row.service_skills)).join(' ')
export const regionNames = ({ region }: KeepingRow): string[] => (Array.isArray(region) ? region : split(region, '/'))
export const town = (row: KeepingRow): string => regionNames(row).slice(1, 3).join('')
const whole = (fee: KeepingRow[string]) => String(Math.trunc(Number(fee)))

/** A wage between two bounds that may be the same; `behind` follows two that differ. */
export function wageText({ salary_min, salary_max }: KeepingRow, between = '~', behind = ''): string {
  const [low, high] = [salary_min, salary_max].map((bound) => getPrice(text(bound)))
  return `${low === high ? low : `${low}${between}${high}${behind}`}元/月`
}

export function salaryText({ salary }: KeepingRow): string {
  return !salary || salary === '面议' ? text(salary) : `${text(salary)}/月`
}

const cards: Record<KeepingName, (row: KeepingRow) => Pick<CardContent, 'title' | 'lines' | 'price'>> = {
  cleaning: (row) => ({
    title: text(row.title),
    lines: [text(row.service_type)],
    price: row.fees ? `￥${whole(row.fees)}${feeUnit(row.mesure)}` : '',
  }),
  job: (row) => ({
    title: text(row.service_type),
    lines: [facts(row, 'sex jobtime monthly_holiday'), skills(row)],
    price: text(row.price) || wageText(row),
  }),
  worker: (row) => {
    const home = split(text(row.native_place), '/')[0]
    return {
      title: beside(text(row.publisher_name), row.age ? `${text(row.age)}岁` : ''),
      lines: [beside(text(row.experience), text(row.education), home && `${home}人`), beside(text(row.service_type), skills(row))],
      price: salaryText(row),
    }
  },
  recycling: (row) => ({ title: text(row.title), lines: [split(text(row.service_type)).join(' '), town(row)], price: text(row.price) }),
  moving: (row) => ({ title: text(row.title), lines: [text(row.che_type), town(row)], price: feeText(row) }),
  lock: (row) => ({ title: text(row.title), lines: [text(row.company_content), town(row)], price: `${getPrice(text(row.fees))}元起/次` }),
  company: (row) => ({
    title: text(row.company_name),
    lines: [text(row.service_type)],
    price: `家政服务：${getPrice(text(row.low_price))}起`,
  }),
  training: (row) => ({ title: text(row.company_name), lines: [text(row.training_type)] }),
  nanny: (row) => ({
    title: text(row.title),
    lines: [facts(row, 'publisher_name experience'), skills(row)],
    price: `${text(row.salary)}元`,
  }),
}

const publishers: Record<string, string> = { 1: '公司', 2: '个人' }

export const keepingCard = (kind: KeepingName, row: KeepingRow): CardContent => ({
  picture: text(row.logo) || (split(row.images)[0] ?? null),
  selected: Number(row.select_label) === 1 && '家政服务',
  top: Number(row.is_topping) > 0,
  ...cards[kind](row),
  tags: [
    Number(row.security_deposit_balance) > 0 ? '已缴保证金' : '',
    kind === 'company' ? '' : publishers[text(row.identity || row.publish_type)],
  ],
})

/** The line's home has words of its own for the kinds that it recommends. */
const wholeFee = (row: KeepingRow) => (row.fees ? `${whole(row.fees)}元${feeUnit(row.mesure)}` : '')
const homeCards = {
  cleaning: (row) => ({ price: wholeFee(row) }),
  company: (row) => ({ price: row.low_price ? `${whole(row.low_price)}元` : '' }),
  moving: (row) => ({ lines: [text(row.service_type), beside(skills(row), text(row.che_type))], price: wholeFee(row) }),
} satisfies Partial<Record<KeepingName, (row: KeepingRow) => Partial<CardContent>>>

export const homeKinds = Object.keys(homeCards) as (keyof typeof homeCards)[]
export const homeCard = (kind: keyof typeof homeCards, row: KeepingRow): CardContent => ({
  ...keepingCard(kind, row),
  ...homeCards[kind](row),
})
