import { Extension } from '@tiptap/core'
import { Plugin } from '@tiptap/pm/state'
import { isEmptyLine } from './leaveBlock'

/**
 * A line whose letters were all deleted, or that enters or leaves a list, goes on in the same letters: without a text
 * nothing else tells that they were bold.
 */
export const EmptyLine = Extension.create({
  name: 'emptyLine',
  // What others add to a change takes the look away too.
  priority: -1,

  addProseMirrorPlugins: () => [
    new Plugin({
      appendTransaction(changes, before, { selection: { $from, empty }, storedMarks, tr }) {
        if (storedMarks || !empty || !isEmptyLine($from.parent)) return null
        if (!changes.some(({ docChanged }) => docChanged)) return null
        const { $from: $before } = before.selection
        let start = $before.start()
        for (const { mapping } of changes) {
          const mapped = mapping.mapResult(start, -1)
          if (mapped.deleted) return null
          start = mapped.pos
        }
        if (start !== $from.pos) return null
        const chosen = changes.findLast(({ storedMarksSet }) => storedMarksSet)
        const marks = chosen?.storedMarks ?? before.storedMarks ?? $before.marks()
        return marks.length ? tr.setStoredMarks(marks) : null
      },
    }),
  ],
})
