import { markedAnswer, withoutAnswerMarks } from '../../editor/answers/marks'
import { docToHtml, elementToDoc } from '../../editor/document/html'
import { composed } from '../../editor/document/nodes'
import type { QuestionType } from '../../editor/questions/questionType'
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
