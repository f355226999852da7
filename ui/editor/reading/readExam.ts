import { nodeAt } from '../document/nodes'
import type { EditorDoc, EditorNode } from '../document/types'
import { answerStringOf } from './answerStringOf'
import { knownTells } from './answers/known'
import { settleMarks } from './answers/marks'
import { settleNotes } from './answers/notes'
import { servedFrom } from './answers/served'
import { answerOfText, keyFits, loneKey } from './keys'
import { blocksOf } from './pupils/forPupils'
import { literaturePart } from './questionLabels'
import { answersStart, areKeys, keysBetween, taskResults } from './questions/answerPages'
import {
  CALLED,
  headingsIn,
  isRepeated,
  isTold,
  labelIn,
  loneTask,
  sectionLabels,
  settleLabels,
} from './questions/labels'
import { findOffers } from './questions/offers'
import { nodeOf, questionAt, settleGaps, settleRests, withSwallowed } from './questions/questions'
import { questionsOf, type Reading, type ReadPart, type ReadQuestion, type Tell } from './reading'
import { startsSection } from './sections'
import { answerOfSolution } from './solution'
import { type Line, linesOf, type Span } from './text/lines'
import { readValue } from './values'

/** "letter colour #ff0000" */
const LOOK = /^(?:letter|text) /

const overlap = (one: Tell, other: Tell): boolean =>
  one.spans.some((a) => other.spans.some((b) => a.line === b.line && a.from < b.to && b.from < a.to))

/** What a solution says of the answer. */
function answerBelow(lines: readonly Line[], { solution, type }: ReadQuestion): string {
  const nodes = lines.slice(...solution).map(nodeOf)
  const values = nodes.map(readValue).filter(Boolean)
  const stated = values.map(answerOfText).find((key) => keyFits(type, key))
  // "Đáp án:" may stand alone, with the key below it.
  const below = /^(?:đáp án|answer)\s*:?$/iu.test(values[0] ?? '') ? loneKey(values[1] ?? '') : ''
  return stated || (keyFits(type, below) ? below : answerOfSolution(nodes, type))
}

/** Everything that gives an answer, question by question. Where two claims overlap the note is the heavier one: "*C*" is no star behind D. */
function settleAnswers(
  doc: EditorDoc,
  lines: readonly Line[],
  questions: readonly ReadQuestion[],
  served: ReadonlyMap<ReadQuestion, string>,
): Reading['taken'] {
  const blocks = lines.map(({ path }) => nodeAt(doc.content ?? [], path))
  const notes = settleNotes(lines, questions)
  const known = knownTells(lines, questions, (question) =>
    blocksOf(doc, lines, question.from, question.rest, (_, block) => block),
  )
  const marks = settleMarks(lines, questions, served)
  return questions.flatMap((question) => {
    const agreed = notes.get(question) ?? []
    const own = [
      ...agreed,
      ...known.get(question)!.filter((tell) => !agreed.some((note) => overlap(note, tell))),
    ]
    const tells: Tell[] = [
      ...own,
      ...marks.flatMap(([marked, tell]) =>
        marked === question && !own.some((note) => overlap(note, tell)) ? tell : [],
      ),
      {
        answer: answerStringOf(blocks.slice(question.from, question.rest), question.type),
        spans: [],
        as: 'ô đáp án',
      },
      { answer: answerBelow(lines, question), spans: [], as: 'lời giải' },
      { answer: answerOfSolution(question.told, question.type), spans: [], as: 'lời giải ở cuối' },
      { answer: served.get(question) ?? '', spans: [], as: 'bảng đáp án' },
    ]
    const answers = [...new Set(tells.map(({ answer }) => answer).filter(Boolean))]
    if (answers.length === 1) question.answer = answers[0]
    else question.unclear = answers.length ? answers : tells.flatMap(({ among = [] }) => among)
    // A colour that only the teacher can explain goes too.
    return tells
      .filter(({ answer, spans, as }) => answer || spans.length || LOOK.test(as))
      .map((tell) => ({ question, tell }))
  })
}

