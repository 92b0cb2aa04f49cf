import dayjs from 'dayjs'

/** Records carry seconds, pickers milliseconds. */
export const toSeconds = (ms: number): number => Math.floor(ms / 1000)

/** 2026-12-26, of a time in seconds. */
export const dateText = (seconds: number | string): string => dayjs.unix(Number(seconds)).format('YYYY-MM-DD')
/** 2026-12-26 09:30, of a time in seconds. */
export const timeText = (seconds: number | string): string => dayjs.unix(Number(seconds)).format('YYYY-MM-DD HH:mm')
/** 2026-12-26 09:30:05, of a time in seconds. */
export const exactTimeText = (seconds: number | string): string => dayjs.unix(Number(seconds)).format('YYYY-MM-DD HH:mm:ss')
/** 20261226: the folder of the day's uploads. */
export const dayFolder = (): string => dayjs().format('YYYYMMDD')
