/** No reply came: no connection, refused, broken off or too late. */
export class NoReply extends Error {}

export interface HttpReply {
  status: number
  /** The parsed JSON body, or its text where it is not JSON. */
  body: unknown
}

interface HttpRequest {
  url: string
  method?: string
  headers?: Record<string, string>
  /** JSON body; query parameters for GET. A form is sent as it is. */
  data?: object
}

declare global {
  interface Window {
    /** Replies on their way since before the app stood, by address and body. */
    ahead?: Map<string, Promise<{ status: number; text: string }>>
  }
}

function sentAhead(key: string) {
  const reply = window.ahead?.get(key)
  window.ahead?.delete(key)
  return reply
}

export const networkTimeout = 60_000

function withQuery(url: string, data: object): string {
  const pairs = new URLSearchParams()
  for (const [key, value] of Object.entries(data)) {
    if (value !== undefined && value !== null) pairs.append(key, typeof value === 'object' ? JSON.stringify(value) : String(value))
  }
  const text = pairs.toString()
  return text ? url + (url.includes('?') ? '&' : '?') + text : url
}

export async function http({ url, method = 'GET', headers, data }: HttpRequest): Promise<HttpReply> {
  const inUrl = method === 'GET' && data
  const body = data instanceof FormData ? data : data && JSON.stringify(data)
  const overdue = new AbortController()
  const timer = setTimeout(() => overdue.abort(new Error(`No reply within ${networkTimeout} ms`)), networkTimeout)
  try {
    const early = sentAhead(url + (body ?? ''))
    if (early) {
      const { status, text } = await early
      return { status, body: parse(text) }
    }
    const reply = await fetch(inUrl ? withQuery(url, data) : url, {
      method,
      headers,
      body: inUrl ? undefined : body,
      signal: overdue.signal,
    })
    return { status: reply.status, body: parse(await reply.text()) }
  } catch (cause) {
    throw new NoReply(cause instanceof Error ? cause.message : String(cause), { cause })
  } finally {
    clearTimeout(timer)
  }
}

export function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
