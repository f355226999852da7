import type { OpenedFile } from '../../bridge/files'
import type { ClosingAnswer } from '../../bridge/window'
import { ask } from '../common/ask'
import { isStoringLeft, storeWhatIsLeft } from '../common/closing'
import { isMaking, whenMade } from '../common/making'
import { notify } from '../common/notice'
import { reasonOf } from '../common/reason'
import { installPageIme } from '../editor/input/pageIme'
import { loadQuickFormula } from '../editor/math/loadQuickFormula'
import { startPatternFeed } from '../figures/patterns/feed'
import { announceRecordings } from '../recorder/announce'
import { platformApi } from '../shell/platformApi'
import { roleFeatures } from '../shell/roles'
import { type App, writtenNow } from './app'
import { offerAutosave, startAutosave, storeAutosave } from './autosave'
import { COMMANDS } from './commands'
import { answerBankChip } from './commands/bank'
import { isFor } from './commands/command'
import { view } from './commands/view'
import { copyForOthers } from './copying'
import { confirmDiscardChanges, holdTyping, openFile, savePlainly } from './documents'
import { takeDroppedFiles } from './dropped'
import { answerFigureEvents } from './figures'
import { answerFormulaEvents } from './formulas'
import { lendHandwriting } from './handwriting'
import { showHome } from './home'
import { keyName, leadsIntoEngine } from './keys'
import { isForLetter } from './letter/letterTabs'
import { offerLostDatabases } from './lostDatabases'
import { goToNearest, selectFromMargin } from './margin'
import { answerPhone } from './phone'
import { loadLiveBoard } from './screens/live'
import { loadAssistant } from './screens/program'
import { zoomWithWheel } from './zoom'

