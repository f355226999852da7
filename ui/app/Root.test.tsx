import { beforeEach, expect, test, vi } from 'vitest'
import { cdp, page, userEvent } from 'vitest/browser'
import { htmlToDoc } from '../editor/document/html'
import { serializeMathDoc } from '../editor/document/mathDoc'
import { DEFAULT_PAGE } from '../editor/document/types'
import { platformApi } from '../shell/platformApi'
import { writeSetting } from '../shell/settings'
import { type App as AppModel, openScreen } from './app'
import { loadDocument, storedDocument } from './files/documents'
import { showProgram } from './testProgram'

/** Screens are fetched on demand, which takes a while on a busy machine. */
const soon = vi.waitFor

let app: AppModel

beforeEach(async () => {
  app = showProgram('toan')
  // A teacher starts with the templates; Escape leaves the empty page.
  await soon(() => expect(document.querySelector('.new-document')).not.toBeNull())
  await userEvent.keyboard('{Escape}')
  await soon(() => expect(app.editor.isFocused).toBe(true))
})

test('an exam is written, answered, laid out and printed with the keyboard alone', async () => {
  let printed = (_done: boolean) => {}
  const print = vi.spyOn(platformApi, 'print').mockReturnValue(
    new Promise((resolve) => {
      printed = resolve
    }),
  )
  await userEvent.keyboard('{Alt>}1{/Alt}Tinhs ')
  await userEvent.keyboard('{Alt>}={/Alt}')
  await soon(() => expect(document.activeElement?.localName).toBe('math-field'))
  await userEvent.keyboard('1/2{ArrowRight}+sqrt3{Enter}')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  await userEvent.keyboard('{Tab}mootj{Tab}hai{Tab}ba{Tab}boons{Alt>}{Enter}{/Alt}{Tab}')
  await userEvent.keyboard('{Alt>}1{/Alt}Caau sau')

  // F10 goes to the tabs, and from "Trang đầu" one to the right lies "Soạn đề".
  await userEvent.keyboard('{F10}{ArrowRight}{Enter}{ArrowDown}')
  expect(document.activeElement?.textContent).toBe('Trắc nghiệm')
  document.querySelector<HTMLElement>('[title^="Tạo bảng đáp án"]')!.focus()
  await userEvent.keyboard('{Enter}{Escape}')
  expect(app.editor.isFocused).toBe(true)

  const html = app.editor.getHTML()
  expect(html).toContain('data-latex="\\frac{1}{2}+\\sqrt{3}"')
  expect(html).toMatch(/<span class="ans-key"[^>]*>(<strong>)?D/)
  expect(app.editor.getText()).toMatch(/Câu 1\..*Tính.*một.*bốn.*Câu 2\..*Câu sau.*BẢNG ĐÁP ÁN.*1.*2.*D/s)

  // The table of answers stays at home, whatever the impatient do.
  await userEvent.keyboard('{Control>}pp{/Control}')
  await soon(() => expect(document.activeElement?.textContent).toBe('Chỉ in đề'))
  await userEvent.keyboard('{Enter}')
  await soon(() => expect(print).toHaveBeenCalledExactlyOnceWith({ pageNumbers: true, textShift: 2.5 }))
  printed(true)
})

test('a press on the empty sheet goes on writing at the end', async () => {
  await userEvent.keyboard('a{Home}')
  await userEvent.click(document.querySelector('.page')!)
  await userEvent.keyboard('b')
  expect(app.editor.getText()).toBe('ab')
})

test('what is typed while an exam is read for its screen stays out of the text', async () => {
  app.editor.commands.setContent('<p>Câu 1. Số nào chẵn?</p><p>A. 1</p><p>B. 2</p>')
  const { doc } = app.editor.state
  await userEvent.keyboard('{F8}ab')
  await soon(() => expect(document.querySelector('.dialog')).not.toBeNull())
  expect(app.editor.state.doc.eq(doc)).toBe(true)
})

