import { isTextblock, nodeText, textWithMath, walk } from '../editor/document/nodes'
import type { EditorNode } from '../editor/document/types'
import type { QuestionType } from '../editor/questions/questionType'

/** What a top-level node is to an exam. */
export type Line =
  | { kind: 'part'; type: QuestionType | null; rank: number; module?: number }
  | { kind: 'question'; number: number }
  /** A heading over answers; a title stands in capitals or is a heading of the document. */
  | { kind: 'answers'; title: boolean }
  /** The answer of the question above, as it was typed. */
  | { kind: 'answer'; value: string }
  | { kind: 'space' }
  /** "HẾT" and the notes printed below it. */
  | { kind: 'end' }
  | { kind: 'text' }

const VIETNAMESE_QUESTION = /^\s*câu\s*(\d+)\s*[.:)]?(?![\d/,])/iu
const ENGLISH_QUESTION = /^\s*(?:question\s*(\d{1,3})(?!\w)|(\d{1,3})\s*[.):](?!\d))/iu

/** How a document numbers its questions. */
export interface Numbering {
  /** "Question 5" or "5." instead of "Câu 5". */
  isPlain: boolean
  /** Its language is English: many Vietnamese papers have plain numbers too. */
  english: boolean
}

/** The number of the question that a paragraph starts, or null. */
export function questionNumber(node: EditorNode, isPlain: boolean): number | null {
  // "1. Mục tiêu" as a heading is no question, "Câu 1" in whatever style is one.
  if (!isTextblock(node) || (isPlain && node.type === 'heading')) return null
  const match = (isPlain ? ENGLISH_QUESTION : VIETNAMESE_QUESTION).exec(nodeText(node))
  return match && Number(match[1] ?? match[2])
}

/** "Phần 1 của đồ thị" is a sentence. */
const PART = /^\s*phần\s+(i{1,3}v?|iv|[1-4])(?!\w)(?!\s+(?:của|là|này|có|được)(?!\p{L}))/iu
/** Such a heading may go on with all that pupils are told. */
const PART_TITLE = /^\s*PHẦN\s+(I{1,3}V?|IV|[1-4A-D])\s*[.:–-]/u
const ENGLISH_PART = /^\s*part\s+(i{1,3}|iv|[1-4])\s*(?:[.:–-]|$)/iu
/** Headings that name the kind of questions: "B. TỰ LUẬN", "II. Phần tự luận (7 điểm)", "TRẮC NGHIỆM (3 điểm)". */
const NAMED_PARTS = [
  /^\s*(?:([A-D1-4]|I{1,3}|IV)\s*[.):/–-]\s*(?:PHẦN\s+)?|PHẦN\s+)(?:CÂU\s+(?:HỎI\s+)?)?(?:TRẮC NGHIỆM|TỰ LUẬN|TRẢ LỜI NGẮN|ĐÚNG\s*[-–/,]?\s*SAI)(?!\p{L})/u,
  /^\s*(I{1,3}|IV)\s*[.):/–-]\s*(?:[Pp]hần\s+)?(?:[Cc]âu (?:hỏi )?)?(?:[Tt]rắc nghiệm|[Tt]ự luận|[Tt]rả lời ngắn|[Đđ]úng\s*[-–/,]?\s*[Ss]ai)(?!\p{L})/u,
  /^\s*(?:TRẮC NGHIỆM|TỰ LUẬN)(?: KHÁCH QUAN)?\s*(?:\(.*\))?\s*[.:]?\s*$/u,
]
const MODULE =
  /^\s*(?:(?:(?:SAT\s+)?Math|Reading\s+and\s+Writing)\s*[:–-]?\s*)?(?:module|section)\s*(\d)(?!\w)/iu

const NAMED_TYPES: [RegExp, QuestionType][] = [
  [/tự luận|free response/iu, 'tl'],
  [/trả lời ngắn|student-produced/iu, 'tln'],
  [/đúng\s*(?:[-–/,]|hoặc)?\s*sai|true\s*\/\s*false/iu, 'ds'],
  [/nhiều phương án|nhiều lựa chọn|multiple.choice/iu, 'tn'],
]
const TYPES: QuestionType[] = ['tn', 'ds', 'tln', 'tl']
const RANKS: Record<string, number> = { I: 1, II: 2, III: 3, A: 1, B: 2, C: 3, 1: 1, 2: 2, 3: 3 }

function readPart(text: string, english: boolean): Line | null {
  const module = english && text.length < 80 && MODULE.exec(text)
  if (module) return { kind: 'part', type: null, rank: Number(module[1]), module: Number(module[1]) }
  // English papers of Vietnamese schools have Vietnamese headings.
  const patterns =
    text.length < 160 ? [...(english ? [ENGLISH_PART] : []), PART, PART_TITLE, ...NAMED_PARTS] : [PART_TITLE]
  const match = patterns.map((pattern) => pattern.exec(text)).find(Boolean)
  if (!match) return null
  // What the heading says counts more than its numeral: many papers have "PHẦN II. TỰ LUẬN".
  const named = NAMED_TYPES.find(([words]) => words.test(text))?.[1]
  const rank = match[1] ? (RANKS[match[1].toUpperCase()] ?? 4) : named === 'tl' ? 2 : 1
  const byNumeral = rank > 1 && /trắc nghiệm/iu.test(text) ? null : TYPES[rank - 1]
  return { kind: 'part', type: named ?? byNumeral, rank }
}

