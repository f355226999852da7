import { Extension } from '@tiptap/core'
import { closeHistory } from '@tiptap/pm/history'
import type { ResolvedPos } from '@tiptap/pm/model'
import { type EditorState, Plugin, type TextSelection } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'
import { readSetting, writeSetting } from '../../shell/settings'
import { request } from '../document/events'
import { findTypedFormula, type TypedFormula } from './typedFormula'

export const isAutoMathOn = (): boolean => readSetting('qor.autoMath3') !== '0'

export const setAutoMath = (on: boolean): boolean => writeSetting('qor.autoMath3', on ? '1' : '0')

/**
 * A formula typed as text becomes a formula at the blank key or at the end of its line, and "$" opens the box for one.
 * Backslash commands work also while the recognition is switched off: nobody types them by chance.
 */
export const AutoMath = Extension.create({
  name: 'autoMath',

  addProseMirrorPlugins() {
    let refused: EditorState | null = null
    return [
      new Plugin({
        props: {
          handleTextInput(view, from, to, text) {
            if (from !== to || (text !== ' ' && text !== '$') || view.composing) return false
            const $caret = view.state.doc.resolve(from)
            if ($caret.parent.type.spec.code) return false
            if (text === ' ') return convert(view, $caret, text)
            // "5$" is a price, and a second "$" at the same place wants the sign itself.
            const again = refused?.doc === view.state.doc && refused.selection.eq(view.state.selection)
            if (again || /\d$/.test($caret.nodeBefore?.text ?? '') || !isAutoMathOn()) return false
            refused = view.state
            request('math:quick', {})
            return true
          },
          handleKeyDown(view, { key, ctrlKey, altKey }) {
            // They end a line or a choice, and do their own work afterwards.
            if ((key !== 'Enter' && key !== 'Tab') || ctrlKey || altKey || view.composing) return false
            const { $cursor } = view.state.selection as TextSelection
            return !!$cursor && !$cursor.parent.type.spec.code && convert(view, $cursor, '')
          },
        },
      }),
    ]
  },
})

/** A sign of mathematics in the last word or before it, or the name of axes, "Õy" where it was typed by Telex. */
const HINT = /[-+*/=<>^_|()[\]{}\\\d'√∞≤≥≠]\s*\S*$|[OÕ][xyz]*[.,;:]?$/

/** Makes a formula of the text before the caret. Answers whether the key that ended it has done its work. */
function convert(view: EditorView, $caret: ResolvedPos, typed: string): boolean {
  const { text, previous } = typedBefore($caret)
  // Nothing but a word: the usual case, and the cheapest.
  if (!HINT.test(text) && !previous) return false
  const found = findTypedFormula(text, previous)
  if (!found || (!isAutoMathOn() && !text.slice(found.start).includes('\\'))) return false
  const textStart = $caret.pos - text.length
  if (found.latex.includes('\\placeholder')) {
    view.dispatch(view.state.tr.delete(textStart + found.start, textStart + found.end))
    request('math:quick', { template: found.latex })
    return true
  }
  if (typed) view.dispatch(view.state.tr.insertText(typed, $caret.pos))
  place(view, found, textStart)
  return typed !== ''
}

/** The text between the caret and the last thing that is no text, and the formula if it is one. */
function typedBefore($caret: ResolvedPos): { text: string; previous: string | null } {
  const { parent } = $caret
  let text = $caret.nodeBefore?.text ?? ''
  let index = $caret.index() - ($caret.textOffset ? 0 : 1)
  while (text.length < 200 && index > 0 && parent.child(index - 1).isText)
    text = parent.child(--index).text + text
  const before = index > 0 ? parent.child(index - 1) : null
  return { text, previous: before?.type.name === 'mathInline' ? before.attrs.latex : null }
}

/** One step of its own in the history, so that one undo brings the text back and no more. */
function place(view: EditorView, { start, end, latex, joins }: TypedFormula, textStart: number): void {
  const { state } = view
  const from = joins ? textStart - 1 : textStart + start
  const node = state.schema.nodes.mathInline.create({ latex }, null, state.doc.resolve(from + 1).marks())
  view.dispatch(closeHistory(state.tr.replaceWith(from, textStart + end, node).scrollIntoView()))
  view.dispatch(closeHistory(view.state.tr))
}
