import { type EditorState, Plugin } from '@tiptap/pm/state'
import { afterEach, expect, test, vi } from 'vitest'
import { toBase64 } from '../../common/bytes'
import { serializeMathDoc } from '../../editor/document/mathDoc'
import { EMPTY_LAYER } from '../../live/ink/boardData'
import { platformApi } from '../../shell/platformApi'
import { wordFile } from '../../word/read/testing/wordFile'
import { closeScreen } from '../app'
import { newDocument } from '../home'
import { testApp } from '../testApp'
import { docTitle, documentText, loadEmptyDocument, storedDocument } from './documents'
import { saveDocument } from './examSet'
import { openFile, openHtmlAsDocument } from './opening'
import { confirmDiscardChanges, savePlainly } from './saving'

vi.mock('../../common/ask', () => ({ ask: vi.fn(), tell: vi.fn() }))
const { ask, tell } = await import('../../common/ask')

const saveFile = vi.spyOn(platformApi, 'saveFile')
afterEach(() => vi.clearAllMocks())

test('what is typed while the file is being written counts as unsaved', async () => {
  const app = testApp('<p>Câu 1.</p>')
  app.editor.commands.insertContent('a')
  expect(app.state.get().changed).toBe(true)

  saveFile.mockImplementationOnce(async () => {
    app.editor.commands.insertContent('b')
    return { path: '/bai/Đề.mathdoc', version: '1' }
  })
  expect(await savePlainly(app)).toBe(true)
  expect(app.state.get()).toMatchObject({ path: '/bai/Đề.mathdoc', name: 'Đề', changed: true })

  saveFile.mockResolvedValueOnce({ path: '/bai/Đề.mathdoc', version: '2' })
  await savePlainly(app)
  expect(app.state.get().changed).toBe(false)
  expect(saveFile).toHaveBeenLastCalledWith(
    expect.objectContaining({ path: '/bai/Đề.mathdoc', version: '1' }),
  )
})

test('saves follow one another, each by the version that the last one left, as long as there is something to save', async () => {
  const app = testApp('<p>Câu 1.</p>')
  saveFile.mockImplementationOnce(async () => {
    app.editor.commands.insertContent('b')
    return { path: '/bai/Đề.mathdoc', version: '1' }
  })
  saveFile.mockResolvedValueOnce({ path: '/bai/Đề.mathdoc', version: '2' })
  expect(await Promise.all([savePlainly(app), savePlainly(app), savePlainly(app)])).toEqual([
    true,
    true,
    true,
  ])
  expect(saveFile.mock.calls.map(([{ version }]) => version)).toEqual([undefined, '1'])
})

test.each([
  ['whose content Word keeps', '<p>Câu 1.</p>', false],
  ['with answers that stay out of it', '<p data-ans="2">Câu 1.</p>', true],
])('a name that ends in .docx gets a Word file %s', async (_, html, changed) => {
  const app = testApp(html)
  app.state.set({ changed: true })
  const saveWordFile = vi.fn(async ({ path }: { path: string; data: Uint8Array }) => ({ path, version: '1' }))
  Object.assign(platformApi, { saveWordFile })
  saveFile.mockResolvedValue({ path: '/bai/đề sử.docx' })
  expect(await savePlainly(app)).toBe(true)
  const [{ path, data }] = saveWordFile.mock.lastCall!
  expect([path, String.fromCharCode(...data.slice(0, 2))]).toEqual(['/bai/đề sử.docx', 'PK'])
  expect(app.state.get()).toMatchObject({ path, name: 'đề sử', version: '1', changed })
  delete platformApi.saveWordFile
})

test('a document that is opened while another one is being written keeps its own place', async () => {
  const app = testApp('<p>Đề 1</p>')
  saveFile.mockImplementationOnce(async () => {
    loadEmptyDocument(app)
    return { path: '/bai/Đề 1.mathdoc' }
  })
  expect(await savePlainly(app)).toBe(true)
  expect(app.state.get().path).toBeNull()
})

