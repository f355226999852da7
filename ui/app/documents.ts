import type { Node } from '@tiptap/pm/model'
import { EditorState, Selection } from '@tiptap/pm/state'
import { flushSync } from 'react-dom'
import type { OpenedFile } from '../../bridge/files'
import { ask, tell } from '../common/ask'
import { fromBase64 } from '../common/bytes'
import { cleanHtml } from '../common/cleanHtml'
import { storeBeforeClosing } from '../common/closing'
import { fileName } from '../common/fileNames'
import { notify } from '../common/notice'
import { reasonOf } from '../common/reason'
import { htmlToDoc } from '../editor/document/html'
import { insertHtmlAtCaret } from '../editor/document/insert'
import { leaveSelectedBlock, leaveTable } from '../editor/document/leaveBlock'
import {
  parseMathDoc,
  type ReadMathDoc,
  type StoredDocument,
  serializeMathDoc,
} from '../editor/document/mathDoc'
import { readDocument } from '../editor/document/mend'
import { findTitle } from '../editor/document/title'
import {
  DEFAULT_PAGE,
  type EditorDoc,
  type EditorHtml,
  OFFICE_PAGE,
  type PageSetup,
} from '../editor/document/types'
import { expectTyping } from '../editor/input/swiftTyping'
import { isUnused, readLiveBoard } from '../live/ink/boardData'
import { deckInWords } from '../live/slides/deck'
import { videoBytes } from '../live/slides/media'
import { readDeck } from '../live/slides/readDeck'
import { platformApi } from '../shell/platformApi'
import { type PicturesApart, withPictures } from '../word/read/picturesApart'
import { type App, closeScreen } from './app'
import type { ScreenId } from './screenArgs'
import { fitsIntoWord, ONLY_HERE, writeWord } from './wordDocument'

export const NEW_NAME = 'Tài liệu mới'

const EMPTY: EditorDoc = { type: 'doc', content: [{ type: 'paragraph' }] }

/** What a document brings along; everything it doesn't name starts afresh. */
interface Incoming {
  content: EditorDoc
  page: PageSetup
  path?: string | null
  /** The Word file that it was read from. */
  source?: string | null
  version?: string
  /** What it is called while it has no file. */
  name?: string
  created?: string | null
  live?: unknown
  deck?: unknown
  changed?: boolean
  /** The stored autosave is this very document: keep it until the next one. */
  fromAutosave?: boolean
}

/** They offer a document or work on the open one: over another, slides or a figure would get into the wrong file. */
const OF_DOCUMENT: readonly ScreenId[] = [
  'newDocument',
  'roleHome',
  'slides',
  'lessonCheck',
  'examSet',
  'dossier',
  'pageSetup',
  'quickFormula',
  'formula',
  'function',
  'solid',
  'figure',
]

/** The open document gives way to another one, which has an undo history of its own; one that can't be shown changes nothing. */
export function loadDocument(app: App, incoming: Incoming): void {
  const { editor, state } = app
  const { doc } = readDocument(editor.schema, incoming.content)
  const before = editor.state
  const { page: pageBefore } = state.get()
  const { plugins } = before
  // The first letter would take the place of a selected picture, such as the logo of an exam.
  const selection = Selection.findFrom(doc.resolve(0), 1, true) ?? Selection.atStart(doc)
  // With another page's letters and margins the engine would lay out the whole text twice.
  flushSync(() => state.set({ page: incoming.page }))
  const next = EditorState.create({ doc, plugins, selection })
  expectTyping(editor.view, next)
  try {
    editor.view.updateState(next)
  } catch (error) {
    state.set({ page: pageBefore })
    editor.view.updateState(before)
    throw error
  }
  // Whoever follows the editor hears of it; what the editor adds by itself, such as a last empty line, is no change.
  editor.view.dispatch(editor.state.tr)
  const {
    path = null,
    source = path,
    version,
    name = NEW_NAME,
    created = null,
    live,
    deck,
    changed = false,
  } = incoming
  const opened = state.get().opened + 1
  const names = { path, source, version, name: path ? fileTitle(path) : name }
  state.set({
    ...names,
    created,
    live: readLiveBoard(live),
    deck: readDeck(deck),
    changed,
    opened,
    pagesKnown: false,
  })
  for (const { id } of state.get().screens) if (OF_DOCUMENT.includes(id)) closeScreen(app, id)
  editor.view.dom.closest('.workspace')?.scrollTo(0, 0)
  if (!incoming.fromAutosave) platformApi.clearAutosave()
}

/** The name of a file without its folder and ending. */
export const fileTitle = (path: string): string => fileName(path).replace(/\.(mathdoc|docx|pdf)$/i, '')

/** What the document calls itself above its first question, else its file's name. */
export function docTitle({ editor, state }: App): string {
  const blocks = editor.state.doc.content.content.slice(0, 15)
  const asked = blocks.findIndex(
    ({ type, textContent }) => type.name === 'paragraph' && /^\s*(?:câu|question)\s*\d/iu.test(textContent),
  )
  const above = asked < 0 ? blocks : blocks.slice(0, asked)
  return findTitle(above.map((node) => node.toJSON())) || state.get().name
}

