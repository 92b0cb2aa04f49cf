/** An error whose message is written for the user. */
export class Failure extends Error {
  /** No toast shows it: the user has left the screen that it concerns. */
  silent = false
}

/** The message to show for an error; a script's own error text is only logged. */
export function messageOf(cause: unknown): string {
  if (cause instanceof Failure) return cause.message
  console.error(cause)
  return '操作失败，请重试'
}
