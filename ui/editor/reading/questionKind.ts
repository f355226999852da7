import { nodeText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import { answerStringOf } from './answerStringOf'
import { findChoices, findStatements } from './choices'
import { isToRewrite } from './instructions'
import { TASK_WORDS } from './keys'
import type { Part, Question } from './paper'
import { literaturePart } from './questionLabels'
import { isInstructing } from './sharedText'
import { statedPoints } from './statedPoints'

/** Whether a line begins with "A." and the others follow it. */
function isListed(nodes: readonly EditorNode[]): boolean {
  const texts = nodes.map(nodeText)
  return (
    texts.some((text) => /^\s*\(?[A-D]\s*[.)]/.test(text)) &&
    texts.some((text) => /(?:^|\s)\(?[B-D]\s*[.)]/.test(text))
  )
}

/** "a) Rút gọn biểu thức" is worked out on paper. */
const TASK = new RegExp(`^\\s*[a-d]\\s*[.)]\\s*(?:${TASK_WORDS})(?!\\p{L})`, 'iu')

/** The type of a question in a part of some type, or in one that tells none; `key` is the answer typed below it. */
export function typeOf(
  nodes: readonly EditorNode[],
  { type: told, head, title }: Part,
  key: string,
): QuestionType {
  // Whoever marked four statements knows, whatever stands above them.
  if (answerStringOf(nodes, 'ds').length === 4) return 'ds'
  // Papers of two subjects have a "PHẦN II" of their own.
  const isJudged = told === 'ds' && nodes.some((node) => /^\s*[a-d]\s*\)/.test(nodeText(node)))
  // "PHẦN IV" says of itself no more than that it is the last.
  const isEssay = told === 'tl' && (!/^\s*phần\s+(?:iv|4)/iu.test(title) || /tự luận/iu.test(title))
  if (told && !isEssay && !isJudged && isListed(nodes)) return 'tn'
  if (told) return told
  if (isListed(nodes) || findChoices(nodes).length) return 'tn'
  const texts = nodes.map(nodeText)
  const statements = findStatements(nodes).length
  const hasPoints = texts.some((text) => statedPoints(text).some(({ isWhole, isLast }) => isWhole || isLast))
  const isRead = head.length > 0 && literaturePart(nodeText(head[0])) !== null
  const isWork =
    texts.some((text) => TASK.test(text)) ||
    isToRewrite(texts.join(' ')) ||
    (statements < 4 && (hasPoints || isRead))
  if (isWork && !key) return 'tl'
  // "Đáp án: c" chooses one of them.
  if (statements >= 3 && /^[a-d]$/i.test(key)) return 'tn'
  return statements >= 3 ? 'ds' : 'tln'
}

/** "37. ______" is answered by one of the sentences that stand with their letters above several such questions. */
export const isOnlyGap = ({ nodes }: Pick<Question, 'nodes'>): boolean =>
  /^\s*(?:(?:câu|question)\s*)?\d+\s*[.:)]?[\s_.…]*$/iu.test(nodeText(nodes[0]))

/** Makes such gaps questions to choose an answer for. */
export function chooseFromAbove(head: readonly EditorNode[], qs: readonly Question[]): void {
  let above = head
  let isOffered = false
  for (const question of qs) {
    if (isOnlyGap(question)) {
      const told = above.findLastIndex(isInstructing)
      isOffered ||= told >= 0 && findChoices(above.slice(told)).length > 3
      if (isOffered && question.type === 'tln') question.type = 'tn'
    } else isOffered = false
    above = question.nodes
  }
}
