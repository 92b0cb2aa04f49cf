import type { NoteLineName } from './lines'
import { number, type Fields } from '../endpoint'
import { dictionary, nameOf as houseName } from '../house/dictionaries'
import { jobDictionary } from '../jobs/dictionaries'
import { configTypes, nameOf } from '../keeping/dictionaries'

/** What a store has set for the people who take part in a deal, in hundredths of the commission. */
type Rates = { id?: number; name: string; rate: number }[]

const others = '录入人 维护人 钥匙人 推荐人'
/** The main roles have numbers, the others are entries of the line's list. The last of these has no rate: it is agreed each time. */
const byRole = (main: string, extra: { id: number; name: string }[]): Rates => [
  ...main.split(' ').map((name, at) => ({ id: at + 1, name, rate: at < 2 ? 30 : 15 })),
  ...extra.filter(({ name }) => others.includes(name)).map(({ id, name }) => ({ id, name, rate: 5 })),
]
const byName = (rates: Record<string, number>): Rates => Object.entries(rates).map(([name, rate]) => ({ name, rate }))

const rates: Record<NoteLineName, Rates> = {
  house: byRole('房源方 客源方 带看人', dictionary(57)),
  recruitment: byRole('招聘方 求职方 求职成交人', jobDictionary(18)),
  housekeeping: byName({ 信息录入人: 15, 客户维护人: 25, 成交人: 40 }),
  install: byName({ 录入人: 10, 派单人: 20, 成交人: 40 }),
  marriage: byName({ 男方红娘: 35, 女方红娘: 35, 牵线人: 10 }),
}

/** Nothing is paid out of a deposit. */
const isDeposit = (line: NoteLineName, income: unknown) =>
  [houseName(income), line === 'housekeeping' && nameOf(configTypes[11]!, income)].includes('定金')

/** What each role gets of this much money. */
export function drawConfig(line: NoteLineName, { money, income_id }: Fields) {
  if (isDeposit(line, income_id)) return []
  const draws = rates[line].map(({ id, name, rate }) => ({ id, name, draw: (number(money) * rate) / 100 }))
  return draws[0]!.id
    ? Object.fromEntries(draws.map(({ id, name, draw }) => [id, { name, draw }]))
    : draws.map(({ name, draw }) => ({ name, draw }))
}
export const roleName = (line: NoteLineName, type: unknown): string => rates[line].find(({ id }) => id === number(type))?.name ?? ''
export const roles = (line: NoteLineName): Rates => rates[line]
