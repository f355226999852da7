import { docToHtml, htmlToDoc } from '../../editor/document/html'
import { lineOf } from '../../editor/document/nodes'
import type { QuestionType } from '../../editor/questions/questionType'
import { isEndMark } from '../../editor/reading/endMarks'
import {
  type AnswerKeys,
  answerOfText,
  keyFits,
  keyKind,
  loneKey,
  noKeys,
  readKeyList,
} from '../../editor/reading/keys'
import { readAnswerTable } from '../../editor/reading/keyTables'
import { readMarkingGuide, type ToldSolution } from '../../editor/reading/markingGuide'
import { cellTexts } from './answerLines'
import { partTypeOfHeading } from './kinds'
import { moduleOffset, QUESTION_LABEL } from './labels'
import { isAnswerHeading, type Line, type Marking, opensSolution, questionNumber, toLines } from './lines'
import { parseHtml, showsMore, spacedText } from './text'

/** A question, or an entry of the answer section, as it stands in a paper. */
export interface Draft {
  num: number
  part: QuestionType | null
  blocks: Element[]
}

export interface Answers {
  /** Solutions by question number. */
  entries: Draft[]
  keys: AnswerKeys
}

/** The answers that a line lists. */
export function readKeys({ element }: Line, part: QuestionType | null): AnswerKeys {
  const table = element.localName === 'table' ? readAnswerTable(cellTexts(element), part) : null
  if (table) return table
  const found = noKeys()
  for (const [number, key] of readKeyList(spacedText(element)))
    if (keyFits(part ?? keyKind(key), key)) found[keyKind(key)].set(number, key)
  return found
}

/** Adds the answers that a line lists; false when it lists none. In a solution, a table of numbers is no such list. */
export function takeKeys(
  line: Line,
  part: QuestionType | null,
  keys: AnswerKeys,
  inSolution = false,
): boolean {
  const found = readKeys(line, part)
  const isValues = line.element.localName === 'table' ? found.tln.size > 0 : found.tln.size > 1
  const isList = found.tn.size > 0 || found.ds.size > 0 || (isValues && !inSolution)
  if (isList)
    for (const kind of ['tn', 'ds', 'tln'] as const)
      for (const [number, key] of found[kind]) keys[kind].set(number, key)
  return isList
}

/** Reads a file that holds nothing but answers. */
export function readAnswerSection(elements: readonly Element[]): Answers {
  const answers: Answers = { entries: [], keys: noKeys() }
  const lines = toLines(elements)
  readAnswers(lines, lines.some(({ label }) => label !== null) ? 'label' : 'number', answers)
  return answers
}

export const guideIn = (table: Element): ToldSolution[] | null =>
  readMarkingGuide(htmlToDoc(table.outerHTML).content![0])

/** Reads lists of keys, and solutions with their question's number. */
export function readAnswers(lines: readonly Line[], marking: Marking, { entries, keys }: Answers): void {
  const isLabelled = marking === 'label'
  /** Undefined below no heading of a part. */
  let part: QuestionType | null | undefined
  let offset = 0
  let last = 0
  let current = null as Draft | null
  const addGuided = (guide: readonly ToldSolution[]) => {
    for (const { number, rank, nodes } of guide) {
      const blocks = [...parseHtml(docToHtml({ type: 'doc', content: nodes })).children]
      entries.push({
        num: number + offset,
        part: rank === 1 ? null : part === undefined ? 'tl' : part,
        blocks,
      })
    }
  }
  for (const line of lines) {
    const { element, text, label } = line
    const module = moduleOffset(text)
    const partType = label !== null ? undefined : partTypeOfHeading(text)
    // Within an entry, "Lời giải" is a part of it.
    const isHeading = isAnswerHeading(line) && !(current && opensSolution(text))
    if (module !== null || partType !== undefined || isHeading) {
      offset = module ?? offset
      if (module === null) part = partType
      last = 0
      current = null
    }

    const number = questionNumber(line, marking, last)
    // In papers that are only numbered, a smaller number is a step of the solution.
    const isEntry = number !== null && (isLabelled || number > last) && readKeyList(text).length < 2
    const isTable = element.localName === 'table'
    const guide = isTable ? guideIn(element) : null
    if ((isTable || !isEntry) && takeKeys(line, part ?? null, keys, !!current?.blocks.length)) {
      // Beside letters a marking guide may have solutions too.
      if (guide) addGuided(guide.filter(({ nodes }) => !loneKey(nodes.map(lineOf).join(' ').trim())))
      current = null
    } else if (guide) {
      addGuided(guide)
      current = null
    } else if (isEntry) {
      last = number
      const said = text.replace(isLabelled ? QUESTION_LABEL : /^\d+\s*[.)]/, '')
      const key = loneKey(said) || answerOfText(said)
      if (key) keys[keyKind(key)].set(number + offset, key)
      current = { num: number + offset, part: part ?? null, blocks: key ? [] : [element] }
      if (!key) entries.push(current)
    } else if (current?.blocks.length) current.blocks.push(element)
    else if (current && !isEndMark(text) && (text || showsMore(element))) {
      // "Câu 3: B" is explained.
      current.blocks.push(element)
      entries.push(current)
    }
  }
}
