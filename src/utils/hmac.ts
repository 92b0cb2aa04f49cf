import { hmac } from '@noble/hashes/hmac'
import { sha1 } from '@noble/hashes/legacy'

/** Browsers offer `crypto.subtle` only to https pages and localhost. */
export const hmacSha1 = (key: string, text: string): Uint8Array => hmac(sha1, key, text)
