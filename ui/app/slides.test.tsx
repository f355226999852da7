/*
 * Drives the slide editor and the player in a real browser, from an exam text to slides and back.
 * Before each test the whole program is started, a short exam is loaded and F6 opens its slides.
 * The tests then act by keys, clicks and pointer events, and read the outcome both from the page
 * and from app.state. Slides and document are checked apart: work on the deck must not touch the
 * text in the editor.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { userEvent, page as view } from 'vitest/browser'
import { htmlToDoc } from '../editor/document/html'
import { DEFAULT_PAGE } from '../editor/document/types'
import { platformApi } from '../shell/platformApi'
import type { App as AppModel } from './app'
import { loadDocument } from './files/documents'
import { showProgram } from './testProgram'

const soon = vi.waitFor
/**
 * Waits until the selector finds something and fails when it doesn't in time, so it serves as a
 * check as well as a pause.
 */
const see = (selector: string) => soon(() => expect(document.querySelector(selector)).not.toBeNull())
const press = (keys: string) => userEvent.keyboard(keys)

let app: AppModel

/**
 * The underlined B marks the answer of the first question. The second has no options, just a text
 * to recognise its slide by.
 */
const EXAM = [
  '<p>Câu 1. Số nào chẵn?</p>',
  '<p>A. 1</p>',
  '<p><u>B</u>. 2</p>',
  '<p>C. 3</p>',
  '<p>Câu 2. Ba</p>',
]

// The order counts: the start must have opened its own page before its screen is closed and the
// exam loaded, and the exam must be there before F6 makes slides of it.
beforeEach(async () => {
  await view.viewport(1300, 800)
  vi.spyOn(platformApi, 'fullscreen').mockResolvedValue(true)
  app = showProgram('vanphong')
  await soon(() => expect(app.state.get().opened).toBe(1))
  app.state.set({ screens: [] })
  loadDocument(app, { content: htmlToDoc(EXAM.join('')), page: DEFAULT_PAGE })
  await press('{F6}')
  await see('.slide-sheet .slide')
})

afterEach(() => {
  vi.restoreAllMocks()
})

const shown = () => document.querySelector('.player-stage .slide')?.textContent
const titles = () => app.state.get().deck?.slides.map(({ els }) => els[0]?.html)

test('a class sees each question, then its answer, and no key reaches the exam', async () => {
  // ProseMirror documents are never changed in place, so finding this same object at the end
  // proves that no step has touched the text.
  const { doc } = app.editor.state
  await press('{F5}')
  await see('.slide-player')
  // The deck begins with a slide before question 1: the first space brings the question without a
  // ring, the second turns on the ring around B.
  await press(' ')
  expect(shown()).toContain('Số nào chẵn?')
  expect(document.querySelector('.player-stage .pr-ring.on')).toBeNull()
  await press(' ')
  expect(document.querySelector('.player-stage .pr-ring.on')?.textContent).toBe('B')
  // Both Escapes must leave the player open, because the space after them still has to bring
  // question 2.
  await press('b{Escape}v{Escape} ')
  expect(shown()).toContain('Ba')
  await press('{Escape}')
  await see('.slide-editor')
  // Only looking at the slides is no change of the document.
  expect(app.state.get()).toMatchObject({ deck: undefined, changed: false })
  await press('{Escape}')
  await soon(() => expect(app.state.get().screens).toEqual([]))
  expect(app.editor.state.doc).toBe(doc)
})

