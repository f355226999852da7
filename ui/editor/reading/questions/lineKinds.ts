import { hasContent, isTextblock, nodeText, walk } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'
import { isEndMark } from '../words/endMarks'
import { answersHeading, TASK_RESULT } from '../words/headings'
import { ANSWER_LABEL, answerOfText, keyWithUnit, loneKey, readKeyList } from '../words/keys'
import { EXERCISE_NUMBER, hasExercises, literaturePart, QUESTION_NUMBER } from '../words/questionLabels'
import { areLabelsAnswers } from '../words/solution'
import { readValue } from '../words/values'

/** What a top-level node is to an exam. */
export type Line =
  | { kind: 'part'; type: QuestionType | null; rank: number; module?: number }
  | { kind: 'question'; number: number }
  /** A heading over answers; a title stands in capitals or is a heading of the document. */
  | { kind: 'answers'; title: boolean }
  /** Above what comes of a lesson's tasks, or above something else of the lesson. */
  | { kind: 'result' }
  | { kind: 'lesson' }
  /** "Câu 3: B" in a list of answers. */
  | { kind: 'listed'; number: number; value: string }
  /** The answer of the question above, as it was typed. */
  | { kind: 'answer'; value: string }
  | { kind: 'space' }
  /** "HẾT" and the notes printed below it. */
  | { kind: 'end' }
  | { kind: 'text' }

/** In answers below an English paper also "Câu 5". */
const ENGLISH_QUESTION = /^\s*(?:(?:question|câu)\s*(\d{1,3})(?!\w)|(\d{1,3})\s*[.):](?!\d))/iu

/** How a document numbers its questions. */
export interface Numbering {
  /** "Question 5" or "5." instead of "Câu 5". */
  isPlain: boolean
  /** "Bài 5." is a question too, not a heading above several. */
  hasExercises: boolean
  /** Its language is English: many Vietnamese papers have plain numbers too. */
  english: boolean
}

export const VIETNAMESE: Numbering = { isPlain: false, hasExercises: false, english: false }
const PLAIN: Numbering = { ...VIETNAMESE, isPlain: true }

/** The number of the question that a paragraph starts, or null. */
function questionNumber(node: EditorNode, { isPlain, hasExercises }: Numbering): number | null {
  // "1. Mục tiêu" as a heading is no question, "Câu 1" in whatever style is one.
  if (!isTextblock(node) || (isPlain && node.type === 'heading')) return null
  const text = nodeText(node)
  const match =
    (isPlain ? ENGLISH_QUESTION : QUESTION_NUMBER).exec(text) ?? (hasExercises && EXERCISE_NUMBER.exec(text))
  return match ? Number(match[1] ?? match[2]) : null
}

/** "Phần 1 của đồ thị" is a sentence. */
const PART = /^\s*phần\s+(i{1,3}v?|iv|[1-4])(?!\w)(?!\s+(?:của|là|này|có|được)(?!\p{L}))/iu
/** Such a heading may go on with all that pupils are told. */
const PART_TITLE = /^\s*PHẦN\s+(I{1,3}V?|IV|[1-4A-D])\s*[.:–-]/u
const ENGLISH_PART = /^\s*part\s+(i{1,3}|iv|[1-4])\s*(?:[.:–-]|$)/iu
/** Headings that name the kind of questions: "B. TỰ LUẬN", "II. Phần tự luận (7 điểm)", "TRẮC NGHIỆM (3 điểm)". */
const NAMED_PARTS = [
  /^\s*(?:([A-D1-4]|I{1,3}|IV)\s*[.):/–-]\s*(?:PHẦN\s+)?|PHẦN\s+)(?:CÂU\s+(?:HỎI\s+)?)?(?:TRẮC NGHIỆM|TỰ LUẬN|TRẢ LỜI NGẮN|ĐÚNG\s*(?:[-–/,]\s*)?SAI)(?!\p{L})/u,
  /^\s*(I{1,3}|IV)\s*[.):/–-]\s*(?:[Pp]hần\s+)?(?:[Cc]âu (?:hỏi )?)?(?:[Tt]rắc nghiệm|[Tt]ự luận|[Tt]rả lời ngắn|[Đđ]úng\s*(?:[-–/,]\s*)?[Ss]ai)(?!\p{L})/u,
  // "A. Tự luận" alone may be a choice.
  /^\s*([A-D1-4])\s*[.):/–-]\s*(?:[Pp]hần\s+)?(?:[Tt]rắc nghiệm|[Tt]ự luận)(?: khách quan)?\s*[:(]\s*[\d.,]+\s*(?:điểm|đ)(?!\p{L})/u,
  /^\s*[Pp]hần\s+([A-D])\s*[.:–-]\s*(?:[Tt]rắc nghiệm|[Tt]ự luận)(?!\p{L})/u,
  /^\s*(?:TRẮC NGHIỆM|TỰ LUẬN)(?: KHÁCH QUAN)?\s*(?:\(.*\)\s*)?(?:[.:]\s*)?$/u,
]
const MODULE =
  /^\s*(?:(?:(?:SAT\s+)?Math|Reading\s+and\s+Writing)\s*(?:[:–-]\s*)?)?(?:module|section)\s*(\d)(?!\w)/iu

