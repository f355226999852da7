import type { Node, ResolvedPos } from '@tiptap/pm/model'
import { NodeSelection } from '@tiptap/pm/state'
import type { EditorView } from '@tiptap/pm/view'

/**
 * The lines of text as the screen wraps them, found by where the letters stand. The engine's own way from line to line
 * loses itself beside formulas and in blocks that it hasn't laid out.
 */
export interface Line {
  from: number
  to: number
  /** It goes on below: its end is also the beginning of the next line. */
  isWrapped: boolean
}

export type Direction = -1 | 1

/** The next letter stands further left, and not beside the one before. */
function wrapsAt(view: EditorView, pos: number): boolean {
  const before = view.coordsAtPos(pos, -1)
  const after = view.coordsAtPos(pos, 1)
  return after.left < before.left - 1 && after.bottom > before.top + 2
}

const isBreak = (node: Node | null) => node?.type.name === 'hardBreak'

/** The line at a place in the text; where a line is wrapped, `atEnd` means the one above. */
export function lineAt(view: EditorView, pos: number, atEnd = false): Line {
  const { doc } = view.state
  const $pos = doc.resolve(pos)
  const beginsAt = (at: number) =>
    at === $pos.start() || isBreak(doc.resolve(at).nodeBefore) || wrapsAt(view, at)
  let from = atEnd ? pos - 1 : pos
  while (!beginsAt(from)) from--
  let to = Math.max(pos, from)
  let isWrapped = atEnd
  while (!isWrapped && to < $pos.end() && !isBreak(doc.nodeAt(to))) {
    isWrapped = to > from && wrapsAt(view, to)
    if (!isWrapped) to++
  }
  return { from, to, isWrapped }
}

/** The line above or below a place, or the figure that stands there; null at the edge of the document. */
export function nextLine(
  view: EditorView,
  $from: ResolvedPos,
  way: Direction,
  x: number,
  atEnd = false,
): Line | NodeSelection | null {
  if (!$from.parent.inlineContent) return lineBeyond(view, $from, way, x)
  const { doc } = view.state
  const { from, to, isWrapped } = lineAt(view, $from.pos, atEnd)
  if (way > 0 && to < $from.end()) return lineAt(view, isWrapped ? to : to + 1)
  if (way < 0 && from > $from.start())
    return isBreak(doc.resolve(from).nodeBefore) ? lineAt(view, from - 1) : lineAt(view, from, true)
  return lineBeyond(view, doc.resolve(way > 0 ? $from.after() : $from.before()), way, x)
}

/** A picture, figure or formula, in place of text; page ends and rules only divide it. */
export const isFigure = ({ attrs }: Node): boolean => 'ox' in attrs || 'latex' in attrs

/** Pictures that the text runs around are no line of their own. */
const floats = (align: unknown) => align === 'left' || align === 'right'

/** The same for a place between blocks. In a table it stays in the column at `x`, in pixels of the window. */
export function lineBeyond(
  view: EditorView,
  $edge: ResolvedPos,
  way: Direction,
  x: number,
): Line | NodeSelection | null {
  const { parent, depth } = $edge
  // The cells beside this one are neither above nor below it.
  if (parent.type.spec.tableRole !== 'row') {
    const last = way > 0 ? parent.childCount : -1
    for (let i = way > 0 ? $edge.index() : $edge.index() - 1; i !== last; i += way) {
      const found = lineWithin(view, $edge.posAtIndex(i), way, x)
      if (found) return found
    }
  }
  if (!depth) return null
  const outside = way > 0 ? $edge.after() : $edge.before()
  return lineBeyond(view, view.state.doc.resolve(outside), way, x)
}

/** The first line of a block for whoever comes from above, its last one for the others. */
function lineWithin(view: EditorView, pos: number, way: Direction, x: number): Line | NodeSelection | null {
  const { doc } = view.state
  const node = doc.nodeAt(pos)!
  if (node.isTextblock) return lineAt(view, way > 0 ? pos + 1 : pos + node.nodeSize - 1)
  if (node.isLeaf) return isFigure(node) && !floats(node.attrs.align) ? NodeSelection.create(doc, pos) : null
  if (node.type.spec.tableRole === 'row') return lineWithin(view, cellAt(view, pos, x), way, x)
  return lineBeyond(view, doc.resolve(way > 0 ? pos + 1 : pos + node.nodeSize - 1), way, x)
}

function cellAt(view: EditorView, row: number, x: number): number {
  let best = row + 1
  let least = Number.POSITIVE_INFINITY
  view.state.doc.nodeAt(row)!.forEach((_, offset) => {
    const { left, right } = (view.nodeDOM(row + 1 + offset) as Element).getBoundingClientRect()
    const distance = Math.max(left - x, x - right, 0)
    if (distance < least) [best, least] = [row + 1 + offset, distance]
  })
  return best
}

/** The place in a line that is nearest to a column. */
export function placeInLine(view: EditorView, { from, to }: Line, x: number): number {
  let best = from
  let least = Number.POSITIVE_INFINITY
  for (let pos = from; pos <= to; pos++) {
    const distance = Math.abs(view.coordsAtPos(pos, pos === from ? 1 : -1).left - x)
    if (distance < least) [best, least] = [pos, distance]
  }
  return best
}
