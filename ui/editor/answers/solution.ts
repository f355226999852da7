import { hasContent, isTextblock, nodeText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import { findChoices, findStatements } from './choices'

const CHOICE = 'chọn\\s*:?\\s*(?:(?:đáp án|phương án|câu|ý)\\s*:?\\s*)?([A-F])\\s*[.!]?\\s*$'
const SOLUTION = new RegExp(
  '^\\s*(?:(?:lời giải|hướng dẫn(?: giải)?|phương pháp(?: giải)?|cách giải|hdg|hd(?=\\s*:)|giải|solution|explanation|rationale)' +
    `(?:\\s+chi tiết)?\\s*(?:[.:]|$)|${CHOICE})`,
  'iu',
)
const CHOSEN = new RegExp(`(?<!\\p{L})${CHOICE}`, 'iu')
const ANSWER_HEADING = /^\s*(?:đáp án|answer)\s*[.:]?\s*$/iu

/**
 * Where the solution begins that teachers write below a question; the number of its nodes when there is none.
 * "Lời giải" may also belong to the question ("Lời giải trên sai từ bước nào?"): then what is to choose from comes
 * after it.
 */
export function solutionStart(nodes: readonly EditorNode[], type: QuestionType | null): number {
  const isToChoose = (some: readonly EditorNode[]) =>
    type === 'ds' ? findStatements(some).length > 0 : (type ?? 'tn') === 'tn' && findChoices(some).length > 0
  for (let i = 1; i < nodes.length; i++) {
    if (!isTextblock(nodes[i])) continue
    const text = nodeText(nodes[i])
    const begins = SOLUTION.test(text) || (ANSWER_HEADING.test(text) && nodes.slice(i + 1).some(hasContent))
    if (begins && !(isToChoose(nodes.slice(i)) && !isToChoose(nodes.slice(0, i)))) return i
  }
  return nodes.length
}

export const withoutSolution = (nodes: readonly EditorNode[], type: QuestionType | null): EditorNode[] =>
  nodes.slice(0, solutionStart(nodes, type))

/** The letter that a line of a solution ends with: "Chọn C", "Vậy chọn đáp án C." Elsewhere "chọn A" may be a point. */
export const chosenLetter = (line: string): string => CHOSEN.exec(line)?.[1].toUpperCase() ?? ''

/** The marks "ĐSĐS" of a solution that judges each statement once: "a) Đúng, vì …", "b) Sai". */
function judgedStatements(solution: readonly EditorNode[]): string {
  const judged = [
    ...solution
      .map(nodeText)
      .join('\n')
      .matchAll(/(?<=^|\s)([a-d])\s*[).:]\s*(đúng|sai)(?!\p{L})/giu),
  ]
  const isWhole = judged.map(([, label]) => label.toLowerCase()).join('') === 'abcd'
  return isWhole ? judged.map(([, , mark]) => (/^s/i.test(mark) ? 'S' : 'Đ')).join('') : ''
}

/** The answer that the solution below a question gives; empty when it gives none, or several. */
export function solvedAnswer(nodes: readonly EditorNode[], type: QuestionType): string {
  if (type === 'ds') return judgedStatements(nodes.slice(solutionStart(nodes, type)))
  const lines = type === 'tn' ? nodes.slice(solutionStart(nodes, type)).filter(isTextblock) : []
  const letters = new Set(lines.map((line) => chosenLetter(nodeText(line))).filter(Boolean))
  return letters.size === 1 ? [...letters][0] : ''
}
