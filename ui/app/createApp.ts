import { Editor, type Extensions } from '@tiptap/core'
import { redoDepth, undoDepth } from '@tiptap/pm/history'
import type { Node } from '@tiptap/pm/model'
import { EditorState, Plugin } from '@tiptap/pm/state'
import { tell } from '../common/ask'
import { isDocumentOnTop, whileOnTop } from '../common/layers'
import { createStore } from '../common/store'
import { Blanks } from '../editor/document/blanks'
import { copiedText } from '../editor/document/copiedText'
import { documentExtensions } from '../editor/document/extensions'
import { FigureOffer, isAutoModelsOn } from '../editor/document/figureOffer'
import { TabKey } from '../editor/document/tabKey'
import { DEFAULT_PAGE, type EditorDoc } from '../editor/document/types'
import { getImeMode } from '../editor/input/ime'
import { VnIme } from '../editor/input/vnIme'
import { AutoMath, isAutoMathOn } from '../editor/math/autoMath'
import { readWatermark } from '../editor/page/watermark'
import { BankChip } from '../editor/questions/bankChip'
import { answerCover } from '../live/cards/answerCover'
import { emptyLiveBoardData } from '../live/ink/boardData'
import { findTypedEquation } from '../science/typedEquation'
import { getRole, roleFeatures } from '../shell/roles'
import { readPastedWord } from '../word/read/pastedWord'
import type { App, AppState } from './app'
import { NEW_NAME } from './files/documents'
import { keyName } from './keys'
import { findPlugin } from './text/find'
import { countExamPages } from './text/pages'
import { describeSelection, EMPTY_SELECTION, sameSelection } from './text/selection'
import { storedZoom } from './zoom'

/** They come along with the editor's parts and would turn text into code, colour or align it to everyone's surprise. */
const STRANGE_KEYS = /^Ctrl\+(?:Alt\+C|Shift\+[EHJR])$/

const newState = (): AppState => ({
  path: null,
  source: null,
  isSecret: false,
  version: undefined,
  name: NEW_NAME,
  created: null,
  live: emptyLiveBoardData(),
  deck: undefined,
  page: DEFAULT_PAGE,
  changed: false,
  opened: 0,
  zoom: storedZoom(),
  role: getRole(),
  ime: getImeMode(),
  autoMath: isAutoMathOn(),
  autoModels: isAutoModelsOn(),
  watermark: readWatermark(),
  tab: 'home',
  find: null,
  screens: [],
  letter: null,
  selection: EMPTY_SELECTION,
  canUndo: false,
  canRedo: false,
  words: 0,
  pageTops: [],
  pagesKnown: false,
})

/** An editor with all that belongs to writing, also in a letter. */
function createEditor(
  state: App['state'],
  label: string,
  document: Extensions,
  { offers = [], content }: { offers?: Extensions; content?: EditorDoc },
): Editor {
  return new Editor({
    element: null,
    content,
    // It compares the whole document before and after every change, for events that nobody hears.
    enableCoreExtensions: { delete: false },
    // A line that begins with "1." or "-" becomes a list; "*", "`" or ">" in mathematics are no formatting.
    enableInputRules: ['bulletList', 'orderedList', 'examAssist'],
    extensions: [
      ...document,
      VnIme,
      AutoMath.configure({ findOther: findTypedEquation }),
      ...offers,
      Blanks,
      TabKey,
    ],
    editorProps: {
      attributes: { class: 'doc-content', 'aria-label': label },
      // The lines around the caret stay in view, at the document's beginning the edge of its page.
      scrollThreshold: 30,
      scrollMargin: 90,
      transformPastedHTML,
      clipboardTextSerializer: copiedText,
      handleKeyDown: (_, event) => STRANGE_KEYS.test(keyName(event)),
    },
    onUpdate: () => state.set({ changed: true }),
  })
}

/** The program with an empty document; the editor is mounted by the page that shows it. */
export function createApp(): App {
  const state = createStore<AppState>(newState())
  const document = documentExtensions({
    placeholder: 'Gõ nội dung ở đây…',
    onPages: (pageTops) => state.set({ pageTops, pagesKnown: true }),
    pageCount: () => (state.get().pagesKnown ? countExamPages(app) : null),
  })
  const bankChip = BankChip.configure({ isOffered: () => roleFeatures(state.get().role).bank === true })
  const editor = createEditor(state, 'Bài đang soạn', document, { offers: [FigureOffer, bankChip] })
  const app = { editor, state, isOnTop: isDocumentOnTop }
  editor.on('mount', () => {
    editor.registerPlugin(findPlugin())
    editor.registerPlugin(answerCover())
    followEditor(app)
  })
  return app
}

/** The editor would keep the key to itself, with which the letter's dialog is closed. */
const leaveEscape = new Plugin({
  props: { handleDOMEvents: { keydown: (_, { key }) => key === 'Escape' } },
})

/** A text of its own over the open document, written with the same ribbon, keys and dialogs. */
export function createLetter(content: EditorDoc, placeholder: string): App {
  const state = createStore<AppState>(newState())
  const editor = createEditor(state, 'Nội dung thư', documentExtensions({ placeholder }), { content })
  let isOnTop = () => false
  const letter = { editor, state, isOnTop: () => isOnTop() }
  editor.on('mount', () => {
    isOnTop = whileOnTop()
    // What the editor adds by itself, such as a last empty line, is nothing to take back.
    editor.view.dispatch(editor.state.tr)
    const { doc, plugins } = editor.state
    editor.view.updateState(EditorState.create({ doc, plugins: [...plugins, leaveEscape] }))
    followEditor(letter)
  })
  return letter
}

function transformPastedHTML(source: string): string {
  const { html, lostPictures } = readPastedWord(source)
  if (lostPictures)
    tell(
      `Thiếu ${lostPictures} hình`,
      'Word không cho sao chép hình và công thức MathType cùng với chữ. Thầy/cô mở thẳng file Word ở đây (Ctrl+O), hoặc sao chép riêng từng hình rồi dán.',
    )
  return html
}

/** Brings the bars up to date after the screen has shown what was typed. */
function followEditor({ editor, state }: App): void {
  let waiting = false
  const follow = () => {
    waiting = false
    const selection = describeSelection(editor.state)
    state.set({
      selection: sameSelection(selection, state.get().selection) ? state.get().selection : selection,
      canUndo: undoDepth(editor.state) > 0,
      canRedo: redoDepth(editor.state) > 0,
    })
    requestIdleCallback(() => state.set({ words: countWords(editor.state.doc) }))
  }
  editor.on('transaction', () => {
    if (waiting) return
    waiting = true
    requestAnimationFrame(() => setTimeout(follow))
  })
}

/** Blocks never change, they are replaced: each is counted once. */
const counted = new WeakMap<Node, number>()

function countWords(doc: Node): number {
  let words = 0
  doc.forEach((block) => {
    let count = counted.get(block)
    if (count === undefined) {
      count = block.textBetween(0, block.content.size, ' ', ' ').match(/[\p{L}\p{N}]+/gu)?.length ?? 0
      counted.set(block, count)
    }
    words += count
  })
  return words
}
