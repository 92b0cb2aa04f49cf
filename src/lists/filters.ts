import type { Option } from '@/api/types'
import type { Options } from '@/components/options'
import { split } from '@/utils/text'
import { dateText } from '@/utils/dates'

/** What the user has chosen, by the key of a column or row: a text, or the two ends of a range. Untouched keys are absent. */
export type Choice = Record<string, string | [string, string]>

type Shown = { shown?: (choice: Choice) => boolean }

/** One line in a panel of several. */
export type FilterRow = Shown & { key: string; label: string } & (
    | {
        kind: 'range'
        unit?: string
        /** What stands in the two inputs while they are empty. */
        placeholders?: readonly [from: string, to: string]
        /** One end alone says nothing. */
        whole?: boolean
        /** Sent as one text with this between the ends, once both are there; otherwise as `_min` and `_max`. */
        joined?: string
        /** With `joined`: what stands for an end that was left open, so that one end is enough. */
        open?: string
      }
    | { kind: 'number'; placeholder?: string }
    | { kind: 'region' }
    | { kind: 'chips'; options: Options; /** Ids joined by commas. */ several?: boolean; /** The chip for no choice. */ any?: string }
    | { kind: 'dates'; whole?: boolean; /** The same, as days: 2026-12-26. */ joined?: string }
  )

/** An entry with those below it. */
export interface TreeOption extends Option {
  children: Option[]
}

/** A column of the filter bar. Its panel opens under the bar. */
export type FilterColumn = Shown & { title: string } & (
    | { kind: 'region'; key: string; /** The first entry of each level, which stands for all of it. */ whole?: readonly string[] }
    | {
        kind: 'options'
        key: string
        options: Options
        /** The entry for no choice; false leaves it out. */
        any?: string | false
        /** Said where there is nothing to choose. */
        none?: string
        /** The name of a choice that the list started with, which none of the options need have. */
        nameOf?: (value: string) => string | undefined
      }
    | { kind: 'tree'; key: string; /** Two levels; an entry of the first stands for all below it. */ options: () => Promise<TreeOption[]> }
    | { kind: 'sort'; key: string; /** Ids name a field and its direction: `price_order-asc`. */ options: readonly Option<string>[] }
    | {
        kind: 'rows'
        rows: FilterRow[]
        /** The button that takes the rows; 确认 unless the list says otherwise. */
        confirm?: string
        /** What is wrong with the rows together; said instead of closing the panel. */
        check?: (choice: Choice) => string | false | undefined
      }
  )

export const keysOf = (column: FilterColumn): string[] => (column.kind === 'rows' ? column.rows.map(({ key }) => key) : [column.key])

/** The choice without what its hidden rows still hold: nobody is filtered by what can't be seen. */
export function visibleChoice(columns: readonly FilterColumn[], choice: Choice): Choice {
  const hidden = columns.flatMap((column) =>
    column.shown && !column.shown(choice)
      ? keysOf(column)
      : column.kind === 'rows'
        ? column.rows.filter((row) => row.shown && !row.shown(choice)).map(({ key }) => key)
        : [],
  )
  return Object.fromEntries(Object.entries(choice).filter(([key]) => !hidden.includes(key)))
}

export const isChosen = (value: Choice[string] | undefined): boolean => (Array.isArray(value) ? value.some(Boolean) : !!value)

/** What is wrong with the ends of a range; the panel stays open until it is mended. */
export function rangeGap(row: FilterRow, value: Choice[string] | undefined): string | undefined {
  const [first, last] = Array.isArray(value) ? value : ['', '']
  const dates = row.kind === 'dates'
  if ((dates || row.kind === 'range') && row.whole) {
    if (!first) return dates ? '请选择开始时间' : `请输入${row.label}最少值`
    if (!last) return dates ? '请选择结束时间' : `请输入${row.label}最多值`
  }
  return dates && first && last && Number(first) > Number(last) ? '时间选择有误' : undefined
}

/** A column of a single range shows it in its title. */
export function rangeText({ rows }: { rows: FilterRow[] }, choice: Choice): string {
  const [row] = rows
  const value = row && choice[row.key]
  if (rows.length > 1 || !row || !Array.isArray(value) || !value.every(Boolean)) return ''
  return row.kind === 'dates' ? value.map(dateText).join(' 至 ') : value.join('-') + (row.kind === 'range' ? (row.unit ?? '') : '')
}

/** The choice as fields of a query. Every field of the columns goes along, so that none of an earlier choice stays. */
export function queryOf(columns: readonly FilterColumn[], choice: Choice): Record<string, string> {
  const query: Record<string, string> = {}
  const whole = (key: string) => (query[key] = String(choice[key] ?? ''))
  for (const column of columns) {
    if (column.kind === 'sort') {
      for (const { id } of column.options) query[split(id, '-')[0]!] = ''
      const [field, direction] = split(choice[column.key] as string, '-')
      if (field) query[field] = direction!
    } else if (column.kind !== 'rows') whole(column.key)
    else
      for (const row of column.rows) {
        if (row.kind !== 'range' && row.kind !== 'dates') {
          whole(row.key)
          continue
        }
        const [from = '', to = ''] = (choice[row.key] as [string, string] | undefined) ?? []
        const open = row.kind === 'range' ? row.open : undefined
        if (row.joined && open !== undefined) query[row.key] = from || to ? [from || open, to || open].join(row.joined) : ''
        else if (row.joined) query[row.key] = from && to ? [from, to].map(row.kind === 'dates' ? dateText : String).join(row.joined) : ''
        else Object.assign(query, { [`${row.key}_min`]: from, [`${row.key}_max`]: to })
      }
  }
  return query
}
