import type { Node } from '@tiptap/pm/model'
import { Plugin, PluginKey } from '@tiptap/pm/state'
import { Decoration, DecorationSet, type EditorView } from '@tiptap/pm/view'
import { ALL_LOOKS, lookOf } from '../../editor/answers/looks'
import { withoutAnswerMarks } from '../../editor/answers/marks'
import { walk } from '../../editor/document/nodes'
import type { EditorDoc, EditorNode } from '../../editor/document/types'
import { askedBlocks, readLesson } from './lesson'

const key = new PluginKey<DecorationSet>('answerCover')

/**
 * Keeps solutions and answers of the document unseen where a class looks on. They keep their room, so that the ink
 * stays on its words.
 */
export const answerCover = () =>
  new Plugin<DecorationSet>({
    key,
    state: {
      init: () => DecorationSet.empty,
      apply(tr, covered) {
        const isCovered: boolean | undefined = tr.getMeta(key)
        if (isCovered === undefined) return covered.map(tr.mapping, tr.doc)
        return isCovered ? cover(tr.doc) : DecorationSet.empty
      },
    },
    props: { decorations: (state) => key.getState(state) },
  })

export function coverAnswers({ state, dispatch }: EditorView, isCovered: boolean): void {
  dispatch(state.tr.setMeta(key, isCovered))
}

function cover(doc: Node): DecorationSet {
  const nodes = (doc.toJSON() as EditorDoc).content ?? []
  const starts: number[] = []
  doc.forEach((_, pos) => {
    starts.push(pos)
  })
  const covered: Decoration[] = []
  for (const section of readLesson(nodes)) {
    if (section.is !== 'question' && section.is !== 'answers') continue
    const asked = section.is === 'question' ? askedBlocks(nodes, section) : []
    for (let i = section.from; i < section.to; i++)
      if (!asked.includes(i))
        covered.push(
          Decoration.node(starts[i], starts[i] + doc.child(i).nodeSize, { class: 'covered-answer' }),
        )
    const own = asked.map((i) => nodes[i])
    const plain = lettersOf(withoutAnswerMarks(own, section.type))
    const places = asked.flatMap((i) => placesOf(doc.child(i), starts[i] + 1))
    covered.push(...evenedOut(lettersOf(own), plain, places))
  }
  return DecorationSet.create(doc, covered)
}

interface Letter {
  letter: string
  node: EditorNode
}

const lettersOf = (nodes: readonly EditorNode[]): Letter[] =>
  [...walk(nodes)].flatMap((node) => [...(node.text ?? '')].map((letter) => ({ letter, node })))

/** Where each letter of a block stands in the document. */
function placesOf(block: Node, start: number): number[] {
  const places: number[] = []
  block.descendants((node, pos) => {
    let at = start + pos
    for (const letter of node.text ?? '') {
      places.push(at)
      at += letter.length
    }
  })
  return places
}

const sameLook = (a: EditorNode, b: EditorNode) =>
  ALL_LOOKS.every((look) => lookOf(look, a) === lookOf(look, b))

/** Bold letters and colours; the style sheet takes off what the elements around them draw. */
const styleOf = (node: EditorNode) =>
  `font-weight: ${lookOf('bold', node) ? 'bold' : 'normal'}; color: ${lookOf('colour', node) || '#000'}`

/** The letters that would tell an answer by their look get that of the others; signs typed as marks aren't seen. */
function evenedOut(
  shown: readonly Letter[],
  plain: readonly Letter[],
  places: readonly number[],
): Decoration[] {
  const runs: { from: number; to: number; style: string }[] = []
  let next = 0
  for (const [i, { letter, node }] of shown.entries()) {
    const other = plain[next]
    const isLeft = other?.letter === letter
    if (isLeft) next++
    if (isLeft && sameLook(node, other.node)) continue
    const style = isLeft ? styleOf(other.node) : 'visibility: hidden'
    const [from, to] = [places[i], places[i] + letter.length]
    const last = runs.at(-1)
    if (last?.to === from && last.style === style) last.to = to
    else runs.push({ from, to, style })
  }
  // A label that was typed anew can't be laid over the old one.
  if (next < plain.length) return []
  return runs.map(({ from, to, style }) => Decoration.inline(from, to, { class: 'evened-out', style }))
}
