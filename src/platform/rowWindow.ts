import { computed, onMounted, onUnmounted, shallowRef, watch, type Ref } from 'vue'
import { onShow } from './screens'

/** Rows by their places: `from` is the first, `to` the one after the last. */
interface Span {
  from: number
  to: number
}

/** Before anything is measured, a list is taken for one of cards, and shows a screenful. */
const cardHeight = 140
const opening: Span = { from: 0, to: 5 }
/** How many screens of rows stand ready above and below what is seen. */
const reach = 1.5
/** How much of a screen is added at a time where nobody sees it yet, so that no tap has to wait. */
const stride = 1 / 3

/** The rows that lie between two distances from the top of their list; beyond its ends, the nearest one. */
function rowsBetween(top: number, bottom: number, count: number, heightOf: (at: number) => number): Span {
  let from = 0
  let to = 0
  for (let y = 0; to < count && (y < bottom || !to); to++) {
    if (y <= top) from = to
    y += heightOf(to)
  }
  return { from, to }
}

/** One step from the rows that are drawn to those that are wanted. Those that are seen come at once. */
function stepTowards(drawn: Span, wanted: Span, seen: Span, portion: number): Span {
  if (drawn.to < seen.from || drawn.from > seen.to) return seen
  return {
    from: Math.min(seen.from, Math.max(wanted.from, drawn.from - portion)),
    to: Math.max(seen.to, Math.min(wanted.to, drawn.to + portion)),
  }
}

/**
 * Keeps only the rows near the reader drawn, so that a long list costs what a short one does. The box holds
 * one element for each row of the span, and leaves `above` and `below` free for the others.
 */
export function useRowWindow(box: Readonly<Ref<HTMLElement | null>>, rows: () => readonly unknown[]) {
  const drawn = shallowRef(opening)
  /** As last seen; a row that was never drawn counts like the first. */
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

  /** Gives the top of the list on the screen; nothing while it is hidden. */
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
    setTimeout(() => box.value?.offsetHeight) // drawn, laid out and painted in three short tasks
    followSoon()
  }

  let due = false
  /** After the next frame, in a task of its own. */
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

  onShow(followSoon) // rows that came while the screen lay below could not be measured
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
