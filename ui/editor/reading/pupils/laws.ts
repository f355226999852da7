import type { EditorNode } from '../../document/types'
import { questionsOf } from '../paper'
import { readExam } from '../readExam'

/**
 * Pupils' papers, read as if a teacher had written them, tell no answer. This looks for habits, not for words: it also
 * finds what no list foresaw. What is told all the same, by the place of its question among all of them.
 */
export const answersStillTold = (printed: readonly EditorNode[]): Map<number, string> =>
  new Map(
    questionsOf(readExam({ type: 'doc', content: [...printed] })).flatMap(({ answer }, i) =>
      answer ? [[i, answer] as const] : [],
    ),
  )

/** The same of questions that are sent one by one, without their numbers: together they are an exam again. */
export const questionsStillTelling = (questions: readonly (readonly EditorNode[])[]): Map<number, string> =>
  answersStillTold(
    questions.flatMap((nodes, i) => [
      { type: 'paragraph', content: [{ type: 'text', text: `Câu ${i + 1}.` }] },
      ...nodes,
    ]),
  )
