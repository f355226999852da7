import type { EditorNode } from '../../document/types'
import { changeSpan } from '../text/looks'
import { findChoices, labelParts } from './choices'

const KEY = { type: 'ansKey' }

/** The question with its right choice marked as the editor does, by the letter alone or with its point; null without such a choice. */
export function withMarkedChoice(
  nodes: readonly EditorNode[],
  answer: string,
  isWhole = true,
): EditorNode[] | null {
  const choice = findChoices(nodes, 'tn').find(({ letter }) => letter === answer)
  if (!choice) return null
  const { before, open, typed, close } = labelParts(nodes, choice)
  const [{ path, from }] = choice.spans
  const start = from + before.length + (isWhole ? 0 : open.length)
  const end = isWhole ? start + (open + typed + close).trimEnd().length : start + 1
  return changeSpan(nodes, { path, from: start, to: end }, (node) => ({
    ...node,
    marks: [...(node.marks ?? []), KEY],
  }))
}
