import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { Plugin, PluginKey } from '@tiptap/pm/state'
import { Decoration, DecorationSet, type EditorView } from '@tiptap/pm/view'
import { answersBehind } from './answersBehind'
import { isKeptWithNext } from './keptLines'
import { blockText } from './outline'
import { pageCountMarks } from './pageCount'

/** The same for the blocks of a list. */
export const isNodeKept = (nodeAt: (index: number) => Node | null | undefined, index: number): boolean =>
  isKeptWithNext((i) => {
    const node = nodeAt(i)
    return node ? { type: node.type.name, cols: node.attrs.cols, text: blockText(node) } : undefined
  }, index)

export const KEPT = 'keep-with-next'

/** Paragraphs of three lines, which the engine parts and Word doesn't; only those at the end of a page are known. */
const whole = new WeakSet<Node>()

export const WHOLE = 'kept-whole'

export const isWhole = (node: Node): boolean => whole.has(node)

export const keepWhole = (node: Node, on: boolean): unknown => (on ? whole.add(node) : whole.delete(node))

const key = new PluginKey<DecorationSet>('keepWithNext')

type Printed = 'all' | 'exam'

const examsAlone = new WeakSet<EditorView>()

/** Whether the answers behind an exam stay out of its next prints. */
export const printExamAlone = (view: EditorView, on: boolean): unknown =>
  on ? examsAlone.add(view) : examsAlone.delete(view)

/** Of each document the block before a last picture that goes to the next page, with the lines beside it. */
const lastEnds = new WeakMap<Node, number>()

export const endPageBehind = (doc: Node, index: number): unknown => lastEnds.set(doc, index)

/**
 * Marks the blocks that are kept with the next one, and fills in the number of pages. Only while it is printed: thousands
 * of marks would slow the keys.
 */
export const markForPrint = (view: EditorView, on: boolean): void =>
  view.dispatch(view.state.tr.setMeta(key, on && (examsAlone.has(view) ? 'exam' : 'all')))

export const KeepWithNext = Extension.create<{ pageCount: () => number | null }>({
  name: 'keepWithNext',

  addOptions: () => ({ pageCount: () => null }),

  addProseMirrorPlugins() {
    const { pageCount } = this.options
    return [
      new Plugin<DecorationSet>({
        key,
        state: {
          init: () => DecorationSet.empty,
          apply(tr, marks) {
            const on: Printed | false | undefined = tr.getMeta(key)
            if (on) {
              const end = on === 'exam' ? answersBehind(tr.doc) : null
              return marked(tr.doc, pageCount(), end ?? tr.doc.childCount)
            }
            return on === false || tr.docChanged ? DecorationSet.empty : marks
          },
        },
        props: { decorations: (state) => key.getState(state) },
        view(view) {
          const stop = new AbortController()
          const { signal } = stop
          addEventListener('beforeprint', () => markForPrint(view, true), { signal })
          addEventListener('afterprint', () => markForPrint(view, false), { signal })
          return { destroy: () => stop.abort() }
        },
      }),
    ]
  },
})

/** What stands from the block `end` on isn't printed. */
function marked(doc: Node, pages: number | null, end: number): DecorationSet {
  const marks = pages ? pageCountMarks(doc, pages) : []
  doc.forEach((block, pos, i) => {
    const look =
      i >= end
        ? 'not-printed'
        : lastEnds.get(doc) === i
          ? 'ends-page'
          : isNodeKept((at) => doc.maybeChild(at), i)
            ? KEPT
            : isWhole(block) && WHOLE
    if (look) marks.push(Decoration.node(pos, pos + block.nodeSize, { class: look }))
  })
  return DecorationSet.create(doc, marks)
}
