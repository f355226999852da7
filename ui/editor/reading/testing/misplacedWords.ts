import { nodeText } from '../../document/nodes'
import type { EditorDoc, EditorNode } from '../../document/types'
import { questionsOf } from '../paper'
import { forPupils } from '../pupils/forPupils'
import { takenPieces } from '../pupils/taken'
import type { Reading } from '../reading'
import { textAt } from '../text/lines'

/** Labels are typed alike on paper, so capitals don't count. */
const wordsOf = (text: string) => text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []

/**
 * Each word of the document stands exactly once: above the questions, in one of them, in its solution, in a key, or in
 * the list of what was taken off. What is missing or there twice is given back; an empty list is right.
 */
export function misplacedWords(doc: EditorDoc, reading: Reading): string[] {
  const { lines } = reading
  const count = new Map<string, number>()
  const add = (text: string, by: number) => {
    for (const word of wordsOf(text)) count.set(word, (count.get(word) ?? 0) + by)
  }
  for (const { text } of lines) add(text.replaceAll('\ufffc', ' '), 1)
  const printed = new Set<number>()
  const printedOf = forPupils(doc, reading)
  for (const question of questionsOf(reading)) {
    for (let i = question.from; i < question.rest; i++) printed.add(i)
    for (const node of printedOf(question)) add(blockText(node), -1)
    for (const piece of takenPieces(lines, question.tells)) add(textAt(lines, piece), -1)
  }
  for (const [i, { text }] of lines.entries()) if (!printed.has(i)) add(text.replaceAll('\ufffc', ' '), -1)
  return [...count].filter(([, left]) => left !== 0).map(([word]) => word)
}

const blockText = (node: EditorNode): string =>
  node.content?.some(({ content }) => content) ? node.content.map(blockText).join(' ') : nodeText(node)
