import {
  cutAt,
  hasContent,
  nodeAt,
  nodeText,
  type Path,
  replaceAt,
  replaceText,
  textblocksAt,
  textOf,
} from '../document/nodes'
import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import { type Choice, findChoices, findStatements, SIGN_BEFORE } from './choices'
import { keyFits, keyWithUnit, loneKey } from './keys'
import { bodyOf, inlineOf, lookOf } from './looks'
import { plainNumber } from './values'

/** A piece of text that only tells the answer. */
interface Cut {
  path: Path
  from: number
  to: number
  /** With the formula that ends the line. */
  isFormula?: boolean
}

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
  const mark = place === 'label' ? match[0] : place === 'start' ? match[0].trimStart() : match[0].trim()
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

interface Typed {
  /** Several when they don't agree. */
  answers: string[]
  cuts: Cut[]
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

/** "Đáp án: 7" */
const LABEL =
  /(?<=^|[\s.,;?!:])[([]?(?:(?:đáp\s*(?:án|số)|kết\s*quả|trả\s*lời|answer|key)(?:\s+(?:đúng|là))*|đ\/?[as]|kq)\s*[:=]\s*/giu
/** "(đáp án là 7)", "…? Chọn B", and before a number also "đáp án 7"; a choice may have an arrow of its own. */
const LOOSE_LABEL = new RegExp(
  [
    '(?:(?<=[.?!:]\\s{1,9}|\\t)|[([]\\s*)(?:(?:đáp\\s*(?:án|số)|kết\\s*quả|answer|key|chọn|đ\\/?[as])(?!\\p{L})(?:\\s+(?:đúng|là|đáp\\s*án|câu)(?!\\p{L}))*|[-=]{1,9}>|[→⇒])\\s*',
    '(?<=\\s)(?:đáp\\s*(?:án|số)(?:\\s+là)?|[-=]{1,9}>)\\s+(?=[-−–]?\\d)',
  ].join('|'),
  'giu',
)
const CHOICE = /^[^\p{L}\d]{0,9}[A-F]\s?[.):]/iu

/** "Câu 5 [B]. …" */
const BEHIND_NUMBER = /(?<=^\s{0,9}(?:câu|bài|question)\s{0,9}\d{1,4}\s?[.:)]?)\s{0,9}[([]([A-D])[)\]]/iu
const IN_BRACKETS = /\[([A-D])\]\s*$/u
/** "… là bao nhiêu? (7)" */
const BEHIND_QUESTION = /(?<=\?\s{0,9})[([]?([A-D]|[-−–]?\d[\d.,/]*)[)\]]?\s*$/u

/** A value alone on a line below the question: the last one, or one that is coloured or highlighted. */
const isValueLine = (nodes: readonly EditorNode[], block: EditorNode, path: Path): boolean =>
  path.length === 1 &&
  path[0] > 0 &&
  (!nodes.slice(path[0] + 1).some(hasContent) ||
    (block.content ?? []).every((node) => lookOf('colour', node) || lookOf('highlight', node)))

/** Answers that end a line of the question: "Tính x. Đáp án: 7", "… là [B]". Dots are where pupils write theirs. */
function typedInLines(nodes: readonly EditorNode[], type: QuestionType): Typed {
  const typed: Typed = { answers: [], cuts: [] }
  const add = (key: string, cut: Cut) => {
    typed.answers.push(key)
    typed.cuts.push(cut)
  }
  for (const path of nodes.flatMap((_, i) => textblocksAt(nodes, [i]))) {
    const block = nodeAt(nodes, path)
    const text = nodeText(block)
    const [label] = (CHOICE.test(text) ? [LABEL] : [LABEL, LOOSE_LABEL]).flatMap((pattern) =>
      [...text.matchAll(pattern)].slice(-1),
    )
    if (label) {
      const value = text.slice(label.index + label[0].length).replace(/\s*(?:[)\]]\s*)?(?:\.\s*)?$/, '')
      const formula = !value && plainNumber(block.content?.at(-1)?.attrs?.latex ?? '')
      const key = formula || keyWithUnit(value)
      if (keyFits(type, key))
        add(key, { path, from: label.index, to: text.length, isFormula: Boolean(formula) })
    }
    const value = type === 'tln' && isValueLine(nodes, block, path) ? loneKey(text) : ''
    if (keyFits(type, value)) add(value, { path, from: 0, to: text.length })
    for (const pattern of type === 'tn' ? [BEHIND_NUMBER, IN_BRACKETS, BEHIND_QUESTION] : [BEHIND_QUESTION]) {
      const match = pattern.exec(text)
      const key = match && loneKey(match[1])
      if (keyFits(type, key)) add(key, { path, from: match!.index, to: match!.index + match![0].length })
    }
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

function cutOut(nodes: readonly EditorNode[], { path, from, to, isFormula }: Cut): readonly EditorNode[] {
  const block = nodeAt(nodes, path)
  if (!isFormula) return replaceAt(nodes, path, replaceText(block, from, to, ''))
  return replaceAt(nodes, path, { ...block, content: cutAt(block, from, to)[0] })
}

/** Cuts from the last one on, so that the places before stay as they were. Two ways may find the same text. */
function withoutCuts(nodes: readonly EditorNode[], cuts: readonly Cut[]): readonly EditorNode[] {
  const isLater = (cut: Cut, other: Cut) => other.path.join() === cut.path.join() && other.from < cut.to
  return cuts
    .toSorted((a, b) => b.from - a.from)
    .filter((cut, i, sorted) => !sorted.slice(0, i).some((other) => isLater(cut, other)))
    .reduce(cutOut, nodes)
}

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