test('letters typed while a screen loads arrive in its field, and after Escape in the text', async () => {
  await userEvent.keyboard('{F2}giair')
  await soon(() => expect(document.activeElement).toHaveProperty('value', 'giải'))
  await userEvent.keyboard('{Escape}')
  await userEvent.keyboard('{Control>}{Shift>}m{/Shift}{/Control}{Escape}Tinhs')
  await soon(() => expect(app.editor.getText()).toBe('Tính'))
  expect(document.querySelector('.dialog')).toBeNull()
})

test('a price stays one, and the first undo after a formula gives back what was typed', async () => {
  writeSetting('qor.ime', 'off')
  const prices = 'He earns $5 an hour and she earns $7 an hour, or $20 million. It costs $3.'
  await userEvent.keyboard(`${prices}{Enter}$x^2$`)
  const shown = () =>
    app.editor.getText({
      blockSeparator: '\n',
      textSerializers: { mathInline: ({ node }) => `(${node.attrs.latex})` },
    })
  await soon(() => expect(shown()).toBe(`${prices}\n(x^2)`))
  await userEvent.keyboard('{Control>}z{/Control}')
  expect(shown()).toBe(`${prices}\n$x^2$`)
  writeSetting('qor.ime', null)
})

test('the pages of a document are counted before their number is told', async () => {
  const shown = [...document.querySelectorAll('.status-bar span')].find((part) =>
    / trang$/.test(part.textContent),
  )!
  const told = new Set<string>()
  const observer = new MutationObserver(() => told.add(shown.textContent))
  observer.observe(shown, { characterData: true, childList: true, subtree: true })
  for (const [paragraphs, pages] of [
    [60, '2 trang'],
    [200, '5 trang'],
  ] as const) {
    told.clear()
    loadDocument(app, { content: htmlToDoc('<p>x</p>'.repeat(paragraphs)), page: DEFAULT_PAGE })
    await soon(() => expect(shown.textContent).toBe(pages))
    told.delete('… trang')
    expect([...told]).toEqual([pages])
  }
  observer.disconnect()
})

test('Escape leaves every dialog and the text has the focus again, not before', async () => {
  const hasKeys = () => expect(document.querySelector('.dialog')?.contains(document.activeElement)).toBe(true)
  for (const id of ['guide', 'pageSetup', 'watermark', 'role'] as const) {
    openScreen(app, id)
    await soon(hasKeys)
    app.editor.view.focus()
    await soon(hasKeys)
    await userEvent.keyboard('{Escape}')
    await soon(() => expect(app.editor.isFocused).toBe(true))
    expect(document.querySelector('.dialog')).toBeNull()
  }
})

test('whoever double-clicks everything opens a menu and a dialog all the same, and leaves one', async () => {
  await page.viewport(1280, 720)
  const press = (name: string) =>
    userEvent.dblClick(document.querySelector(`:not([role=menu]) > [title^="${name}"]`)!)
  const title = () => document.querySelector('.dialog:last-of-type h2')?.textContent
  await press('Tệp')
  expect(document.querySelector('[role=menu]')?.checkVisibility()).toBe(true)
  await userEvent.keyboard('{Escape}')
  await press('Thiết lập trang')
  await soon(() => expect(title()).toBe('Thiết lập trang'))
  await press('Đóng')
  expect(title()).toBeUndefined()
})

test('Enter in a field accepts its dialog and adds no line to the text', async () => {
  await userEvent.keyboard('a')
  openScreen(app, 'pageSetup')
  const size = page.getByLabelText('Cỡ chữ (pt)')
  await expect.element(size).toBeVisible()
  ;(size.element() as HTMLInputElement).select()
  await userEvent.keyboard('14{Enter}')
  await soon(() => expect(app.editor.isFocused).toBe(true))
  expect(app.state.get().page.fontPt).toBe(14)
  expect(app.editor.getHTML()).toBe('<p>a</p>')
})

