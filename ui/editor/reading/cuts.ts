import { cutAt, nodeAt, type Path, replaceAt, replaceText } from '../document/nodes'
import type { EditorNode } from '../document/types'

/** A piece of text that only tells the answer. */
export interface Cut {
  path: Path
  from: number
  to: number
  /** With the formula that ends the line. */
  isFormula?: boolean
  /** What stood there before. */
  text?: string
}

/** What is typed into a question. */
export interface Typed {
  /** Several when they don't agree. */
  answers: string[]
  cuts: Cut[]
}

function cutOut(
  nodes: readonly EditorNode[],
  { path, from, to, isFormula, text }: Cut,
): readonly EditorNode[] {
  const block = nodeAt(nodes, path)
  if (text) {
    const [before, , after] = cutAt(block, from, to)
    return replaceAt(nodes, path, { ...block, content: [...before, { type: 'text', text }, ...after] })
  }
  if (!isFormula) return replaceAt(nodes, path, replaceText(block, from, to, ''))
  return replaceAt(nodes, path, { ...block, content: cutAt(block, from, to)[0] })
}

/** Cuts from the last one on, so that the places before stay as they were. Two ways may find the same text. */
export function withoutCuts(nodes: readonly EditorNode[], cuts: readonly Cut[]): readonly EditorNode[] {
  const isLater = (cut: Cut, other: Cut) => other.path.join() === cut.path.join() && other.from < cut.to
  return cuts
    .toSorted((a, b) => b.from - a.from)
    .filter((cut, i, sorted) => !sorted.slice(0, i).some((other) => isLater(cut, other)))
    .reduce(cutOut, nodes)
}
