import type { KeyboardEvent } from 'react'

/** Left and right (or up and down in a menu) go from control to control, and round at the ends. */
export function moveWithArrows(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }[event.key]
  const from = event.target as HTMLElement
  if (!step || !from.matches('button')) return
  const buttons = [...event.currentTarget.querySelectorAll<HTMLElement>('button:enabled')].filter((button) =>
    button.checkVisibility(),
  )
  buttons.at((buttons.indexOf(from) + step) % buttons.length)?.focus()
  event.preventDefault()
}
