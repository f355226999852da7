import { Extension } from '@tiptap/core'
import type { Node } from '@tiptap/pm/model'
import { Plugin, PluginKey } from '@tiptap/pm/state'
import { Decoration, DecorationSet, type EditorView } from '@tiptap/pm/view'
import { forgetTitles, repeatTitles } from '../document/titles'
import { answersBehind } from './answersBehind'
import { isKeptWithNext } from './keptLines'
import { blockText, startOf } from './outline'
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

/** Takes the answers within an exam's questions out of sight. */
export type HideAnswers = (doc: Node) => Decoration[]

const examsAlone = new WeakMap<EditorView, HideAnswers>()

/** Answers stay out of the next prints of an exam, those behind it and those within, until this is called with null. */
export const printExamAlone = (view: EditorView, hide: HideAnswers | null): unknown =>
  hide ? examsAlone.set(view, hide) : examsAlone.delete(view)

/** Of each document the block before a last picture that goes to the next page, with the lines beside it. */
const lastEnds = new WeakMap<Node, number>()

export const endPageBehind = (doc: Node, index: number): unknown => lastEnds.set(doc, index)

/**
 * Marks the blocks that are kept with the next one, and fills in the number of pages. Only while it is printed: thousands
 * of marks would slow the keys.
 */
export function markForPrint(view: EditorView, on: boolean): void {
  view.dispatch(view.state.tr.setMeta(key, on && (examsAlone.get(view) ?? 'all')))
  if (on) repeatTitles(view.dom)
  else forgetTitles(view.dom)
}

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
            const on: HideAnswers | 'all' | false | undefined = tr.getMeta(key)
            if (!on) return on === false || tr.docChanged ? DecorationSet.empty : marks
            return marked(tr.doc, pageCount(), on === 'all' ? null : on)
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

function marked(doc: Node, pages: number | null, hide: HideAnswers | null): DecorationSet {
  const end = (hide && answersBehind(doc)) ?? doc.childCount
  const answers = hide?.(doc).filter(({ from }) => from < startOf(doc, end)) ?? []
  // Without the blocks within it that tell answers nobody has counted its pages.
  const areKnown = answers.every(({ from }) => doc.resolve(from).parent.isTextblock)
  const marks = [...answers, ...(pages && areKnown ? pageCountMarks(doc, pages) : [])]
  doc.forEach((block, pos, i) => {
    const look =
      i >= end
        ? 'not-printed'
        : areKnown && lastEnds.get(doc) === i
          ? 'ends-page'
          : isNodeKept((at) => doc.maybeChild(at), i)
            ? KEPT
            : isWhole(block) && WHOLE
    if (look) marks.push(Decoration.node(pos, pos + block.nodeSize, { class: look }))
  })
  return DecorationSet.create(doc, marks)
}
