import type { Endpoint } from '@/api/endpoints'
import type { User } from './users'

/** What a request carries; GET fields arrive as text. */
export type Fields = Record<string, unknown>

export interface Caller {
  /** The user whose token came along; endpoints that need one use `who`. */
  user: User | undefined
  /** The logged-in user; without one the reply is "session expired". */
  who: () => User
  /** Scheme and host by which the client reached the service. */
  origin: string
}

/** Gives the `data` of the reply. Refuses by throwing a `Refusal`. */
export type Handler = ((fields: Fields, caller: Caller) => unknown) & {
  /** The request keys that the real service reads, where a contract names them. */
  reads?: string[]
}

export type Handlers = Partial<Record<Endpoint, Handler>>

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 0,
    readonly data: unknown = null,
  ) {
    super(message)
  }
}

export function refuse(message: string, code?: number): never {
  throw new Refusal(message, code)
}

/** Success with a message of its own, for callers that show it. */
export class Answer {
  constructor(
    readonly data: unknown,
    readonly msg: string,
  ) {}
}

export const text = (value: unknown): string => (value === undefined || value === null ? '' : String(value))
export const number = (value: unknown): number => Number(value) || 0
export const split = (value: unknown): string[] => text(value).split(',').filter(Boolean)
export const ids = (value: unknown): number[] => split(value).map(Number)
