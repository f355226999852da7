import { Selection } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { isDocumentOnTop } from '../common/layers'
import { installPageIme } from '../editor/input/pageIme'
import { loadQuickFormula } from '../editor/math/loadQuickFormula'
import { startPatternFeed } from '../figures/patterns/feed'
import { platformApi } from '../shell/platformApi'
import { roleFeatures } from '../shell/roles'
import type { App } from './app'
import { offerAutosave, startAutosave } from './autosave'
import { COMMANDS } from './commands'
import { copyForOthers } from './copying'
import { confirmDiscardChanges, holdTyping, openFile, savePlainly } from './documents'
import { takeDroppedFiles } from './dropped'
import { answerFigureEvents } from './figures'
import { answerFormulaEvents } from './formulas'
import { showHome } from './home'
import { keyName } from './keys'
import { zoomWithWheel } from './zoom'

/** Sets everything going around the page; answers how to stop it. */
export function start(app: App): () => void {
  window.prompt = platformApi.promptSync as typeof window.prompt
  const stops = [
    installPageIme(),
    startAutosave(app),
    obeyKeys(app),
    keepFocusInText(app),
    zoomWithWheel(app.state),
    answerFormulaEvents(app),
    answerFigureEvents(app),
    takeDroppedFiles(app),
    copyForOthers(app),
    startPatternFeed(),
    guardClosing(app),
    showTitle(app),
    ...answerShell(app),
  ]
  openFirstDocument(app)
  return () => {
    for (const stop of stops) stop?.()
  }
}

/** A file given at the start, else what a crash left, else the home of the role. */
async function openFirstDocument(app: App): Promise<void> {
  const file = await holdTyping(app, Promise.resolve(platformApi.pendingFile?.()))
  // What a crash left comes first all the same: the next autosave would write over it.
  const restored = await offerAutosave(app)
  if (file && (await confirmDiscardChanges(app))) await openFile(app, file)
  else if (restored) app.editor.view.focus()
  else showHome(app)
  // The first formula must not have to wait for its box, nor the first letters for this.
  setTimeout(loadQuickFormula, 300)
}

const TO_RIBBON = 'F10'

function obeyKeys(app: App): () => void {
  const commands = new Map(
    COMMANDS.filter(({ key, editorKey }) => key && !editorKey).map((command) => [command.key, command]),
  )
  const press = (event: KeyboardEvent) => {
    const name = keyName(event)
    if (name === 'Escape') {
      // The text, which keeps the focus, would have the key to itself.
      document.querySelector<HTMLElement>('.dropdown:popover-open')?.hidePopover()
      if ((event.target as Element).closest('.bars')) app.editor.view.focus()
    }
    const command = commands.get(name)
    if (!command && name !== TO_RIBBON) return
    // The browser has no business with its own meaning of these keys, whatever is open.
    event.preventDefault()
    if (!isDocumentOnTop()) return
    event.stopPropagation()
    const state = app.state.get()
    if (!command) document.querySelector<HTMLElement>('.ribbon-tabs [aria-selected=true]')?.focus()
    else if (
      (!command.feature || roleFeatures(state.role)[command.feature]) &&
      (command.when?.(state) ?? true)
    )
      command.run(app)
  }
  // Before the editor, which knows some of these keys by other meanings.
  window.addEventListener('keydown', press, true)
  return () => window.removeEventListener('keydown', press, true)
}

/** The mouse works in the bars while the text keeps the focus; beside the text it means the text's nearest place. */
function keepFocusInText({ editor }: App): () => void {
  const press = (event: MouseEvent) => {
    const target = event.target as Element
    const bar = ':is(.top-bar, .ribbon, .status-bar, .dropdown)'
    const isBeside = target.closest('.page') && !target.closest('.ProseMirror')
    if (isBeside && event.button === 0) goToNearest(editor.view, event)
    if (isBeside || target.matches('.workspace') || target.closest(`${bar} button`)) event.preventDefault()
  }
  document.addEventListener('mousedown', press)
  return () => document.removeEventListener('mousedown', press)
}

function goToNearest(view: EditorView, { clientX, clientY }: MouseEvent): void {
  const { left, right, top, bottom } = view.dom.getBoundingClientRect()
  const place = view.posAtCoords({
    left: Math.min(Math.max(clientX, left + 1), right - 1),
    top: Math.min(Math.max(clientY, top + 1), bottom - 1),
  })
  const { doc, tr } = view.state
  if (place) view.dispatch(tr.setSelection(Selection.near(doc.resolve(place.pos), -1)))
  view.focus()
}

function guardClosing({ state }: App): () => void {
  const leave = (event: BeforeUnloadEvent) => {
    if (state.get().changed) event.preventDefault()
  }
  window.addEventListener('beforeunload', leave)
  return () => window.removeEventListener('beforeunload', leave)
}

function showTitle({ state }: App): () => void {
  const show = () => {
    const { name, changed } = state.get()
    document.title = `${changed ? '• ' : ''}${name} – Tesselo Editor`
  }
  show()
  return state.subscribe(show)
}

/** What the shell asks of the page; there is none in the web build. */
const answerShell = (app: App) => [
  platformApi.onOpenFile?.(async (file) => {
    if (await confirmDiscardChanges(app)) await openFile(app, file)
  }),
  platformApi.onSaveRequest?.(async () => platformApi.saved?.(await savePlainly(app))),
]
