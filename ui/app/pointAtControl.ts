import { notify } from '../common/notice'
import type { App } from './app'
import { buttonToCome, shownButton } from './buttons'
import type { Command } from './commands/command'
import { tabOf } from './places'
import './pointer.css'

const SHOWN_MS = 4200

/** Shows where a command has its button: opens the door, menu or tab that it stands in, and marks it. False when this role has none. */
export async function pointAtControl(app: App, command: Command): Promise<boolean> {
  if (!shownButton(command.id)) openItsPlace(app, command)
  const button = await buttonToCome(command.id)
  if (button) mark(button)
  else {
    document.querySelector<HTMLElement>('.dropdown:popover-open')?.hidePopover()
    notify('Nút này đang ẩn – thử mở rộng thanh công cụ hoặc đổi đối tượng sử dụng.')
  }
  return button !== undefined
}

function openItsPlace({ state }: App, command: Command): void {
  const tab = command.door ? undefined : tabOf(command)
  if (tab) state.set({ tab: tab.id })
  else document.querySelector<HTMLElement>(`.menu-of-${command.door ?? 'file'}`)?.click()
}

/** Until it's used or the moment is over. */
function mark(button: HTMLElement): void {
  const hand = Object.assign(document.createElement('div'), { className: 'pointing-hand', textContent: '👆' })
  // Above the open menu.
  hand.popover = 'manual'
  document.body.append(hand)
  hand.showPopover()
  // So that Enter presses it, and a narrow window brings it out.
  button.focus()
  const { left, width, top, height } = button.getBoundingClientRect()
  hand.style.left = `${left + width / 2}px`
  hand.style.top = `${top + height / 2}px`
  button.classList.add('pointed-at')
  const ending = new AbortController()
  const end = () => {
    ending.abort()
    hand.remove()
    button.classList.remove('pointed-at')
  }
  for (const deed of ['pointerdown', 'keydown'])
    addEventListener(deed, end, { signal: ending.signal, capture: true })
  setTimeout(end, SHOWN_MS)
}
