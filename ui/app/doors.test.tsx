import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { platformApi } from '../shell/platformApi'
import { ROLES } from '../shell/roles'
import { COMMANDS } from './commands'
import { isFor, isHere } from './commands/command'
import { showDesk } from './testProgram'

/** Screens are fetched on demand, which takes a while on a busy machine. */
const soon = vi.waitFor

/** Whether nobody can see it whole, nor scroll to it. */
function isCut(element: Element): boolean {
  const { left, top, right, bottom } = element.getBoundingClientRect()
  for (let around: Element | null = element; around; around = around.parentElement) {
    const { overflow, position } = getComputedStyle(around)
    const box = around.getBoundingClientRect()
    if (/auto|scroll/.test(overflow)) return false
    if (/hidden|clip/.test(overflow) && (left < box.left || right > box.right || bottom > box.bottom))
      return true
    if (position === 'fixed') break
  }
  return left < 0 || top < 0 || right > innerWidth || bottom > innerHeight
}

const cutOff = () =>
  [...document.querySelectorAll('button, input, select, textarea, h2')]
    .filter((element) => element.checkVisibility({ visibilityProperty: true }) && isCut(element))
    .map((element) => element.outerHTML.slice(0, 160))

const spoken = (text: string) => text.replace(/\s+/g, ' ').trim().toLowerCase()

/** Whoever speaks to the computer says what stands on a button. */
const misnamed = () =>
  [...document.querySelectorAll<HTMLElement>('button[aria-label]')]
    .filter((button) => {
      // biome-ignore lint/performance/useDomNodeTextContent: words that a small window leaves out don't count
      const seen = button.innerText
      return button.checkVisibility() && !spoken(button.ariaLabel!).includes(spoken(seen))
    })
    .map((button) => button.outerHTML.slice(0, 160))

test.each(ROLES)(
  '$name: each screen is two clicks away, is called what its door calls it, and nothing is cut off at 1280 × 720',
  async ({ id, features }) => {
    // Without the web service its menus lead nowhere.
    vi.spyOn(platformApi, 'examAddress').mockResolvedValue(location.origin)
    const app = await showDesk(id)
    for (const tab of document.querySelectorAll<HTMLElement>('.ribbon-tabs button')) {
      tab.click()
      await soon(() => expect(tab.ariaSelected).toBe('true'))
      expect(cutOff()).toEqual([])
      expect(misnamed()).toEqual([])
    }
    for (const command of COMMANDS.filter((one) => isFor(one, features) && isHere(one))) {
      if (!command.door || !command.screen) continue
      const button = () => document.querySelector(`.top-bar .tb-${command.id}`)!
      if (!button()) await userEvent.click(document.querySelector(`.menu-of-${command.door}`)!)
      await soon(() => expect(button()).not.toBeNull())
      await userEvent.click(button())
      await soon(() => expect(app.state.get().screens.at(-1)?.id).toBe(command.screen))
      await soon(() =>
        expect(document.querySelector('#root > :not(.bars, .workspace, .notice)')).not.toBeNull(),
      )
      // What it reads first comes a moment later.
      await new Promise((resolve) => setTimeout(resolve, 200))
      expect(cutOff(), command.title).toEqual([])
      expect(misnamed(), command.title).toEqual([])
      const names = [...document.querySelectorAll('dialog > header h2')].map((name) => name.textContent)
      // The board and the slides have no heading, and some doors lead to one part of a room.
      const isPart = COMMANDS.find((one) => one.door && one.screen === command.screen) !== command
      if (names.length && !isPart) expect(names.join().toLowerCase()).toContain(command.title.toLowerCase())
      app.state.set({ screens: [] })
    }
  },
)

test('a door’s list has the keys and gives them back to the text', async () => {
  const app = await showDesk('toan')
  const press = (door: string) => userEvent.click(document.querySelector(`.menu-of-${door}`)!)
  const focused = () => document.activeElement?.className
  await press('bank')
  await soon(() => expect(focused()).toBe('dropdown'))
  await userEvent.keyboard('{ArrowDown}{ArrowDown}m')
  expect(focused()).toContain('tb-matrix')
  await userEvent.keyboard('{ArrowRight}')
  await soon(() => expect(focused()).toContain('tb-live'))
  // The mouse opens the next list by coming to it, and the press that follows leaves it open.
  await press('tests')
  await soon(() => expect(document.querySelector('.tb-omr')).not.toBeNull())
  await press('tests')
  await soon(() => expect(document.querySelector('.tb-omr')).toBeNull())
  await press('tests')
  await soon(() => expect(document.querySelector('.tb-omr')).not.toBeNull())
  await userEvent.keyboard('{Escape}')
  expect(app.editor.isFocused).toBe(true)
  await press('bank')
  await soon(() => expect(focused()).toBe('dropdown'))
  await userEvent.click(document.querySelector('.workspace')!, { position: { x: 5, y: 300 } })
  await soon(() => expect(app.editor.isFocused).toBe(true))
  expect(document.querySelector('.tb-matrix')).toBeNull()
})
