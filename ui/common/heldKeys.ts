import { isDocumentOnTop, openLayer } from './layers'

const FIELD = 'input:is(:not([type]), [type="text"], [type="search"]), textarea, math-field'

const KINDS = ['keydown', 'keypress', 'beforeinput']

let held: KeyboardEvent[] = []
let comingScreens = 0
/** What had the focus when the first key was held. */
let behind: Element | null = null

/**
 * What is typed for a screen to come doesn't go into the text behind it: the letters wait for the field that the screen
 * gives the focus to, and Escape leaves the screen. Call the function when the screen is there.
 */
export function holdKeys(): () => void {
  const layer = openLayer()
  if (!comingScreens++) {
    behind = document.activeElement
    for (const kind of KINDS) window.addEventListener(kind, hold, true)
  }
  return () => {
    layer.close()
    // Some fields take the focus only after the screen was painted.
    setTimeout(handOver)
  }
}

function hold(event: Event): void {
  // Those that are handed over pass.
  if (!event.isTrusted) return
  event.stopPropagation()
  // Unikey takes letters back and sends others, which only their keypress names.
  if (event.type === 'keydown' && (event as KeyboardEvent).key === 'Unidentified') return
  event.preventDefault()
  if (event instanceof KeyboardEvent && event.key !== 'Shift') held.push(event)
}

async function handOver(): Promise<void> {
  // Keys that are pressed meanwhile wait behind the others.
  while (comingScreens === 1 && held.length) {
    press(held.shift()!)
    await new Promise((resolve) => setTimeout(resolve))
  }
  if (--comingScreens) return
  for (const kind of KINDS) window.removeEventListener(kind, hold, true)
}

function press({ key, code, ctrlKey, altKey }: KeyboardEvent): void {
  const target = document.activeElement as HTMLElement
  const how = { bubbles: true, cancelable: true }
  const isField =
    target.matches(FIELD) || (target.isContentEditable && (target !== behind || isDocumentOnTop()))
  if (key === 'Escape') target.dispatchEvent(new KeyboardEvent('keydown', { key, code, ...how }))
  else if (key === 'Backspace' && !ctrlKey && !altKey && isField && !target.matches('math-field'))
    document.execCommand('delete')
  // Nobody knows what else was meant by keys for a screen that wasn't there, nor by those after them.
  else if (key.length > 1 || ctrlKey || altKey) held = []
  else if (isField) {
    const input = new InputEvent('beforeinput', { inputType: 'insertText', data: key, ...how })
    if (target.dispatchEvent(input)) document.execCommand('insertText', false, key)
  }
}
