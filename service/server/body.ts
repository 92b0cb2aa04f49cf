import type { IncomingMessage } from 'node:http'
import { maxBytes } from './storage'

export class TooLarge extends Error {}

/** Room for the largest file and the other fields of its form. */
const limit = maxBytes + 2 ** 20

export async function bodyOf(request: IncomingMessage): Promise<Buffer<ArrayBuffer>> {
  if (Number(request.headers['content-length']) > limit) throw new TooLarge()
  const chunks: Buffer[] = []
  let size = 0
  for await (const chunk of request as AsyncIterable<Buffer>) {
    if ((size += chunk.length) > limit) throw new TooLarge()
    chunks.push(chunk)
  }
  return Buffer.concat(chunks)
}

export const formOf = async (request: IncomingMessage): Promise<FormData> =>
  new Response(await bodyOf(request), { headers: { 'content-type': request.headers['content-type'] ?? '' } }).formData()
