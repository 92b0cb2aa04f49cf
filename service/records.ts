import { AsyncLocalStorage } from 'node:async_hooks'
import { number, refuse, text, type Fields } from './endpoint'

/** Records in memory, newest first, that really change. */
export class Table<Row extends { id: number }> {
  rows: Row[] = []
  private last = 0

  constructor(seed: Omit<Row, 'id'>[] = []) {
    for (const row of [...seed].reverse()) this.add(row)
  }

  add(row: Omit<Row, 'id'>): Row {
    const added = { ...row, id: ++this.last } as Row
    this.rows.unshift(added)
    return added
  }

  find(id: unknown): Row | undefined {
    return this.rows.find((row) => row.id === number(id))
  }

  get(id: unknown): Row {
    return this.find(id) ?? refuse('找不到记录')
  }

  edit(id: unknown, changes: Partial<Row>): Row {
    return Object.assign(this.get(id), { ...changes, id: number(id) })
  }

  remove(id: unknown): void {
    this.rows.splice(this.rows.indexOf(this.get(id)), 1)
  }
}

/** The size of a page where the request names none. Not 10, which the app must not count on. */
const ownPageSize = 20

/** The number of records that have come in since the list was opened. Such a record is a copy of the newest. */
export const arrivals = new AsyncLocalStorage<number>()
const firstArrival = 1_000_000

function withArrivals<Row>(rows: Row[]): Row[] {
  const count = rows.length ? (arrivals.getStore() ?? 0) : 0
  return [...Array.from({ length: count }, (_, at) => ({ ...rows[0]!, id: firstArrival + count - at })), ...rows]
}

/** One page of rows, as every paged endpoint answers. Only the page's own rows are made ready to be shown. */
export function paged<Row, Shown = Row>(stored: Row[], fields: Fields, shown: (row: Row) => Shown = (row) => row as never) {
  const rows = withArrivals(stored)
  const size = number(fields.pageNum ?? fields.pagenum ?? fields.pageSize) || ownPageSize
  const page = number(fields.page ?? fields.current_page) || 1
  const last = Math.max(1, Math.ceil(rows.length / size))
  return {
    data: rows.slice((page - 1) * size, page * size).map((row) => shown(row)),
    total: rows.length,
    current_page: page,
    last_page: last,
  }
}

/** Rows whose columns hold the text that was searched for. */
export function search<Row extends object>(rows: Row[], keyword: unknown, columns: (keyof Row)[]): Row[] {
  const wanted = text(keyword).trim()
  return wanted ? rows.filter((row) => columns.some((column) => text(row[column]).includes(wanted))) : rows
}

/** Whether a place lies in a region, both given as names joined by slashes; a shorter path takes all below it. */
export function liesIn(place: string, region: unknown): boolean {
  const wanted = text(region).replace(/\/?全部.*$/, '')
  return !wanted || place === wanted || place.startsWith(`${wanted}/`)
}
export const inRegion = <Row extends { region: string }>(rows: Row[], region: unknown): Row[] =>
  rows.filter((row) => liesIn(row.region, region))

/** Rows whose column equals the field, where the field says anything. */
export function matching<Row extends object>(rows: Row[], fields: Fields, columns: (keyof Row & string)[]): Row[] {
  return columns.reduce((left, column) => {
    const wanted = text(fields[column])
    return wanted === '' ? left : left.filter((row) => wanted.split(',').includes(text(row[column])))
  }, rows)
}

/** Refuses with the message of the first field that is missing. */
export function demand(fields: Fields, messages: Record<string, string>): void {
  for (const [name, message] of Object.entries(messages)) if (text(fields[name]) === '') refuse(message)
}

/** A record without the columns that a reply keeps to itself. */
export const without = <Row extends object, Column extends keyof Row>(row: Row, columns: readonly Column[]): Omit<Row, Column> =>
  Object.fromEntries(Object.entries(row).filter(([column]) => !columns.includes(column as Column))) as Omit<Row, Column>

export const now = (): number => Math.floor(Date.now() / 1000)
export const days = (count: number): number => count * 86_400