test('ink on a slide stays on its word when the letters grow, and back', async () => {
  await press('{F5}')
  await see('.slide-player')
  await press(' v')
  const stage = document.querySelector('.player-stage')!
  const boxOf = (selector: string) => stage.querySelector(selector)!.getBoundingClientRect()
  // The options may stand in a table or in plain paragraphs; the selector fits both.
  const word = () => boxOf('.doc-content td:last-child p, .doc-content p:last-child')
  const { left, top, height } = word()
  // No active pointer stands behind a dispatched event, so the real setPointerCapture would throw
  // for pointerId 1.
  vi.spyOn(Element.prototype, 'setPointerCapture').mockImplementation(() => {})
  const surface = stage.querySelector('.player-ink-layer')!
  for (const [type, x] of [
    ['pointerdown', 0],
    ['pointermove', 20],
    ['pointerup', 20],
  ] as const)
    surface.dispatchEvent(
      new PointerEvent(type, {
        bubbles: true,
        pointerId: 1,
        buttons: 1,
        clientX: left + x,
        clientY: top + height / 2,
      }),
    )
  // Measured in heights of the word, the distance doesn't depend on the letter size: 10 px beside
  // a 20 px word is 0.5, and so is 20 px beside a 40 px one.
  const place = () => {
    const [ink, text] = [boxOf('.ink:not(.wet) path'), word()]
    return [(ink.left - text.left) / text.height, (ink.top - text.top) / text.height]
  }
  // place() would throw as long as there is no finished stroke to measure.
  await soon(() => expect(stage.querySelector('.ink:not(.wet) path')).not.toBeNull())
  const drawn = place()
  const heights = new Set([height])
  // Three up, five down and two up add to zero, so sizes above and below the first one are passed.
  for (const keys of ['+++', '-----', '++']) {
    await press(keys)
    heights.add(word().height)
    const now = place()
    expect(now[0]).toBeCloseTo(drawn[0], 1)
    expect(now[1]).toBeCloseTo(drawn[1], 1)
  }
  // Without at least three different heights the ink would have stayed in place merely because
  // nothing grew.
  expect(heights.size).toBeGreaterThan(2)
})

test('what is pressed while a screen still loads stays out of the text', async () => {
  const { doc } = app.editor.state
  for (const [key, screen] of [
    ['{F6}', '.slide-sheet .slide'],
    ['{F1}', '.guide'],
  ]) {
    // Closes the slides of the setup in the first round and those just opened in the second.
    await press('{Escape}')
    await soon(() => expect(app.editor.isFocused).toBe(true))
    // The letters follow the key at once, before the screen can be waited for.
    await press(`${key} ab`)
    await see(screen)
  }
  expect(app.editor.state.doc.eq(doc)).toBe(true)
})

test('a typed text and a held arrow are one step each, and a number is taken when it is left, within its limits', async () => {
  await press('{PageDown}')
  const title = document.querySelector('.framed .slide-text')!
  await userEvent.dblClick(title)
  await see('.slide-text.edited')
  await press('Câu đầu{Escape}')
  await soon(() => expect(titles()?.[1]).toBe('Câu đầu'))
  // Each press moves by one, from 64 to 67. A single undo must go back to 64, not to 66.
  await press('{ArrowRight}{ArrowRight}{ArrowRight}')
  const place = () => app.state.get().deck!.slides[1].els[0]
  expect(place().x).toBe(67)
  await press('{Control>}z{/Control}')
  expect(place().x).toBe(64)

  const size = document.querySelector<HTMLInputElement>('.number-field input')!
  await userEvent.click(size)
  // While it's being typed the number stays in the field: the deck keeps 34 until Tab leaves it.
  // 999 is then refused and 36 stands.
  await press('36')
  expect(place().s.size).toBe(34)
  await press('{Tab}')
  expect(place().s.size).toBe(36)
  await userEvent.click(size)
  await press('999{Enter}')
  expect(place().s.size).toBe(36)

  // Typing counted letter by letter would need more than these three steps back to bring the old
  // title again.
  await press('{Escape}{Control>}zzz{/Control}')
  expect(titles()?.[1]).toBe('Câu 1')
})

test('Ctrl+S takes along the text that is being written, and a step back shows what it changes', async () => {
  const saveFile = vi.spyOn(platformApi, 'saveFile').mockResolvedValue({ path: 'Đề.mathdoc' })
  await press('{PageDown}')
  await userEvent.dblClick(document.querySelector('.framed .slide-text')!)
  await see('.slide-text.edited')
  await press('Câu đầu{Control>}s{/Control}')
  await soon(() => expect(saveFile).toHaveBeenCalledOnce())
  expect(saveFile.mock.lastCall![0].content).toContain('Câu đầu')
  // PageDown leaves the changed slide first, so the undo has to bring question 1 back into view.
  await press('{Escape}{PageDown}{Control>}z{/Control}')
  await soon(() =>
    expect(document.querySelector('.slide-sheet .slide')!.textContent).toContain('Số nào chẵn?'),
  )
})
