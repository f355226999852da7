import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Editor } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import type { Locator } from 'playwright'
import { seededRandom } from '../ui/common/seededRandom'
import { everyKind } from './everyKind'
import type { Started } from './harness'

declare const editor: Editor
/** The document as it was before the latest action. */
declare let before: Node
/** Whether a dialog or screen lies over the program's bars. */
declare const isCovered: () => boolean

const WORDS = [
  ...['Cho hafm soos ', 'x^2+1=0 ', 'Caau 7. ', 'A. ', 'a) ', 'www.abc.vn ', '"'],
  ...['- ', '1. ', '> ', '# '],
]
const MOVES = [
  'ArrowUp',
  'ArrowDown',
  'ArrowLeft',
  'ArrowRight',
  'Home',
  'End',
  'Control+Home',
  'Control+End',
]
const EDITS = ['Enter', 'Backspace', 'Delete', 'Tab', 'Shift+Tab', 'Shift+Enter', 'Control+Backspace']
const FORMATS = [
  ...['Control+b', 'Control+i', 'Control+u', 'Control+e', 'Control+Alt+1', 'Control+Alt+0', 'Control+Alt+c'],
  ...['Control+Shift+b', 'Control+Shift+7', 'Control+Shift+8', 'Control+Shift+e', 'Control+Enter'],
  ...['Alt+1', 'Alt+2', 'Alt+3', 'Alt+4', 'Alt+5', 'Alt+Enter'],
]
/** The first tabs; the others open dialogs. */
const TABS = 3
/** Buttons that leave the document or ask the computer, and those of menus, which say nothing. */
const NOT_PRESSED = /^$|Lưu|Mở|In |Thiết lập|Mẫu đề|ảnh|Tìm|Thay/
/** Characters of a stored document; what is pasted again and again would outgrow every teacher's. */
const LARGE = 60_000

interface RobotFile {
  path: string
  /** What was on the page when it was saved. */
  stood: string
}

/**
 * A user who never tires: writes, pastes between documents, takes back, saves and opens again, by keys and clicks.
 * Fails as soon as a document isn't what its file can hold, or opens otherwise than it stood.
 */
