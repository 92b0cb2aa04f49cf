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

/** Opens a socket at an address without scheme. It is encrypted, except to the host that serves this page over http. */
export function connect(address: string, events: SocketEvents): Socket {
  const plain = window.location.protocol === 'http:' && address.split('/')[0] === window.location.host
  const socket = new WebSocket(`${plain ? 'ws' : 'wss'}://${address}`)
  const late = setTimeout(() => socket.close(), networkTimeout.connectSocket)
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
