/** A button that shows something and hides it again. */
const OPENER = 'button[aria-expanded], summary'
const DIALOG = '.modal-backdrop'
/** A dialog, or a part of the window beside or over others. */
const PART = `${DIALOG}, #root > *`
const LONGEST_MS = 500
/** In pixels. */
const UNSTEADY = 5

/**
 * Many people double-click everything. The second click was meant for what the first one met, not for the dialog that
 * it has opened or left, and what it has opened stays.
 */
export function heedDoubleClicks(): () => void {
  let first: { part: Element | null; time: number; x: number; y: number } | null = null
  const isSoonAgain = ({ timeStamp, clientX, clientY }: MouseEvent) =>
    !!first &&
    timeStamp - first.time < LONGEST_MS &&
    Math.hypot(clientX - first.x, clientY - first.y) < UNSTEADY
  const hear = (event: MouseEvent) => {
    const { type, detail, timeStamp: time, clientX: x, clientY: y } = event
    const target = event.target as Element
    const part = target.closest(PART)
    // Pointers tell no count, and the board would take the second press for a point.
    const isPointer = type === 'pointerdown'
    if (isPointer ? !isSoonAgain(event) : detail < 2) {
      if (isPointer || type === 'mousedown') first = { part, time, x, y }
      return
    }
    const isMeant = part === first?.part && (isPointer || !target.closest(OPENER))
    if (isMeant || (isPointer && part?.matches(DIALOG))) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  const types = ['pointerdown', 'mousedown', 'click', 'dblclick'] as const
  for (const type of types) window.addEventListener(type, hear, true)
  return () => {
    for (const type of types) window.removeEventListener(type, hear, true)
  }
}
