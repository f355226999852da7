import { textWithMath } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import { nodeOf } from '../questions/questions'
import type { ReadQuestion, Tell } from '../reading'
import { DRAWN, type Line, levelled, linesOf, type Span } from '../text/lines'
import { keyFits } from '../words/keys'
import { typedInLines } from './lineAnswers'
import { findStatementNotes } from './statementNotes'
import { boxedValue, tickedStatements, withoutTicks } from './tickedTable'
import { findValues } from './valueNotes'

/*
 * Words and signs that can mean nothing else count in a single question too, where no neighbour can vote.
 * The tables in `lineAnswers`, `valueNotes`, `statementNotes` and `tickedTable` say where they stand.
 */

const tell = ({ text }: Line, span: Span, answer: string): Tell => ({
  answer,
  spans: [span],
  as: text.slice(span.from, span.to).trim(),
})

/** The place in a line of a place in its text without formulas; behind the formulas that stand there, or before them. */
function placeIn({ pieces, text }: Line, at: number, isBehind: boolean): number {
  let left = at
  for (const { from, to } of pieces) {
    const length = text.slice(from, to) === DRAWN ? 0 : to - from
    if (left < length || (left === length && !isBehind)) return from + left
    left -= length
  }
  return text.length
}

/** "Tính x. Đáp án: 7", "Câu 5 [B]", "… (Đ-S-S-Đ)" in the lines of a question. */
function typedIn(lines: readonly Line[], { from, rest, type }: ReadQuestion): Tell[] {
  const { answers, cuts } = typedInLines(lines.slice(from, rest).map(nodeOf), type)
  return cuts.map((cut, i) => {
    const line = lines[from + cut.path[0]]
    const to = cut.isFormula ? line.text.length : placeIn(line, cut.to, false)
    return tell(line, { line: from + cut.path[0], from: placeIn(line, cut.from, true), to }, answers[i])
  })
}

/** Ticks beside statements, and a value with a box for each digit. */
function tickedIn(
  lines: readonly Line[],
  { from, rest, type }: ReadQuestion,
  blocks: readonly EditorNode[],
): Tell[] {
  const answer = type === 'ds' ? tickedStatements(blocks) : type === 'tln' ? boxedValue(blocks) : ''
  if (!answer) return []
  const left = linesOf({ type: 'doc', content: blocks.map(withoutTicks) })
  const spans = lines
    .slice(from, rest)
    .flatMap(({ text }, i) => (text && !left[i]?.text ? [{ line: from + i, from: 0, to: text.length }] : []))
  return [{ answer, spans, as: 'bảng' }]
}

/** A line's text as those tables read it: a formula is a blank. */
const plainText = (line: Line): string => (line.cell ? '' : levelled(line).replaceAll(DRAWN, ' '))

/** What words and signs say by themselves, question by question. */
export function knownTells(
  lines: readonly Line[],
  questions: readonly ReadQuestion[],
  blocksOf: (question: ReadQuestion) => readonly EditorNode[],
): Map<ReadQuestion, Tell[]> {
  const texts = lines.map(plainText)
  const behind = [
    ...findValues(
      texts,
      lines.map((line) => textWithMath(nodeOf(line))),
    ),
    ...findStatementNotes(texts),
  ]
  return new Map(
    questions.map((question) => {
      const { from, rest, type } = question
      const own = behind.filter(({ line }) => line >= from && line < rest)
      const said = own.flatMap(({ answer, ...span }) =>
        type !== 'tl' && keyFits(type, answer)
          ? tell(lines[span.line], span, answer.replace(/^[−–]/, '-'))
          : [],
      )
      return [
        question,
        [...said, ...typedIn(lines, question), ...tickedIn(lines, question, blocksOf(question))],
      ]
    }),
  )
}
