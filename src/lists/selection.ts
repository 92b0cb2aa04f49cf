import { computed, proxyRefs, ref, shallowRef, watch } from 'vue'
import type { PagedListState } from './pagedList'

/**
 * Rows chosen out of a list, such as the records of one share. They stay chosen while the list pages on, but a row
 * that is no longer listed, or no longer fits, is never sent.
 */
export function useSelection<Row extends { id: number | string }>(
  list?: Pick<PagedListState<Row>, 'list' | 'isRequest'>,
  fits: (row: Row) => boolean = () => true,
) {
  const on = ref(false)
  const chosen = shallowRef<Row[]>([])
  const rows = computed(() =>
    list ? chosen.value.flatMap(({ id }) => list.list.find((row) => row.id === id && fits(row)) ?? []) : chosen.value,
  )
  // Once a query has been answered, what it doesn't list is forgotten.
  if (list)
    watch(
      () => list.isRequest,
      (asking) => asking || (chosen.value = rows.value),
    )

  const choose = (wanted: Row[]) => (chosen.value = wanted)
  const turn = (to: boolean) => {
    on.value = to
    choose([])
  }
  return proxyRefs({
    on,
    rows,
    has: (row: Row) => rows.value.some(({ id }) => id === row.id),
    tap: (row: Row): unknown => {
      const others = rows.value.filter(({ id }) => id !== row.id)
      return choose(others.length < rows.value.length ? others : [...rows.value, row])
    },
    choose,
    start: () => turn(true),
    stop: () => turn(false),
    /** The chosen ids as shares carry them. */
    ids: () => rows.value.map(({ id }) => id).join(','),
  })
}

export type Selection<Row extends { id: number | string } = { id: number | string }> = Pick<
  ReturnType<typeof useSelection<Row>>,
  'rows' | 'has' | 'stop' | 'choose'
>
