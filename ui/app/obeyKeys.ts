import { finishFormulas } from '../editor/math/openFormulas'
import { platformApi } from '../shell/platformApi'
import { roleFeatures } from '../shell/roles'
import { type App, writtenNow } from './app'
import { COMMANDS } from './commands'
import { type Command, isFor, isReady } from './commands/command'
import { file } from './commands/file'
import { view } from './commands/view'
import { keyName, leadsIntoEngine } from './keys'
import { isForLetter } from './letter/letterTabs'
import { enlargesRoom } from './zoom'

const TO_RIBBON = 'F10'

/** The keys belong to the text that is being written. */
export function obeyKeys(main: App): () => void {
  const commands = new Map(
    COMMANDS.filter(({ editorKey }) => !editorKey).flatMap((command) =>
      [command.key, ...(command.otherKeys ?? [])].map((key) => [key, command]),
    ),
  )
  const press = (event: KeyboardEvent) => {
    // The right Alt key writes letters of other keyboards.
    if (event.getModifierState('AltGraph')) return
    const app = writtenNow(main)
    if (!app.isOnTop() && enlargesRoom(event, main.state)) return
    const name = keyName(event)
    const target = event.target as Element
    // It has keys of its own, and is asked first.
    const code = target.closest('.cm-editor')
    if (code) {
      code.addEventListener('keydown', keepFromEngine as EventListener, { once: true })
      return
    }
    if (name === 'Escape') leaveBars(event, app, app !== main)
    const command = commands.get(name)
    if (!command && name !== TO_RIBBON) {
      // The text's own keys are only known once it has had them.
      if (!app.editor.view.dom.contains(target)) keepFromEngine(event)
      return
    }
    // What the engine has enlarged in a room goes back with the page.
    if (command !== view.zoomReset) event.preventDefault()
    // The guide of all keys lies over everything, but for a screen with a help of its own.
    const isGuide = command === view.guide && !target.closest('[data-own-help]')
    const isSaving = command === file.save && finishFormulas()
    if (!app.isOnTop() && !isGuide && !isSaving) return
    if (command?.inText && target.matches('input, textarea')) return
    event.stopPropagation()
    if (!command) focusRibbon()
    else if (app === main || isForLetter(command)) runIfReady(command, app)
  }
  const keepKey = (event: KeyboardEvent) => enlargesRoom(event, main.state) || keepFromEngine(event)
  // Before the editor, which knows some of these keys by other meanings.
  window.addEventListener('keydown', press, true)
  window.addEventListener('keydown', keepKey)
  return () => {
    window.removeEventListener('keydown', press, true)
    window.removeEventListener('keydown', keepKey)
  }
}

function keepFromEngine(event: KeyboardEvent): void {
  // In a browser this is how to fill the screen.
  const isBrowsers = event.key === 'F11' && !platformApi.openLink
  if (leadsIntoEngine(event) && !isBrowsers) event.preventDefault()
}

/** Escape closes a menu, which the text would keep it from, and leads out of the bars. */
function leaveBars(event: KeyboardEvent, { editor }: App, isLetter: boolean): void {
  const menu = document.querySelector<HTMLElement>('.dropdown:popover-open')
  menu?.hidePopover()
  const isInBars = (event.target as Element).closest('.bars') !== null
  if (isInBars) editor.view.focus()
  // It closes the menu, or leaves the ribbon of a letter, and not what lies below them too.
  if (menu || (isInBars && isLetter)) event.preventDefault()
}

const focusRibbon = () =>
  [...document.querySelectorAll<HTMLElement>('.ribbon-tabs [aria-selected=true]')].at(-1)?.focus()

function runIfReady(command: Command, app: App): void {
  const state = app.state.get()
  if (isFor(command, roleFeatures(state.role)) && isReady(command, state)) command.run(app)
}
