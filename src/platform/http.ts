import { carry } from './courier'
import type { Incoming } from './exchange'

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
  /** JSON body; query parameters for GET. */
  data?: object
}

declare global {
  interface Window {
    /** Replies on their way since before the app stood, by address and body. */
    ahead?: Map<string, Promise<Incoming>>
  }
}

function sentAhead(key: string) {
  const reply = window.ahead?.get(key)
  window.ahead?.delete(key)
  return reply
}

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
  const body = data && JSON.stringify(data)
  try {
    const request = inUrl ? { url: withQuery(url, data), method, headers } : { url, method, headers, body }
    const { status, text } = await (sentAhead(url + (body ?? '')) ?? carry(request))
    return { status, body: parse(text) }
  } catch (cause) {
    throw new NoReply(cause instanceof Error ? cause.message : String(cause), { cause })
  }
}

export function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
