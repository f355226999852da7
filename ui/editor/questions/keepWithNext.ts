import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { Plugin } from '@tiptap/pm/state'
import { Decoration, DecorationSet } from '@tiptap/pm/view'
import { changedBlocks } from './changedBlocks'
import { blockText, partType, startOf, startsQuestion } from './outline'

/** No printed page ends behind a question's first lines or the heading of a part, nor before choices. */
export const KeepWithNext = Extension.create({
  name: 'keepWithNext',

  addProseMirrorPlugins: () => [
    new Plugin<DecorationSet>({
      state: {
        init: (_, { doc }) => DecorationSet.create(doc, marks(doc, 0, doc.childCount)),
        apply(tr, before, { doc: old }) {
          if (!tr.docChanged) return before
          const { doc } = tr
          const changed = changedBlocks(old, doc)
          // A block is judged by its neighbours as well.
          const from = Math.max(0, changed.from - 1)
          const to = Math.min(doc.childCount, doc.childCount - changed.end + 1)
          const [start, end] = [startOf(doc, from), startOf(doc, to)]
          const kept = before.map(tr.mapping, doc)
          const stale = kept.find(start, end).filter((mark) => mark.to > start && mark.from < end)
          return kept.remove(stale).add(doc, marks(doc, from, to))
        },
      },
      props: {
        decorations(state) {
          return this.getState(state)
        },
      },
    }),
  ],
})

function marks(doc: Node, from: number, to: number): Decoration[] {
  const found: Decoration[] = []
  let pos = startOf(doc, from)
  for (let i = from; i < to; i++) {
    const { nodeSize } = doc.child(i)
    if (isKept(doc, i)) found.push(Decoration.node(pos, pos + nodeSize, { class: 'keep-with-next' }))
    pos += nodeSize
  }
  return found
}

const isHead = (block: Node | null) =>
  block !== null && (startsQuestion(block) || partType(block) !== undefined)

function isKept(doc: Node, index: number): boolean {
  const block = doc.child(index)
  // An empty line doesn't part a heading from its text.
  const isBlank = block.isTextblock && !blockText(block) && isHead(doc.maybeChild(index - 1))
  return isHead(block) || isBlank || Boolean(block.isTextblock && doc.maybeChild(index + 1)?.attrs.cols)
}
