import { nodeAt, nodeText, type Path, textblocksAt } from '../../document/nodes'
import type { EditorNode } from '../../document/types'
import type { QuestionType } from '../../questions/questionType'
import { findChoices } from '../questions/choices'
import { lookOf } from '../text/looks'
import { ANSWER, ASKS, keyFits, keyWithUnit, loneKey } from '../words/keys'
import { levelText, plainNumber } from '../words/values'

/** A piece of text that only tells the answer. */
interface Cut {
  path: Path
  from: number
  to: number
  /** With the formula that ends the line. */
  isFormula?: boolean
}

/** What is typed into a question. */
interface Typed {
  /** Several when they don't agree. */
  answers: string[]
  cuts: Cut[]
}

/** "Đáp án: 7" */
const LABEL = new RegExp(`(?<=^|[\\s.,;?!:])[([]?${ANSWER}(?:\\s+(?:đúng|là))*\\s*[:=]\\s*`, 'giu')
/** "(đáp án là 7)", "…? Chọn B", and before a number also "đáp án 7"; a choice may have an arrow of its own. */
const LOOSE_LABEL = new RegExp(
  [
    `(?:(?<=[.?!:]\\s{1,9}|\\t)|[([]\\s*)(?:(?:chọn|${ANSWER})(?!\\p{L})(?:\\s+(?:đúng|là|đáp\\s*án|câu)(?!\\p{L}))*|[-=]{1,9}>|[→⇒])\\s*`,
    '(?<=\\s)(?:đáp\\s*(?:án|số)(?:\\s+là)?|[-=]{1,9}>)\\s+(?=[-−–]?\\d)',
  ].join('|'),
  'giu',
)
const CHOICE = /^[^\p{L}\d]{0,9}[A-F]\s?[.):]/iu

/** "Câu 5 [B]. …" */
const BEHIND_NUMBER = /(?<=^\s{0,9}(?:câu|bài|question)\s{0,9}\d{1,4}\s?[.:)]?)\s{0,9}[([]([A-D])[)\]]/iu
/** "Câu 5. [= 7] …", as most questions of its part have it. */
const VALUE_BEHIND_NUMBER = /(?<=^\s{0,9}(?:câu|bài|question)?\s{0,9}\d{1,4}\s?[.:)]?)\s{0,9}\[= ([^\]]+)\]/iu
const IN_BRACKETS = /\[([A-D])\]\s*$/u
/** "… là bao nhiêu? (7)" */
const BEHIND_QUESTION = /(?<=\?\s{0,9})[([]([A-D]|[-−–]?\d[\d.,/]*)[)\]]\s*$/u

/** "Cho hàm số f. (Đ-S-S-Đ)" */
const MARKS_AT_END = /\s*[([{]?((?:[ĐS]\s*[-–,;/.]?\s*){3}[ĐS])\s*[)\]}]?\s*$/u

/** "… a-Đ b-S c-S d-Đ", "… Đúng: a, d" */
const LABELLED_AT_END =
  /(?<=\s)[([]?((?:[a-d]\s?[-–:.)=]\s?(?:[ĐS]|[Đđ]úng|[Ss]ai)(?!\p{L})[\s,;./–-]{0,3}){4})[)\]]?\s*$/u
const NAMED_AT_END = /(?<=\s)[([]?((?:[Đđ]úng|[Ss]ai)\s?:\s?(?:[a-d](?!\p{L})[\s,;]{0,3}){1,4})[)\]]?\s*$/u

/** "D. gone   => B": where no other arrow is, it leads to the answer. */
const BEHIND_CHOICES = /(?:[-=]{1,9}>|[→⇒])\s*([A-D])\s*\.?$/u
const ARROWS = /[-=]>|[→⇒]/g

