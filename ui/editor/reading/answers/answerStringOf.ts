import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'

const textOf = (node: EditorNode): string => node.text ?? (node.content ?? []).map(textOf).join('')

const paragraphsIn = (node: EditorNode): EditorNode[] =>
  node.type === 'paragraph' ? [node] : (node.content ?? []).flatMap(paragraphsIn)

/** The answer that a question's boxes hold: "ĐSĐS" for its statements, or a value; empty when it isn't complete. */
export function answerStringOf(nodes: readonly EditorNode[], type: QuestionType): string {
  if (type === 'tln') {
    const value = nodes[0]?.attrs?.ans
    return typeof value === 'string' ? value : ''
  }
  if (type !== 'ds') return ''
  const marks = nodes
    .flatMap(paragraphsIn)
    .filter((paragraph) => /^\s*[a-d]\s*\)/.test(textOf(paragraph)))
    .map((paragraph) => paragraph.attrs?.ans)
  return marks.length >= 2 && marks.every((mark) => mark === 'Đ' || mark === 'S') ? marks.join('') : ''
}
