import type { QuestionType } from '../../editor/questions/questionType'
import { answerFromBoxes, statementsOf } from '../answerMarks'
import type { AnswerValue } from '../record'

const REDS = ['ff0000', 'c00000', 'e60000', 'ee0000']
/** How answers are shown in Word: underlined, in red, highlighted. */
const SIGNS = [
  'u',
  REDS.map((red) => `span[style*="color:#${red}" i], span[style*="color: #${red}" i]`).join(),
  'mark',
]

/** What a reader sees of an option, piece by piece; its label comes first. */
function piecesOf(option: Element): Node[] {
  const isShown = (node: Node) =>
    node instanceof Element ? node.matches('img, [data-latex]') : (node.nodeValue ?? '').trim() !== ''
  const nodes = option.ownerDocument.createTreeWalker(option, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT)
  const pieces: Node[] = []
  while (nodes.nextNode()) if (isShown(nodes.currentNode)) pieces.push(nodes.currentNode)
  return pieces
}

/** The elements that give an option a sign: around its label, or around all the rest. */
function signsOf(option: Element, sign: string): Element[] {
  const [label, ...body] = piecesOf(option).map((piece) => {
    const found = piece.parentElement?.closest(sign)
    return found && option.contains(found) ? found : null
  })
  const isWhole = body.length > 0 && body.every(Boolean)
  return [label, ...(isWhole ? body : [])].filter((element) => element !== null && element !== undefined)
}

/** The answer that the editor's own marks and boxes hold. */
function takeEditorMarks(question: Element, type: QuestionType): AnswerValue | undefined {
  const keys = question.querySelectorAll('.ans-key')
  const boxes = question.querySelectorAll('[data-ans]')
  const answer =
    type === 'tn'
      ? /[A-D]/.exec(keys[0]?.textContent ?? '')?.[0]
      : boxes.length > 0
        ? answerFromBoxes(question.innerHTML, type)
        : undefined
  for (const key of keys) key.replaceWith(...key.childNodes)
  for (const box of boxes) box.removeAttribute('data-ans')
  return answer
}

/**
 * Reads the answer that the look of options or statements tells, and takes the look away, since it would tell it to
 * pupils too. Options that all look the same are a matter of style.
 */
export function takeAnswerSigns(question: Element, type: QuestionType): AnswerValue | undefined {
  const marked = takeEditorMarks(question, type)
  const cells = type === 'tn' ? [...question.querySelectorAll('table.plain td')] : []
  const options = type === 'ds' ? statementsOf(question) : cells.length === 4 ? cells : []
  const answers = new Set<AnswerValue>()
  for (const sign of SIGNS) {
    const signs = options.map((option) => signsOf(option, sign))
    const count = signs.filter(({ length }) => length).length
    if (!count || (type === 'tn' ? count > 1 : count === options.length)) continue
    for (const element of new Set(signs.flat())) element.replaceWith(...element.childNodes)
    const isSigned = signs.map(({ length }) => length > 0)
    answers.add(
      type === 'tn' ? 'ABCD'[isSigned.indexOf(true)] : isSigned.map((is) => (is ? 'Đ' : 'S')).join(''),
    )
  }
  return marked ?? (answers.size === 1 ? [...answers][0] : undefined)
}
