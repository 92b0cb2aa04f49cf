/** Amounts are counted in whole cents, so that sums come out even. Not a number for what is no amount of money. */
export const cents = (amount: unknown): number => {
  const text = String(amount ?? '').trim()
  return /^\d+(\.\d{0,2})?$/.test(text) ? Math.round(Number(text) * 100) : NaN
}
export const yuan = (amount: number): string => (amount / 100).toFixed(2)

/** An amount that the service worked out, to the cent. */
export const toCent = (amount: number): string => yuan(Math.round(Number(`${amount.toFixed(6)}e2`)))

/** ¥3,950,000 or ¥33.50, as people read it. */
export const moneyText = (amount: unknown): string => {
  const value = Number(toCent(Number(amount) || 0))
  return `¥${value.toLocaleString('en', { minimumFractionDigits: Number.isInteger(value) ? 0 : 2, maximumFractionDigits: 2 })}`
}

/** Who pays or gets how much. */
export interface MoneyRow {
  /** The side of the deal, or the role in it. */
  kind?: string
  name: string
  matter?: string
  remark?: string
  amount: string | number
}
/** What a line calls those, and the commission that is shared out. What it has no heading for, it doesn't show. */
export type Headings = Partial<Record<keyof MoneyRow | 'whole', string>>

/** What is left of a commission, in cents, or was given beyond it. */
export const leftText = (left: number): string => (left < 0 ? `提成超出佣金 ${moneyText(-left / 100)}` : `未分配 ${moneyText(left / 100)}`)

/** What rows come to together, each as it is shown; those without an amount yet count nothing. */
export const total = (amounts: readonly unknown[]): number =>
  amounts.reduce<number>((sum, amount) => sum + cents(toCent(Number(amount) || 0)), 0)
