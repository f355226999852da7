import { groupBy } from '../../../common/groupBy'
import { hasContent, isTextblock, lineOf, nodeText, replaceText } from '../../document/nodes'
import type { EditorDoc, EditorNode } from '../../document/types'
import { CALLED, labelIn, type QuestionLabel, rankBelowLetter, sectionAt } from '../questions/labels'
import type { ReadPart, ReadQuestion } from '../reading'
import type { Line } from '../text/lines'
import { isEndMark } from '../words/endMarks'
import { answersHeading } from '../words/headings'
import { readKeyList } from '../words/keys'
import type { PartHeading } from '../words/parts'
import { startsSection } from '../words/sections'
import { keysIn } from './answerPages'
import {
  answerAs,
  type KeyBlock,
  type KeyLine,
  printedCode,
  readAnswerTables,
  serveAnswers,
} from './answerTables'
import { readSolutions } from './markingGuide'

/** "1-ĐSĐS, 2-SSĐĐ", "1. 17  2. 2,5": what nobody would call a list but below the heading of answers. */
function valuesIn(text: string): [number, string][] {
  const found: [number, string][] = []
  for (let rest = text.trim(); rest; ) {
    const number = found.length + 1
    const next = new RegExp(
      `^${number}\\s*(?:[.:)–-]?\\s*([ĐS]{4})|[.:)–-]\\s*([-−–]?\\d+(?:[.,]\\d+)?))(?:[\\s,;]+|$)`,
      'u',
    ).exec(rest)
    if (!next) return []
    found.push([number, next[1] ?? next[2]])
    rest = rest.slice(next[0].length)
  }
  return found
}

/** A list of answers as every reader of tables knows it. */
function inUsualForm(node: EditorNode): EditorNode {
  const text = isTextblock(node) ? nodeText(node) : ''
  if (readKeyList(text).length) return node
  const letters = keysIn(text)
  const values = letters.length ? [] : valuesIn(text)
  const listed = letters.length
    ? letters.map((key) => key.join('.')).join(' ')
    : values.map(([number, value]) => `Câu ${number}: ${value}`).join('; ')
  return listed ? { ...node, content: [{ type: 'text', text: listed }] } : node
}

/** "II. 1. built" names its section before the first answer: two lines for every reader of keys. */
function sectionsApart(block: KeyBlock): KeyBlock[] {
  const { node, kind } = block
  const text = isTextblock(node) ? nodeText(node) : ''
  const behind = kind === 'part' && /^\s*[IVX]+\s*[.):]\s*(?=(\d{1,3})\s*[.)]\s)/u.exec(text)
  if (!behind) return [block]
  const numeral = behind[0].length
  return [
    { ...block, node: replaceText(node, numeral, text.length, '') },
    { node: replaceText(node, 0, numeral, ''), kind: 'question', number: Number(behind[1]) },
  ]
}

/** "1. father   2. box": each question has a line of its own for every reader of solutions. */
function answersApart(block: KeyBlock): KeyBlock[] {
  const { node, kind } = block
  const isPlain = kind === 'question' && node.content?.every(({ text }) => text !== undefined)
  const text = isPlain ? nodeText(node) : ''
  const starts = [...text.matchAll(/(?:^|\t|\s\s)\s*(?=(\d{1,3})\s*[.)]\s)/g)]
  const counts = starts.every(([, number], i) => Number(number) === Number(starts[0][1]) + i)
  if (starts.length < 2 || !counts || readKeyList(text).length) return [block]
  return starts.map(({ 1: number, index }, i) => ({
    node: { ...node, content: [{ type: 'text', text: text.slice(index, starts[i + 1]?.index).trim() }] },
    kind: 'question',
    number: Number(number),
  }))
}

/** "Mã đề 132: 1B 2A" */
const codeOfLine = (node: EditorNode): string | undefined =>
  isTextblock(node) ? /^\s*mã đề\s*(\d{3,4})\s*:/iu.exec(nodeText(node))?.[1] : undefined

/** "2. C. Vì …" */
const FIRST_LETTER = /^(?:câu|bài|question)?\s*\d+\s*(?:[.:)]\s*)?([A-D])\s*[.:)]\s/iu

