import { paragraphJson, tableCellJson, tableJson, tableRowJson } from '../../editor/document/builders'
import { cutAt, hasContent, withText } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import { findChoices } from '../../editor/reading/choices'
import { inlineOf } from '../../editor/reading/looks'

const withoutEndBlanks = (inline: readonly EditorNode[]): EditorNode[] =>
  inline.flatMap((node, i) =>
    i === inline.length - 1 && node.text !== undefined ? withText(node, node.text.trimEnd()) : [node],
  )

/** The choices of a question in a table of their own: as many stand side by side there as have room. */
export function choicesInTable(nodes: EditorNode[]): EditorNode[] {
  const choices = findChoices(nodes, 'tn')
  const spans = choices.flatMap((choice) => choice.spans)
  if (choices.length < 3 || spans.some(({ path }) => path.length > 1)) return nodes
  const [first, last] = [spans[0], spans.at(-1)!]
  const [from, to] = [first.path[0], last.path[0]]
  const own = new Set(spans.map(({ path }) => path[0]))
  if (nodes.slice(from, to + 1).some((node, i) => hasContent(node) && !own.has(from + i))) return nodes
  const cells = choices.map(({ spans: pieces }) =>
    tableCellJson(pieces.map((span) => paragraphJson(withoutEndBlanks(inlineOf(nodes, span))))),
  )
  const table = { ...tableJson([tableRowJson(cells)], true), attrs: { plain: true, cols: 4 } }
  const before = first.from ? [{ ...nodes[from], content: cutAt(nodes[from], 0, first.from)[1] }] : []
  return [...nodes.slice(0, from), ...before.filter(hasContent), table, ...nodes.slice(to + 1)]
}
