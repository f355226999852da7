import { cutAt, nodeAt } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'
import { findChoices, findStatements } from './choices'

/** What is asked, without the choices or statements: a figure that they tell of may be the answer. */
export function stemOf(nodes: readonly EditorNode[], type: QuestionType): readonly EditorNode[] {
  const [first] = type === 'ds' ? findStatements(nodes, type) : type === 'tn' ? findChoices(nodes, type) : []
  if (!first) return nodes
  const [{ path, from }] = first.spans
  const stem = nodes.slice(0, path[0])
  if (path.length > 1 || !from) return stem
  const block = nodeAt(nodes, path)
  return [...stem, { ...block, content: cutAt(block, from, from)[0] }]
}
