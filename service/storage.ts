/** The files that were uploaded, by their keys; `/oss/` followed by a key is their address. */
export const stored = new Map<string, { type: string; bytes: Buffer }>()

export const maxBytes = 52_428_800

export async function keepFile(key: string, file: File): Promise<void> {
  stored.set(key, { type: file.type, bytes: Buffer.from(await file.arrayBuffer()) })
}
