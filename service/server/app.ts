import { existsSync, readFileSync, statSync } from 'node:fs'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { extname, join, normalize } from 'node:path'
import { gzipSync } from 'node:zlib'

/** Answers a request or leaves it to the next handler. */
export type Middleware = (request: IncomingMessage, response: ServerResponse) => boolean | Promise<boolean>

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
  '.json': 'application/json',
  '.woff2': 'font/woff2',
}

const built = process.env.DIST ?? 'dist'
/** Files whose names change with their content, as they are sent. */
const packed = new Map<string, Buffer>()

/** Tells the app that its service is the stand-in, so that it may simulate WeChat. */
const marked = (html: string) => html.replace('</title>', '</title><meta name="stand-in" />')

/** The app itself: the built files, or Vite with live reload. */
export async function serveApp(server: Server, { live, standIn }: { live: boolean; standIn: boolean }): Promise<Middleware> {
  if (live) {
    const { createServer } = await import('vite')
    const plugins = standIn ? [{ name: 'stand-in', transformIndexHtml: marked }] : []
    const vite = await createServer({ plugins, server: { middlewareMode: true, hmr: { server } }, appType: 'spa' })
    return (request, response) => {
      vite.middlewares(request, response)
      return true
    }
  }
  return (request, response) => {
    const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://app').pathname))
    const file = join(built, path === '/' ? 'index.html' : path)
    if (!file.startsWith(normalize(built)) || !existsSync(file) || !statSync(file).isFile()) return false
    const forever = path.startsWith('/assets/')
    response.writeHead(200, {
      'content-type': types[extname(file)] ?? 'application/octet-stream',
      'content-encoding': 'gzip',
      'cache-control': forever ? 'max-age=31536000, immutable' : 'no-cache',
    })
    const body =
      packed.get(file) ?? gzipSync(standIn && extname(file) === '.html' ? marked(readFileSync(file, 'utf8')) : readFileSync(file))
    if (forever) packed.set(file, body)
    response.end(body)
    return true
  }
}
