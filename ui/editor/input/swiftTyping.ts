import type { EditorState } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { drawSwiftly } from './swiftDrawing'

/**
 * At every key the engine tells input methods the whole text, and lays out anew all blocks beside the changed one:
 * in a book that takes longer than everything else. There it tells them nothing as long as none is at work, and
 * looks at one paragraph alone while keys follow each other in it.
 */

/** With fewer blocks it is fast enough to tell the whole text, and to lay it out. */
const LONG_TO_TELL = 1000
const LONG_TO_LAY_OUT = 100

/** What input methods hear of in place of the text. Not every browser has it. */
declare const EditContext: new () => EventTarget
type Editable = HTMLElement & { editContext: EventTarget | null }

interface Care extends ReturnType<typeof tellInputMethods>, ReturnType<typeof holdSizes> {}
const lookedAfter = new WeakMap<EditorView, Care>()

/** Looks after one editor, whatever documents it shows. */
function careOf(view: EditorView): Care {
  const care = lookedAfter.get(view) ?? { ...tellInputMethods(view), ...holdSizes(view) }
  lookedAfter.set(view, care)
  return care
}

/** Call it before a document is shown, too: afterwards the engine would look at all its blocks once more. */
export const expectTyping = (view: EditorView, state: EditorState): void => careOf(view).expect(state)

/** Makes the change that a key of somebody's typing asks for. */
export const changeSwiftly = (view: EditorView, change: () => void): void => careOf(view).type(change)

function tellInputMethods(view: EditorView) {
  const dom = view.dom as unknown as Editable
  const ended = new AbortController()
  const options = { capture: true, signal: ended.signal }

  /** From now on the engine writes in the document by itself, and tells input methods all they want to know. */
  const giveWay = () => {
    ended.abort()
    if (dom.editContext) dom.editContext = null
  }
  const quiet = 'EditContext' in globalThis ? new EditContext() : null
  dom.addEventListener('keydown', ({ keyCode }) => keyCode === TAKEN && giveWay(), options)
  quiet?.addEventListener('compositionstart', giveWay, options)
  quiet?.addEventListener(
    'textupdate',
    (event) => {
      const { text } = event as Event & { text: string }
      giveWay()
      // Without a text it only tells of a selection.
      if (text) document.execCommand('insertText', false, text)
    },
    options,
  )
  return {
    expect({ doc }: EditorState) {
      const isLong = doc.childCount >= LONG_TO_TELL
      if (quiet && !ended.signal.aborted && !dom.editContext && isLong) dom.editContext = quiet
    },
    giveWay,
  }
}

export function typeSwiftly(view: EditorView) {
  expectTyping(view, view.state)
  drawSwiftly(view)
  return {
    update({ state }: EditorView, before: EditorState) {
      expectTyping(view, state)
      drawSwiftly(view)
      if (before.doc !== state.doc) careOf(view).changed()
    },
    // This also ends, and begins anew, when another document is opened. Once the editor itself is gone nobody may listen
    // to input methods any more: the engine keeps such listeners for good, and the whole document with them.
    destroy: () => queueMicrotask(() => view.isDestroyed && lookedAfter.get(view)?.giveWay()),
  }
}

/** The code of a key that an input method has taken. */
const TAKEN = 229

/** After a pause as long as this, in milliseconds, a paragraph may have any size again. */
const PAUSE = 1000

/** The paragraph that is typed in keeps its size, so that its letters move nothing else. */
function holdSizes(view: EditorView) {
  let pause = 0
  let isTyping = false
  let held: { block: HTMLElement; textHeight: number; size: Animation } | undefined

  const letGo = () => {
    held?.size.cancel()
    held = undefined
  }

  const hold = () => {
    clearTimeout(pause)
    pause = window.setTimeout(letGo, PAUSE)
    const { $from } = view.state.selection
    const block = $from.parent.isTextblock ? (view.nodeDOM($from.before()) as HTMLElement) : undefined
    if (block === held?.block) return
    letGo()
    if (!block) return
    // Before it is held: its width is rounded then, and a line that just fits may break.
    const textHeight = heightOfText(block)
    const { width, height } = getComputedStyle(block)
    // Plain text, too, is laid out by itself then, as blocks with formulas always are.
    const look = { width, height, overflow: 'clip', overflowClipMargin: '30mm', contentVisibility: 'auto' }
    // An animation changes the look without the editor taking it for an edit.
    const size = block.animate([look, look], { fill: 'forwards' })
    held = { block, textHeight, size }
  }

  return {
    type(change: () => void) {
      if (view.state.doc.childCount >= LONG_TO_LAY_OUT) hold()
      isTyping = true
      change()
      isTyping = false
      if (held && heightOfText(held.block) !== held.textHeight) letGo()
    },
    /** The document has changed. */
    changed() {
      if (!isTyping) letGo()
    },
  }
}

function heightOfText(block: HTMLElement): number {
  const text = document.createRange()
  text.selectNodeContents(block)
  return text.getBoundingClientRect().height
}
