import type { Node } from '@tiptap/pm/model'
import { answerOfText } from '../reading/keys'
import { SECTION_HEADING_RE } from './qDetect'
import type { QuestionType } from './questionType'

/** Formulas and pictures count as one character, so that places in the text are places in the document. */
export const LEAF = '\ufffc'

const texts = new WeakMap<Node, string>()

/** The text of a paragraph or heading; of anything else none. */
export function blockText(node: Node): string {
  if (!node.isTextblock) return ''
  let text = texts.get(node)
  if (text === undefined) {
    text = node.textBetween(0, node.content.size, undefined, LEAF)
    texts.set(node, text)
  }
  return text
}

/** Where a top-level block begins. */
export function startOf(doc: Node, index: number): number {
  let pos = 0
  for (let i = 0; i < index; i++) pos += doc.child(i).nodeSize
  return pos
}

const VIETNAMESE_QUESTION = /^\s*câu\s*(\d+)\s*[.:)]?(?![\d/,])/diu
const ENGLISH_QUESTION = /^\s*(?:question\s*(?=\d{1,3}(?!\w))|(?=\d{1,3}\s*[.):](?!\d)))(\d{1,3})/diu
const PART = /^\s*phần\s+(i{1,3}v?|iv|[1-4])(?!\w)/iu
const ANSWERS = /^\s*(?:(?:bảng\s+)?đáp\s+án(?!\p{L})|answer\s+key\b)/iu
const ENGLISH_TITLES = /^\s*(?:directions|answer key|question\s*1)\b/i
const END = /^\s*(?:[-–—]+\s*(?:hết|end)\s*[-–—]+|stop)\s*$/iu

/** A question with its top-level blocks: everything up to the next question, heading of a part or end mark. */
export interface Question {
  number: number
  /** Where the digits of its number stand. */
  digits: { from: number; to: number }
  /** The index of its part, -1 before the first heading of one. */
  part: number
  /** Its blocks, by their index in the document, `to` excluded. */
  from: number
  to: number
  pos: number
}

export interface Part {
  type: QuestionType | null
  title: string
  /** The index of its heading. */
  from: number
}

export interface Outline {
  english: boolean
  parts: Part[]
  questions: Question[]
  /** Where the answer section begins, by its block's index; null when there is none. */
  answers: number | null
}

const PART_TYPES: QuestionType[] = ['tn', 'ds', 'tln', 'tl']

/** The type of questions below a heading; undefined when the block is no heading of a part. */
export const partType = (node: Node): QuestionType | null | undefined => partTypeOf(blockText(node))

export function partTypeOf(text: string): QuestionType | null | undefined {
  if (text.length >= 160) return undefined
  if (SECTION_HEADING_RE.test(text)) return null
  const numeral = PART.exec(text)?.[1].toUpperCase()
  if (!numeral) return undefined
  // What the heading says counts more than its numeral: many papers have "PHẦN II. TỰ LUẬN".
  if (/tự luận/iu.test(text)) return 'tl'
  return PART_TYPES[Number({ I: 1, II: 2, III: 3, IV: 4 }[numeral] ?? numeral) - 1] ?? 'tl'
}

/** Whether a block begins a question, in Vietnamese or in English. */
export const startsQuestion = (node: Node): boolean =>
  node.type.name === 'paragraph' &&
  (VIETNAMESE_QUESTION.test(blockText(node)) || /^\s*question\s*\d/i.test(blockText(node)))

/** A paper whose questions are, or will be, numbered in English. */
function isEnglishPaper(doc: Node): boolean {
  let vietnamese = false
  let english = 0
  doc.forEach((block) => {
    const text = blockText(block)
    vietnamese ||= VIETNAMESE_QUESTION.test(text) || PART.test(text)
    if (ENGLISH_QUESTION.test(text)) english++
    if (SECTION_HEADING_RE.test(text) || ENGLISH_TITLES.test(text)) english = 3
  })
  // Numbered paragraphs are common in Vietnamese texts too; an English one has at most the school's name.
  return !vietnamese && english >= 3 && vietnameseShare(doc.textContent) < 0.02
}

const vietnameseShare = (text: string) =>
  (text.match(/[ăâđêôơưĂÂĐÊÔƠƯ\u1ea0-\u1ef9]/g)?.length ?? 0) / Math.max(1, text.length)

export function readOutline(doc: Node): Outline {
  const english = isEnglishPaper(doc)
  const pattern = english ? ENGLISH_QUESTION : VIETNAMESE_QUESTION
  const outline: Outline = { english, parts: [], questions: [], answers: null }
  let open: Question | null = null
  let last = 0
  const close = (index: number) => {
    if (open) open.to = index
    open = null
  }
  doc.forEach((block, pos, index) => {
    if (outline.answers !== null) return
    const text = blockText(block)
    const type = partType(block)
    const match = block.type.name === 'paragraph' ? pattern.exec(text) : null
    const number = Number(match?.[1])
    // "Đáp án: 25" belongs to its question.
    if (outline.questions.length && ANSWERS.test(text) && !answerOfText(text)) {
      close(index)
      outline.answers = index
    } else if (type !== undefined) {
      close(index)
      outline.parts.push({ type, title: text.trim(), from: index })
      last = 0
    } else if (match && !(english && open && number !== 1 && number <= last)) {
      close(index)
      const [start, end] = match.indices![1]!
      open = {
        number,
        digits: { from: pos + 1 + start, to: pos + 1 + end },
        part: outline.parts.length - 1,
        from: index,
        to: index + 1,
        pos,
      }
      outline.questions.push(open)
      last = number
    } else if (END.test(text)) close(index)
  })
  close(doc.childCount)
  return outline
}
