import { nodeText } from '../../document/nodes'
import type { EditorDoc, EditorNode } from '../../document/types'
import { readExam } from '../readExam'
import type { Reading, ReadQuestion } from '../reading'
import { forPupils } from './forPupils'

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
    for (const text of takenFrom(paper, question)) add(text, -1)
  }
  for (const [i, { text }] of lines.entries()) if (!printed.has(i)) add(text.replaceAll('\ufffc', ' '), -1)
  return [...count].filter(([, left]) => left !== 0).map(([word]) => word)
}

const blockText = (node: EditorNode): string =>
  node.content?.some(({ content }) => content) ? node.content.map(blockText).join(' ') : nodeText(node)

/** The pieces of text that a question loses, each once. */
export function takenFrom(
  { lines, taken }: Pick<Reading, 'lines' | 'taken'>,
  question: ReadQuestion,
): string[] {
  const spans = taken.filter((own) => own.question === question).flatMap(({ tell }) => tell.spans)
  const byLine = new Map<number, Set<number>>()
  for (const { line, from, to } of spans) {
    const own = byLine.get(line) ?? new Set()
    for (let at = from; at < to; at++) own.add(at)
    byLine.set(line, own)
  }
  return [...byLine].flatMap(([line, places]) => {
    const { text } = lines[line]
    return [...text].length === text.length
      ? Array.from(text, (letter, at) => (places.has(at) ? letter : '\n'))
          .join('')
          .split(/\n+/)
          .filter((piece) => piece.trim())
      : [text.slice(Math.min(...places), Math.max(...places) + 1)]
  })
}

/** What the teacher is told: "Đã bỏ: “(ĐA C)” ở 38 câu". Keys differ, so they stand as one. */
export function toldTaken(paper: Reading): string[] {
  const counts = new Map<string, { example: string; questions: Set<ReadQuestion> }>()
  for (const question of paper.parts.flatMap(({ qs }) => qs))
    for (const piece of takenFrom(paper, question)) {
      const form = piece.trim().replace(/(?<!\p{L})[A-DĐS](?!\p{L})|\d+/gu, 'X')
      const own = counts.get(form) ?? { example: piece.trim(), questions: new Set() }
      counts.set(form, { ...own, questions: own.questions.add(question) })
    }
  return [...counts.values()].map(({ example, questions }) => `Đã bỏ: “${example}” ở ${questions.size} câu`)
}

/**
 * Pupils' papers, read as if a teacher had written them, tell no answer. This looks for habits, not for words: it also
 * finds what neither reader has ever seen.
 */
export const answersStillTold = (questions: readonly EditorNode[]): number[] =>
  readExam({ type: 'doc', content: [...questions] }).parts.flatMap(({ qs }) =>
    qs.flatMap(({ answer }, i) => (answer ? i + 1 : [])),
  )