/** What a new file of the document is called unless the user says otherwise. */
export const suggestedName = (app: App): string => {
  const { name } = app.state.get()
  return name === NEW_NAME ? docTitle(app) : name
}

/** The open document as a `.mathdoc` file keeps it. */
export function storedDocument({ editor, state }: App, title: string): StoredDocument {
  const { page, created, live, deck } = state.get()
  return {
    content: editor.getJSON() as EditorDoc,
    title,
    created,
    page,
    live: isUnused(live) ? undefined : live,
    deck,
  }
}

/** What the document's file holds, with its videos named. */
export const documentText = (app: App, title: string): string => serializeMathDoc(storedDocument(app, title))

/** Everything of the document that a user changes; what wasn't changed is the very same the next time. */
export function changeable({ editor, state }: App): readonly unknown[] {
  const { page, live, deck } = state.get()
  return [editor.state.doc, page, live, deck]
}

export const isSame = (now: readonly unknown[], before: readonly unknown[]): boolean =>
  now.every((part, i) => part === before[i])

type Place = 'its file' | 'a new file'

let saving: Promise<boolean> | undefined

// Who saves and closes at once isn't asked about what is on its way.
storeBeforeClosing({
  isWaiting: () => saving !== undefined,
  store: async () => void (await saving),
})

/** Writes the document to its file, or to one that the user chooses. Answers whether it is stored. */
export async function savePlainly(app: App, where: Place = 'its file'): Promise<boolean> {
  const before = saving
  const save = async () => {
    // Before that it would write over a file whose version it doesn't know.
    const isSaved = await before
    return (isSaved && where === 'its file' && !app.state.get().changed) || writeDocument(app, where)
  }
  const mine = save().catch(tellUnsaved)
  saving = mine
  return mine.finally(() => {
    if (saving === mine) saving = undefined
  })
}

/** Whatever else fails than the writing itself, of which the shell has told. */
function tellUnsaved(error: unknown): false {
  tell(
    'Chưa lưu được tài liệu',
    reasonOf(error, 'Tài liệu vẫn còn nguyên. Thầy/cô lưu lại lần nữa (Ctrl+S).'),
  )
  return false
}

async function writeDocument(app: App, where: Place): Promise<boolean> {
  const { state } = app
  const { path, source, version, opened } = state.get()
  const written = changeable(app)
  if (!state.get().created) state.set({ created: new Date().toISOString() })
  const { deck } = state.get()
  const saving = platformApi.saveFile({
    path: where === 'its file' ? path : null,
    version,
    suggestedName: suggestedName(app),
    content: documentText(app, docTitle(app)),
    beside: source,
    orWord: platformApi.saveWordFile !== undefined,
  })
  if (deck && videoBytes(deck)) notify('Đang lưu tài liệu cùng video…', saving)
  const place = await saving
  const isWord = /\.docx$/i.test(place?.path ?? '')
  const saved = place && isWord ? await writeWord(app, place.path, docTitle(app)) : place
  if (!saved) return false
  const name = fileTitle(saved.path)
  const lesson = deck?.slides.length
    ? ` File có cả ${deckInWords(deck)}: chép sang máy khác là dạy được.`
    : ''
  const about = isWord ? (fitsIntoWord(app) ? '' : ONLY_HERE) : lesson
  notify(
    platformApi.openLink
      ? `Đã lưu ${isWord ? 'file Word ' : ''}“${name}”.${about}`
      : `Trình duyệt đang tải “${saved.path}” xuống máy: thầy/cô xem trong mục Tải xuống.`,
  )
  // Another document that was opened meanwhile must not get this one's file.
  if (state.get().opened !== opened) return true
  // What was typed while the file was being written isn't in it.
  const changed = !isSame(changeable(app), written) || (isWord && !fitsIntoWord(app))
  state.set({ path: saved.path, source: saved.path, version: saved.version, name, changed })
  if (!changed) await platformApi.clearAutosave()
  return true
}

/** The text that gives way to a new document, while that is being chosen. */
let givenUp: Node | undefined

/** True when the open document may be replaced. */
export async function confirmDiscardChanges(app: App): Promise<boolean> {
  if (!app.state.get().changed || app.editor.state.doc === givenUp) return true
  const answer = await ask({
    title: 'Tài liệu chưa lưu',
    text: 'Thầy/cô có muốn lưu thay đổi trước không?',
    buttons: ['Lưu', 'Không lưu', 'Hủy'],
  })
  return answer === 0 ? savePlainly(app) : answer === 1
}

/** Asks once for all that the next screen offers; whoever leaves it keeps his document. */
export async function confirmNewDocument(app: App, choose: () => void): Promise<void> {
  if (!(await confirmDiscardChanges(app))) return
  givenUp = app.editor.state.doc
  choose()
  const stop = app.state.subscribe(() => {
    if (app.state.get().screens.length) return
    givenUp = undefined
    stop()
  })
}

export const loadEmptyDocument = (app: App, page: PageSetup = DEFAULT_PAGE): void =>
  loadDocument(app, { content: EMPTY, page })