export async function letRobotWork(started: Started, folder: string, seed: number, actions: number) {
  const { page, program, answers } = started
  const { keyboard, mouse } = page
  Object.assign(answers, { openFiles: [], saveFile: null, ask: 0 })
  await page.evaluate(() => {
    const isCovered = () => !document.elementFromPoint(innerWidth / 2, 5)?.closest('.top-bar')
    Object.assign(window, document.querySelector('.ProseMirror'), { isCovered })
  })
  const draw = seededRandom(seed)
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(draw() * items.length)]
  const files: RobotFile[] = [1, 2, 3].map((n) => ({ path: join(folder, `Bài ${n}.mathdoc`), stood: '' }))
  let [open] = files
  const done: string[] = []
  const errors: string[] = []
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message))

  /** Somewhere in the document, brought into view. */
  const place = () =>
    page.evaluate(
      ([which, x, y]) => {
        const elements = editor.view.dom.querySelectorAll('*:not(svg *)')
        const element = elements[Math.floor(which * elements.length)] ?? editor.view.dom
        element.scrollIntoView({ block: 'center' })
        const { left, top, width, height } = element.getBoundingClientRect()
        return [left + x * width, top + y * height] as const
      },
      [draw(), draw(), draw()],
    )
  const press = async (key: string, most = 1) => {
    for (let i = Math.ceil(draw() * most); i > 0; i--) await keyboard.press(key)
  }
  /** A dialog that an earlier click has opened may come late, and lie over the button. */
  const click = (button: Locator) => button.click({ timeout: 3000 }).catch(leaveDialogs)
  const pressButton = async (selector: string) => {
    const button = pick(await page.locator(`${selector} button:enabled:visible`).all())
    const title = (await button?.getAttribute('title')) ?? ''
    if (NOT_PRESSED.test(title)) return
    done.push(title)
    await click(button)
  }

  const ACTIONS: Record<string, () => Promise<unknown>> = {
    click: async () => mouse.click(...(await place())),
    async selectByMouse() {
      await mouse.click(...(await place()))
      await keyboard.down('Shift')
      await mouse.click(...(await place()))
      await keyboard.up('Shift')
    },
    async drag() {
      await mouse.move(...(await place()))
      await mouse.down()
      await mouse.move(...(await place()), { steps: 3 })
      await mouse.up()
    },
    move: () => press(pick(MOVES), 8),
    select: () => press(`Shift+${pick(MOVES)}`, 8),
    selectAll: () => press('Control+a'),
    write: () => keyboard.type(pick(WORDS)),
    edit: () => press(pick(EDITS), 3),
    format: () => press(pick(FORMATS)),
    cut: () => press('Control+x'),
    paste: () => press('Control+v', 2),
    undo: () => press('Control+z', 6),
    redo: () => press('Control+y', 6),
    async button() {
      await click(page.locator(`.ribbon-tabs [role=tab]:nth-child(${Math.ceil(draw() * TABS)})`))
      await pressButton('.ribbon')
      await pressButton('.dropdown:popover-open')
    },
    async carry() {
      await pick([ACTIONS.selectByMouse, ACTIONS.selectByMouse, ACTIONS.select])()
      await press(pick(['Control+c', 'Control+x']))
      await pick([ACTIONS.click, ACTIONS.move, ACTIONS.otherFile])()
      await press('Control+v', 2)
    },
    async otherFile() {
      await save()
      const file = pick(files)
      if (file.stood.length > LARGE || draw() < 0.2) await fill(file)
      await openFile(file)
    },
  }
  const names = [...Object.keys(ACTIONS), 'carry', 'carry']

  /** The document, and its letters as the screen shows them, without what is drawn or offered between them. */
  const content = () =>
    page.evaluate(() => {
      const letters = document.createTreeWalker(editor.view.dom, NodeFilter.SHOW_TEXT)
      let shown = ''
      while (letters.nextNode()) {
        const { parentElement, nodeValue } = letters.currentNode
        if (!parentElement!.closest('[contenteditable=false]')) shown += nodeValue
      }
      return JSON.stringify([editor.getJSON(), shown])
    })
  const remember = () =>
    page.evaluate(() => {
      before = editor.state.doc
    })

  async function fill(file: RobotFile): Promise<void> {
    const numbers = Array.from({ length: 997 }, draw)
    const stored = { format: 'mathdoc', version: 1, content: await page.evaluate(everyKind, numbers) }
    await writeFile(file.path, JSON.stringify(stored))
    file.stood = ''
  }

  async function save(): Promise<void> {
    await keyboard.press('Control+s')
    await page.waitForFunction(() => !document.title.startsWith('•') || isCovered())
    // An exam first asks for its codes.
    if (await page.locator('.exam-set').isVisible()) {
      await keyboard.press('Control+s')
      await page.locator('.exam-set').waitFor({ state: 'hidden' })
    }
    open.stood = await content()
    // What an earlier click has opened may come late, and keep the keys.
    if (!(await page.title()).startsWith('•')) return
    await leaveDialogs()
    await save()
  }

  async function openFile(file: RobotFile): Promise<void> {
    await remember()
    await program.openFile(file.path)
    await page.waitForFunction(() => editor.state.doc !== before || isCovered())
    const told = await page.getByText(/^(Không mở được|Thiếu)/).allInnerTexts()
    if (told.length) throw new Error(`${file.path}: ${told}`)
    open = file
    const now = await content()
    if (file.stood && now !== file.stood)
      throw new Error(`${file.path} was saved as\n${file.stood}\nand opened as\n${now}`)
  }

  async function leaveDialogs(): Promise<void> {
    const isAway = () => !isCovered() && !document.querySelector('.quick-formula, .dropdown:popover-open')
    for (let tries = 0; !(await page.evaluate(isAway)); tries++) {
      if (tries > 300) throw new Error('Escape leaves something open.')
      await keyboard.press('Escape')
      // The spreadsheet is left by its button alone.
      await page.evaluate(() =>
        document.querySelector<HTMLElement>('.sheet-editor > header [title="Đóng"]')?.click(),
      )
    }
  }

  async function act(): Promise<void> {
    const action = pick(names)
    done.push(action)
    await remember()
    await ACTIONS[action]()
    await leaveDialogs()
    await page.evaluate(() => editor.state.doc.check())
    if (errors.length) throw new Error(errors.join('\n'))
  }

  try {
    for (const file of files) await fill(file)
    await openFile(open)
    for (let i = 0; i < actions; i++) await act()
    await save()
    for (const file of files) await openFile(file)
  } catch (error) {
    const failed = `dist/robot-${seed}.json`
    await writeFile(failed, await page.evaluate(() => JSON.stringify(before)).catch(String))
    const last = done.slice(-12).join(', ')
    throw new Error(`Seed ${seed}, at ${done.length}: ${last}. The document before: ${failed}`, {
      cause: error,
    })
  }
}