/** Which module of an English paper a heading opens. */
export const moduleOf = (text: string): number | undefined =>
  text.length < 80 ? Number(MODULE.exec(text)?.[1]) || undefined : undefined

const NAMED_TYPES: [RegExp, QuestionType][] = [
  [/tự luận|free response/iu, 'tl'],
  [/trả lời ngắn|student-produced/iu, 'tln'],
  [/đúng\s*(?:(?:[-–/,]|hoặc)\s*)?sai|true\s*\/\s*false/iu, 'ds'],
  [/nhiều phương án|nhiều lựa chọn|multiple.choice/iu, 'tn'],
]
const TYPES: QuestionType[] = ['tn', 'ds', 'tln', 'tl']
const RANKS: Record<string, number> = { I: 1, II: 2, III: 3, A: 1, B: 2, C: 3, 1: 1, 2: 2, 3: 3 }
const rankOf = (numeral: string) => RANKS[numeral.toUpperCase()] ?? 4

/** The part that a heading opens. */
export function readPart(text: string, english: boolean): Extract<Line, { kind: 'part' }> | null {
  const module = english && moduleOf(text)
  if (module) return { kind: 'part', type: null, rank: module, module }
  const literature = text.length < 160 && literaturePart(text)
  if (literature) {
    const { numeral, isReading } = literature
    const rank = numeral ? rankOf(numeral) : isReading ? 1 : 2
    return { kind: 'part', type: isReading ? null : 'tl', rank }
  }
  // English papers of Vietnamese schools have Vietnamese headings.
  const patterns =
    text.length < 160 ? [...(english ? [ENGLISH_PART] : []), PART, PART_TITLE, ...NAMED_PARTS] : [PART_TITLE]
  const match = patterns.map((pattern) => pattern.exec(text)).find(Boolean)
  if (!match) return null
  // What the heading says counts more than its numeral: many papers have "PHẦN II. TỰ LUẬN".
  const named = NAMED_TYPES.find(([words]) => words.test(text))?.[1]
  const rank = match[1] ? rankOf(match[1]) : named === 'tl' ? 2 : 1
  const isOfAnyType = english || /đọc\s*[–-]?\s*hiểu/iu.test(text) || (rank > 1 && /trắc nghiệm/iu.test(text))
  const byNumeral = isOfAnyType ? null : TYPES[rank - 1]
  return { kind: 'part', type: named ?? byNumeral, rank }
}

const isTitle = (node: EditorNode, text: string) =>
  node.type === 'heading' || (/\p{L}{2}/u.test(text) && text === text.toUpperCase())

/** "Đáp án B. Ta có …" and "Đáp án A sai vì …" explain: they belong to a solution. */
const EXPLAINING = /^\s*(?:đáp|phương)\s*án\s+[A-D](?:\s*[.,;]\s+\p{L}{2}|\s+(?:đúng|sai)(?!\p{L}))/iu

function readAnswer(node: EditorNode, text: string, english: boolean): Line | null {
  if (EXPLAINING.test(text)) return null
  const title = isTitle(node, text)
  const heading = answersHeading(text)
  const isHeading =
    heading === 'table' || (heading === 'solutions' && title) || (heading === 'english' && english)
  if (isHeading) return { kind: 'answers', title }

  const label = ANSWER_LABEL.exec(text)
  // "→ D." before a formula is a choice.
  const isDrawn = (node.content ?? []).some((child) => child.text === undefined && hasContent(child))
  const lone = label || isDrawn ? '' : answerOfText(text)
  if (!label) return lone ? { kind: 'answer', value: lone } : null
  const full = readValue(node)
  const value = full.slice(ANSWER_LABEL.exec(full)?.[0].length ?? 0).trim()
  const [, separator] = label
  // Dots and rules are the place where pupils write.
  if (/^[.…_]{2}|^…/.test(value)) return null
  if (!value) {
    const drawn = [...walk([node])].some((child) => child.type === 'inlineImage')
    return drawn ? { kind: 'answer', value: '' } : heading === 'answers' ? { kind: 'answers', title } : null
  }
  if (readKeyList(value).length > 1) return { kind: 'answers', title: true }
  const key = loneKey(value) || (/\)\.?$/.test(value) ? keyWithUnit(value) : '')
  if (key && (separator || !title || Number.isNaN(Number(value)))) return { kind: 'answer', value: key }
  if (heading === 'answers' && (!separator || (title && /\p{L}{2}/u.test(value))))
    return { kind: 'answers', title }
  return separator ? { kind: 'answer', value } : null
}

