import { nodeText } from '../../document/nodes'
import type { EditorDoc, EditorNode } from '../../document/types'
import { readExam } from '../readExam'
import { questionsOf, type Reading } from '../reading'
import { forPupils } from './forPupils'
import { takenPieces, textAt } from './taken'

const wordsOf = (text: string) => text.match(/[\p{L}\p{N}]+/gu) ?? []

/**
 * Each word of the document stands exactly once: above the questions, in one of them, in its solution, in a key, or in
 * the list of what was taken off. What is missing or there twice is given back; an empty list is right.
 */
export function misplacedWords(doc: EditorDoc, { lines, parts, taken, keys }: Reading): string[] {
  const count = new Map<string, number>()
  const add = (text: string, by: number) => {
    for (const word of wordsOf(text)) count.set(word, (count.get(word) ?? 0) + by)
  }
  const paper = {
    english: false,
    ownNotes: [],
    lines,
    parts,
    taken,
    keys,
    looks: new Set<string>(),
    stray: [],
    tail: [0, 0] as [number, number],
  }
  const questions = parts.flatMap(({ qs }) => qs)
  for (const { text } of lines) add(text.replaceAll('\ufffc', ' '), 1)
  const printed = new Set<number>()
  for (const question of questions) {
    for (let i = question.from; i < question.rest; i++) printed.add(i)
    for (const node of forPupils(doc, paper, question)) add(blockText(node), -1)
    const own = taken.filter((one) => one.question === question).map(({ tell }) => tell)
    for (const piece of takenPieces(lines, own)) add(textAt(lines, piece), -1)
  }
  for (const [i, { text }] of lines.entries()) if (!printed.has(i)) add(text.replaceAll('\ufffc', ' '), -1)
  return [...count].filter(([, left]) => left !== 0).map(([word]) => word)
}

const blockText = (node: EditorNode): string =>
  node.content?.some(({ content }) => content) ? node.content.map(blockText).join(' ') : nodeText(node)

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
