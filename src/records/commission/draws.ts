import { tell } from '@/api/request'

export const notConfigured = '佣金提成比例未配置，请先联系管理员配置信息'

/** An amount with two decimals. Rounds the decimal text, since 1.005 * 100 lies just under 100.5. */
export const toCent = (amount: unknown): string => (Math.round(Number(`${(Number(amount) || 0).toFixed(6)}e2`)) / 100).toFixed(2)

/** The requests for amounts that a split editor has under way. A save waits for them. */
export function createDrawRequests<Row extends object>(amountOf: (row: Row) => unknown) {
  const running = new Set<Promise<boolean>>()
  /** The amounts that failed requests have left as they were. */
  const left = new Map<Row, unknown>()
  return {
    /** `rows` are those whose amounts the request brings. */
    add(request: Promise<unknown>, rows: readonly Row[]): void {
      const outcome = request
        .then(
          () => true,
          (cause: unknown) => {
            for (const row of rows) left.set(row, amountOf(row))
            tell(cause)
            return false
          },
        )
        .finally(() => running.delete(outcome))
      running.add(outcome)
    },
    succeeded: async (): Promise<boolean> => (await Promise.all(running)).every(Boolean),
    /** The rows that still wait for an amount after a failure. One that the user has entered since counts. */
    lacking: (rows: readonly Row[]): Row[] => rows.filter((row) => left.has(row) && left.get(row) === amountOf(row)),
  }
}