test('a save that the user cancels or that fails keeps the document unsaved and in its place', async () => {
  const app = testApp()
  app.state.set({ changed: true })
  saveFile.mockResolvedValueOnce(null)
  expect(await savePlainly(app)).toBe(false)
  expect(app.state.get()).toMatchObject({ path: null, changed: true })

  saveFile.mockRejectedValueOnce(new Error('The shell is gone'))
  expect(await savePlainly(app)).toBe(false)
  expect(tell).toHaveBeenCalledWith('Chưa lưu được tài liệu', expect.stringContaining('Ctrl+S'))
})

test.each([
  ['Lưu, written', 0, { path: '/a.mathdoc' }, true],
  ['Lưu, cancelled', 0, null, false],
  ['Không lưu', 1, null, true],
  ['Hủy', 2, null, false],
])('unsaved changes: %s', async (_, answer, saved, allowed) => {
  const app = testApp()
  app.state.set({ changed: true })
  vi.mocked(ask).mockResolvedValueOnce(answer)
  saveFile.mockResolvedValueOnce(saved)
  expect(await confirmDiscardChanges(app)).toBe(allowed)
})

test('a new document asks about unsaved changes once; whoever goes back to the old one is asked again', async () => {
  const app = testApp()
  app.state.set({ changed: true, role: 'sinhvien' })
  vi.mocked(ask).mockResolvedValueOnce(1).mockResolvedValueOnce(1)
  await newDocument(app)
  await confirmDiscardChanges(app)
  expect(ask).toHaveBeenCalledTimes(1)
  app.state.set({ screens: [] })
  await confirmDiscardChanges(app)
  expect(ask).toHaveBeenCalledTimes(2)
})

const VIDEO = {
  id: 'v',
  type: 'video',
  x: 0,
  y: 0,
  w: 1280,
  h: 720,
  s: {},
  src: 'media:3-7c0.mp4',
}
const DECK = {
  v: 1,
  theme: 'clean',
  slides: [{ id: 's', label: 'Video mở đầu', trans: 'fade', els: [VIDEO] }],
  docW: 640,
  docStyle: '--fs:13pt;--lh:1.3',
  showNo: true,
}

test('an opened file brings everything along and nothing of the last document to undo', async () => {
  const app = testApp('<h1>Đề cũ</h1>')
  const file = {
    ...storedDocument(testApp('<p>Lớp 12</p><h2>Đề <em>giữa</em> kỳ</h2>'), 'x'),
    created: '2024-09-05T00:00:00.000Z',
    live: { doc: EMPTY_LAYER, boards: [{ bg: 'oli', title: 'Bảng 1', ...EMPTY_LAYER }] },
    deck: DECK,
  }
  app.editor.commands.insertContent('chữ')
  expect(
    await openFile(app, { path: 'C:\\De\\De 1.mathdoc', content: serializeMathDoc(file), binary: '' }),
  ).toBe(true)
  expect(app.editor.can().undo()).toBe(false)
  expect(docTitle(app)).toBe('Đề giữa kỳ')
  expect(app.state.get()).toMatchObject({ name: 'De 1', changed: false, live: file.live })
  expect(JSON.parse(documentText(app, 'x'))).toEqual(JSON.parse(serializeMathDoc(file)))
})

test('whoever saves an exam again and again is asked about its papers once', async () => {
  const app = testApp([1, 2, 3].map((n) => `<p>Câu ${n}. Hỏi</p><p>A. 1</p><p>B. 2</p>`).join(''))
  saveFile.mockReset().mockResolvedValue({ path: '/Đề.mathdoc', version: '1' })
  const save = async () => {
    app.editor.chain().focus('end').insertContent('a').run()
    await saveDocument(app)
    const asked = app.state.get().screens.length
    closeScreen(app, 'examSet')
    return asked
  }
  app.state.set({ path: '/Đề.mathdoc' })
  expect([await save(), await save()]).toEqual([1, 0])
  expect(saveFile).toHaveBeenCalledTimes(2)
  app.state.set({ path: null })
  expect(await save()).toBe(1)
})

