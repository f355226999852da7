/** A button that shows something and hides it again. */
const OPENER = 'button[aria-expanded], summary'

/**
 * Many people double-click everything. The second click was meant for what the first one met, not for the dialog that
 * it has opened or left, and what it has opened stays.
 */
export function heedDoubleClicks(): () => void {
  let first: Element | null = null
  const hear = (event: MouseEvent) => {
    const target = event.target as Element
    const dialog = target.closest('.modal-backdrop')
    if (event.detail < 2) {
      if (event.type === 'mousedown') first = dialog
    } else if (dialog !== first || target.closest(OPENER)) {
      event.preventDefault()
      event.stopImmediatePropagation()
    }
  }
  const types = ['mousedown', 'click', 'dblclick'] as const
  for (const type of types) window.addEventListener(type, hear, true)
  return () => {
    for (const type of types) window.removeEventListener(type, hear, true)
  }
}
