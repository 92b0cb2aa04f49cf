import { once } from 'node:events'
import { createServer, get } from 'node:http'
import { connect } from 'node:net'
import { setTimeout as wait } from 'node:timers/promises'
import { WebSocket } from 'ws'
import { expect, freePort, Service, test } from './app'

const upgrade = (path: string) =>
  `GET ${path} HTTP/1.1\r\nHost: app\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\n\r\n`

async function sendText(port: number, text: string): Promise<void> {
  const socket = new WebSocket(`ws://localhost:${port}/notices`)
  await once(socket, 'open')
  socket.send(text)
  await wait(100)
  socket.terminate()
}

/** Writes these pieces to a bare connection, then resets it. Returns what came back. */
async function sendRaw(port: number, ...pieces: (string | Buffer)[]): Promise<string> {
  let reply = ''
  const stream = connect(port, 'localhost')
    .on('error', () => undefined)
    .on('data', (data) => (reply += data))
  await once(stream, 'connect')
  for (const piece of pieces) {
    stream.write(piece)
    await wait(300)
  }
  if (!stream.destroyed) stream.resetAndDestroy()
  return reply
}

const attacks: Record<string, (service: Service) => Promise<unknown>> = {
  'a socket text that is no JSON': ({ port }) => sendText(port, 'ping'),
  'the socket text null': ({ port }) => sendText(port, 'null'),
  'a bad frame': ({ port }) => sendRaw(port, upgrade('/notices'), Buffer.from([0xff, 0xff, 0xff, 0xff])),
  'an upgrade to another path that is reset': ({ port }) => sendRaw(port, upgrade('/elsewhere')),
  'a huge map picture': ({ origin }) =>
    fetch(`${origin}/v3/staticmap?key=a&size=9999999*9999999&markers=a:113,23`, { signal: AbortSignal.timeout(5000) }),
  'a huge body': async ({ port }) =>
    expect(await sendRaw(port, 'POST /api/index/get_banner HTTP/1.1\r\nHost: app\r\nContent-Length: 200000000\r\n\r\n', '{')).toContain(
      '413',
    ),
}

for (const [name, attack] of Object.entries(attacks)) {
  test(`the server outlives ${name}`, async ({ service }) => {
    await attack(service)
    await wait(100)
    expect(await service.call('api/users/customerDervice')).toBeTruthy()
  })
}

test('the storage refuses an unsigned upload, and serves stored files in a sandbox', async ({ service }) => {
  const body = new FormData()
  for (const name of ['key', 'policy', 'OSSAccessKeyId', 'signature']) body.set(name, 'x')
  body.set('file', new File(['<script></script>'], 'page.html', { type: 'text/html' }))
  expect((await fetch(`${service.origin}/oss/`, { method: 'POST', body })).status).toBe(403)
  const { data } = await (await fetch(`${service.origin}/api/common/uploadCopy`, { method: 'POST', body })).json()
  expect((await fetch(data.fullurl)).headers.get('content-security-policy')).toBe('sandbox')
})

test('only /api/ is forwarded to a real service, under the path of its address', async () => {
  const reached: unknown[] = []
  const real = createServer((request, response) => response.end(String(reached.push(request.url)))).listen(await freePort())
  const front = new Service(await freePort(), { SERVICE_URL: `http://localhost:${(real.address() as { port: number }).port}/v1` })
  await front.start()
  const statuses = []
  for (const path of ['/api/a?b=1', '/api/../admin/x', '/ws/geocoder/v1/?key=a']) {
    const [response] = await once(get({ host: 'localhost', port: front.port, path }), 'response')
    statuses.push(response.resume().statusCode)
  }
  await front.stop()
  real.close()
  expect(reached).toEqual(['/v1/api/a?b=1'])
  expect(statuses).toEqual([200, 404, 404])
})