test('old Word files are only looked at without a question, and saved as documents', async () => {
  const app = testApp()
  const binary = toBase64(wordFile('<w:p><w:r><w:t>Đề cũ</w:t></w:r></w:p>'))
  await openFile(app, { path: '/Đề 2019.docx', content: '', binary })
  expect(app.editor.getText()).toBe('Đề cũ')
  expect(await confirmDiscardChanges(app)).toBe(true)
  expect(ask).not.toHaveBeenCalled()
  saveFile.mockResolvedValueOnce({ path: '/Đề 2019.mathdoc', version: '1' })
  await savePlainly(app)
  expect(saveFile).toHaveBeenCalledWith(expect.objectContaining({ path: null, suggestedName: 'Đề 2019' }))
})

test('a file that is none leaves the open document as it is', async () => {
  const app = testApp('<p>Giữ nguyên</p>')
  expect(await openFile(app, { path: 'a.mathdoc', content: 'abc', binary: '' })).toBe(false)
  expect(tell).toHaveBeenCalledOnce()
  expect(app.editor.getText()).toBe('Giữ nguyên')
})

test('a file that can’t be shown leaves the open document and its place', async () => {
  const app = testApp('<p>Giữ nguyên</p>')
  const isBad = ({ doc }: EditorState) => doc.textContent.includes('hỏng')
  const decorations = (state: EditorState) => {
    if (isBad(state)) throw new Error('Not shown')
    return null
  }
  app.editor.registerPlugin(new Plugin({ props: { decorations } }))
  app.state.set({ path: '/a.mathdoc' })
  const content = serializeMathDoc(storedDocument(testApp('<p>một</p><p>hỏng</p>'), 'x'))
  expect(await openFile(app, { path: '/b.mathdoc', content, binary: '' })).toBe(false)
  expect(app.state.get().path).toBe('/a.mathdoc')
  app.editor.commands.insertContent('a')
  expect(app.editor.view.dom.textContent).toBe('aGiữ nguyên')
})

test('a damaged file is opened with the rest, and isn’t written over', async () => {
  const app = testApp()
  const file = storedDocument(testApp('<p>Câu 1</p><p>Câu 2</p>'), 'x')
  file.content.content!.splice(1, 0, { type: 'hologram' })
  await openFile(app, { path: '/De.mathdoc', content: serializeMathDoc(file), binary: '' })
  expect(app.state.get()).toMatchObject({ path: null, name: 'De', changed: true })
  expect(tell).toHaveBeenCalledWith('Thiếu 1 chỗ', expect.stringContaining('sau “Câu 1”'))
})

test('the first letter in an opened document leaves the picture that it begins with', async () => {
  const app = testApp('<p></p>')
  await openHtmlAsDocument(app, '<img src="data:image/png;base64,AQID"><p>Câu 1</p>')
  app.editor.view.dispatch(app.editor.state.tr.insertText('a'))
  expect(app.editor.getHTML()).toMatch(/^<img [^>]+><p>aCâu 1<\/p>$/)
})

test('a screen hands its HTML over as a new document, unless the user keeps the open one', async () => {
  const app = testApp('<p>Đang soạn</p>')
  app.state.set({ changed: true, path: '/a.mathdoc' })
  vi.mocked(ask).mockResolvedValueOnce(2).mockResolvedValueOnce(1)
  expect(await openHtmlAsDocument(app, '<p>Công văn</p>')).toBe(false)
  expect(app.editor.getText()).toBe('Đang soạn')
  expect(await openHtmlAsDocument(app, '<p>Công văn</p>')).toBe(true)
  expect(app.state.get()).toMatchObject({
    path: null,
    changed: true,
    page: { fontPt: 13, numbersOnTop: true },
  })
})