/**
 * Reads an exam without changing a letter of it. What is surest comes first and speaks for the next: groups of choices
 * tell which labels count the questions, these where the answers begin, and the questions how their teacher marks them.
 */
export function readExam(doc: EditorDoc): Reading {
  const lines = linesOf(doc)
  const results = taskResults(lines)
  // In a lesson plan "1. Định nghĩa" is taught, not asked.
  const all = lines
    .flatMap((line, i) => (results.has(i) ? [] : (labelIn(line, i) ?? [])))
    .filter(({ family }) => !results.size || CALLED.has(family))
  const called = new Set(all.filter(({ family }) => CALLED.has(family)).map(({ line }) => line))
  const headings = headingsIn(lines, all)
  const found = findOffers(lines, (i) => called.has(i) || headings.has(i))
  const offers = found.filter((offer) => offer.length > 2 && !areKeys(lines, offer))
  const labels = all.filter((label) => !isRepeated({ lines, offers, labels: all }, label, headings))
  const { end, keysFrom } = answersStart(lines, labels, offers, headings)
  const between = [...keysBetween(lines, end), ...results].sort((a, b) => a - b)
  const keys = new Set([...between, ...lines.flatMap((_, i) => (i >= keysFrom ? [i] : []))])

  const parts: ReadPart[] = []
  const starts = [0, ...[...headings.keys()].filter((i) => i > 0 && i < end)]
  let last = 0
  for (const [i, from] of starts.entries()) {
    const to = starts[i + 1] ?? end
    const { type = null, rank = i + 1 } = headings.get(from) ?? {}
    const isSection = headings.has(from) && startsSection(lines[from].text)
    const asked = settleLabels({ lines, offers, labels }, from, to, isSection ? 0 : last)
    const counted = asked.length || !isSection ? asked : sectionLabels(labels, from, to)
    if (headings.has(from) && isTold(lines[from].text, counted)) continue
    const settled = counted.length
      ? withSwallowed(lines, counted, offers, to)
      : loneTask(lines, headings.has(from) ? from : -1, to)
    for (const [k, label] of settled.entries()) {
      // Numbers begin anew in a new part, whatever its heading says.
      if (!k || (label.number === 1 && parts.at(-1)!.qs.length > 1))
        parts.push({ title: headings.has(from) ? lines[from].text : '', from, type, rank, qs: [] })
      const next = settled[k + 1]?.line ?? to
      const stop = between.find((line) => line > label.line && line < next) ?? next
      const question = questionAt(lines, label, stop, found, type)
      // "I. ĐỌC HIỂU" has essays, too.
      if (question.type === 'tln' && !type && literaturePart(lines[from].text)) question.type = 'tl'
      parts.at(-1)!.qs.push(question)
    }
    last = settled.at(-1)?.number ?? last
  }
  const questions = questionsOf({ parts })
  settleRests(lines, questions)
  settleGaps(lines, offers, questions)
  // Gaps take their choices from above.
  const areShared = questions.some(({ type, items }) => type === 'tn' && !items.length)
  const isAsked = ({ line }: Span) => questions.some(({ from, to }) => line >= from && line < to)
  // What is printed again with its answer marked is read like any other question.
  const answerAgain = (content: EditorNode[]) =>
    questionsOf(readExam({ type: 'doc', content }))[0]?.answer ?? ''
  const served = servedFrom(doc, lines, keys, parts, headings, answerAgain)
  for (const [question, nodes] of served.solutions) question.told = nodes
  const taken = settleAnswers(doc, lines, questions, served.answers)
  return {
    lines,
    parts,
    tail: [end, keysFrom],
    keys,
    taken,
    looks: new Set(taken.map(({ tell }) => tell.as).filter((as) => LOOK.test(as))),
    stray: offers.flatMap(([first]) =>
      first.line < end && !areShared && !isAsked(first) && !headings.has(first.line) ? first : [],
    ),
  }
}