const RULE = '[\\s\\-–—_.…*=/]*'
const END_MARKS = [
  new RegExp(`^${RULE}(?:HẾT|(?:THE )?END)${RULE}$`, 'u'),
  new RegExp(`^\\s*[-–—]${RULE}(?:hết|(?:the )?end)${RULE}[-–—]\\s*$`, 'iu'),
  /^\s*(?:stop\s*$|if you finish before time is called(?!\w))/iu,
  /^[\s(*–-]*(?:thí sinh không (?:được )?(?:sử dụng|mang) tài liệu|(?:cán bộ|giám thị) coi thi không)/iu,
]

/** A key standing alone: a letter, a number, or the marks of four statements. */
const BARE_KEY = /^\(?([A-F]|-?[\d.,/]*\d[\d.,/]*|[ĐDS](?:[\s,;-]*[ĐDS]){3})\)?\s*\.?$/iu
/** A text that is a key and nothing else; empty for any other. */
export const bareKey = (text: string): string => BARE_KEY.exec(text.trim())?.[1] ?? ''

const ANSWER_LABEL =
  /^\s*(?:(?:correct\s+)?answer|đáp\s*(án|số)|(?:đ\/?[as]|trả\s*lời|kq)(?=\s*:))(?!\p{L})(?:\s+đúng)?\s*(?:is|là)?\s*([:=.]|[–-](?=\s))?\s*/iu
const ANSWER_TITLE = /^\s*bảng\s+đáp\s*án(?!\p{L})/iu
const SOLUTION_TITLE = /^\s*(?:LỜI GIẢI|HƯỚNG DẪN (?:GIẢI|CHẤM))(?!\p{L})/u
const ENGLISH_ANSWERS =
  /^\s*(?:answer\s+key(?:\s*[(–—-].*)?|answers?(?:\s+and\s+explanations?)?|answer\s+explanations?|explanations)\s*[:.]?\s*$/iu

const isTitle = (node: EditorNode, text: string) =>
  node.type === 'heading' || (/\p{L}{2}/u.test(text) && text === text.toUpperCase())

/** A LaTeX number as people type it, 1/2 for \frac{1}{2}; null for anything else. */
export function plainNumber(latex: string): string | null {
  const plain = latex
    .trim()
    .replace(/^\$|\$$/g, '')
    .replace(/\\[dt]?frac\{([^{}]*)\}\{([^{}]*)\}/g, '$1/$2')
    .replace(/\\left|\\right|\s/g, '')
    .replaceAll('{,}', ',')
    .replaceAll('−', '-')
  return /^-?(?:\d[\d.,]*(?:\/\d+)?|\.\d+)$/.test(plain) ? plain : null
}

/** What a node says as a value; its formulas may be numbers. */
export const readValue = (node: EditorNode): string =>
  textWithMath(node, (latex) => plainNumber(latex) ?? latex).trim()

function readAnswer(node: EditorNode, text: string, english: boolean): Line | null {
  const title = isTitle(node, text)
  if (ANSWER_TITLE.test(text) || (SOLUTION_TITLE.test(text) && title)) return { kind: 'answers', title }
  if (english && ENGLISH_ANSWERS.test(text)) return { kind: 'answers', title }

  const label = ANSWER_LABEL.exec(text)
  if (!label) return null
  const full = readValue(node)
  const value = full.slice(ANSWER_LABEL.exec(full)?.[0].length ?? 0).trim()
  const [, vietnamese, separator] = label
  const isHeading = vietnamese?.toLowerCase() === 'án'
  // Dots and rules are the place where pupils write.
  if (/^[.…_]{2}|^…/.test(value)) return null
  if (!value) {
    const drawn = [...walk([node])].some((child) => child.type === 'inlineImage')
    return drawn ? { kind: 'answer', value: '' } : isHeading ? { kind: 'answers', title } : null
  }
  const key = BARE_KEY.exec(value)
  if (key && (separator || !title || Number.isNaN(Number(value)))) return { kind: 'answer', value: key[1] }
  if (isHeading && (!separator || (title && /\p{L}{2}/u.test(value)))) return { kind: 'answers', title }
  return separator ? { kind: 'answer', value } : null
}

export function readLine(node: EditorNode, { isPlain, english }: Numbering): Line {
  if (node.type === 'pageBreak' || node.type === 'horizontalRule') return { kind: 'space' }
  if (!isTextblock(node)) return { kind: 'text' }
  const text = nodeText(node)
  const special = readAnswer(node, text, english) ?? readPart(text, english)
  if (special) return special
  const number = questionNumber(node, isPlain)
  if (number !== null) return { kind: 'question', number }
  if (!text.trim()) return { kind: 'space' }
  return END_MARKS.some((mark) => mark.test(text)) ? { kind: 'end' } : { kind: 'text' }
}

const startsAtLeast = (nodes: readonly EditorNode[], isPlain: boolean, count: number) =>
  nodes.filter((node) => questionNumber(node, isPlain) !== null).length >= count

const VIETNAMESE_LETTER = /[ăâđêôơưạ-ỹ]/iu

export function readNumbering(nodes: readonly EditorNode[]): Numbering {
  const isPlain = !startsAtLeast(nodes, false, 1) && startsAtLeast(nodes, true, 3)
  const starts = isPlain ? nodes.filter((node) => questionNumber(node, true) !== null).map(nodeText) : []
  const vietnamese = starts.filter((text) => VIETNAMESE_LETTER.test(text))
  return { isPlain, english: isPlain && vietnamese.length * 2 <= starts.length }
}

export const looksLikeQuestions = (nodes: readonly EditorNode[], count: number): boolean =>
  startsAtLeast(nodes, false, count) || startsAtLeast(nodes, true, count)
