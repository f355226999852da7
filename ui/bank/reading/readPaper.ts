import type { QuestionType } from '../../editor/questions/questionType'
import { isEndMark } from '../../editor/reading/endMarks'
import { mentionsAnswers } from '../../editor/reading/headings'
import { leadsOver } from '../../editor/reading/instructions'
import { noKeys } from '../../editor/reading/keys'
import { literaturePart } from '../../editor/reading/questionLabels'
import { startsSection } from '../../editor/reading/sections'
import { areMostAnswers, listedAnswer, startsChoices, statedLetter } from '../../editor/reading/solution'
import { answerOfLine } from './answerLines'
import { offersOptions, partTypeOfHeading } from './kinds'
import { moduleOffset } from './labels'
import {
  ID_LINE,
  isAnswerHeading,
  type Line,
  type Marking,
  markingOf,
  opensSolution,
  questionNumber,
  toLines,
} from './lines'
import type { Paper } from './papers'
import { type Answers, type Draft, guideIn, readAnswers, readKeys, takeKeys } from './readAnswers'
import { instructionFor, sharedBy } from './sharedText'
import { elementText, showsMore, spacedText } from './text'

export interface QuestionDraft extends Draft {
  solution?: Element[]
  /** A text that stands above several questions. */
  shared?: readonly Element[]
}

export interface PaperContent extends Answers {
  questions: QuestionDraft[]
  /** What stands before the first question. */
  preamble: string
  isNumbered: boolean
}

/** Reads a paper line by line. */
export function readPaper({ elements, answers }: Pick<Paper, 'elements' | 'answers'>): PaperContent {
  const lines = toLines(elements)
  const marking = markingOf(lines)
  const content: PaperContent = {
    questions: [],
    entries: [],
    keys: noKeys(),
    preamble: '',
    isNumbered: marking === 'number',
  }
  const answersFrom = readQuestions(lines, marking, content)
  const below = [...lines.slice(answersFrom), ...toLines(answers)]
  readAnswers(below, marking === 'id' ? marking : markingOf(below), content)
  return content
}

function withLabel(task: Element): Element {
  const labelled = task.cloneNode(true) as Element
  const label = task.ownerDocument.createElement('strong')
  label.textContent = 'Câu 1.'
  labelled.prepend(label, ' ')
  return labelled
}

