import { EditorState, Selection } from '@tiptap/pm/state'
import { flushSync } from 'react-dom'
import { fileName } from '../../common/fileNames'
import { htmlToDoc } from '../../editor/document/html'
import { insertHtmlAtCaret } from '../../editor/document/insert'
import { leaveSelectedBlock, leaveTable } from '../../editor/document/leaveBlock'
import { type StoredDocument, serializeMathDoc } from '../../editor/document/mathDoc'
import { readDocument } from '../../editor/document/mend'
import { findTitle } from '../../editor/document/title'
import { DEFAULT_PAGE, type EditorDoc, type EditorHtml, type PageSetup } from '../../editor/document/types'
import { expectTyping } from '../../editor/input/swiftTyping'
import { startsQuestion } from '../../editor/questions/outline'
import { isUnused, readLiveBoard } from '../../live/ink/boardData'
import { readDeck } from '../../live/slides/readDeck'
import { platformApi } from '../../shell/platformApi'
import { type App, closeScreen } from '../app'
import type { ScreenId } from '../screenArgs'

export const NEW_NAME = 'Tài liệu mới'

const EMPTY: EditorDoc = { type: 'doc', content: [{ type: 'paragraph' }] }

/** What a document brings along; everything it doesn't name starts afresh. */
export interface Incoming {
  content: EditorDoc
  page: PageSetup
  path?: string | null
  /** The Word file that it was read from. */
  source?: string | null
  version?: string
  /** What it is called while it has no file. */
  name?: string
  isSecret?: boolean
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
    isSecret = false,
    created = null,
    live,
    deck,
    changed = false,
  } = incoming
  const opened = state.get().opened + 1
  const names = { path, source, version, name: path ? fileTitle(path) : name }
  state.set({
    ...names,
    isSecret,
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
  const asked = blocks.findIndex(startsQuestion)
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

export const loadEmptyDocument = (app: App, page: PageSetup = DEFAULT_PAGE): void =>
  loadDocument(app, { content: EMPTY, page })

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
