import type { Server } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'

/** Open connections by the uid that logged in on them. */
const connections = new Map<string, Set<WebSocket>>()
const unread = new Map<string, number>()

/** Tells a user of a new message on every phone that listens. */
export function notify(uid: number): void {
  const key = String(uid)
  const number = (unread.get(key) ?? 0) + 1
  unread.set(key, number)
  for (const socket of connections.get(key) ?? []) socket.send(JSON.stringify({ send_type: 'tx', number }))
}

export const markRead = (uid: number): void => void unread.delete(String(uid))

function readMessage(text: string): { uid?: string; send_type?: string } {
  try {
    return { ...JSON.parse(text) }
  } catch {
    return {}
  }
}

/** Accepts notification sockets at `/notices`. With `live`, other paths are left to the live reload. */
export function acceptSockets(server: Server, live: boolean): void {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: 4096 })
  server.on('upgrade', (request, stream, head) => {
    stream.on('error', () => stream.destroy())
    if (request.url !== '/notices') return void (live || stream.destroy())
    sockets.handleUpgrade(request, stream, head, (socket) => {
      let key = ''
      socket.on('error', () => socket.terminate())
      socket.on('message', (data) => {
        const { uid, send_type } = readMessage(String(data))
        if (send_type !== 'login' || !uid) return
        key = uid
        connections.set(uid, (connections.get(uid) ?? new Set()).add(socket))
        socket.send(JSON.stringify({ type: 'login' }))
        const number = unread.get(uid)
        if (number) socket.send(JSON.stringify({ send_type: 'tx', number }))
      })
      socket.on('close', () => connections.get(key)?.delete(socket))
    })
  })
}
