import { shallowReactive } from 'vue'

/** Rows chosen out of a list, such as the records of one share. They stay chosen while the list pages on. */
export function useSelection<Row extends { id: number | string }>() {
  const state = shallowReactive({ on: false, rows: [] as Row[] })

  return Object.assign(state, {
    has: (row: Row) => state.rows.some(({ id }) => id === row.id),
    tap: (row: Row) => {
      const others = state.rows.filter(({ id }) => id !== row.id)
      state.rows = others.length < state.rows.length ? others : [...state.rows, row]
    },
    choose: (rows: Row[]) => (state.rows = rows),
    start: () => Object.assign(state, { on: true, rows: [] }),
    stop: () => Object.assign(state, { on: false, rows: [] }),
    /** The chosen ids as shares carry them. */
    ids: () => state.rows.map(({ id }) => id).join(','),
  })
}

export type Selection<Row extends { id: number | string } = { id: number | string }> = Pick<
  ReturnType<typeof useSelection<Row>>,
  'rows' | 'has' | 'stop' | 'choose'
>