test('what is looked for comes into view, and is replaced without the mouse', async () => {
  app.editor.commands.setContent(`${'<p>a</p>'.repeat(300)}<p>Câu cuối</p>`)
  await userEvent.keyboard('{Control>}h{/Control}')
  await soon(() => expect(document.activeElement?.closest('.find-bar')).not.toBeNull())
  await userEvent.keyboard('cuoosi{Enter}')
  const { top } = document.querySelector('.found-current')!.getBoundingClientRect()
  expect(top).toBeGreaterThan(0)
  expect(top).toBeLessThan(innerHeight)
  await userEvent.keyboard('{Tab}sau{Enter}{Escape}')
  expect(app.editor.state.doc.lastChild!.textContent).toBe('Câu sau')
  expect(app.editor.isFocused).toBe(true)
})

test('the caret leaves a selected long document at its beginning, however fast the keys come', async () => {
  const line = '<p>Tìm <span data-type="mathInline" data-latex="x"></span></p>'
  loadDocument(app, { content: htmlToDoc(line.repeat(400)), page: DEFAULT_PAGE })
  await userEvent.keyboard('{Control>}{End}{/Control}')
  await new Promise((resolve) => setTimeout(resolve, 300))
  await userEvent.keyboard('{Control>}a{/Control}{ArrowLeft}{ArrowLeft}{ArrowRight}{ArrowDown}{ArrowLeft}')
  await new Promise((resolve) => setTimeout(resolve, 300))
  expect(app.editor.state.selection.head).toBe(8)
})

test('everything stays selected for the menu of a right-click, and gets one look', async () => {
  loadDocument(app, { content: htmlToDoc('<p>Một</p><p>hai <b>ba</b></p>'), page: DEFAULT_PAGE })
  await userEvent.keyboard('{Control>}a{/Control}')
  await userEvent.click(document.querySelector('.ProseMirror strong')!, { button: 'right' })
  await userEvent.keyboard('{Escape}{Control>}bj{/Control}')
  const line = (text: string) => `<p style="text-align: justify"><strong>${text}</strong></p>`
  expect(app.editor.getHTML().replaceAll(';"', '"')).toBe(line('Một') + line('hai ba'))
  await userEvent.keyboard('{Control>}bl{/Control}')
  expect(app.editor.getHTML()).toBe('<p>Một</p><p>hai ba</p>')
})

test('the system’s own input method writes over a whole long document', async () => {
  const page = `${'<p>a</p>'.repeat(50)}<div data-type="page-break"></div>`
  loadDocument(app, { content: htmlToDoc(page.repeat(20)), page: DEFAULT_PAGE })
  await userEvent.keyboard('{Control>}{End}{/Control}')
  const { scrollTop } = document.querySelector('.workspace')!
  expect(scrollTop).toBeGreaterThan(2000)
  await new Promise((resolve) => setTimeout(resolve, 300))
  await userEvent.keyboard('{Control>}a{/Control}')
  const system = cdp() as unknown as { send(command: string, args: object): Promise<unknown> }
  for (const text of ['m', 'mọ', 'mọi']) {
    const { length } = text
    await system.send('Input.imeSetComposition', { text, selectionStart: length, selectionEnd: length })
  }
  await system.send('Input.insertText', { text: 'mọi' })
  await soon(() => expect(app.editor.getText()).toBe('mọi'))
})

test.each<[string, () => void]>([
  [
    'fails',
    () => openScreen(app, 'function', { pos: null, source: null as never, model: null, mode: 'graph' }),
  ],
  ['is opened wrongly', () => openScreen(app, 'function', null as never)],
])('a screen that %s leaves the document, which can be saved at once', async (_how, open) => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const save = vi.spyOn(platformApi, 'saveFile').mockResolvedValue({ path: '/Đề.mathdoc' })
  await userEvent.keyboard('Caau')
  open()
  await soon(() => expect(document.activeElement?.textContent).toBe('Lưu tài liệu'))
  await userEvent.keyboard('{Enter}')
  await soon(() => expect(app.state.get().changed).toBe(false))
  expect(save.mock.lastCall![0].content).toContain('Câu')
  log.mockRestore()
})