/** Reads up to the section of answers at the end, and tells where that begins. */
function readQuestions(lines: readonly Line[], marking: Marking, content: PaperContent): number {
  const { questions, keys } = content
  let part: QuestionType | null = null
  let offset = 0
  let last = 0
  let current = null as (QuestionDraft & { id?: string }) | null
  let shared = null as { last: number; blocks: Element[] } | null
  const begin = (num: number, element: Element, id?: string) => {
    if (shared && last > shared.last) shared = null
    current = { num, part, blocks: [element], id, shared: shared?.blocks }
    questions.push(current)
  }
  const add = (element: Element) => (current?.solution ?? current?.blocks)?.push(element)

  /** Below questions called "3." the answer may be called "Câu 3". */
  const answeredNumber = (line: Line) => (marking === 'number' ? questionNumber(line, 'label', 0) : null)

  /**
   * "Lời giải" may stand below each question, or above the solutions of all. In the second case questions come
   * again that were there before, or none, only answers. A file may also have nothing but answers.
   */
  const opensAnswers = (heading: number): boolean => {
    if (!questions.length)
      return !isAskedBelow(heading) && lines.slice(heading).some((line) => readKeys(line, null).tn.size > 1)
    let [laterPart, laterOffset, comesAgain] = [part, offset, false]
    for (let i = heading + 1; i < lines.length; i++) {
      const { text } = lines[i]
      laterOffset = moduleOffset(text) ?? laterOffset
      const number = questionNumber(lines[i], marking, 0) ?? answeredNumber(lines[i])
      if (number === last) continue
      if (number === null) {
        const type = partTypeOfHeading(text)
        if (type !== undefined) laterPart = type
        continue
      }
      const isNext = number === 1 || number === last + 1
      comesAgain = questions.some(
        ({ num, part }) => num === number + laterOffset && (part === laterPart || !isNext),
      )
      // Where questions are only numbered, steps of a solution look like them.
      if (!comesAgain || marking === 'label') return comesAgain
    }
    if (comesAgain || !current || !opensSolution(lines[heading].text)) return true
    const below = lines.find(({ text }, i) => i > heading && text)?.element
    if (below?.localName === 'table' && guideIn(below)) return true
    const next = lines.findIndex((line, i) => i > heading && isAnswerHeading(line))
    return lines
      .slice(heading, next < 0 ? undefined : next)
      .some((line) => takeKeys(line, null, noKeys(), true))
  }

  /** "Câu 5" in the solution of question 5 says it again: unlike the question it offers nothing to choose from. */
  const isRepeated = (i: number): boolean => {
    const next = lines.findIndex((line, k) => k > i && questionNumber(line, marking, 0) !== null)
    const below = lines.slice(i + 1, next < 0 ? undefined : next)
    const isOffered = current?.blocks.some((block) => startsChoices(elementText(block)))
    const isAsked = below.some(({ text }) => startsChoices(text)) && !statedLetter(lines[i].text)
    return Boolean(current?.solution && isOffered && !isAsked)
  }

  /** Whether an explanation follows on an answer. */
  const isExplained = (i: number): boolean => {
    const next = lines[i + 1]
    if (!next || (!next.text && !showsMore(next.element))) return false
    return (
      questionNumber(next, marking, last) === null &&
      partTypeOfHeading(next.text) === undefined &&
      !isAnswerHeading(next) &&
      !opensSolution(next.text) &&
      !isEndMark(next.text)
    )
  }

  /** "Đáp án: B" begins a solution when an explanation follows. */
  const startsSolution = (i: number): boolean =>
    opensSolution(lines[i].text) || (answerOfLine(lines[i].element) !== '' && isExplained(i))

  /** Whether a table or line has the letters of most questions, and is none of a question's own. */
  const listsKeys = (i: number): boolean => {
    const { tn } = readKeys(lines[i], null)
    if (!areMostAnswers(tn.size, questions.length)) return false
    const next = lines.find(
      (line, k) => k > i && (startsChoices(line.text) || questionNumber(line, marking, last) !== null),
    )
    return !next || !startsChoices(next.text)
  }

  /** The letter that a line gives to a question by its number. */
  const listedAt = (i: number, own: number | null) => {
    const called = marking === 'label' ? own : answeredNumber(lines[i])
    if (marking !== 'label' && called === null) return null
    return listedAnswer(lines[i].text, lines[i + 1]?.text ?? '', called, (number) =>
      lines.some((other, k) => k !== i && questionNumber(other, marking, 0) === number),
    )
  }

  /** Whether a part of another kind begins further down: the answers above it are those of the part before. */
  const isPartBelow = (i: number): boolean =>
    part !== null &&
    lines.some((line, k) => {
      const type = k > i && partTypeOfHeading(line.text)
      return type && questions.every((question) => question.part !== type)
    })

  /** "II. VIẾT" may have a single task below it, without a number. */
  const isUnlabelled = (from: number): boolean => {
    for (let i = from; i < lines.length; i++) {
      if (questionNumber(lines[i], marking, 0) !== null) return false
      if (partTypeOfHeading(lines[i].text) !== undefined || isAnswerHeading(lines[i])) return i > from
    }
    return true
  }

  /** Whether a line says which choice is right: "Chọn đáp án B", but not "Chọn A, B, C hoặc D". */
  const isSolving = ({ text }: Line): boolean => statedLetter(text) !== '' && !/A\s*,\s*B/.test(text)

  /** A solution may speak like an instruction: "Dựa vào câu hỏi ta thấy", "Chọn B vì các câu khác sai". */
  const isExplaining = (i: number): boolean => {
    if (isSolving(lines[i])) return true
    if (/(?<!\p{L})(?:sau|dưới đây|following|below|passage|text)(?!\p{L})/iu.test(lines[i].text)) return false
    const next = lines.findIndex((line, k) => k > i && questionNumber(line, marking, last) !== null)
    return Boolean(current?.solution) || lines.slice(i, next < 0 ? undefined : next).some(isSolving)
  }

  /** Whether questions with choices or statements come further down. */
  const isAskedBelow = (i: number): boolean =>
    lines.some(
      (line, k) =>
        k > i &&
        questionNumber(line, marking, 0) !== null &&
        /^[^\p{L}\d]*a\s*[.):]/iu.test(lines[k + 1]?.text ?? ''),
    )

  for (let i = 0; i < lines.length; i++) {
    const line = lines[i]
    const { element, text } = line
    const module = marking === 'id' ? null : moduleOffset(text)
    const id = marking === 'id' && ID_LINE.exec(text)?.[1].toLowerCase()
    const number = questionNumber(line, marking, last)
    const listed = listedAt(i, number)
    if (listed && (!questions.length || current?.num === listed.number + offset)) {
      keys.tn.set(listed.number + offset, listed.letter)
      const explains = text.includes('\n') || (!current?.solution && isExplained(i))
      if (current && explains) current.solution = [...(current.solution ?? []), element]
      continue
    }
    if (questions.length && (listed || (number === null && listsKeys(i)))) {
      if (mentionsAnswers(lines[i - 1].text)) current?.blocks.pop()
      if (!isAskedBelow(i)) return i
      // The answers of a part stand right behind it.
      if (listed) keys.tn.set(listed.number + offset, listed.letter)
      else takeKeys(line, part, keys)
      current = null
      continue
    }
    const partType = number === null ? partTypeOfHeading(text) : undefined
    const sharing = number === null && marking === 'label' ? sharedBy(text) : null
    // Of a question whose choices are still to come.
    const isOwn = () => !current?.blocks.some((block) => offersOptions(spacedText(block)))
    let instructed = number === null && marking !== 'id' ? instructionFor(text) : null
    if (instructed !== null && current && !startsSection(text) && (isOwn() || isExplaining(i)))
      instructed = null
    if (module !== null) {
      offset = module
      current = null
    } else if (id) {
      if (current?.id === id && !current.solution) add(element)
      else begin(questions.length + 1, element, id)
    } else if (!text && !showsMore(element)) add(element)
    else if (number === null && current && leadsOver(text) && !isOwn() && !isSolving(line)) continue
    else if (number === last && isRepeated(i)) add(element)
    else if (number !== null) {
      last = number
      begin(number + offset, element)
    } else if (isAnswerHeading(line) && opensAnswers(i) && !isPartBelow(i)) return i
    else if (partType !== undefined) {
      part = partType
      current = null
      shared = null
      const task = lines[i + 1]
      if (literaturePart(text)?.isReading === false && task && isUnlabelled(i + 1)) {
        i++
        last = 1
        begin(1, withLabel(task.element))
      }
    } else if (isEndMark(text)) current = null
    else if (instructed !== null) {
      shared = instructed ? { last: instructed, blocks: [element] } : null
      current = null
    } else if (sharing && (sharing.first === last + 1 || (!current && sharing.first === 1))) {
      // "Thực hiện các yêu cầu từ câu 1 đến câu 5:" goes on with the text above.
      const above = !current && shared && leadsOver(text) ? shared.blocks : []
      shared = { last: sharing.last, blocks: [...above, element] }
      current = null
    } else if (shared && !current) shared.blocks.push(element)
    else if (current && !current.solution && startsSolution(i)) current.solution = [element]
    else if (isAnswerHeading(line) && lines[i + 1] && takeKeys(lines[i + 1], part, keys)) {
      // A part's answers stand right behind it.
      current = null
      i++
    } else if (current) add(element)
    else if (!questions.length && content.preamble.length < 1500)
      content.preamble += ` ${spacedText(element)}`
  }
  return lines.length
}
