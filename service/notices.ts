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

export function acceptSockets(server: Server): void {
  const sockets = new WebSocketServer({ noServer: true })
  server.on('upgrade', (request, stream, head) => {
    if (request.url !== '/notices') return // the live reload has a socket of its own
    sockets.handleUpgrade(request, stream, head, (socket) => {
      let key = ''
      socket.on('message', (data) => {
        const { uid, send_type } = JSON.parse(String(data)) as { uid: string; send_type: string }
        if (send_type !== 'login') return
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