/** What each activity of a lesson plan consists of; "C. Mục tiêu" is a choice. */
const PLAN_ITEM =
  /^\s*[a-d]\s*[).]\s*(?:([Ss]ản phẩm|SẢN PHẨM)|(?:[Mm]ục tiêu|[Nn]ội dung|[Tt]ổ chức thực hiện|MỤC TIÊU|NỘI DUNG|TỔ CHỨC THỰC HIỆN))\s*(?::|$)/u

function readPlan(node: EditorNode, text: string): Line | null {
  if (node.type === 'heading' && text === TASK_RESULT) return { kind: 'result' }
  const item = PLAN_ITEM.exec(text)
  return item && { kind: item[1] ? 'result' : 'lesson' }
}

/** Above a marking scheme on pages of its own stands a head like that of the exam: "SỞ GIÁO DỤC … | HƯỚNG DẪN CHẤM". */
function isSchemeHead(table: EditorNode): boolean {
  if ((table.content?.length ?? 0) > 3) return false
  const texts = [...walk([table])].filter(isTextblock).map((block) => nodeText(block).trim())
  return (
    texts.some((text) => /^(?:SỞ|PHÒNG|TRƯỜNG|UBND)(?!\p{L})/u.test(text)) &&
    texts.some((text) => text === text.toUpperCase() && answersHeading(text))
  )
}

export function readLine(node: EditorNode, numbering: Numbering): Line {
  if (node.type === 'pageBreak' || node.type === 'horizontalRule') return { kind: 'space' }
  if (node.type === 'table' && isSchemeHead(node)) return { kind: 'answers', title: true }
  if (!isTextblock(node)) return { kind: 'text' }
  const text = nodeText(node)
  const special =
    readPlan(node, text) ?? readAnswer(node, text, numbering.english) ?? readPart(text, numbering.english)
  if (special) return special
  const number = questionNumber(node, numbering)
  if (number !== null) return { kind: 'question', number }
  if (!text.trim()) return { kind: 'space' }
  return isEndMark(text) ? { kind: 'end' } : { kind: 'text' }
}

const startsAtLeast = (nodes: readonly EditorNode[], numbering: Numbering, count: number) =>
  nodes.filter((node) => questionNumber(node, numbering) !== null).length >= count

const VIETNAMESE_LETTER = /[ăâđêôơưạ-ỹ]/iu

export function readNumbering(nodes: readonly EditorNode[]): Numbering {
  const texts = nodes.map((node) => (isTextblock(node) ? nodeText(node) : ''))
  const vietnamese = { ...VIETNAMESE, hasExercises: hasExercises(texts) }
  const isLabelled = startsAtLeast(nodes, vietnamese, 1) && !areLabelsAnswers(nodes.map(nodeText))
  const isEnglish = texts.some((text) => /^\s*question\s*\d/i.test(text))
  if (isLabelled || !startsAtLeast(nodes, PLAIN, isEnglish ? 1 : 3)) return vietnamese
  const starts = nodes
    .filter((node) => questionNumber(node, PLAIN) !== null && questionNumber(node, VIETNAMESE) === null)
    .map(nodeText)
  const inVietnamese = starts.filter((text) => VIETNAMESE_LETTER.test(text))
  return { ...PLAIN, english: inVietnamese.length * 2 <= starts.length }
}

export const hasLabelledQuestion = (nodes: readonly EditorNode[]): boolean =>
  startsAtLeast(nodes, VIETNAMESE, 1)

export const looksLikeQuestions = (nodes: readonly EditorNode[], count: number): boolean =>
  startsAtLeast(nodes, VIETNAMESE, count) || startsAtLeast(nodes, PLAIN, count)
