import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { htmlToDoc } from '../editor/document/html'
import { DEFAULT_PAGE } from '../editor/document/types'
import { platformApi } from '../shell/platformApi'
import type { App as AppModel } from './app'
import { loadDocument } from './files/documents'
import { showProgram } from './testProgram'

const soon = vi.waitFor
const see = (selector: string) => soon(() => expect(document.querySelector(selector)).not.toBeNull())
const press = (keys: string) => userEvent.keyboard(keys)

let app: AppModel

const LESSON = '<p>Câu 1. Một</p><p>Lời giải. Vì thế.</p><p>Câu 2. Hai</p><p>Câu 3. Ba</p>'

/** The document is open, its caret behind "Một", and F5 was pressed. */
beforeEach(async () => {
  vi.spyOn(platformApi, 'fullscreen').mockResolvedValue(true)
  app = showProgram('vanphong')
  await soon(() => expect(app.state.get().opened).toBe(1))
  app.state.set({ role: 'toan', zoom: 90, screens: [] })
  loadDocument(app, { content: htmlToDoc(LESSON), page: DEFAULT_PAGE })
  app.editor.commands.setTextSelection(8)
  // The command `focus` would take the focus in a later frame, perhaps from the board.
  app.editor.view.focus()
  await press('{F5}')
  await see('.question-card')
})

afterEach(() => {
  vi.restoreAllMocks()
})

/** Draws a line on a surface, by places in pixels from its corner. */
async function draw(selector: string, ...places: [number, number][]) {
  const surface = document.querySelector(selector)!
  const { left, top } = surface.getBoundingClientRect()
  const init = ([x, y]: [number, number]) => ({
    bubbles: true,
    pointerId: 1,
    buttons: 1,
    clientX: left + x,
    clientY: top + y,
  })
  const send = (type: string, place: [number, number], coalescedEvents: PointerEvent[] = []) =>
    surface.dispatchEvent(new PointerEvent(type, { ...init(place), coalescedEvents }))
  vi.spyOn(Element.prototype, 'setPointerCapture').mockImplementation(() => {})
  send('pointerdown', places[0])
  // As engines report a fast pen: several places at once.
  const reports = places.slice(1).map((place) => new PointerEvent('pointermove', init(place)))
  if (reports.length) send('pointermove', places.at(-1)!, reports)
  send('pointerup', places.at(-1)!)
  await Promise.resolve()
}

const card = () => document.querySelector('.question-card')?.textContent
const strokes = () => app.state.get().live.doc.strokes.length

test('a question that was written on before choices stood in columns keeps its lines under the ink', async () => {
  const ink = { strokes: [{ tool: 'pen', color: '#d32f2f', width: 4, pts: [[0, 0.1]] }], items: [] }
  const content = htmlToDoc('<p>Câu 1. Một</p><p>A. 1</p><p>B. 2</p><p>C. 3</p><p>D. 4</p>')
  const columns = () => document.querySelector('.on-question table')
  loadDocument(app, { content, page: DEFAULT_PAGE, live: { qs: { '|Câu 1|đề': ink } } })
  await soon(() => expect(card()).toContain('D. 4'))
  expect(columns()).toBeNull()
  await userEvent.click(document.querySelector('[title^="Xóa tất cả nét"]')!)
  await soon(() => expect(columns()).not.toBeNull())
  await press('{Control>}z{/Control}')
  await soon(() => expect(columns()).toBeNull())
})

test('keys for the board never reach the exam, and leaving gives back caret, zoom and window', async () => {
  const { doc } = app.editor.state
  expect(card()).toContain('Câu 1. Một')
  expect(card()).not.toContain('Vì thế')
  await press(' b')
  expect(card()).toContain('Câu 2. Hai')
  await press('{ArrowRight}{ArrowRight}{ArrowRight}')
  expect(card()).toContain('Câu 3. Ba')
  await press('{PageUp}{Backspace}{Enter}x')
  expect(card()).toContain('Câu 2. Hai')
  expect(app.state.get().zoom).toBeGreaterThan(90)

  // Escape closes what is open, one thing at a time.
  await userEvent.click(document.querySelector('[title="Công cụ dạy học"]')!)
  await see('.board-menu-row')
  await press('b{Escape}')
  expect(card()).toContain('Câu 2. Hai')
  await press('{F1}')
  await see('.guide')
  await press('{Escape}')
  expect(document.querySelector('.guide')).toBeNull()
  expect(card()).toContain('Câu 2. Hai')
  await press('{Escape}')
  expect(card()).toBeUndefined()
  await press('{Escape}')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  expect(app.editor.state.doc.eq(doc)).toBe(true)
  expect(app.editor.state.selection.from).toBe(8)
  expect(app.state.get()).toMatchObject({ zoom: 90, changed: false })
  expect(vi.mocked(platformApi.fullscreen).mock.calls).toEqual([[true], [false]])
})

test('each gesture is one step of undo, and another document has steps of its own', async () => {
  await press('{Escape}')
  await draw('.page-ink', [100, 100], [150, 120], [200, 100])
  await draw('.page-ink', [100, 200], [150, 220], [200, 200])
  expect(app.state.get().live.doc.strokes.map(({ pts }) => pts.length)).toEqual([3, 3])
  await press('t')
  await draw('.page-ink', [150, 50], [150, 110], [150, 230])
  expect(strokes()).toBe(0)
  await press('{Control>}z{/Control}')
  expect(strokes()).toBe(2)
  await press('{Control>}zzyz{/Control}')
  expect(strokes()).toBe(0)
  await press('{Control>}y{/Control}')
  expect(strokes()).toBe(1)

  loadDocument(app, { content: htmlToDoc('<p>Khác</p>'), page: DEFAULT_PAGE, live: app.state.get().live })
  await press('{Control>}zz{/Control}')
  expect(strokes()).toBe(1)
})

