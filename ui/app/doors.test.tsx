import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { ROLES, type RoleId } from '../shell/roles'
import { COMMANDS } from './commands'
import { isFor } from './commands/command'
import { helpsFor } from './helps'
import { pointAtControl } from './pointAtControl'
import { showProgram } from './testProgram'

/** Screens are fetched on demand, which takes a while on a busy machine. */
const soon = vi.waitFor

const EXAM = [1, 2, 3]
  .map((n) => `<p>Câu ${n}. Số nào lớn nhất?</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>`)
  .join('')

async function begin(role: RoleId) {
  await page.viewport(1280, 720)
  const app = showProgram(role)
  // Each role has a start screen of its own.
  await soon(() => expect(app.state.get().screens).toHaveLength(1))
  app.state.set({ screens: [] })
  app.editor.commands.setContent(EXAM)
  app.editor.view.focus()
  return app
}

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

test.each(ROLES)(
  '$name: each screen is two clicks away, and nothing is cut off at 1280 × 720',
  async ({ id, features }) => {
    const app = await begin(id)
    for (const tab of document.querySelectorAll<HTMLElement>('.ribbon-tabs button')) {
      tab.click()
      await soon(() => expect(tab.ariaSelected).toBe('true'))
      expect(cutOff()).toEqual([])
    }
    for (const command of COMMANDS.filter((one) => isFor(one, features))) {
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
      app.state.set({ screens: [] })
    }
  },
)

test('a door’s list has the keys and gives them back to the text', async () => {
  const app = await begin('toan')
  const press = (door: string) => userEvent.click(document.querySelector(`.menu-of-${door}`)!)
  const focused = () => document.activeElement?.className
  await press('bank')
  await soon(() => expect(focused()).toBe('dropdown'))
  await userEvent.keyboard('{ArrowDown}{ArrowDown}r')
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

test('a hand points at the button of a command, whatever has to be opened for it', async () => {
  const app = await begin('toan')
  for (const [id, found] of Object.entries({
    theme: true,
    bank: true,
    renumber: true,
    docx: true,
    practice: false,
  })) {
    expect(await pointAtControl(app, COMMANDS.find((command) => command.id === id)!), id).toBe(found)
    const marked = document.querySelector('.pointed-at')
    expect(marked?.matches(`.tb-${id}`) ?? false).toBe(found)
    await userEvent.keyboard('{Escape}')
    expect(document.querySelector('.pointed-at, .pointing-hand, .dropdown:popover-open')).toBeNull()
  }
})

test.each(ROLES.filter(({ features }) => !features.study))(
  '$name: the assistant can point at every button that it tells of',
  async ({ id }) => {
    const app = await begin(id)
    const missing: string[] = []
    for (const help of helpsFor(app.state.get()).filter(({ place }) => place.length)) {
      const command = COMMANDS.find((one) => one.id === help.id)!
      if (!(await pointAtControl(app, command))) missing.push(help.id)
      await userEvent.keyboard('{Escape}')
    }
    expect(missing).toEqual([])
  },
)
