import { Extension } from '@tiptap/core'
import { NodeSelection, Plugin, PluginKey } from '@tiptap/pm/state'
import { leaveSelectedBlock } from './leaveBlock'

/** Whether the selected figure was inserted just now, and not chosen by its user. */
const isNew = new PluginKey<boolean>('isNew')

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
