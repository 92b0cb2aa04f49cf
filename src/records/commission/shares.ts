import { cents, toCent, total } from './money'

/** Who took part in a deal, and in which role. */
export interface Role {
  id: number | string
  name: string
  /** What the editor calls it, where that is more than its name. */
  label?: string
  /** Stands there from the start; the others are chosen for rows that are added. */
  fixed?: boolean
  /** Somebody has to be named. */
  needed?: boolean
}

/** What one colleague gets of the commission. */
export interface Share {
  role: number | string
  name: string
  label?: string
  /** The place of the role among all. */
  at: number
  fixed: boolean
  needed: boolean
  group: number
  broker: number | string
  nickname: string
  amount: string
}
export interface Shares {
  /** The whole commission. */
  total: string
  rows: Share[]
}

export const noShares = (): Shares => ({ total: '', rows: [] })

/** The rows that follow: one with a role to choose, or all the fixed ones once more. */
export function nextRows(roles: readonly Role[], rows: readonly Share[]): Share[] {
  const free = roles.findIndex(({ fixed }) => !fixed)
  const slots = roles.filter(({ fixed }) => fixed)
  const next = free >= 0 && (rows.length || !slots.length) ? [roles[free]!] : slots
  const group = rows.length ? rows.at(-1)!.group + 1 : 0
  return next.map((role) => ({
    role: role.id,
    name: role.name,
    label: role.label,
    at: roles.indexOf(role),
    fixed: !!role.fixed,
    needed: !!role.needed,
    group,
    broker: '',
    nickname: '',
    amount: '',
  }))
}

/** `DrawConfig`: by role in some lines, a list of names in the others. */
export type Draws = Record<string, { draw: number }> | { name: string; draw: number }[]

/** What each role gets. */
export const drawn = (draws: Draws | null): Map<string, number> =>
  new Map(
    Array.isArray(draws)
      ? draws.map(({ name, draw }) => [name, Number(draw)])
      : Object.entries(draws ?? {}).map(([role, { draw }]) => [role, Number(draw)]),
  )

/** Gives those who were named what their roles get. A role that the settings leave out gets `unlisted`, or is filled in by hand. */
export function settle(rows: readonly Share[], draws: Map<string, number>, unlisted?: number): void {
  for (const row of rows) {
    const draw = draws.get(String(row.role)) ?? unlisted
    if (row.broker !== '' && draw !== undefined) row.amount = toCent(draw)
  }
}

/** The rows in which somebody gets something. */
export const taken = ({ rows }: Shares): Share[] => rows.filter(({ broker }) => broker !== '')
export const shared = (shares: Shares): number => total(taken(shares).map(({ amount }) => amount))

/** What a line says when the whole commission is missing, and when a row that was added lacks something. */
export interface ShareGaps {
  total: string
  added?: string
}

/** What is missing before these rows can be saved or sent. */
export function sharesGap({ total, rows }: Shares, gaps: ShareGaps): string | undefined {
  if (!(cents(total) > 0)) return gaps.total
  const unnamed = rows.find(({ needed, broker }) => needed && broker === '')
  if (unnamed) return `请选择${unnamed.label ?? unnamed.name}`
  const open = rows.find(({ fixed, broker, amount }) => (broker === '' ? !fixed : !(cents(amount) >= 0)))
  return open && ((!open.fixed && gaps.added) || '你有提成未填写')
}
