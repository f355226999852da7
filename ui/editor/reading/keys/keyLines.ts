import { hasContent, isTextblock, nodeText } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import { findChoices } from '../questions/choices'
import type { Line } from '../questions/lineKinds'
import { mentionsAnswers } from '../words/headings'
import { readKeyList } from '../words/keys'
import { areMostAnswers, listedAnswer, startsSolution, statedLetter } from '../words/solution'
import { readAnswerTables } from './answerTables'

/** "Câu 5" in the solution of question 5 says it again: unlike the question it offers nothing to choose from. */
function isRepeated(nodes: readonly EditorNode[], lines: readonly Line[], i: number): boolean {
  const isStart = ({ kind }: Line) => kind === 'question'
  const above = lines.findLastIndex((line, k) => k < i && isStart(line))
  const [own, other] = [lines[i], lines[above]]
  if (own.kind !== 'question' || other?.kind !== 'question' || own.number !== other.number) return false
  if (lines[i - 1].kind !== 'answer' && !startsSolution(nodeText(nodes[i - 1]))) return false
  const next = lines.findIndex((line, k) => k > i && isStart(line))
  return (
    findChoices(nodes.slice(above, i), 'tn').length > 2 &&
    (statedLetter(nodeText(nodes[i])) !== '' ||
      !findChoices(nodes.slice(i, next < 0 ? undefined : next), 'tn').length)
  )
}

function listed(nodes: readonly EditorNode[], lines: readonly Line[], i: number): Line | undefined {
  const line = lines[i]
  const asked = line.kind === 'question' ? line.number : null
  if (asked !== null && isRepeated(nodes, lines, i)) return { kind: 'text' }
  const text = isTextblock(nodes[i]) ? nodeText(nodes[i]) : ''
  const next = nodes[i + 1] ? nodeText(nodes[i + 1]) : ''
  const found = listedAnswer(text, next, asked, (number) =>
    lines.some((other, k) => k !== i && other.kind === 'question' && other.number === number),
  )
  return found ? { kind: 'listed', number: found.number, value: found.letter } : undefined
}

const listsKeys = (node: EditorNode): boolean =>
  node.type === 'table' || (isTextblock(node) && readKeyList(nodeText(node)).length > 2)

/** What ends a list of answers, or goes on with it. */
const LISTS = new Set(['question', 'part', 'listed'])

/**
 * Answers also stand without any heading, or below one that says it in a way of its own: a table or a line with the
 * letters of most questions, or the questions' numbers once more with a letter behind each.
 */
export function markKeys(nodes: readonly EditorNode[], lines: readonly Line[]): Line[] {
  const marked = lines.map((line, i) => listed(nodes, lines, i) ?? line)
  const asked = marked.filter(({ kind }) => kind === 'question').length
  const isList = (i: number): boolean => {
    const node = nodes[i]
    if (marked[i].kind === 'listed')
      return marked.find(({ kind }, k) => k > i && LISTS.has(kind))?.kind === 'listed'
    if (marked[i].kind !== 'text' || !listsKeys(node)) return false
    // A line may be broken in two.
    const end = nodes.findIndex((other, k) => k > i && !listsKeys(other))
    const own = [i, end < 0 ? undefined : end] as const
    const answers = readAnswerTables(nodes.slice(...own), marked.slice(...own)).flatMap((table) => [
      ...table.answers.values(),
    ])
    const letters = answers.filter((key) => /^[A-D]$/.test(key)).length
    return areMostAnswers(letters, asked)
  }
  nodes.forEach((_, i) => {
    if (!isList(i)) return
    const above = marked.findLastIndex((_, k) => k < i && hasContent(nodes[k]))
    const title = marked[above]?.kind === 'text' ? nodeText(nodes[above]) : ''
    if (mentionsAnswers(title) && !statedLetter(title)) marked[above] = { kind: 'answers', title: true }
    else if (marked[i].kind === 'text') marked[i] = { kind: 'answers', title: true }
  })
  return marked
}
