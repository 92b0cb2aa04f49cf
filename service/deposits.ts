import { text } from './endpoint'

/** What each kind of provider deposits, in yuan: 1 cleaning, 2 moving, 3 locks, 4 installation. */
export const depositAmounts: Record<number, string> = { 1: '500', 2: '1000', 3: '1000', 4: '800' }
export const depositExplanation =
  '<p>保证金用于保障客户权益。服务出现违约或损坏且核实后，平台从保证金中先行赔付。</p><p>停止提供服务满 30 天且无纠纷，可申请退回余额。</p>'

const balances = new Map<string, number>()
const keyOf = (type: number, id: unknown) => `${type}/${text(id)}`

/** The two fields that every record with a deposit carries. */
export const depositOf = (type: number, id: unknown) => ({
  security_deposit_balance: (balances.get(keyOf(type, id)) ?? 0).toFixed(2),
  frozen_security_deposit_balance: '0.00',
})

export function credit(type: number, id: unknown): void {
  balances.set(keyOf(type, id), (balances.get(keyOf(type, id)) ?? 0) + Number(depositAmounts[type]))
}
