import type { KeyboardEvent, PointerEvent } from 'react'
import { moveWithArrows } from '../common/arrows'

type Opener = HTMLButtonElement | null | undefined

const OPENER = 'button[popovertarget]'

const openersIn = (bar: Element) => [...bar.querySelectorAll<HTMLButtonElement>(OPENER)]
const isOpen = (opener: Opener) => opener?.popoverTargetElement?.matches(':popover-open') === true
const openerAt = (target: EventTarget): Opener => (target as Element).closest<HTMLButtonElement>(OPENER)

/** Left and right go along the bar, from menu to menu while one is open; down opens one. */
export function moveAlongBar(event: KeyboardEvent<HTMLElement>): void {
  const { key, target, currentTarget } = event
  if (event.defaultPrevented || (target as Element).matches('input')) return
  const openers = openersIn(currentTarget)
  const open = openers.findIndex(isOpen)
  const step = { ArrowRight: 1, ArrowLeft: -1 }[key]
  let next: Opener
  if (open >= 0) next = step ? openers.at((open + step) % openers.length) : null
  else if (key === 'ArrowDown') next = openerAt(target)
  if (next) {
    event.preventDefault()
    next.focus()
    next.click()
  } else if (open < 0) moveWithArrows(event)
}

/** While one menu is open, the mouse opens the others by coming to them. */
export function followMouse({ target, currentTarget }: PointerEvent<HTMLElement>): void {
  const opener = openerAt(target)
  if (!opener || isOpen(opener) || !openersIn(currentTarget).some(isOpen)) return
  opener.click()
  // Whoever came to press it wants it open, too.
  opener.addEventListener('click', (press) => isOpen(opener) && press.preventDefault(), { once: true })
}