test('a picture from the clipboard stands at the caret, a document dropped on the window opens', async () => {
  const canvas = new OffscreenCanvas(1240, 400)
  canvas.getContext('2d')!.fillRect(0, 0, 9, 9)
  const clipboardData = new DataTransfer()
  clipboardData.items.add(new File([await canvas.convertToBlob()], 'a.png', { type: 'image/png' }))
  clipboardData.setData('text/html', '<style>p {}</style><img src="https://a.vn/a.png">')
  app.editor.view.dom.dispatchEvent(
    new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
  )
  await soon(() =>
    expect(app.editor.getHTML()).toMatch(/<img src="data:image\/png.*width="620" height="200"/),
  )

  app.state.set({ changed: false })
  const drop = (text: string) => {
    const dataTransfer = new DataTransfer()
    dataTransfer.items.add(new File([text], 'Đề 2.mathdoc'))
    document.body.dispatchEvent(new DragEvent('drop', { dataTransfer, bubbles: true, cancelable: true }))
  }
  drop(serializeMathDoc({ ...storedDocument(app, ''), content: htmlToDoc('<p>Đề thả vào</p>') }))
  await soon(() => expect(app.editor.getText()).toBe('Đề thả vào'))
  // Its folder is unknown: saving must ask for a place.
  expect(app.state.get()).toMatchObject({ path: null, name: 'Đề 2' })

  vi.spyOn(platformApi, 'addVideo').mockResolvedValueOnce({ fault: 'Ổ đĩa đã đầy.' })
  drop(`{"src":"data:video/mp4;base64,${'A'.repeat(80)}"}`)
  await soon(() => expect(document.querySelector('dialog')?.textContent).toContain('Ổ đĩa đã đầy.'))
  await userEvent.keyboard('{Escape}')
})

test('a dragged picture moves below another line, and leaves no copy behind', async () => {
  const canvas = Object.assign(document.createElement('canvas'), { width: 90, height: 60 })
  app.editor.commands.setContent(
    `<img src="${canvas.toDataURL()}" width="90" height="60"><p>một</p><p>hai</p>`,
  )
  const dataTransfer = new DataTransfer()
  const fire = (type: string, selector: string) => {
    const element = app.editor.view.dom.querySelector(selector)!
    const { left: clientX, bottom } = element.getBoundingClientRect()
    const place = { clientX, clientY: bottom - 2, bubbles: true, cancelable: true }
    element.dispatchEvent(new DragEvent(type, { dataTransfer, ...place }))
  }
  fire('dragstart', 'img')
  // The engine adds the picture as a file.
  dataTransfer.items.add(new File([await (await fetch(canvas.toDataURL())).blob()], 'a.png'))
  fire('drop', 'p:last-of-type')
  expect(app.editor.getHTML()).toMatch(/^<p>một<\/p>(<p>hai<\/p>)?<img [^<]*>(<p>hai<\/p>)?/)
})

test('a question selected beside the text has all its choices', async () => {
  app.editor.commands.setContent(
    '<p>Câu 1</p><table><tbody><tr><td><p>A</p></td><td><p>B</p></td></tr></tbody></table><p>c</p>',
  )
  const { dom } = app.editor.view
  const fire = (type: string, selector: string) => {
    const { top, height } = dom.querySelector(selector)!.getBoundingClientRect()
    const place = { clientX: dom.getBoundingClientRect().left - 9, clientY: top + height / 2, detail: 1 }
    document.querySelector('.page')!.dispatchEvent(new MouseEvent(type, { bubbles: true, ...place }))
  }
  fire('mousedown', 'p')
  fire('mousemove', 'td')
  fire('mouseup', 'td')
  await userEvent.keyboard('{Delete}')
  expect(app.editor.getText()).toBe('c')
})
