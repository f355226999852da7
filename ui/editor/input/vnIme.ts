import { Extension } from '@tiptap/core'
import { Plugin } from '@tiptap/pm/state'
import { getImeMode, imeTransform, imeWordBeforeCaret } from './ime'

/** Vietnamese typing inside a document editor. */
export const VnIme = Extension.create({
  name: 'vnIme',

  addProseMirrorPlugins() {
    return [
      new Plugin({
        props: {
          handleTextInput(view, from, to, key) {
            // Another input method is at work on its own letters.
            if (from !== to || key.length !== 1 || view.composing) return false
            const mode = getImeMode()
            const { parent, parentOffset } = view.state.doc.resolve(from)
            if (mode === 'off' || parent.type.spec.code) return false
            const before = parent.textBetween(Math.max(0, parentOffset - 60), parentOffset, null, '\ufffc')
            const word = imeWordBeforeCaret(before)
            const result = word && imeTransform(word, key, mode)
            if (!result) return false
            view.dispatch(view.state.tr.insertText(result, from - word.length, from).scrollIntoView())
            return true
          },
        },
      }),
    ]
  },
})
