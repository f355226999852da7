import { hasContent, isTextblock, nodeText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import { findChoices, findStatements } from './choices'
import type { Question } from './paper'
import { sharedBehind } from './sharedText'
import { solutionStart } from './solution'

/** Where the choices or statements of a question end; 0 when it has none. */
function endOfOffer({ nodes, type }: Question): number {
  const offered = type === 'ds' ? findStatements(nodes, type) : type === 'tn' ? findChoices(nodes, type) : []
  return offered.length > 2 ? 1 + offered.at(-1)!.spans.at(-1)!.path[0] : 0
}

const isSaid = (node: EditorNode) =>
  (isTextblock(node) || node.type === 'table') && /[\p{L}\d]/u.test(nodeText(node))

/**
 * Parts the questions of a paper's part from the solutions below them. Below choices nothing is asked any more: where
 * most questions have lines there, these are solutions, whatever they begin with.
 */
export function partSolutions(parts: readonly { qs: readonly Question[] }[]): void {
  const found = parts.flatMap(({ qs }) =>
    qs.map((question, i) => {
      const end = endOfOffer(question)
      const shared = end ? sharedBehind(question.nodes, qs, i + 1, end) : []
      const below = end ? question.nodes.slice(end, question.nodes.length - shared.length) : []
      return { question, qs, next: i + 1, end, isTold: below.some(isSaid) }
    }),
  )
  const offering = found.filter(({ end }) => end)
  const told = offering.filter(({ isTold }) => isTold)
  const isHabit = told.length > 2 && told.length * 3 > offering.length * 2
  for (const { question, qs, next, end } of found) {
    const { nodes, type } = question
    const start = solutionStart(nodes, type)
    const from = isHabit && end ? Math.min(start, end) : start
    const shared = sharedBehind(nodes, qs, next, from)
    question.solution = nodes.slice(from, nodes.length - shared.length)
    question.nodes = [...nodes.slice(0, from), ...shared]
    // Blank lines at the end are no solution.
    if (!question.solution.some(hasContent)) question.nodes.splice(from, 0, ...question.solution.splice(0))
  }
}
