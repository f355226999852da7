/*
 * Starts the whole program anew in each test and checks what meets at that moment: the home
 * screen, typing that comes early, files handed over, an autosave and the closing of the window.
 * The shell is played by the tests: hooks put into platformApi keep the listeners that the start
 * registers, and handOver and closeWindow call them. What must happen is waited for; what must not
 * happen is checked after a fixed pause.
 */
import type { Node } from '@tiptap/pm/model'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import type { OpenedFile } from '../../bridge/files'
import { notify } from '../common/notice'
import { htmlToDoc } from '../editor/document/html'
import { serializeMathDoc } from '../editor/document/mathDoc'
import { DEFAULT_PAGE } from '../editor/document/types'
import { platformApi } from '../shell/platformApi'
import { openScreen } from './app'
import { newDocument } from './home'
import { showProgram } from './testProgram'

/**
 * Title and only paragraph are the same, so the editor's text tells which file is open.
 */
const fileOf = (title: string): string =>
  serializeMathDoc({ title, content: htmlToDoc(`<p>${title}</p>`), page: DEFAULT_PAGE, created: null })

const soon = vi.waitFor

/**
 * Both do nothing until showProgram has run; each start then puts its own listener in their place.
 */
let handOver = (_file: OpenedFile) => {}
let closeWindow = () => {}
const readyToClose = vi.fn(async () => true)
// These must be set before a program starts, since start() asks for them just once and skips a
// hook that isn't there. Each registration answers a function because start() calls it when it
// stops.
beforeAll(() => {
  platformApi.onClosing = (listener) => {
    closeWindow = () => listener(null)
    return () => {}
  }
  platformApi.readyToClose = readyToClose
  platformApi.onOpenFile = (listener) => {
    handOver = listener
    return () => {}
  }
})
afterAll(() => {
  delete platformApi.onOpenFile
  delete platformApi.onClosing
  delete platformApi.readyToClose
})

/**
 * Compares the whole text of the button and gives undefined when there is none, which the tests
 * use to check that a question is gone.
 */
const button = (text: string) =>
  [...document.querySelectorAll('button')].find((one) => one.textContent === text)

test('whoever writes at once writes on: neither the home nor the first formula takes a key away', async () => {
  const app = showProgram('toan')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  // Enter ends each formula and the text goes on behind it, where "vaf" becomes "và". Control+Home
  // then shows that the caret is free to leave the last formula.
  await userEvent.keyboard('Cho $x^2+3x+1{Enter} vaf $1/2{Enter}.{Control>}{Home}{/Control}A. ')
  // A formula has no text of its own, so its LaTeX is written out between dollar signs to compare
  // the whole line.
  const serializers = { mathInline: ({ node }: { node: Node }) => `$${node.attrs.latex}$` }
  await soon(() =>
    expect(app.editor.getText({ textSerializers: serializers })).toBe('A. Cho $x^2+3x+1$ và $\\frac{1}{2}$.'),
  )
  expect(document.querySelector('dialog')).toBeNull()
})

test('whoever writes over the templates of an empty page has the page', async () => {
  const app = showProgram('toan')
  const isAtHome = () => soon(() => expect(document.querySelector('dialog')).not.toBeNull())
  await isAtHome()
  // Closes the home of the start, so that the next dialog can only come from newDocument.
  await userEvent.keyboard('{Escape}')
  newDocument(app)
  await isAtHome()
  // The keys go in while the dialog is open: it has to give way without losing one, and "DDeef"
  // has to arrive as "Đề".
  await userEvent.keyboard('DDeef 1')
  await soon(() => expect(app.editor.getText()).toBe('Đề 1'))
  expect(document.querySelector('dialog')).toBeNull()
})

