import type { EditorNode } from '../../editor/document/types'
import type { Measured } from './measure'

/** A block of a document with its height on paper. */
export interface Block extends Measured {
  node: EditorNode
  html: string
}

const LEAD_IN = 0.18

const hasMergedRows = ({ content = [] }: EditorNode) =>
  content.some((row) => row.content?.some(({ attrs }) => Number(attrs?.rowspan ?? 1) > 1))

/** A table that fills more than a slide goes on in another one; each keeps the row of titles. */
function cutTable(block: Block, budget: number, toHtml: (node: EditorNode) => string): Block[] {
  const { node, rows, height } = block
  const all = node.content ?? []
  if (
    height <= budget ||
    node.attrs?.cols ||
    rows.length !== all.length ||
    all.length < 2 ||
    hasMergedRows(node)
  )
    return [block]
  const hasTitles = all[0].content?.every(({ type }) => type === 'tableHeader') && rows[0] < budget / 3
  const head = hasTitles ? 1 : 0
  const cut: Block[] = []
  let from = head
  while (from < all.length) {
    let to = from
    let sum = head ? rows[0] : 0
    while (to < all.length && (to === from || sum + rows[to] <= budget)) sum += rows[to++]
    const own = { ...node, content: [...all.slice(0, head), ...all.slice(from, to)] }
    cut.push({
      node: own,
      html: toHtml(own),
      height: sum,
      rows: [...rows.slice(0, head), ...rows.slice(from, to)],
    })
    from = to
  }
  return cut
}

/** Blocks in runs that fit a slide. A line that ends in a colon goes with what it leads to. */
export function cutIntoPieces(
  blocks: readonly Block[],
  budget: number,
  toHtml: (node: EditorNode) => string,
): Block[][] {
  const pieces: Block[][] = [[]]
  let filled = 0
  for (const block of blocks.flatMap((each) => cutTable(each, budget, toHtml))) {
    const piece = pieces.at(-1)!
    if (piece.length && filled + block.height > budget) {
      const last = piece.at(-1)!
      const leads = piece.length > 1 && last.height < LEAD_IN * budget && /:\s*(?:<\/\w+>)*$/.test(last.html)
      pieces.push(leads ? piece.splice(-1) : [])
      filled = leads ? last.height : 0
    }
    pieces.at(-1)!.push(block)
    filled += block.height
  }
  return pieces.filter(({ length }) => length)
}
