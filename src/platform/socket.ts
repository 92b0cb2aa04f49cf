import { networkTimeout } from './http'

export interface Socket {
  /** False when the text could not be sent. */
  send: (text: string) => boolean
  close: () => void
}

interface SocketEvents {
  open: () => void
  text: (text: string) => void
  /** Broken, refused or closed by the other side. */
  closed: () => void
}

/** Plain beside a plain page, which only the stand-in service is. */
export const socketScheme = window.location.protocol === 'http:' ? 'ws' : 'wss'

export function connect(url: string, events: SocketEvents): Socket {
  const socket = new WebSocket(url)
  const late = setTimeout(() => socket.close(), networkTimeout)
  socket.onopen = () => {
    clearTimeout(late)
    events.open()
  }
  socket.onmessage = (message) => events.text(String(message.data))
  socket.onclose = () => {
    clearTimeout(late)
    events.closed()
  }
  return {
    send(text) {
      if (socket.readyState !== WebSocket.OPEN) return false
      socket.send(text)
      return true
    },
    close() {
      clearTimeout(late)
      socket.onopen = socket.onmessage = socket.onclose = null
      socket.close()
    },
  }
}
