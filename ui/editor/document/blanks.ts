import { type Editor, Extension } from '@tiptap/core'
import { type EditorState, Plugin, type Selection, TextSelection } from '@tiptap/pm/state'

/** The dots of a form, which somebody's words will take the place of. */
const BLANK = /…{2,}/g

/**
 * A click into a form's dots selects them, so that what is typed takes their place; a second one sets the caret there.
 * From selected dots Tab goes to the next ones.
 */
export const Blanks = Extension.create({
  name: 'blanks',
  // In tables and lists Tab has a use of its own.
  priority: 200,
  addKeyboardShortcuts: () => ({
    Tab: ({ editor }) => leaveBlank(editor, 1),
    'Shift-Tab': ({ editor }) => leaveBlank(editor, -1),
  }),
  addProseMirrorPlugins: () => [
    new Plugin({
      props: {
        handleClick(view, pos, { shiftKey }) {
          const { state } = view
          const blank = view.editable && !shiftKey && blanksIn(state, pos).find((one) => one.to >= pos)
          if (!blank || blank.from > pos || blank.eq(state.selection)) return false
          view.dispatch(state.tr.setSelection(blank))
          return true
        },
      },
    }),
  ],
})

/** Those of the paragraph at this place. */
function blanksIn({ doc }: EditorState, pos: number): Selection[] {
  const { parent, parentOffset } = doc.resolve(pos)
  const start = pos - parentOffset
  return parent.isTextblock
    ? [...parent.textBetween(0, parent.content.size, null, ' ').matchAll(BLANK)].map(({ 0: dots, index }) =>
        TextSelection.create(doc, start + index, start + index + dots.length),
      )
    : []
}

function leaveBlank({ state, view }: Editor, way: 1 | -1): boolean {
  const { doc, selection, tr } = state
  if (!blanksIn(state, selection.from).some((blank) => blank.eq(selection))) return false
  const blanks: Selection[] = []
  doc.descendants((node, pos) => {
    if (node.isTextblock) blanks.push(...blanksIn(state, pos + 1))
    return !node.isTextblock
  })
  const next = blanks[blanks.findIndex((blank) => blank.eq(selection)) + way]
  if (next) view.dispatch(tr.setSelection(next).scrollIntoView())
  return true
}