test('a window that is closed while a file is being made waits for it', async () => {
  showProgram('toan')
  await soon(() => expect(document.querySelector('dialog')).not.toBeNull())
  // Each work() hangs until its entry here is called. ends[1] comes into being only after
  // ends[0]() has let the second step begin.
  const ends: (() => void)[] = []
  const work = () => new Promise<void>((resolve) => ends.push(resolve))
  const made = work()
  notify('Đang tạo các mã đề…', made)
  made.then(() => notify('Đang lưu vào thư mục…', work()))
  // Asking twice must give one question. A second one would still show its button after the click
  // below.
  closeWindow()
  closeWindow()
  await soon(() => expect(button('Đợi xong rồi đóng')).toBeDefined())
  button('Đợi xong rồi đóng')!.click()
  await soon(() => expect(document.querySelector('.notice')?.textContent).toContain('tự đóng'))
  expect(button('Đợi xong rồi đóng')).toBeUndefined()
  expect(readyToClose).not.toHaveBeenCalled()
  ends[0]()
  // The second step is no second question.
  await new Promise((resolve) => setTimeout(resolve, 1200))
  expect(button('Đợi xong rồi đóng')).toBeUndefined()
  expect(readyToClose).not.toHaveBeenCalled()
  // Only now is nothing left to wait for, and the shell gets its answer without another click.
  ends[1]()
  await soon(() => expect(readyToClose).toHaveBeenCalledWith('close'))
})

test('a file that a second start hands over waits until it’s settled what a crash left', async () => {
  // Has to be written before the program starts, because the start looks for it right away.
  await platformApi.writeAutosave(fileOf('Bài dở'))
  const app = showProgram('toan')
  await soon(() => expect(button('Khôi phục')).toBeDefined())
  handOver({ path: '/bai/De.mathdoc', content: fileOf('Đề'), binary: '' })
  // The file waits for the first document, which isn't settled while the question is open. Opened
  // too early, it could lead to an autosave over "Bài dở".
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(await platformApi.readAutosave()).toContain('Bài dở')

  button('Bỏ bản này')!.click()
  await soon(() => expect(app.editor.getText()).toBe('Đề'))
  // Nor do the templates for a new document lie over it.
  await soon(() => expect(document.querySelector('dialog')).toBeNull())
})

test('a double click on the file that is open takes none of its changes away', async () => {
  const app = showProgram('toan')
  await soon(() => expect(document.querySelector('dialog')).not.toBeNull())
  const file = { path: '/bai/De.mathdoc', content: fileOf('Đề'), binary: '', version: '1' }
  handOver(file)
  await soon(() => expect(app.editor.getText()).toBe('Đề'))
  // Makes the document differ from its file. The second handover has the same path, so it counts
  // as open already and isn't loaded again.
  app.editor.commands.insertContent('Bài mới. ')
  handOver(file)
  await new Promise((resolve) => setTimeout(resolve, 100))
  // Nor does it ask about them: saved now, they would still be missing in what was handed over.
  expect(document.querySelector('dialog')).toBeNull()
  expect(app.editor.getText()).toContain('Bài mới.')
})

test('the slides of one document don’t get into the next one', async () => {
  const app = showProgram('toan')
  await soon(() => expect(document.querySelector('dialog')).not.toBeNull())
  openScreen(app, 'slides')
  await soon(() => expect(document.querySelector('.slide-editor')).not.toBeNull())
  // The document is unchanged, so nothing is asked and the new file closes the slides of the old
  // one.
  handOver({ path: '/bai/De.mathdoc', content: fileOf('Đề'), binary: '' })
  await soon(() => expect(app.editor.getText()).toBe('Đề'))
  await soon(() => expect(document.querySelector('.slide-editor')).toBeNull())
})

test('handwriting comes with the first text that has it', async () => {
  const { editor } = showProgram('toan')
  const hasHand = () => [...document.fonts].some(({ family }) => family.includes('QOR Bút Mực'))
  editor.commands.setContent('<p>Đề</p>')
  // Leaves time for a font that would be loaded without need; only the text below names it.
  await new Promise((resolve) => setTimeout(resolve, 700))
  expect(hasHand()).toBe(false)
  editor.commands.setContent('<p><span style="font-family: \'QOR Bút Mực\', cursive">Thư</span></p>')
  await expect.poll(hasHand).toBe(true)
})
