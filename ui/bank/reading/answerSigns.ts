import { docToHtml, elementToDoc } from '../../editor/document/html'
import { composed } from '../../editor/document/nodes'
import type { QuestionType } from '../../editor/questions/questionType'
import { markedAnswer, withoutAnswerMarks } from '../../editor/reading/marks'
import { isPlaceToWrite, solutionStart } from '../../editor/reading/solution'
import type { AnswerValue } from '../record'

/** Reads the answer that is marked in a question, and takes the marks away, since they would tell pupils too. */
export function takeAnswerSigns(question: Element, type: QuestionType): AnswerValue | undefined {
  const nodes = (elementToDoc(question).content ?? []).map(composed)
  const plain = withoutAnswerMarks(nodes, type)
  const changed = plain.flatMap((node, i) => (node === nodes[i] ? [] : [i]))
  const blocks = [...question.children]
  if (changed.length && blocks.length !== nodes.length)
    question.innerHTML = docToHtml({ type: 'doc', content: plain })
  else for (const i of changed) blocks[i].outerHTML = docToHtml({ type: 'doc', content: [plain[i]] })
  return markedAnswer(nodes, type).answer || undefined
}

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
