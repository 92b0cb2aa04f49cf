import { toSeconds } from '@/utils/dates'

/** Local midnight of a day given as text, in seconds. Seconds stay as they are, and anything else is 0. */
export const birthSeconds = (day: unknown): number => Number(day) || toSeconds(new Date(`${String(day)}T00:00`).getTime()) || 0
