/** Keyboard and screen reader go on inside a panel that opened; the answer brings them back to where they were. */
export function focusInside(panel: HTMLElement | undefined): () => void {
  const before = document.activeElement
  const inside = () => panel?.contains(document.activeElement) ?? false
  if (!inside()) panel?.focus({ preventScroll: true })
  return () => {
    // Not into a text field: a phone would bring up its keyboard.
    if ((inside() || document.activeElement === document.body) && before instanceof HTMLButtonElement) before.focus({ preventScroll: true })
  }
}
