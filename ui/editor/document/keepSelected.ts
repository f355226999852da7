import { type Editor, Extension } from '@tiptap/core'
import { NodeSelection, Plugin, PluginKey } from '@tiptap/pm/state'
import { leaveSelectedBlock } from './leaveBlock'
import { type Direction, isFigure } from './lines'

/** Whether the selected figure was inserted just now, and not chosen by its user. */
const isNew = new PluginKey<boolean>('isNew')

/** At the edge of a text, the first press on a key that deletes only selects the figure behind it. */
function selectBeside({ state, view }: Editor, way: Direction): boolean {
  const { $from, empty } = state.selection
  const { parent, parentOffset } = $from
  if (!empty || !parent.childCount || parentOffset !== (way < 0 ? 0 : parent.content.size)) return false
  const at = way < 0 ? $from.before() : $from.after()
  const $edge = state.doc.resolve(at)
  const figure = way < 0 ? $edge.nodeBefore : $edge.nodeAfter
  if (!figure || !isFigure(figure)) return false
  const pos = way < 0 ? at - figure.nodeSize : at
  view.dispatch(state.tr.setSelection(NodeSelection.create(state.doc, pos)).scrollIntoView())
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
    Backspace: ({ editor }) => selectBeside(editor, -1),
    Delete: ({ editor }) => selectBeside(editor, 1),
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
