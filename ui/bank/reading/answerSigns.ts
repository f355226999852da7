import { elementToDoc } from '../../editor/document/html'
import { composed } from '../../editor/document/nodes'
import type { EditorNode } from '../../editor/document/types'
import type { QuestionType } from '../../editor/questions/questionType'
import { isPlaceToWrite, solutionStart } from '../../editor/reading/solution'

export const nodesIn = (element: Element): EditorNode[] => (elementToDoc(element).content ?? []).map(composed)

/** "d) Sai" may be the answer below the statements. */
const LAST_CHOICE = /^\s*d\s*[.)](?!\s*(?:đúng|sai|[đs])[^\p{L}]*$)/iu

/** Takes out of a question all that stands below its choices and says which is right; `solution` is what was found so far. */
export function takeSolution(
  question: Element,
  type: QuestionType,
  solution: readonly Element[] = [],
): readonly Element[] {
  const last = question.lastElementChild
  // Most questions end with their choices.
  if (!last || last.localName === 'table' || LAST_CHOICE.test(last.textContent!)) return solution
  const own = question.childElementCount
  question.append(...solution)
  const blocks = [...question.children]
  const nodes = elementToDoc(question).content ?? []
  if (solution.length && nodes.length === blocks.length && isPlaceToWrite(nodes.slice(own), type)) return []
  const start = nodes.length === blocks.length ? solutionStart(nodes, type) : own
  const below = blocks.slice(Math.min(start, own))
  for (const block of below) block.remove()
  return below
}
