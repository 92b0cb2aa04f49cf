/** An error whose message is written for the user. */
export class Failure extends Error {}

/** What the user reads of an error: a script's own text is never shown. */
export function messageOf(cause: unknown): string {
  if (cause instanceof Failure) return cause.message
  console.error(cause)
  return '操作失败，请重试'
}
