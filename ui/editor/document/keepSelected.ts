import { Extension } from '@tiptap/core'
import { Plugin } from '@tiptap/pm/state'
import { leaveSelectedBlock } from './leaveBlock'

/**
 * A figure or formula that was just inserted or clicked is selected, and whoever then writes on doesn't mean to replace
 * it: only the keys that delete take it away. Letters are seen to where they are typed.
 */
export const KeepSelected = Extension.create({
  name: 'keepSelected',
  // Before those who put something in its place.
  priority: 160,

  addKeyboardShortcuts: () => ({
    'Shift-Enter'({ editor }) {
      leaveSelectedBlock(editor)
      return false
    },
  }),

  addProseMirrorPlugins() {
    const leave = () => {
      leaveSelectedBlock(this.editor)
      return false
    }
    return [new Plugin({ props: { handlePaste: leave, handleDOMEvents: { compositionstart: leave } } })]
  },
})
