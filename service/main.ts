/*
 * Starts the HTTP server and hands each request to a list of steps, in order, until one of them
 * reports that it has answered. A service URL in the environment decides which steps are in the
 * list and whether sockets are accepted here. The app is set up on the server before listening
 * begins.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { answerApi, forwardApi } from './server/api'
import { serveApp, type Middleware } from './server/app'
import { TooLarge } from './server/body'
import { servePlatforms, serveStatic } from './server/platforms'
import { acceptSockets } from './server/notices'
import { samples } from './users'

/**
 * An empty PORT becomes 0, for which the system picks a free port; an empty HOST falls back to
 * localhost.
 */
const port = Number(process.env.PORT ?? 4173)
const host = process.env.HOST || 'localhost'
const live = process.argv.includes('--live')
const realService = process.env.SERVICE_URL || process.env.VITE_SERVICE_URL

const server = createServer()
const app = await serveApp(server, { live, standIn: !realService })
const steps: Middleware[] = realService ? [forwardApi(realService), serveStatic, app] : [answerApi, serveStatic, servePlatforms, app]

server.on('request', async (request: IncomingMessage, response: ServerResponse) => {
  try {
    // A step that returns something falsy must leave the response untouched, because the next one
    // may write it.
    for (const step of steps) if (await step(request, response)) return
    response.writeHead(404).end()
  } catch (cause) {
    if ((cause as NodeJS.ErrnoException).code === 'ECONNRESET') return // the phone has hung up
    if (cause instanceof TooLarge) return void response.writeHead(413, { connection: 'close' }).end()
    console.error(request.url, cause)
    // A second writeHead after the headers have gone out would throw.
    if (!response.headersSent) response.writeHead(500, { 'content-type': 'application/json' })
    response.end(JSON.stringify({ code: 0, msg: '服务器内部错误', data: null }))
  }
})
if (!realService) acceptSockets(server, live)

server.listen(port, host, () => {
  console.log(`\n  禾岚平台  http://${host}:${port}\n`)
  if (realService) return console.log(`  service: ${realService}\n`)
  console.log('  Log in by password 123456, or by SMS code 1234:')
  for (const { mobile, about, token } of samples) console.log(`    ${mobile}  ${about}  (token ${token})`)
  console.log()
})
