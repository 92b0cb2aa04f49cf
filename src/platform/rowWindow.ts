import { computed, onMounted, onUnmounted, shallowRef, watch, type Ref } from 'vue'
import { onShow } from './screens'

/** A range of row indexes; `to` is exclusive. */
interface Span {
  from: number
  to: number
}

/** The row height and range assumed before anything has been measured. */
const cardHeight = 140
const opening: Span = { from: 0, to: 5 }
/** The number of screen heights of rows rendered above and below the viewport. */
const reach = 1.5
/** Off-screen rows are added in portions of this share of a screen, so that taps stay responsive. */
const stride = 1 / 3

/** The rows between two offsets from the top of the list; beyond its ends, the nearest row. */
function rowsBetween(top: number, bottom: number, count: number, heightOf: (at: number) => number): Span {
  let from = 0
  let to = 0
  for (let y = 0; to < count && (y < bottom || !to); to++) {
    if (y <= top) from = to
    y += heightOf(to)
  }
  return { from, to }
}

/** Moves the rendered range one portion towards the wanted one. Visible rows are always included. */
function stepTowards(drawn: Span, wanted: Span, seen: Span, portion: number): Span {
  if (drawn.to < seen.from || drawn.from > seen.to) return seen
  return {
    from: Math.min(seen.from, Math.max(wanted.from, drawn.from - portion)),
    to: Math.max(seen.to, Math.min(wanted.to, drawn.to + portion)),
  }
}

/**
 * Renders only the rows near the viewport. The box holds one element per row of the range, and `above` and `below`
 * are the padding that stands in for the others.
 */
export function useRowWindow(box: Readonly<Ref<HTMLElement | null>>, rows: () => readonly unknown[]) {
  const drawn = shallowRef(opening)
  /** The last measured heights; a row that was never rendered counts like the first. */
  let heights: number[] = []
  const heightOf = (at: number) => heights[at] ?? heights[0] ?? cardHeight

  function room(from: number, to: number): string {
    let sum = 0
    for (let at = from; at < to; at++) sum += heightOf(at)
    return `${sum}px`
  }

  const shown = computed(() => {
    const count = rows().length
    const from = Math.min(drawn.value.from, count)
    const to = Math.min(drawn.value.to, count)
    return { from, to, above: room(0, from), below: room(to, count) }
  })

  /** Measures the rendered rows. Returns the list's top in the viewport, or undefined while it is hidden. */
  function measure(): number | undefined {
    const place = box.value?.getBoundingClientRect()
    if (!place?.width) return undefined
    for (const [at, row] of [...box.value!.children].entries()) heights[shown.value.from + at] = row.getBoundingClientRect().height
    return place.top
  }

  function follow(): void {
    const top = measure()
    if (top === undefined || !rows().length) return
    const within = (margin: number) => rowsBetween(-top - margin, innerHeight - top + margin, rows().length, heightOf)
    const seen = within(0)
    const next = stepTowards(
      drawn.value,
      within(reach * innerHeight),
      seen,
      Math.max(Math.round((stride * innerHeight) / heightOf(seen.from)), 1),
    )
    if (next.from === drawn.value.from && next.to === drawn.value.to) return
    drawn.value = next
    setTimeout(() => box.value?.offsetHeight) // splits render, layout and paint into three short tasks
    followSoon()
  }

  let due = false
  /** Updates the range after the next frame, in a task of its own. */
  function followSoon(): void {
    if (due || !rows().length) return
    due = true
    requestAnimationFrame(() =>
      setTimeout(() => {
        due = false
        follow()
      }),
    )
  }

  watch(rows, ({ length }) => {
    if (length) return followSoon()
    heights = []
    drawn.value = opening
  })

  onShow(followSoon) // rows that arrived while the screen was covered could not be measured
  const scrolled = ({ target }: Event) => (target as Node).contains(box.value) && followSoon()
  const resizes = new ResizeObserver(followSoon)
  onMounted(() => {
    resizes.observe(box.value!)
    document.addEventListener('scroll', scrolled, { capture: true, passive: true })
  })
  onUnmounted(() => {
    resizes.disconnect()
    document.removeEventListener('scroll', scrolled, { capture: true })
  })

  return shown
}
