import { readdirSync } from 'node:fs'
import type { IncomingMessage } from 'node:http'
import { setTimeout as wait } from 'node:timers/promises'
import type { Middleware } from './app'
import { Answer, number, Refusal, refuse, type Caller, type Handler, type Fields, type Handlers } from '../endpoint'
import { arrivals } from '../records'
import { byToken } from '../users'
import { bodyOf, formOf } from './body'

const live = process.argv.includes('--live')

/** Every endpoint, by its path: all that the files in `areas` export. */
const endpoints = new Map<string, Handler>()
const areas = new URL('../areas/', import.meta.url)
for (const file of readdirSync(areas).filter((name) => !name.includes('.test.'))) {
  const exported = (await import(new URL(file, areas).href)) as { endpoints: Handlers }
  for (const [path, endpoint] of Object.entries(exported.endpoints)) {
    if (endpoints.has(path)) throw new Error(`${path} is answered twice, the second time in ${file}`)
    endpoints.set(path, endpoint)
  }
}

/**
 * Trouble on request: the cookie `fault=api/fwfw/house_list:refuse` makes that endpoint fail for this
 * client. `slow` takes two seconds, `expire` ends the session, `break` cuts the connection, and with
 * `move` a new record comes in on top between any two pages. Several are joined by "|", and a path of "api" means all.
 */
function faultOf(request: IncomingMessage, path: string): string | undefined {
  const cookie = /(?:^|;\s*)fault=([^;]*)/.exec(request.headers.cookie ?? '')?.[1]
  const faults = decodeURIComponent(cookie ?? '').split('|')
  return faults.map((fault) => fault.split(':')).find(([where]) => where && path.startsWith(where))?.[1]
}

const told = new Set<string>()
/** Names, in `npm run dev`, each key that the app sends and the real service doesn't read. */
function tellUnread(path: string, fields: Fields, reads?: string[]): void {
  const unread = Object.keys(fields).filter((key) => reads && !reads.includes(key) && !told.has(path + key))
  for (const key of unread) told.add(path + key)
  if (unread.length) console.log(`  ${path} doesn't read: ${unread.join(', ')}`)
}

async function fieldsOf(request: IncomingMessage, query: URLSearchParams): Promise<Fields> {
  if (request.headers['content-type']?.startsWith('multipart/')) return Object.fromEntries(await formOf(request))
  const body = request.method === 'GET' ? '' : (await bodyOf(request)).toString()
  return { ...Object.fromEntries(query), ...(body ? (JSON.parse(body) as Fields) : {}) }
}

export const answerApi: Middleware = async (request, response) => {
  const url = new URL(request.url ?? '/', `http://${request.headers.host}`)
  const path = url.pathname.slice(1)
  if (!path.startsWith('api/')) return false

  const fault = faultOf(request, path)
  if (fault === 'break') return Boolean(request.destroy())
  if (fault === 'slow') await wait(2000)

  const token = request.headers.token as string | undefined
  const user = fault === 'expire' ? undefined : byToken(token)
  const expired = () => refuse(token ? '登录已过期，请重新登录' : '请先登录', 401)
  const caller: Caller = { user, who: () => user ?? expired(), origin: url.origin }
  let reply: { code: number; msg: string; data: unknown }
  try {
    if (fault === 'refuse') refuse('服务繁忙，请稍后再试')
    if (fault === 'expire' || (token && !user)) expired()
    const endpoint = endpoints.get(path) ?? refuse(`没有这个接口: ${path}`)
    const fields = await fieldsOf(request, url.searchParams)
    if (live) tellUnread(path, fields, endpoint.reads)
    const moved = fault === 'move' ? number(fields.page) - 1 : 0
    const data = await arrivals.run(moved, () => endpoint(fields, caller))
    reply = data instanceof Answer ? { code: 1, msg: data.msg, data: data.data } : { code: 1, msg: '操作成功', data: data ?? null }
  } catch (cause) {
    if (!(cause instanceof Refusal)) throw cause
    reply = { code: cause.code, msg: cause.message, data: cause.data }
  }
  response.writeHead(200, { 'content-type': 'application/json', ...(!endpoints.has(path) && { 'x-unknown-endpoint': '1' }) })
  response.end(JSON.stringify(reply))
  return true
}

/** Forwards the app's calls to a real service, whose address may have a path. */
export const forwardApi =
  (service: string): Middleware =>
  async (request, response) => {
    const { pathname, search } = new URL(request.url ?? '/', 'http://app') // resolves ".."
    if (!pathname.startsWith('/api/')) return false
    const { token, 'content-type': type } = request.headers
    const reply = await fetch(service.replace(/\/$/, '') + pathname + search, {
      method: request.method,
      headers: { ...(type && { 'content-type': type }), ...(token && { token: String(token) }) },
      body: request.method === 'GET' ? undefined : await bodyOf(request),
    })
    response.writeHead(reply.status, { 'content-type': reply.headers.get('content-type') ?? 'application/json' })
    response.end(Buffer.from(await reply.arrayBuffer()))
    return true
  }
