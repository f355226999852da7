import { nodeAt, nodeText, textOf } from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import { type Choice, findChoices, findStatements, SIGN_BEFORE } from './choices'
import { type Cut, type Typed, withoutCuts } from './cuts'
import { typedInLines } from './lineAnswers'
import { bodyOf, inlineOf } from './looks'

const VERDICT = '(đúng|đ|true|correct|đáp án(?: đúng)?|đ\\/?a|chọn|key|sai|s|false|wrong)'
const IN_SIGNS = `(?:[([{]\\s*|(?:[-–=]+>|<[-–=]+|[→⇒←]|\\/\\/)\\s*)${VERDICT}(?:\\s*[)\\]}])?`
const SIGNS = '(?:[*✱✓✔☑✅√★✗✘←]|<[-=]+|(?<!\\S)\\(\\*\\))'

/** What teachers type beside a choice or statement; the group is what it says of it. */
interface Way {
  pattern: RegExp
  /** Stands before the label, behind it, or behind all the text. */
  place: 'label' | 'start' | 'end'
  /** Also stands in ordinary texts: only when every statement has one it is no part of them. */
  isWord?: true
}
const WAYS: Way[] = [
  { place: 'label', pattern: new RegExp(`^\\s*${SIGN_BEFORE}`, 'u') },
  {
    place: 'start',
    pattern: new RegExp(
      `^\\s*(?:[([]\\s*${VERDICT}\\s*[)\\]](?:\\s*[.:])?|[*✱✓✔☑✅★●✗✘]+|[-=]+>|\\(\\*\\)|\\[x\\])\\s*`,
      'iu',
    ),
  },
  { place: 'start', pattern: /^\s*(?:đúng|sai)\s*[.:]\s*/iu, isWord: true },
  // Between two blanks it could as well stand before the next label.
  {
    place: 'end',
    pattern: new RegExp(
      `(?<!${SIGNS})(?:(?<=\\S)${SIGNS}+\\s*$|\\s*${SIGNS}+(?:\\s{2,}|[\\t\\n]\\s*)?$)`,
      'u',
    ),
  },
  {
    place: 'end',
    pattern: new RegExp(
      `(?:${IN_SIGNS}|(?:\\s*[:–-]\\s*|(?<=[.\\s]))(?:đúng|sai|[ĐS]))\\s*(?:\\.\\s*)?$`,
      'iu',
    ),
    isWord: true,
  },
  { place: 'end', pattern: new RegExp(`${IN_SIGNS}\\s*(?:\\.\\s*)?$`, 'iu') },
]
const WRONG = /^[^\p{L}]*(?:s|false|wrong|[✗✘])/iu

const LONGEST_END = 100

/** Whether a choice says nothing without its mark: "A. *" is an operator, "B. N*" a set of numbers. */
function isWholeChoice(nodes: readonly EditorNode[], choice: Choice, mark: string): boolean {
  const said = bodyOf(choice).flatMap((span) => inlineOf(nodes, span))
  const text = textOf(said).trim()
  return said.every(({ text }) => text) && (text === mark.trim() || /^[NZQR]\s*\*$/.test(text))
}

/** Where a way of marking is found at a choice, and what it says. */
function findMark(nodes: readonly EditorNode[], choice: Choice, { pattern, place }: Way) {
  const { spans, labelEnd } = choice
  const { path, from, to } = spans.at(place === 'end' ? -1 : 0)!
  // What ends a text is short, however long the text is.
  const start = place === 'start' ? labelEnd : place === 'end' ? Math.max(from, to - LONGEST_END) : from
  const match = pattern.exec(nodeText(nodeAt(nodes, path)).slice(start, to))
  if (!match?.[0].trim()) return null
  // A blank may part the text from a formula, or the choice from the next one in its line.
  const isBehindBlank = place === 'start' && /^\s/.test(match[0])
  const mark = place === 'label' ? match[0] : isBehindBlank ? match[0].trimStart() : match[0].trim()
  if (place !== 'label' && isWholeChoice(nodes, choice, mark)) return null
  const at = start + match.index + match[0].indexOf(mark)
  const isTrue = !WRONG.test(match[0])
  return {
    path,
    from: at,
    to: at + mark.length,
    sign: bareSign(mark),
    isTrue,
    isSmall: /(?<![\p{L}/])[đs](?![\p{L}/])/u.test(match[0]),
  }
}

