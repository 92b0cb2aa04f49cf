import type { Order, Report } from './courier'
import { exchange } from './exchange'

const report = (what: Report | 'ready') => postMessage(what)

onmessage = ({ data: { id, request } }: MessageEvent<Order>) =>
  exchange(request).then(
    (reply) => report({ id, reply }),
    (cause: Error) => report({ id, failure: cause.message }),
  )
report('ready')