test('the board on show exists after every undo', async () => {
  await userEvent.click(document.querySelector('[title="Thêm bảng trắng mới"]')!)
  await see('.ground-xanh')
  await userEvent.click(document.querySelector('.ground-xanh')!)
  await see('.board-sheet.ground-xanh')
  await press('{Control>}z{/Control}')
  expect(document.querySelector('.ground-xanh')).toBeNull()
  expect(card()).toContain('Câu 1')
})

test('the page shows no answer until the teacher lets it', async () => {
  const content = htmlToDoc(
    '<p>Câu 1. Chọn</p><p>A. 1</p><p><u>B</u>. 2</p><p>C. 3</p><p>Lời giải</p><p>Vì thế.</p><p>Câu 2. Hai</p><p>BẢNG ĐÁP ÁN</p><p>1B</p>',
  )
  loadDocument(app, { content, page: DEFAULT_PAGE })
  await press('{Escape}')
  /** The text, without the buttons beside it. */
  const seen = () => {
    const { dom } = app.editor.view
    const buttons = [...dom.querySelectorAll('button')].map(({ textContent }) => textContent)
    // biome-ignore lint/performance/useDomNodeTextContent: exactly what is seen
    return dom.innerText.split(/\n+/).filter((line) => line && !buttons.includes(line))
  }
  expect(seen()).toEqual(['Câu 1. Chọn', 'A. 1', 'B. 2', 'C. 3', 'Câu 2. Hai'])
  expect(getComputedStyle(document.querySelector('.ProseMirror u')!).textDecorationLine).toBe('none')
  await userEvent.click(document.querySelector('[title="Công cụ dạy học"]')!)
  await soon(() => expect(document.querySelector('.board-menu-row')).not.toBeNull())
  await userEvent.click(
    [...document.querySelectorAll('.board-menu-row')].find((row) => /lời giải/.test(row.textContent))!,
  )
  expect(seen()).toHaveLength(9)
  expect(app.state.get().changed).toBe(false)
  // After the lesson the class still looks on, until the first key in the text.
  await press('{Escape}')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  await press('{PageDown}')
  expect(seen()).not.toContain('Vì thế.')
  await press('{ArrowRight}')
  expect(seen()).toContain('Vì thế.')
})

test('a text on the board has its keys to itself', async () => {
  await press('{Escape}v')
  await draw('.page-ink', [100, 100])
  await press('Ddusng b{Shift>}{Enter}{/Shift}hai{Escape}')
  expect(app.state.get().live.doc.items).toMatchObject([{ kind: 'text', content: 'Đúng b\nhai' }])
  expect(document.querySelector('.page-ink')?.getAttribute('data-tool')).toBe('text')
  // One that stays empty leaves nothing behind.
  await draw('.page-ink', [100, 300])
  await press('{Escape}')
  expect(app.state.get().live.doc.items).toHaveLength(1)
})

test('the calculator has its keys to itself', async () => {
  await userEvent.click(document.querySelector('.calculator-button')!)
  await see('.calculator')
  await press('12{Escape} 6/4={ArrowRight}')
  expect(document.querySelector('.calculator .upper')?.textContent).toBe('6÷4')
  expect(card()).toContain('Câu 1. Một')
})

test('a solid stands beside its own question only, and Escape closes it alone', async () => {
  const frame = () => document.querySelector('.dyn-frame')
  const content = htmlToDoc("<p>Câu 1. Cho hình lập phương ABCD.A'B'C'D'. Tính góc.</p><p>Câu 2. Hai</p>")
  loadDocument(app, { content, page: DEFAULT_PAGE })
  await see('[title$="tự xoay 3D"]')
  await userEvent.click(document.querySelector('[title$="tự xoay 3D"]')!)
  await see('.dyn-frame svg.solid-svg')
  await press('{ArrowRight}')
  expect(card()).toContain('Hai')
  expect(frame()).toBeNull()
  await press('{ArrowLeft}')
  await see('.dyn-frame svg.solid-svg')
  await press('{Escape}')
  expect(frame()).toBeNull()
  expect(card()).toContain('lập phương')
})

test('a formula is written where the pointer is; the press that ends it draws nothing', async () => {
  await press('{Escape}{Control>}m{/Control}')
  await soon(() => expect(document.activeElement?.localName).toBe('math-field'))
  await press('x^2')
  await userEvent.click(document.querySelector('.formula-shield')!, { position: { x: 9, y: 99 } })
  await soon(() => expect(app.state.get().live.doc.items).toMatchObject([{ kind: 'math', content: 'x^2' }]))
  expect(strokes()).toBe(0)
})

test('only “Gõ chữ” writes in the document', async () => {
  await press('g')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  await press('b')
  expect(app.editor.getText()).toContain('b')
  expect(app.state.get().live.doc.strokes).toEqual([])
  await press('{Escape}')
  await soon(() => expect(document.querySelector('.live-board')).toBeNull())
})
