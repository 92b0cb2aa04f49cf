import type { Options } from '@/components/options'

/** What the user has chosen, by the key of a column or row: a text, or the two ends of a range. Untouched keys are absent. */
export type Choice = Record<string, string | [string, string]>

type Shown = { shown?: (choice: Choice) => boolean }

/** One line in a panel of several. */
export type FilterRow = Shown & { key: string; label: string } & (
    | { kind: 'range'; unit?: string }
    | { kind: 'number' }
    | { kind: 'chips'; options: Options; /** Ids joined by commas. */ several?: boolean }
    | { kind: 'dates' }
  )

/** A column of the filter bar. Its panel opens under the bar. */
export type FilterColumn = Shown & { title: string } & (
    | { kind: 'region'; key: string }
    | { kind: 'options'; key: string; options: Options; /** The entry for no choice; false leaves it out. */ any?: string | false }
    | { kind: 'rows'; rows: FilterRow[] }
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
