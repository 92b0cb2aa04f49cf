/*
 * Sending a request and reading its reply take several turns of a thread. The courier takes them beside the
 * page, which is busy drawing the screen that asked. Until it is ready, and in a web view that allows no
 * worker, the page takes them itself.
 */
import { exchange, type Incoming, type Outgoing } from './exchange'

export type Order = { id: number; request: Outgoing }
export type Report = { id: number; reply: Incoming } | { id: number; failure: string }

const waiting = new Map<number, (report: Report) => void>()
let courier: Worker | undefined
let lastId = 0

export function startCourier(): void {
  try {
    const worker = new Worker(new URL('./courier.worker.ts', import.meta.url), { type: 'module' })
    worker.onmessage = ({ data }: MessageEvent<Report | 'ready'>) => {
      if (data === 'ready') return void (courier = worker)
      waiting.get(data.id)?.(data)
      waiting.delete(data.id)
    }
  } catch (cause) {
    console.warn('Requests stay on the page', cause)
  }
}

export function carry(request: Outgoing): Promise<Incoming> {
  const worker = courier
  if (!worker) return exchange(request)
  return new Promise((resolve, reject) => {
    const order: Order = { id: ++lastId, request: { ...request, url: new URL(request.url, location.href).href } }
    worker.postMessage(order)
    waiting.set(order.id, (report) => ('reply' in report ? resolve(report.reply) : reject(new Error(report.failure))))
  })
}
