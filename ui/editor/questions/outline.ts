import type { Node } from '@tiptap/pm/model'
import { type Line, type Numbering, readLine, VIETNAMESE } from '../reading/questions/lineKinds'
import { answersHeading, SECTION_HEADING_RE } from '../reading/words/headings'
import { countedLabels, hasExercises, PLAIN_LABEL, SHORT_LABEL } from '../reading/words/questionLabels'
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

const EXERCISES: Numbering = { ...VIETNAMESE, hasExercises: true }
const ENGLISH: Numbering = { ...VIETNAMESE, isPlain: true, english: true }

const lines = new Map(
  [VIETNAMESE, EXERCISES, ENGLISH].map((numbering) => [numbering, new WeakMap<Node, Line>()]),
)

/** What a block is to an exam, as every reader takes it. Unchanged blocks are read once. */
function lineIn(block: Node, numbering: Numbering): Line {
  const known = lines.get(numbering)!
  let line = known.get(block)
  if (!line) {
    line = readLine(block.toJSON(), numbering)
    known.set(block, line)
  }
  return line
}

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
  /** What the paper calls its questions: "Câu 5.", or "5." and "C5." as those that it has. */
  label: (number: number) => string
  parts: Part[]
  questions: Question[]
  /** Where the answer section begins, by its block's index; null when there is none. */
  answers: number | null
}

/** The type of questions below a heading; undefined when the block is no heading of a part. */
export function partType(node: Node): QuestionType | null | undefined {
  if (SECTION_HEADING_RE.test(blockText(node))) return null
  const line = lineIn(node, VIETNAMESE)
  return line.kind === 'part' ? line.type : undefined
}

/** Whether a block begins a question, in Vietnamese or in English. */
export const startsQuestion = (node: Node): boolean =>
  node.type.name === 'paragraph' &&
  (lineIn(node, VIETNAMESE).kind === 'question' || /^\s*question\s*\d/i.test(blockText(node)))

const ENGLISH_TITLES = /^\s*(?:directions|answer key|question\s*1)\b/i

/** A paper whose questions are, or will be, numbered in English. */
function isEnglishPaper(doc: Node): boolean {
  let vietnamese = false
  let english = 0
  doc.forEach((block) => {
    const text = blockText(block)
    vietnamese ||=
      /^(?:question|part)$/.test(lineIn(block, VIETNAMESE).kind) && !SECTION_HEADING_RE.test(text)
    if (lineIn(block, ENGLISH).kind === 'question') english++
    if (SECTION_HEADING_RE.test(text) || ENGLISH_TITLES.test(text)) english = 3
  })
  // Numbered paragraphs are common in Vietnamese texts too; an English one has at most the school's name.
  return !vietnamese && english >= 3 && vietnameseShare(doc.textContent) < 0.02
}

const vietnameseShare = (text: string) =>
  (text.match(/[ăâđêôơưĂÂĐÊÔƠƯ\u1ea0-\u1ef9]/g)?.length ?? 0) / Math.max(1, text.length)

/** Whether a heading stands above the answers of all questions: none that is still to come has a higher number. */
function endsPaper(doc: Node, index: number, numbering: Numbering, last: number): boolean {
  const heading = answersHeading(blockText(doc.child(index)))
  if (lineIn(doc.child(index), numbering).kind !== 'answers' || !heading || heading === 'solutions')
    return false
  for (let i = index + 1; i < doc.childCount; i++) {
    const line = lineIn(doc.child(i), numbering)
    if (line.kind === 'question' && line.number > last) return false
  }
  return true
}

/** Questions that are called neither "Câu 1" nor "Question 1", by their blocks. */
function readOwnLabels(doc: Node, numbering: Numbering): Map<number, { number: number; text: string }> {
  if (doc.children.some((block) => lineIn(block, numbering).kind === 'question')) return new Map()
  const lines = doc.children.map((block) => blockText(block) || block.textContent)
  const labels = [PLAIN_LABEL, SHORT_LABEL]
    .map((label) => countedLabels(lines, label))
    .find(({ length }) => length)
  return new Map(
    labels?.map(({ line, length, number }) => [line, { number, text: lines[line].slice(0, length).trim() }]),
  )
}

export function readOutline(doc: Node): Outline {
  const english = isEnglishPaper(doc)
  const texts = doc.children.map(blockText)
  const numbering = english ? ENGLISH : hasExercises(texts) ? EXERCISES : VIETNAMESE
  const own = readOwnLabels(doc, numbering)
  const [first] = own.values()
  const outline: Outline = {
    english,
    label: (number) => (first ? first.text.replace(/\d+/, String(number)) : `Câu ${number}.`),
    parts: [],
    questions: [],
    answers: null,
  }
  let open: Question | null = null
  let last = 0
  const close = (index: number) => {
    if (open) open.to = index
    open = null
  }
  doc.forEach((block, pos, index) => {
    if (outline.answers !== null) return
    const label = own.get(index)
    const line: Line = label ? { kind: 'question', number: label.number } : lineIn(block, numbering)
    const type = label ? undefined : partType(block)
    if (outline.questions.length && endsPaper(doc, index, numbering, last)) {
      close(index)
      outline.answers = index
    } else if (type !== undefined) {
      close(index)
      outline.parts.push({ type, title: texts[index].trim(), from: index })
      last = 0
    } else if (line.kind === 'question' && !(english && open && line.number !== 1 && line.number <= last)) {
      close(index)
      const start = texts[index].search(/\d/)
      open = {
        number: line.number,
        digits: {
          from: pos + 1 + start,
          to: pos + 1 + start + /^\d+/.exec(texts[index].slice(start))![0].length,
        },
        part: outline.parts.length - 1,
        from: index,
        to: index + 1,
        pos,
      }
      outline.questions.push(open)
      last = line.number
    } else if (line.kind === 'end') close(index)
  })
  close(doc.childCount)
  return outline
}