/** Answers whether it became the open document. */
export async function openAsDocument(
  app: App,
  content: EditorDoc,
  page?: Partial<PageSetup>,
  name?: string,
): Promise<boolean> {
  if (!(await confirmDiscardChanges(app))) return false
  loadDocument(app, { content, page: { ...OFFICE_PAGE, ...page }, name, changed: true })
  return true
}

export const openHtmlAsDocument = (
  app: App,
  html: EditorHtml,
  page?: Partial<PageSetup>,
  name?: string,
): Promise<boolean> => openAsDocument(app, htmlToDoc(html), page, name)

/** Everything in the open document gives way to the HTML, in one step that can be undone. */
export function replaceContent({ editor }: App, html: EditorHtml): void {
  const { doc } = readDocument(editor.schema, htmlToDoc(html))
  const { tr } = editor.state
  tr.replaceWith(0, tr.doc.content.size, doc.content)
  editor.view.dispatch(tr.setSelection(Selection.atStart(tr.doc)).scrollIntoView())
}

/** What a screen hands over comes to the caret. */
export function takeHtml({ editor }: App, html: EditorHtml): void {
  leaveSelectedBlock(editor)
  if (html.includes('<table')) leaveTable(editor)
  insertHtmlAtCaret(editor, html)
}

/** Answers whether another document is open now. */
export async function chooseAndOpen(app: App): Promise<boolean> {
  if (!(await confirmDiscardChanges(app))) return false
  const file = await platformApi.openFile()
  return file !== null && openFile(app, file)
}

/** Answers whether the file is the open document now; one that can't be read changes nothing. */
export async function openFile(app: App, { path, version, content, binary }: OpenedFile): Promise<boolean> {
  return open(app, binary ? fromBase64(binary) : content, fileTitle(path), { path, version })
}

/** The same for a file that came without its place, by mail or dropped on the window. */
export async function open(
  app: App,
  data: string | Uint8Array,
  name: string,
  more?: Pick<Incoming, 'path' | 'version' | 'changed'>,
): Promise<boolean> {
  try {
    if (typeof data === 'string') loadRead(app, parseMathDoc(data), { name, ...more })
    else await openWord(app, data, name, more?.path)
    return true
  } catch (error) {
    await tellUnreadable(error)
    return false
  }
}

export async function tellUnreadable(error: unknown): Promise<void> {
  await tell(
    'Không mở được file',
    reasonOf(error, 'File bị hỏng hoặc thuộc loại khác. Thầy/cô thử một bản sao khác của file.'),
  )
}

/** Opens what was read of a file. When something is missing, the file stays as it is: the next save asks for a place. */
export function loadRead(app: App, read: ReadMathDoc, more: Partial<Incoming>): void {
  const { lost } = read
  loadDocument(app, { ...read, ...more, ...(lost.length ? { path: null, changed: true } : {}) })
  if (!lost.length) return
  const places = lost.slice(0, 3).map((before) => {
    const words = before.trim().slice(-40)
    return words ? `sau “${words}”` : 'ở đầu tài liệu'
  })
  tell(
    `Thiếu ${lost.length} chỗ`,
    `File bị hỏng một phần, phần mềm không đọc được nội dung ${places.join(', ')}${lost.length > 3 ? '…' : ''}. Các phần khác vẫn đủ. File cũ được giữ nguyên: khi lưu, Thầy/cô đặt tên khác.`,
  )
}

/** The text takes no letters while the next document is on its way: they would go with the old one. */
export function holdTyping<T>({ editor }: App, next: Promise<T>): Promise<T> {
  const { isFocused } = editor
  editor.setEditable(false, false)
  return next.finally(() => {
    editor.setEditable(true, false)
    if (isFocused) editor.view.focus()
  })
}

async function openWord(app: App, bytes: Uint8Array, name: string, source?: string | null): Promise<void> {
  notify('Đang đọc file Word…')
  const pictures: PicturesApart = new Map()
  const { html, stats, pageFontPt } = await holdTyping(
    app,
    import('../word/read/importDocx').then(({ importDocx }) => importDocx(bytes, pictures)),
  )
  loadDocument(app, {
    content: withPictures(htmlToDoc(cleanHtml(html)), pictures),
    page: pageFontPt ? { ...DEFAULT_PAGE, fontPt: Math.round(pageFontPt) } : DEFAULT_PAGE,
    name,
    source,
    changed: true,
  })
  const counts = [
    [stats.math + stats.mathType, 'công thức'],
    [stats.images, 'hình'],
    [stats.tables, 'bảng'],
  ]
  const found = counts.filter(([count]) => count).map(([count, what]) => `${count} ${what}`)
  notify(`Đã mở file Word${found.length ? `: ${found.join(', ')}` : ''}. Nhớ lưu (Ctrl+S).`)
  const lost = html.split('data-lost-fig').length - 1
  if (lost)
    tell(
      `Thiếu ${lost} hình vẽ`,
      'File có biểu đồ hoặc hình vẽ của Word mà phần mềm chưa đọc được. Thầy/cô mở file trong Word, chụp hình đó rồi dán (Ctrl+V) vào đúng chỗ ở đây.',
    )
}
