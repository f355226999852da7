import { Extension } from '@tiptap/core'
import { Plugin } from '@tiptap/pm/state'

/** What is pressed is in view: the page stays where it is, else the second press of a double click meets something else. */
export const StillPress = Extension.create({
  name: 'stillPress',

  addProseMirrorPlugins() {
    let isPressed = false
    return [
      new Plugin({
        props: {
          handleScrollToSelection: () => isPressed,
          handleDOMEvents: {
            mousedown() {
              isPressed = true
              // The press is answered in this same step.
              queueMicrotask(() => {
                isPressed = false
              })
            },
          },
        },
      }),
    ]
  },
})
