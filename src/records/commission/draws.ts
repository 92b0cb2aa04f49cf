import { tell } from '@/api/request'

export const notConfigured = '佣金提成比例未配置，请先联系管理员配置信息'

/** An amount with two decimals. Rounds the decimal text, since 1.005 * 100 lies just under 100.5. */
export const toCent = (amount: unknown): string => (Math.round(Number(`${(Number(amount) || 0).toFixed(6)}e2`)) / 100).toFixed(2)

/** The requests for amounts that a split editor has under way. A save waits for them. */
export function createDrawRequests() {
  const running = new Set<Promise<boolean>>()
  return {
    /** `failed` runs when the amounts stay as they were. */
    add(request: Promise<unknown>, failed?: () => void): void {
      const outcome = request
        .then(
          () => true,
          (cause: unknown) => (tell(cause), failed?.(), false),
        )
        .finally(() => running.delete(outcome))
      running.add(outcome)
    },
    succeeded: async (): Promise<boolean> => (await Promise.all(running)).every(Boolean),
  }
}
