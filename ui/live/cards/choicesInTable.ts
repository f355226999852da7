import { paragraphJson, tableCellJson, tableJson, tableRowJson } from '../../editor/document/builders'
import { FIGURE_TYPES } from '../../editor/document/figureOffset'
import { cutAt, hasContent, lineOf, withText } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { findChoices } from '../../editor/reading/questions/choices'

const withoutEndBlanks = (inline: readonly EditorNode[]): EditorNode[] =>
  inline.flatMap((node, i) =>
    i === inline.length - 1 && node.text !== undefined ? withText(node, node.text.trimEnd()) : [node],
  )

const isPicture = (node: EditorNode | undefined): boolean =>
  !!node && (node.type === 'image' || FIGURE_TYPES.includes(node.type))

/** What is left of a sentence behind its picture. */
const isStop = (node: EditorNode | undefined): boolean => !!node && /^[.,;]$/.test(lineOf(node))

/** Where the pictures of the choices stand, each behind its letter; a single one belongs to the question. */
function picturesOf(nodes: readonly EditorNode[], letters: readonly number[]): number[] {
  const places = letters.map((at) => at + 1)
  const isEach = new Set(places).size === places.length && places.every((at) => isPicture(nodes[at]))
  return isEach ? places : []
}

/** The choices of a question in a table of their own: as many stand side by side there as have room. */
export function choicesInTable(nodes: EditorNode[]): EditorNode[] {
  const choices = findChoices(nodes, 'tn')
  const spans = choices.flatMap((choice) => choice.spans)
  if (choices.length < 3 || spans.some(({ path }) => path.length > 1)) return nodes
  const [first, last] = [spans[0], spans.at(-1)!]
  const pictures = picturesOf(
    nodes,
    choices.map((choice) => choice.spans[0].path[0]),
  )
  const [from, to] = [first.path[0], Math.max(last.path[0], ...pictures)]
  const own = new Set([...spans.map(({ path }) => path[0]), ...pictures])
  if (nodes.slice(from, to + 1).some((node, i) => hasContent(node) && !own.has(from + i))) return nodes
  const cells = choices.map(({ spans: pieces }, i) =>
    tableCellJson([
      ...pieces
        .filter(({ path }) => !pictures.length || !isStop(nodes[path[0]]))
        .map(({ path, from, to }) => paragraphJson(withoutEndBlanks(cutAt(nodes[path[0]], from, to)[1]))),
      ...(pictures.length ? [nodes[pictures[i]]] : []),
    ]),
  )
  const table = { ...tableJson([tableRowJson(cells)], true), attrs: { plain: true, cols: 4 } }
  const before = first.from ? [{ ...nodes[from], content: cutAt(nodes[from], 0, first.from)[1] }] : []
  return [
    ...nodes.slice(0, from),
    ...before.filter(hasContent),
    table,
    ...nodes.slice(pictures.length && isStop(nodes[to + 1]) ? to + 2 : to + 1),
  ]
}
