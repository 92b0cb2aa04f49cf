/** Moves the focus into a panel. Returns a function that moves it back. */
export function focusInside(panel: HTMLElement | undefined): () => void {
  const before = document.activeElement
  const inside = () => panel?.contains(document.activeElement) ?? false
  if (!inside()) panel?.focus({ preventScroll: true })
  return () => {
    // Not into a text field: a phone would bring up its keyboard.
    if ((inside() || document.activeElement === document.body) && before instanceof HTMLButtonElement) before.focus({ preventScroll: true })
  }
}
