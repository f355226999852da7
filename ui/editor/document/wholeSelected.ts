import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { AllSelection, Plugin } from '@tiptap/pm/state'

/**
 * Everything is selected. To the engine this is a mere caret at the beginning: it would lay out and paint all pages that
 * it shows as selected, which takes seconds in a long document.
 */
class WholeSelection extends AllSelection {
  constructor(doc: Node) {
    super(doc)
    Object.assign(this, { $head: this.$anchor, visible: false })
  }
  override map(doc: Node) {
    return new WholeSelection(doc)
  }
}

/** Shows that everything is selected, whoever has selected it. */
export const WholeSelected = Extension.create({
  name: 'wholeSelected',

  addProseMirrorPlugins: () => [
    new Plugin({
      props: {
        attributes: ({ selection }): Record<string, string> =>
          selection instanceof AllSelection ? { class: 'whole-selected' } : {},
      },
      appendTransaction: (_changes, _before, { selection, doc, tr }) =>
        selection instanceof AllSelection && !(selection instanceof WholeSelection)
          ? tr.setSelection(new WholeSelection(doc))
          : null,
    }),
  ],
})
