import { answersHeading } from '../../editor/reading/headings'
import { hasExercises, QUESTION_NUMBER } from '../../editor/reading/questionLabels'
import { areLabelsAnswers, startsSolution } from '../../editor/reading/solution'
import { answerOfLine } from './answerLines'
import { NUMBERED_ITEM, QUESTION_LABEL } from './labels'
import { elementText, linesOf, showsMore } from './text'

export const ID_LINE = /^\s*(?:Question ID|ID)\s*[:#]?\s*([\da-f]{6,10})(?!\w)(?!.*\bAnswer\b)/i

const ID_ANSWER = /^\s*ID\s*(?:[:#]\s*)?[\da-f]{6,10}\s+Answer/i

/** Whether a line begins the solution of the question above it. */
export const opensSolution = (text: string): boolean => startsSolution(text) || ID_ANSWER.test(text)

export interface Line {
  element: Element
  text: string
  /** Of "Câu 5" the number; null where a line begins otherwise, or names another text's "Bài 5". */
  label: number | null
}

/** Of a table the first text counts: a list of answers begins with "Câu" and then its numbers. */
const firstText = (element: Element): string =>
  element.localName === 'table'
    ? (Array.from(element.querySelectorAll('td, th'), elementText).find(Boolean) ?? '')
    : element.querySelector('br')
      ? linesOf(element).trim()
      : elementText(element)

export function toLines(elements: readonly Element[]): Line[] {
  const lines = elements
    // They stand between questions and belong to none.
    .filter((element) => !element.matches('[data-type="page-break"], hr'))
    .map((element) => ({ element, text: firstText(element) }))
  const texts = lines.map(({ text }) => text)
  const areExercises = hasExercises(texts) || !texts.some((text) => QUESTION_NUMBER.test(text))
  return lines.map((line) => {
    const isLabelled = areExercises || !/^\s*bài/iu.test(line.text)
    const label = isLabelled && QUESTION_LABEL.exec(line.text)?.[1]
    return { ...line, label: label ? Number(label) : null }
  })
}

/** How a paper marks its questions: "Câu 1", "1." or the ids of an item bank. */
export type Marking = 'label' | 'number' | 'id'

export function markingOf(lines: readonly Line[]): Marking {
  const labels = lines.filter(({ label }) => label !== null)
  const isEnglish = labels.some(({ text }) => /^\s*question/i.test(text))
  if (isEnglish || (labels.length && !areLabelsAnswers(lines.map(({ text }) => text)))) return 'label'
  const count = (pattern: RegExp) => lines.filter(({ text }) => pattern.test(text)).length
  return count(NUMBERED_ITEM) < 2 && count(ID_LINE) >= 2 ? 'id' : 'number'
}

export const isAnswerHeading = ({ element, text }: Line): boolean =>
  text.length < 90 && answersHeading(text) !== null && !answerOfLine(element)

/** The number of the question that a line begins, by what labels the paper has. */
export function questionNumber(
  { element, text, label }: Line,
  marking: Marking,
  last: number,
): number | null {
  if (marking !== 'number') return marking === 'label' ? label : null
  const number = NUMBERED_ITEM.exec(text)?.[1]
  if (number) return Number(number)
  // The question itself is a picture or a formula.
  const lone = Number(/^(\d{1,3})[.)]$/.exec(text)?.[1] ?? Number.NaN)
  return lone === last + 1 || (lone && showsMore(element)) ? lone : null
}
