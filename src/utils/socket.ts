import { watch } from 'vue'
import { beCurrent } from '@/api/client'
import { ApiFailure } from '@/api/request'
import { playSound } from '@/platform/device'
import { local } from '@/platform/local'
import { connect, type Socket } from '@/platform/socket'
import { noticeSound } from '@/settings'
import { setMsgNum, store } from '@/store/session'

const heartbeatMs = 30_000
const longestPause = 60_000

let socket: Socket | undefined
let heartbeat: ReturnType<typeof setInterval> | undefined
let restart: ReturnType<typeof setTimeout> | undefined
let pause = 1000
let start = 0

function closeSocket(): void {
  start++
  socket?.close()
  socket = undefined
  clearInterval(heartbeat)
  clearTimeout(restart)
}

watch(() => store.user, closeSocket, { flush: 'sync' })

/** Connects to the notification service as the logged-in user; replaces an earlier connection. */
export async function init(): Promise<void> {
  closeSocket()
  const mine = start
  if (!local.get('user')) return
  try {
    const address = await beCurrent('api/login/get_ws_url')
    if (mine === start && address) socket = connect(address, { open: login, text: receive, closed: startLater })
  } catch (cause) {
    // A refusal would only be repeated.
    if (mine === start && cause instanceof ApiFailure && cause.kind === 'offline') startLater()
  }
}

/** Reconnects after a pause that doubles until a connection works. */
function startLater(): void {
  clearTimeout(restart)
  restart = setTimeout(init, pause)
  pause = Math.min(pause * 2, longestPause)
}

function login(): void {
  const user = local.get('user')
  if (user && !socket?.send(JSON.stringify({ uid: String(user.uid), send_type: 'login' }))) startLater()
}

function receive(text: string): void {
  let notice: { type?: unknown; send_type?: string; number?: number } | null
  try {
    notice = JSON.parse(text)
  } catch {
    return
  }
  pause = 1000
  if (notice && !notice.type && notice.send_type === 'tx') {
    setMsgNum(notice.number ?? 0)
    playSound(noticeSound, 2000)
  }
  clearInterval(heartbeat)
  heartbeat = setInterval(login, heartbeatMs)
}