/** Where a choice ends with "→", another one may end with "←". */
const bareSign = (word: string): string => word.replace(/^[\s("“]+|[\s.,;:?!)"”]+$/g, '').replaceAll('←', '→')

/** Whether the question speaks of a sign: "…của Nam Bộ*" has a note below, "loài trong Sách đỏ (★)" a meaning. */
function isSpokenOf(nodes: readonly EditorNode[], marks: readonly (Cut & { sign: string })[]): boolean {
  const signs = marks.flatMap(({ sign }) => (/\p{L}/u.test(sign) ? [] : sign))
  if (!signs.length) return false
  const [first, ...others] = withoutCuts(nodes, marks).map(nodeText)
  // "Câu 5*" is a hard one.
  const words = [first.replace(/^\s*(?:\p{L}+\s*)?\d+\S*/u, ''), ...others]
    .join(' ')
    .split(/\s+/)
    .map(bareSign)
  return words.some((word) => signs.some((sign) => word.startsWith(sign) || word.endsWith(sign)))
}

/** The signs and words beside the choices or statements. */
function typedBeside(nodes: readonly EditorNode[], type: QuestionType): Typed {
  const choices = type === 'tn' ? findChoices(nodes, type) : findStatements(nodes, type)
  const typed: Typed = { answers: [], cuts: [] }
  for (const way of choices.length > 1 ? WAYS : []) {
    if (way.isWord && type === 'tn') continue
    const all = choices.map((choice) => findMark(nodes, choice, way))
    // "5 (s)" and "3 s" are times, where no other one has "(đ)".
    const isUnit = new Set(all.flatMap((mark) => (mark?.isSmall ? mark.isTrue : []))).size < 2
    const found = all.map((mark) => (mark?.isSmall && isUnit ? null : mark))
    const marks = found.filter((mark) => mark !== null)
    const areTrue = found.map((mark) => mark?.isTrue ?? false)
    const isWhole = marks.length === choices.length
    const isJudged = type === 'ds' && isWhole && way.place !== 'label'
    // A sign at every choice is a bullet; "(S)" alone may be an area.
    const isSome = areTrue.includes(true) && areTrue.includes(false)
    const tells = type === 'tn' ? isSome : isSome && !way.isWord && marks.every(({ isTrue }) => isTrue)
    if ((!tells && !isJudged) || (way.place !== 'label' && isSpokenOf(nodes, marks))) continue
    typed.cuts.push(...marks)
    typed.answers.push(
      ...(type === 'tn'
        ? choices.flatMap(({ letter }, i) => (areTrue[i] ? letter : []))
        : [areTrue.map((is) => (is ? 'Đ' : 'S')).join('')]),
    )
    if (isJudged) break
  }
  return typed
}

const typedIn = (nodes: readonly EditorNode[], type: QuestionType): Typed[] => [
  typedBeside(nodes, type),
  typedInLines(nodes, type),
]

/** The answers that are typed into a question; several when they don't agree. */
export const typedAnswers = (nodes: readonly EditorNode[], type: QuestionType): string[] => [
  ...new Set(typedIn(nodes, type).flatMap(({ answers }) => answers)),
]

/** The question without what is typed beside its choices, and then without what ends its lines. */
export const withoutTypedMarks = (
  question: readonly EditorNode[],
  type: QuestionType,
): readonly EditorNode[] =>
  // Behind "(đáp án)*" there is another mark when the first one is gone.
  [typedBeside, typedBeside, typedInLines].reduce(
    (nodes, find) => withoutCuts(nodes, find(nodes, type).cuts),
    question,
  )
