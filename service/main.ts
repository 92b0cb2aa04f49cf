import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import { answerApi, forwardApi } from './api'
import { serveApp, type Middleware } from './app'
import { servePlatforms } from './platforms'
import { acceptSockets } from './notices'
import { samples } from './users'

const port = Number(process.env.PORT ?? 4173)
const live = process.argv.includes('--live')
const realService = process.env.SERVICE_URL

const server = createServer()
const app = await serveApp(live, server)
const steps: Middleware[] = [realService ? forwardApi(realService) : answerApi, servePlatforms, app]

server.on('request', async (request: IncomingMessage, response: ServerResponse) => {
  try {
    for (const step of steps) if (await step(request, response)) return
    response.writeHead(404).end()
  } catch (cause) {
    console.error(request.url, cause)
    if (!response.headersSent) response.writeHead(500, { 'content-type': 'application/json' })
    response.end(JSON.stringify({ code: 0, msg: '服务器内部错误', data: null }))
  }
})
if (!realService) acceptSockets(server)

server.listen(port, () => {
  console.log(`\n  禾岚平台  http://localhost:${port}\n`)
  if (realService) return console.log(`  service: ${realService}\n`)
  console.log('  Log in by password 123456, or by SMS code 1234:')
  for (const { mobile, about, token } of samples) console.log(`    ${mobile}  ${about}  (token ${token})`)
  console.log()
})
