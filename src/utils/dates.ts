import dayjs from 'dayjs'

/** Records carry seconds, pickers milliseconds. */
export const toSeconds = (ms: number): number => Math.floor(ms / 1000)

type Seconds = number | string | null | undefined

/** Formats Unix seconds with a dayjs pattern; a missing time gives an empty string. */
export function formatTime(seconds: Seconds, pattern: string): string {
  const time = dayjs.unix(Number(seconds))
  return seconds === null || seconds === '' || !time.isValid() ? '' : time.format(pattern)
}

/** Unix seconds as 2026-12-26. */
export const dateText = (seconds: Seconds): string => formatTime(seconds, 'YYYY-MM-DD')
/** Unix seconds as 2026-12-26 09:30. */
export const timeText = (seconds: Seconds): string => formatTime(seconds, 'YYYY-MM-DD HH:mm')
/** Unix seconds as 2026-12-26 09:30:05. */
export const exactTimeText = (seconds: Seconds): string => formatTime(seconds, 'YYYY-MM-DD HH:mm:ss')

/** Whole years between a birth and today, both in seconds. */
export function ageOf(birthday: number | string, today = Date.now() / 1000): number {
  const [born, now] = [new Date(Number(birthday) * 1000), new Date(today * 1000)]
  const hadBirthday = now.getMonth() > born.getMonth() || (now.getMonth() === born.getMonth() && now.getDate() >= born.getDate())
  return now.getFullYear() - born.getFullYear() - (hadBirthday ? 0 : 1)
}

/** A time of day ("09:30") on a day given in seconds. */
export function momentOf(day: number | string, clock: string): number {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number)
  return Number(day) + hours * 3600 + minutes * 60
}

/** The first quarter of an hour ("09:45") that leaves five minutes to finish a form, within the same day. */
export function clockAhead(now = new Date()): string {
  const quarter = Math.ceil((now.getHours() * 60 + now.getMinutes() + 6) / 15) * 15
  return dayjs(now)
    .startOf('day')
    .add(Math.min(quarter, 24 * 60 - 1), 'minute')
    .format('HH:mm')
}
