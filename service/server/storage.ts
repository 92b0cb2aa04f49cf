import { createHmac, randomUUID } from 'node:crypto'

/** The files that were uploaded, by their keys; `/oss/` followed by a key is their address. */
export const stored = new Map<string, { type: string; bytes: Buffer }>()

export const maxBytes = 52_428_800

export async function keepFile(key: string, file: File): Promise<void> {
  stored.set(key, { type: file.type, bytes: Buffer.from(await file.arrayBuffer()) })
}

/** The access key that the service hands out for uploads; new at every start. */
export const accessKey = { accessKeyId: 'stand-in', accessKeySecret: randomUUID() }

export const isSigned = (form: FormData): boolean =>
  form.get('OSSAccessKeyId') === accessKey.accessKeyId &&
  form.get('signature') ===
    createHmac('sha1', accessKey.accessKeySecret)
      .update(String(form.get('policy')))
      .digest('base64')