/** Sets everything going around the page; answers how to stop it. */
export function start(app: App): () => void {
  window.prompt = platformApi.promptSync as typeof window.prompt
  const firstDocument = openFirstDocument(app)
  const stops = [
    installPageIme(),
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
  return () => {
    for (const stop of stops) stop?.()
  }
}

/** A file given at the start, else what a crash left, else the home of the role. */
async function openFirstDocument(app: App): Promise<void> {
  const file = await holdTyping(app, Promise.resolve(platformApi.pendingFile?.()))
  // What a crash left comes first all the same: the next autosave would write over it.
  const restored = await offerAutosave(app)
  if (file && (await openFromOutside(app, file))) app.editor.view.focus()
  else if (restored) app.editor.view.focus()
  else showHome(app)
  setTimeout(() => offerLostDatabases().catch(console.error), 1000)
  // The first formula must not have to wait for its box, nor the first letters for this.
  setTimeout(loadQuickFormula, 300)
  // Parents and phones may wait for what was changed last, or have sent something.
  setTimeout(() => import('../classes/sync/links').then(({ keepInTouch }) => keepInTouch()), 2000)
  setTimeout(() => isFor(view.assistant, roleFeatures(app.state.get().role)) && loadAssistant(), 1500)
  // Nor a class for its board.
  setTimeout(() => roleFeatures(app.state.get().role).live && loadLiveBoard(), 3000)
}

/** A file that was double-clicked, say. Answers whether it is open now. */
async function openFromOutside(app: App, file: OpenedFile): Promise<boolean> {
  const { path, changed } = app.state.get()
  // It is the open document, whose last changes the file lacks.
  if (changed && file.path === path) return true
  return (await confirmDiscardChanges(app)) && openFile(app, file)
}

const TO_RIBBON = 'F10'

/** The keys belong to the text that is being written. */
function obeyKeys(main: App): () => void {
  const commands = new Map(
    COMMANDS.filter(({ editorKey }) => !editorKey).flatMap((command) =>
      [command.key, ...(command.otherKeys ?? [])].map((key) => [key, command]),
    ),
  )
  const press = (event: KeyboardEvent) => {
    // The right Alt key writes letters of other keyboards.
    if (event.getModifierState('AltGraph')) return
    const app = writtenNow(main)
    const name = keyName(event)
    const target = event.target as Element
    // It has keys of its own, and is asked first.
    const code = target.closest('.cm-editor')
    if (code) {
      code.addEventListener('keydown', keepFromEngine as EventListener, { once: true })
      return
    }
    if (name === 'Escape') {
      // The text, which keeps the focus, would have the key to itself.
      const menu = document.querySelector<HTMLElement>('.dropdown:popover-open')
      menu?.hidePopover()
      // It closes the menu, not what lies below it too.
      if (menu) event.preventDefault()
      if (target.closest('.bars')) {
        app.editor.view.focus()
        // From the ribbon of a letter it doesn't leave the letter too.
        if (app !== main) event.preventDefault()
      }
    }
    const command = commands.get(name)
    if (!command && name !== TO_RIBBON) {
      // The text's own keys are only known once it has had them.
      if (!app.editor.view.dom.contains(target)) keepFromEngine(event)
      return
    }
    event.preventDefault()
    // The guide of all keys lies over everything, but for a screen with a help of its own.
    if (
      (!app.isOnTop() && (command !== view.guide || target.closest('[data-own-help]'))) ||
      (command?.inText && target.matches('input, textarea'))
    )
      return
    event.stopPropagation()
    const state = app.state.get()
    if (!command)
      [...document.querySelectorAll<HTMLElement>('.ribbon-tabs [aria-selected=true]')].at(-1)?.focus()
    else if (app !== main && !isForLetter(command)) return
    else if (isFor(command, roleFeatures(state.role)) && (command.when?.(state) ?? true)) command.run(app)
  }
  // Before the editor, which knows some of these keys by other meanings.
  window.addEventListener('keydown', press, true)
  window.addEventListener('keydown', keepFromEngine)
  return () => {
    window.removeEventListener('keydown', press, true)
    window.removeEventListener('keydown', keepFromEngine)
  }
}

const keepFromEngine = (event: KeyboardEvent) => {
  // In a browser this is how to fill the screen.
  const isBrowsers = event.key === 'F11' && !platformApi.openLink
  if (leadsIntoEngine(event) && !isBrowsers) event.preventDefault()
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

function guardClosing({ state }: App): () => void {
  const leave = (event: BeforeUnloadEvent) => {
    if (state.get().changed || isStoringLeft() || isMaking()) event.preventDefault()
  }
  window.addEventListener('beforeunload', leave)
  return () => window.removeEventListener('beforeunload', leave)
}

/** A browser waits for no tab that is closed, and a tablet closes one without a word. */
function storeWhenLeft(app: App): (() => void) | undefined {
  if (platformApi.onClosing) return
  const store = () => {
    for (const stored of [storeAutosave(app), storeWhatIsLeft()])
      stored.catch((error) => console.error('leaving', error))
  }
  const hide = () => document.hidden && store()
  window.addEventListener('beforeunload', store)
  document.addEventListener('visibilitychange', hide)
  return () => {
    window.removeEventListener('beforeunload', store)
    document.removeEventListener('visibilitychange', hide)
  }
}

/** Who waits so short a time needs no question. */
const SHORT_MS = 1000

let finishing: Promise<ClosingAnswer> | undefined

/** However often the window is closed, each question is asked once. */
function finishOnce(app: App): Promise<ClosingAnswer> {
  finishing ??= finish(app).finally(() => {
    finishing = undefined
  })
  return finishing
}

/** Stores all that needs no question, and waits for what is being made. */
async function finish(app: App): Promise<ClosingAnswer> {
  try {
    await storeWhatIsLeft()
  } catch (error) {
    const answer = await ask({
      title: 'Còn dữ liệu chưa lưu được',
      text: reasonOf(error, 'Thầy/cô hãy thử lại.'),
      buttons: ['Thử lại', 'Vẫn đóng', 'Ở lại'],
    })
    if (answer === 0) return finish(app)
    if (answer === 2) return 'stay'
  }
  await Promise.race([whenMade(), new Promise((resolve) => setTimeout(resolve, SHORT_MS))])
  if (isMaking()) {
    const answer = await ask({
      title: 'Còn việc đang làm dở',
      text: 'Phần mềm đang tạo file, nhập hoặc gửi dữ liệu. Nếu đóng ngay, Thầy/cô phải làm lại việc ấy.',
      buttons: ['Đợi xong rồi đóng', 'Đóng ngay', 'Ở lại'],
    })
    if (answer === 2) return 'stay'
    if (answer === 0) {
      const { opened } = app.state.get()
      // One thing may follow the other: files that are made are written next.
      while (isMaking()) {
        const made = whenMade()
        notify('Phần mềm sẽ tự đóng khi làm xong.', made)
        await made
      }
      // Who has opened a document meanwhile goes on working.
      if (app.state.get().opened !== opened) return 'stay'
      // It may have brought something that is to be stored.
      return finish(app)
    }
  }
  return app.state.get().changed ? 'ask' : 'close'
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
const answerShell = (app: App, firstDocument: Promise<void>) => [
  platformApi.onOpenFile?.(async (file) => {
    // It would take away what a crash left, while its user is being asked about that.
    await firstDocument
    await openFromOutside(app, file)
  }),
  platformApi.onClosing?.(async () => platformApi.readyToClose?.(await finishOnce(app))),
  platformApi.onSaveRequest?.(async () => platformApi.saved?.(await savePlainly(app))),
]