/** What some lines are among the answers; `families` are the labels that count the questions. */
export function keyLines(
  lines: readonly Line[],
  places: readonly number[],
  headings: ReadonlyMap<number, PartHeading>,
  families: ReadonlySet<string>,
): KeyLine[] {
  const isInSections = [...headings.keys()].some((i) => startsSection(lines[i].text))
  const areBelowLetters = [...headings.values()].some(({ rank }) => rank > 100)
  const isNamed = ({ family }: QuestionLabel) => CALLED.has(family) || families.has(family)
  const labels = places.map((i) => (lines[i].cell ? null : labelIn(lines[i], i)))
  // Below "ĐÁP ÁN" the answer to "Câu 1" may be called "1."
  const isPlain = !labels.some((label) => label && isNamed(label))
  return places.map((i, k) => {
    const { text } = lines[i]
    const section = isInSections && sectionAt(text)
    if (section && areBelowLetters) section.rank = rankBelowLetter(lines, places[0], i, section.rank)
    const part = headings.get(i) ?? section
    if (part) return { kind: 'part', ...part }
    const label = labels[k]
    if (label && (isPlain || isNamed(label))) return { kind: 'question', number: label.number }
    if (isEndMark(text)) return { kind: 'end' }
    return { kind: answersHeading(text) && text === text.toUpperCase() ? 'answers' : 'text' }
  })
}

interface Served {
  answers: Map<ReadQuestion, string>
  solutions: Map<ReadQuestion, EditorNode[]>
}

/** What each question gets from the tables, lists and solutions behind the questions, or between them. */
export function servedFrom(
  doc: EditorDoc,
  lines: readonly Line[],
  keys: ReadonlySet<number>,
  parts: readonly ReadPart[],
  headings: ReadonlyMap<number, PartHeading>,
  answerAgain: (nodes: EditorNode[]) => string,
): Served {
  const { content: nodes = [] } = doc
  const nodeAt = (i: number) => nodes[lines[i].path[0]]
  const places = [...keys].filter((i) => lines[i].path[0] !== lines[i - 1]?.path[0] && hasContent(nodeAt(i)))
  const families = new Set(parts.flatMap(({ qs }) => qs.map(({ label }) => label.family)))
  const kinds = keyLines(lines, places, headings, families)
  const blocks = places.map((i, k) => ({
    ...kinds[k],
    i,
    node: inUsualForm(nodeAt(i)),
    code: codeOfLine(nodeAt(i)),
  }))
  const answering = new Set(places.map(nodeAt))
  const printed = printedCode(nodes.filter((node) => !answering.has(node)))
  // Answers between the questions are those of the part around them.
  const lastAsked = parts.at(-1)?.qs.at(-1)?.from ?? 0
  const rankAt = ({ i }: (typeof blocks)[number]) =>
    i < lastAsked ? parts.findLast(({ from }) => from <= i)?.rank : undefined
  const codes = new Set(blocks.flatMap(({ code }) => code ?? []))
  /** Of several test codes only the printed one is asked here. */
  const isAsked = ({ code }: (typeof blocks)[number]) => codes.size < 2 || !code || code === printed
  const tables = [...groupBy(blocks.filter(isAsked), rankAt)].flatMap(([rank, own]) =>
    readAnswerTables(own, rank, printed),
  )
  const answers = serveAnswers(parts, tables)
  const solutions = new Map<ReadQuestion, EditorNode[]>()
  for (const told of readSolutions(blocks.flatMap(sectionsApart).flatMap(answersApart))) {
    const own = parts
      .filter(({ rank }) => told.rank === undefined || told.rank === rank)
      .flatMap(({ qs }) => qs)
    const same = own.filter((question) => question.number === told.number && !solutions.has(question))
    const question =
      same.find(({ type }) => told.isGuide && type === 'tl') ??
      same.find(({ type }) => answerAs(type, told.answer ?? '')) ??
      same[0]
    if (!question) continue
    // A question that is printed again comes first.
    const written = doc.content!.slice(lines[question.from].path[0])
    const start = told.nodes.findIndex((node, i) => !written[i] || lineOf(node) !== lineOf(written[i]))
    solutions.set(question, told.nodes.slice(start < 0 ? told.nodes.length : start))
    const [, first = ''] = FIRST_LETTER.exec(told.nodes[0] ? nodeText(told.nodes[0]) : '') ?? []
    const key =
      answerAs(question.type, told.answer || first) ||
      (start > 1 ? answerAgain(told.nodes.slice(0, start)) : '')
    if (key && question.type !== 'tl' && !answers.has(question)) answers.set(question, key)
  }
  return { answers, solutions }
}
