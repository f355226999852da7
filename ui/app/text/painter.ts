import { TextSelection } from '@tiptap/pm/state'
import { giveLook, type Look, lookOf } from '../../editor/document/look'
import { selectWord } from '../../editor/document/retouch'
import type { App } from '../app'
import { changeText } from './repeat'

let copied: Look | undefined

export function copyLook({ editor }: App): void {
  copied = lookOf(editor.state)
}

export function pasteLook(app: App): boolean {
  const look = copied
  return look !== undefined && changeText(app, (chain) => chain.command(({ tr }) => giveLook(tr, look)))
}

const DOUBLE_CLICK_MS = 500

let painting: { since: number; isKept: boolean; end: () => void } | undefined

/**
 * Copies the look here, and gives it to what the mouse selects next; after a double click to all that it selects, until
 * the command is called again or a key is pressed.
 */
export function paintNext(app: App): void {
  if (painting) {
    if (Date.now() - painting.since < DOUBLE_CLICK_MS && !painting.isKept) painting.isKept = true
    else painting.end()
    return
  }
  copyLook(app)
  const { dom } = app.editor.view
  dom.classList.add('painting')
  const stop = new AbortController()
  const end = () => {
    painting = undefined
    dom.classList.remove('painting')
    stop.abort()
  }
  painting = { since: Date.now(), isKept: false, end }
  const paint = () =>
    // The editor hears of the selection a moment after the mouse was let go.
    setTimeout(() => {
      if (!painting?.isKept) end()
      const { view, state } = app.editor
      // A mere click means the word.
      if (state.selection instanceof TextSelection && state.selection.empty)
        view.dispatch(selectWord(state.tr))
      pasteLook(app)
    })
  dom.addEventListener('mouseup', paint, { signal: stop.signal })
  window.addEventListener('keydown', end, { signal: stop.signal })
}