/** "Số nghiệm là 1" asks nothing: the number completes it. */
const COMPLETED = /(?<=\s(?:là|bằng)\s{0,3}:?\s{0,3})([-−–]?\d[\d.,/]*)\s*$/iu
/** "Tính 2 + 3 = 5"; "x + 3 = 5" and "x : 3 = 5" are equations. */
const RECKONED =
  /(?<=(?:tính|câu|bài|\p{L}{2}\s{0,3}[.:?]|^)\s{0,3}[\d\s+–−×*:·.,/^()√%-]{0,60}[\d)]\s{0,3})=\s*([-−–]?\d[\d.,/]*)\s*$/iu

/** What ends a line in colour, or is all of it. */
function colouredEnd(block: EditorNode): string {
  const { content = [] } = block
  const isPlain = (node: EditorNode) => !lookOf('colour', node) && !lookOf('highlight', node)
  const last = content.findLastIndex((node) => !node.text || (node.text.trim() && isPlain(node)))
  return nodeText({ ...block, content: content.slice(last + 1) })
}

/** "Đáp án: 7" at the end of a line. */
function labelledEnd(
  block: EditorNode,
  text: string,
): { key: string; from: number; isFormula: boolean } | null {
  const [label] = (CHOICE.test(text) ? [LABEL] : [LABEL, LOOSE_LABEL]).flatMap((pattern) =>
    [...text.matchAll(pattern)].slice(-1),
  )
  if (!label) return null
  const said = text.slice(label.index + label[0].length)
  const value = said.replace(said.includes('(') ? /\s*\.?\s*$/ : /\s*(?:[)\]]\s*)?(?:\.\s*)?$/, '')
  const formula = !value && plainNumber(block.content?.at(-1)?.attrs?.latex ?? '')
  return { key: formula || keyWithUnit(value), from: label.index, isFormula: Boolean(formula) }
}

/** The places without a label where a line of such a question may tell its answer. */
function placesOf(type: QuestionType, isLast: boolean, whole: string): RegExp[] {
  const hasOneArrow = () => whole.match(ARROWS)?.length === 1
  if (type === 'tn')
    return [BEHIND_NUMBER, IN_BRACKETS, BEHIND_QUESTION, ...(isLast && hasOneArrow() ? [BEHIND_CHOICES] : [])]
  const places = [BEHIND_QUESTION, VALUE_BEHIND_NUMBER]
  if (type === 'ds') places.push(MARKS_AT_END, LABELLED_AT_END, NAMED_AT_END)
  if (type === 'tln' && isLast) places.push(...(ASKS.test(whole) ? [] : [COMPLETED]), RECKONED)
  return places
}

/** Answers that end a line of the question: "Tính x. Đáp án: 7", "… là [B]". Dots are where pupils write theirs. */
export function typedInLines(nodes: readonly EditorNode[], type: QuestionType): Typed {
  const typed: Typed = { answers: [], cuts: [] }
  const add = (key: string | null, cut: Cut) => {
    if (!keyFits(type, key)) return
    typed.answers.push(key)
    typed.cuts.push(cut)
  }
  const paths = nodes.flatMap((_, i) => textblocksAt(nodes, [i]))
  const whole = nodes.map(nodeText).join('\n')
  // Behind the choices there may be a text for the next questions.
  const last =
    type === 'tn'
      ? findChoices(nodes, type).at(-1)?.spans.at(-1)?.path
      : paths.findLast((path) => nodeText(nodeAt(nodes, path)).trim())
  for (const path of paths) {
    const block = nodeAt(nodes, path)
    const text = levelText(block)
    const to = text.length
    const labelled = labelledEnd(block, text)
    if (labelled) add(labelled.key, { path, from: labelled.from, to, isFormula: labelled.isFormula })
    const coloured = CHOICE.test(text) ? '' : colouredEnd(block)
    add(loneKey(coloured), { path, from: to - coloured.length, to })
    for (const place of placesOf(type, path.join() === last?.join(), whole)) {
      const match = place.exec(text)
      if (match) add(loneKey(match[1]), { path, from: match.index, to: match.index + match[0].length })
    }
  }
  return typed
}
