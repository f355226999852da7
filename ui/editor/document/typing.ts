import { type Editor, Extension } from '@tiptap/core'
import { AllSelection, type EditorState, Plugin, TextSelection, type Transaction } from '@tiptap/pm/state'
import { CellSelection } from '@tiptap/pm/tables'
import { changeSwiftly, typeSwiftly } from '../input/swiftTyping'
import { leaveSelectedBlock } from './leaveBlock'
import type { Direction } from './lines'
import { letterLength, wordEdge } from './words'

/**
 * Letters and the keys that delete them, without the browser's help: blocks that the screen hasn't shown yet are not
 * laid out, and there it loses the caret's way. What was typed right behind Enter or "1. " on a busy
 * computer came into another paragraph.
 */
export const Typing = Extension.create({
  name: 'typing',
  // Whoever has a use of its own for a key comes first.
  priority: 1,

  addKeyboardShortcuts: () => ({
    Backspace: ({ editor }) => deleteLetter(editor, -1),
    // Shift is still down after a capital letter.
    'Shift-Backspace': ({ editor }) => deleteLetter(editor, -1),
    Delete: ({ editor }) => deleteLetter(editor, 1),
    'Mod-Backspace': ({ editor }) => deleteWord(editor, -1),
    'Mod-Delete': ({ editor }) => deleteWord(editor, 1),
    // A blank and a hyphen that keep their words on one line.
    'Mod-Shift-Space': ({ editor }) => editor.commands.insertContent('\u00a0'),
    'Mod-Shift--': ({ editor }) => editor.commands.insertContent('\u2011'),
    'Mod-Shift-_': ({ editor }) => editor.commands.insertContent('\u2011'),
  }),

  addProseMirrorPlugins() {
    const { editor } = this
    return [
      new Plugin({
        view: typeSwiftly,
        props: {
          handleDOMEvents: {
            // An input method would take selected blocks away by itself, and lose its first letters with them.
            compositionstart() {
              leaveSelectedBlock(editor)
              const { tr, selection } = editor.state
              const { $from, $to, empty } = selection
              if (!empty && !($from.parent.inlineContent && $from.sameParent($to)))
                editor.view.dispatch(tr.deleteSelection())
              return false
            },
          },
          handleKeyPress(view, { charCode }) {
            if (view.composing || charCode < 32) return false
            // A figure or formula is lost by the delete keys only, not by writing on.
            leaveSelectedBlock(editor)
            const { from, to } = view.state.selection
            const text = String.fromCharCode(charCode)
            const insert = () => write(view.state, text).scrollIntoView()
            changeSwiftly(view, () => {
              if (!view.someProp('handleTextInput', (handle) => handle(view, from, to, text, insert)))
                view.dispatch(insert())
            })
            return true
          },
        },
      }),
    ]
  },
})

/** Text that is written over everything looks like the first line did; over cells it stands in the first one. */
function write({ tr, selection, storedMarks, schema }: EditorState, text: string): Transaction {
  if (selection instanceof CellSelection && selection.$headCell.pos > selection.$anchorCell.pos)
    tr.setSelection(new CellSelection(selection.$headCell, selection.$anchorCell))
  const { firstChild, content } = tr.doc
  if (!(selection instanceof AllSelection) || !firstChild?.isTextblock) return tr.insertText(text)
  const marks =
    storedMarks ?? firstChild.firstChild?.marks.filter(({ type }) => type.spec.inclusive !== false)
  const look = { ...firstChild.attrs, ans: null, qk: null }
  tr.replaceWith(0, content.size, firstChild.type.create(look, schema.text(text, marks)))
  return tr.setSelection(TextSelection.create(tr.doc, 1 + text.length))
}

function deleteTo({ state, view }: Editor, to: number): boolean {
  const { from, empty } = state.selection
  if (!empty || to === from) return false
  const { tr } = state
  changeSwiftly(view, () => view.dispatch(tr.delete(Math.min(from, to), Math.max(from, to)).scrollIntoView()))
  return true
}

const deleteLetter = (editor: Editor, way: Direction) => {
  const { $from } = editor.state.selection
  return deleteTo(editor, $from.pos + way * letterLength($from, way))
}

const deleteWord = (editor: Editor, way: Direction) => {
  const { $from } = editor.state.selection
  return $from.parent.inlineContent && deleteTo(editor, wordEdge($from, way))
}
