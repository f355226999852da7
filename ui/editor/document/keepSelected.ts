import { type Editor, Extension } from '@tiptap/core'
import { NodeSelection, Plugin, PluginKey, Selection } from '@tiptap/pm/state'
import { leaveSelectedBlock } from './leaveBlock'
import { type Direction, isFigure } from './lines'

/** Whether the selected figure was inserted just now, and not chosen by its user. */
const isNew = new PluginKey<boolean>('isNew')

/** At the edge of a text, a key that deletes first only selects the figure beside it, and leaves a table alone. */
function spareBeside({ state, view }: Editor, way: Direction): boolean {
  const { $from, empty } = state.selection
  const { parent, parentOffset } = $from
  if (!empty || !parent.isTextblock || parentOffset !== (way < 0 ? 0 : parent.content.size)) return false
  const at = way < 0 ? $from.before() : $from.after()
  const $edge = state.doc.resolve(at)
  const beside = way < 0 ? $edge.nodeBefore : $edge.nodeAfter
  const { tr } = state
  if (beside?.type.name === 'table') {
    if (parent.childCount) return true
    // An empty line goes, and the caret into the table.
    tr.delete($from.before(), $from.after())
    tr.setSelection(Selection.near(tr.doc.resolve(way < 0 ? at : $from.before()), way))
  } else if (beside && isFigure(beside) && parent.childCount)
    tr.setSelection(NodeSelection.create(state.doc, way < 0 ? at - beside.nodeSize : at))
  else return false
  view.dispatch(tr.scrollIntoView())
  return true
}

/**
 * A figure or formula that was just inserted or clicked is selected, and whoever then writes on doesn't mean to replace
 * it: only the keys that delete take it away. Letters are seen to where they are typed.
 */
export const KeepSelected = Extension.create({
  name: 'keepSelected',
  // Before those who put something in its place, or open it.
  priority: 210,

  addKeyboardShortcuts: () => ({
    'Shift-Enter'({ editor }) {
      leaveSelectedBlock(editor)
      return false
    },
    Enter({ editor }) {
      if (!isNew.getState(editor.state)) return false
      leaveSelectedBlock(editor)
      return true
    },
    Backspace: ({ editor }) => spareBeside(editor, -1),
    Delete: ({ editor }) => spareBeside(editor, 1),
  }),

  addProseMirrorPlugins() {
    const leave = () => {
      leaveSelectedBlock(this.editor)
      return false
    }
    return [
      new Plugin<boolean>({
        key: isNew,
        state: {
          init: () => false,
          apply(tr, before) {
            if (tr.docChanged)
              return tr.selection instanceof NodeSelection && tr.doc.nodeSize > tr.before.nodeSize
            return before && !tr.selectionSet
          },
        },
        props: { handlePaste: leave, handleDOMEvents: { compositionstart: leave } },
      }),
    ]
  },
})
