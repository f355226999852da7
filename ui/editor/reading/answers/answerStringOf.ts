import { nodeText, walk } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'

/** The answer that a question's boxes hold: "ĐSĐS" for its statements, or a value; empty when it isn't complete. */
export function answerStringOf(nodes: readonly EditorNode[], type: QuestionType): string {
  if (type === 'tln') {
    const value = nodes[0]?.attrs?.ans
    return typeof value === 'string' ? value : ''
  }
  if (type !== 'ds') return ''
  const marks = [...walk(nodes)]
    .filter((node) => node.type === 'paragraph' && /^\s*[a-d]\s*\)/.test(nodeText(node)))
    .map(({ attrs }) => attrs?.ans)
  return marks.length >= 2 && marks.every((mark) => mark === 'Đ' || mark === 'S') ? marks.join('') : ''
}
