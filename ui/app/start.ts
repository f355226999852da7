import type { OpenedFile } from '../../bridge/files'
import { heedDoubleClicks } from '../common/doubleClicks'
import { areWordsHeld, holdKeys } from '../common/heldKeys'
import { installPageIme } from '../editor/input/pageIme'
import { loadQuickFormula } from '../editor/math/loadQuickFormula'
import { startPatternFeed } from '../figures/patterns/feed'
import { announceRecordings } from '../recorder/announce'
import { platformApi } from '../shell/platformApi'
import { roleFeatures } from '../shell/roles'
import type { App } from './app'
import { answerBankChip } from './commands/bank'
import { isFor } from './commands/command'
import { view } from './commands/view'
import { offerAutosave, startAutosave } from './files/autosave'
import { takeDroppedFiles } from './files/dropped'
import { holdTyping, openFile } from './files/opening'
import { confirmDiscardChanges, savePlainly } from './files/saving'
import { homeOf, layPage, openHome } from './home'
import { finishOnce, guardClosing, storeWhenLeft } from './leaving'
import { offerLostDatabases } from './lostDatabases'
import { obeyKeys } from './obeyKeys'
import { answerPhone } from './phone'
import { SCREENS } from './screens'
import { loadLiveBoard } from './screens/live'
import { loadAssistant } from './screens/program'
import { copyForOthers } from './text/copying'
import { answerFigureEvents } from './text/figures'
import { answerFormulaEvents } from './text/formulas'
import { lendHandwriting } from './text/handwriting'
import { goToNearest, selectFromMargin } from './text/margin'
import { zoomWithWheel } from './zoom'

/** Sets everything going around the page; answers how to stop it. */
export function start(app: App): () => void {
  window.prompt = platformApi.promptSync as typeof window.prompt
  const firstDocument = openFirstDocument(app)
  const stops = [
    installPageIme(),
    heedDoubleClicks(),
    startAutosave(app),
    obeyKeys(app),
    keepFocusInText(app),
    zoomWithWheel(app.state),
    answerFormulaEvents(app),
    answerFigureEvents(app),
    answerBankChip(app),
    lendHandwriting(app),
    takeDroppedFiles(app),
    copyForOthers(app),
    startPatternFeed(),
    answerPhone(app),
    announceRecordings(),
    guardClosing(app),
    storeWhenLeft(app),
    showTitle(app),
    ...answerShell(app, firstDocument),
  ]
  platformApi.windowIsUp?.()
  return () => {
    for (const stop of stops) stop?.()
  }
}

/** A file given at the start, else what a crash left, else the home of the role. */
async function openFirstDocument(app: App): Promise<void> {
  const letKeysGo = holdKeys()
  const isThere = await openWhatWaits(app).finally(letKeysGo)
  if (isThere) app.editor.view.focus()
  else await offerHome(app)
  setTimeout(() => offerLostDatabases().catch(console.error), 1000)
  // The first formula must not have to wait for its box, nor the first letters for this.
  setTimeout(loadQuickFormula, 300)
  // Parents and phones may wait for what was changed last, or have sent something.
  setTimeout(() => import('../classes/sync/links').then(({ keepInTouch }) => keepInTouch()), 2000)
  setTimeout(() => isFor(view.assistant, roleFeatures(app.state.get().role)) && loadAssistant(), 1500)
  // Nor a class for its board.
  setTimeout(() => roleFeatures(app.state.get().role).live && loadLiveBoard(), 3000)
}

async function openWhatWaits(app: App): Promise<boolean> {
  const file = await holdTyping(app, Promise.resolve(platformApi.pendingFile?.()))
  // What a crash left comes first all the same: the next autosave would write over it.
  const restored = await offerAutosave(app)
  if ((file && (await openFromOutside(app, file))) || restored) return true
  layPage(app)
  return false
}

/** Who has begun to work wants the page alone, also when the home comes under his hands. */
async function offerHome(app: App): Promise<void> {
  const { role, opened } = app.state.get()
  const home = homeOf(role)
  if (home !== 'role') await SCREENS[home].load()
  const { changed, screens, ...now } = app.state.get()
  if (changed || areWordsHeld() || screens.length || now.opened !== opened) return
  openHome(app)
}

/** A file that was double-clicked, say. Answers whether it is open now. */
async function openFromOutside(app: App, file: OpenedFile): Promise<boolean> {
  const { path, changed } = app.state.get()
  // It is the open document, whose last changes the file lacks.
  if (changed && file.path === path) return true
  return (await confirmDiscardChanges(app)) && openFile(app, file)
}

/** The mouse works in the bars while the text keeps the focus; beside the text it means the text's nearest place. */
function keepFocusInText({ editor }: App): () => void {
  const press = (event: MouseEvent) => {
    const target = event.target as Element
    const bar = ':is(.top-bar, .ribbon, .status-bar, .dropdown)'
    const isBeside = target.closest('.page') && !target.closest('.ProseMirror')
    if (isBeside && event.button === 0 && !selectFromMargin(editor.view, event))
      goToNearest(editor.view, event)
    if (isBeside || target.matches('.workspace') || target.closest(`${bar} button`)) event.preventDefault()
  }
  document.addEventListener('mousedown', press)
  return () => document.removeEventListener('mousedown', press)
}

function showTitle({ state }: App): () => void {
  const show = () => {
    const { name, changed } = state.get()
    document.title = `${changed ? '• ' : ''}${name} – Tesselo Editor`
  }
  show()
  // A PDF file is called like the document.
  const print = () => {
    document.title = document.title.replace(/^• | – Tesselo Editor$/g, '')
  }
  addEventListener('beforeprint', print)
  addEventListener('afterprint', show)
  const stop = state.subscribe(show)
  return () => {
    stop()
    removeEventListener('beforeprint', print)
    removeEventListener('afterprint', show)
  }
}

/** What the shell asks of the page; there is none in the web build. */
const answerShell = (app: App, firstDocument: Promise<void>) => [
  platformApi.onOpenFile?.(async (file) => {
    // It would take away what a crash left, while its user is being asked about that.
    await firstDocument
    await openFromOutside(app, file)
  }),
  platformApi.onClosing?.(async () => platformApi.readyToClose?.(await finishOnce(app))),
  platformApi.onSaveRequest?.(async () => platformApi.saved?.(await savePlainly(app))),
]
