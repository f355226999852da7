import type { KeyboardEvent } from 'react'
import { foldText } from './vietnamese'

const buttonsIn = (element: HTMLElement) =>
  [...element.querySelectorAll<HTMLElement>('button:enabled')].filter((button) => button.checkVisibility())

/** Left and right (or up and down) go from control to control, and round at the ends. */
export function moveWithArrows(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }[event.key]
  const from = event.target as HTMLElement
  if (!step || !from.matches('button')) return
  const buttons = buttonsIn(event.currentTarget)
  buttons.at((buttons.indexOf(from) + step) % buttons.length)?.focus()
  event.preventDefault()
}

/** In a menu up and down do the same, and a letter leads to the next line that begins with it. */
export function moveInMenu(event: KeyboardEvent<HTMLElement>): void {
  const { key, target, currentTarget } = event
  if (event.ctrlKey || event.altKey || event.metaKey || (target as HTMLElement).matches('input')) return
  const buttons = buttonsIn(currentTarget)
  const from = buttons.indexOf(target as HTMLElement)
  const next = [...buttons.slice(from + 1), ...buttons.slice(0, from + 1)]
  const goal = {
    ArrowDown: () => next[0],
    ArrowUp: () => buttons.at(from < 0 ? -1 : from - 1),
    Home: () => buttons[0],
    End: () => buttons.at(-1),
  }[key]
  const to = goal
    ? goal()
    : /^\p{L}$/u.test(key) && next.find(({ textContent }) => foldText(textContent).startsWith(foldText(key)))
  if (!to) return
  to.focus()
  event.preventDefault()
}
