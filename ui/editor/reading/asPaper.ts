import { hasContent, isTextblock, nodeText, replaceText } from '../document/nodes'
import type { EditorNode } from '../document/types'
import { NO_HABITS, type OpenHabit } from './habits'
import { answerOfText } from './keys'
import type { Paper, Part, Question } from './paper'
import { blocksOf, forPupils } from './pupils/forPupils'
import { nodeOf } from './questions/questions'
import { readExam } from './readExam'
import { questionsOf, type Reading, type ReadPart, type ReadQuestion } from './reading'
import { isBold } from './sharedText'
import { readValue } from './values'

/** "Câu 5." stays as it is typed; "Cau 5", "5/" and no label at all are written so. */
const USUAL = /^\s*(?:câu|question|bài)\s*\d+\s*(?:[.:)](?![.:;,)\]]|\s+\)\s)|(?=\s|$|\p{L}|\())/iu

function withUsualLabel([first, ...others]: EditorNode[], { label, number }: ReadQuestion): EditorNode[] {
  // The lone task of a part needs none.
  const isUsual = label.family === 'task' || USUAL.test(first ? nodeText(first) : '')
  if (!first || !isTextblock(first) || isUsual) return [first, ...others].filter(Boolean)
  const isApart = /^\s/.test(nodeText(first).slice(label.to))
  return [replaceText(first, 0, label.to, `Câu ${number}.${isApart ? '' : ' '}`), ...others]
}

const isBlank = (node: EditorNode) => isTextblock(node) && !hasContent(node)

/** "Đáp án: C" alone explains nothing. */
const saysMore = (nodes: readonly EditorNode[]) => {
  const told = nodes.filter(hasContent)
  return told.length > 1 || (told.length > 0 && !answerOfText(readValue(told[0])))
}

/** The lines behind a part's last question that stand above the next part: its heading, or what comes behind a key, or in bold. */
function headStart({ lines, parts, keys }: Reading, i: number): number {
  const part = parts[i]
  const [first] = part.qs
  if (!i || part.title) return part.title ? part.from : first.from
  const last = parts[i - 1].qs.at(-1)!
  let from = first.from
  const floor = Math.max(last.rest, last.solution[1] > last.solution[0] ? last.solution[1] : 0)
  for (let line = from - 1; line >= floor; line--) if (keys.has(line)) return line + 1
  while (from > floor && isBold(nodeOf(lines[from - 1]))) from--
  return from
}

/** What only the teacher can explain is asked once. */
function openHabit(reading: Reading): OpenHabit | undefined {
  const open = reading.taken.filter(({ question, tell }) => tell.ifTrue && !question.answer)
  const [first] = open
  if (!first) return
  const all = questionsOf(reading)
  const alike = open.filter(({ tell }) => tell.as === first.tell.as)
  return {
    trait: first.tell.as,
    marks: new Map(alike.map(({ question, tell }) => [all.indexOf(question), tell.ifTrue!])),
  }
}

/** A reading as all rooms take it, with the document's own blocks: each of its lines has one place. */
export function asPaper(nodes: readonly EditorNode[]): Paper {
  const doc = { type: 'doc', content: [...nodes] }
  const reading = readExam(doc)
  const { lines, parts, keys, english, tail } = reading
  const blocks = (from: number, to: number) =>
    blocksOf(doc, lines, from, to, (i, block) => (keys.has(i) ? null : block))
  const heads = parts.map((_, i) => headStart(reading, i))

  const questionOf = (question: ReadQuestion, to: number): Question => {
    const { from, rest, solution, told, type, answer, unclear, number } = question
    const asked = forPupils(doc, reading, question)
    const below = blocks(...solution)
    // What stands behind the choices may lead to the next question: whoever makes papers finds its place.
    const behind = blocks(solution[0] < solution[1] ? solution[1] : rest, to)
    const typed = [...blocks(from, rest), ...behind]
    const printed = [...asked, ...behind]
    // A line that only told the answer leaves no gap.
    const kept = printed.flatMap((node, i) => (hasContent(node) || isBlank(typed[i]) || !i ? [i] : []))
    const own = kept.map((i) => printed[i])
    return {
      nodes: english ? own : withUsualLabel(own, question),
      written: [...blocks(from, rest), ...below, ...behind],
      places: kept.map((i) => (i < asked.length ? i : i + below.length)),
      solution: saysMore(below) ? below : told,
      type,
      answer,
      number,
      ...(answer ? { from: question.source } : { unclear }),
    }
  }
  const partOf = ({ title, from, type, module, qs }: ReadPart, i: number): Part => {
    const isLast = i === parts.length - 1
    const to = isLast ? tail[0] : heads[i + 1]
    const end = qs.at(-1)!.to
    const behind = [...blocks(end, to), ...(isLast ? blocks(...tail) : [])]
    // The answers' own page goes with them.
    const isBeforeKey = isLast && tail[1] < lines.length
    const below = isBeforeKey ? behind.slice(0, behind.findLastIndex(hasContent) + 1) : behind
    return {
      title,
      head: i || title ? blocks(title ? from : heads[i], qs[0].from) : [],
      type,
      ...(module !== undefined && { module }),
      qs: qs.map((question, k) => questionOf(question, qs[k + 1]?.from ?? end)),
      ...(below.length && { tail: below }),
    }
  }
  const firsts = parts.map(({ qs }) => qs[0].number)
  const ask = openHabit(reading)
  return {
    header: blocks(0, heads[0] ?? lines.length),
    parts: parts.map(partOf),
    resetPerPart: firsts.length > 1 && firsts.slice(1).every((number) => number === 1),
    count: questionsOf(reading).length,
    en: english,
    habits: { ...NO_HABITS, ...(ask && { ask }) },
    answers: new Set([...keys].map((i) => nodes[lines[i].path[0]])),
  }
}
