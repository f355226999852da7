import type { KeyboardEvent } from 'react'

/** The keys of a simulation, wherever in the room they are pressed. In a field Escape alone acts: it leaves the field. */
export function pressSimKey(event: KeyboardEvent, keys: Readonly<Record<string, () => void>>): void {
  if (event.ctrlKey || event.altKey || event.metaKey || event.defaultPrevented) return
  const target = event.target as HTMLElement
  if (target.matches('textarea, input:not([type="range"])')) {
    if (event.key !== 'Escape') return
    event.preventDefault()
    target.blur()
    return
  }
  // Whoever goes from button to button by keys presses them so.
  if (event.key === 'Enter' && target.matches('button:focus-visible, summary')) return
  const act = keys[event.key.toLowerCase()]
  if (!act) return
  event.preventDefault()
  act()
}
