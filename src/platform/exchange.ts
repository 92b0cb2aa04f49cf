export interface Outgoing {
  url: string
  method: string
  headers?: Record<string, string>
  body?: string
}

export interface Incoming {
  status: number
  text: string
}

export const networkTimeout = 60_000

/** One request and its reply, the same on the page and in the courier. */
export async function exchange({ url, ...request }: Outgoing): Promise<Incoming> {
  const overdue = new AbortController()
  const timer = setTimeout(() => overdue.abort(new Error(`No reply within ${networkTimeout} ms`)), networkTimeout)
  try {
    const reply = await fetch(url, { ...request, signal: overdue.signal })
    return { status: reply.status, text: await reply.text() }
  } finally {
    clearTimeout(timer)
  }
}
