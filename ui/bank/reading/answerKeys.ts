import type { QuestionType } from '../../editor/questions/questionType'
import { elementText, spacedText, textWithMath } from './text'

/** The answers that a paper or an answer file lists by question number. */
export type AnswerKeys = Record<'tn' | 'ds' | 'tln', Map<number, string>>
export const noKeys = (): AnswerKeys => ({ tn: new Map(), ds: new Map(), tln: new Map() })

/** Whether a key can answer a question of this type: a letter is one for multiple choice alone. */
export function keyFits(type: QuestionType, key: string | false | undefined): key is string {
  if (!key) return false
  if (type === 'ds') return /^[ĐS]{2,}$/.test(key)
  return type === 'tn' ? /^[A-D]$/.test(key) : !/^[A-Z]$/i.test(key)
}

// A letter is a mark only where nothing else is said: "a) S.ABCD là hình chóp" judges nothing.
const LABELLED_MARK =
  /([a-d])\s*[).:]\s*((?:đúng|sai)(?!\p{L})|[đds](?=[\s,;./–-]*(?:$|vì|[b-d]\s*[).:])))/giu
const MARK = /đúng|sai|[đds]/giu

const toMarks = (found: readonly string[]): string =>
  found.map((mark) => (/^s/i.test(mark) ? 'S' : 'Đ')).join('')

/** "ĐSSĐ" from texts that hold nothing else: "Đ S S Đ", "a) Đúng; b) Sai; c) Sai; d) Đúng". */
export function trueFalseKey(text: string): string {
  const labelled = [...text.matchAll(LABELLED_MARK)]
  const isLabelled = labelled[0]?.[1].toLowerCase() === 'a'
  const marks = isLabelled ? labelled.map((match) => match[2]) : (text.match(MARK) ?? [])
  const rest = text.replace(isLabelled ? LABELLED_MARK : MARK, '')
  return marks.length >= 2 && /^[\s,;./–-]*$/.test(rest) ? toMarks(marks) : ''
}

/** The marks that a solution gives its statements: "a) Đúng, vì … b) Sai, vì …" */
export function judgedStatements(text: string): string {
  const marks = new Map<string, string>()
  for (const [, label, mark] of text.matchAll(LABELLED_MARK))
    if (!marks.has(label)) marks.set(label, toMarks([mark]))
  const key = [...'abcd'].map((label) => marks.get(label) ?? ' ').join('')
  return /^[ĐS]{2,}\s*$/.test(key) ? key.trim() : ''
}

const VALUE = '[-−–]?[\\d.,/]*\\d'
const LONE_KEY = new RegExp(`^\\(?([A-D]|${VALUE})\\)?\\s*\\.?$`, 'iu')

/** The key that is all of a text: "B", "(c).", "−2,5", "ĐSSĐ". */
export const loneKey = (text: string): string =>
  LONE_KEY.exec(text.trim())?.[1].toUpperCase().replace(/[−–]/g, '-') ?? trueFalseKey(text)

const ANSWER_LINE =
  /^\s*(?:correct\s+)?(?:answer|ans|key|đáp\s?án(?:\s+(?:đúng|cần chọn))?|đáp\s?số)\s*(?:is|là)?\s*[:：.–-]?\s*(?:choice\s+)?(.+)$/iu

/** Formulas count as text here: many keys are typed as one. */
const textWithFractions = (element: Element): string =>
  textWithMath(element).replace(/\\[dt]?frac\{(\d+)\}\{(\d+)\}/g, '$1/$2')

/** The key of a line that states nothing else: "Đáp án: C", "Correct answer is (D)." */
export const answerOfLine = (line: Element): string =>
  loneKey(ANSWER_LINE.exec(textWithFractions(line))?.[1] ?? '')

/** Takes the answer line out of a question that ends with one. */
export function takeTrailingAnswer(question: Element): string {
  for (const line of [...question.children].slice(-3).reverse()) {
    const key = answerOfLine(line)
    if (!key) continue
    line.remove()
    return key
  }
  return ''
}

const PAIR = /(?:^|[\s,;])(\d{1,3})\s*[.:)–-]?\s*([A-D])(?=\s|$|[,;.])/g

/** Adds the multiple-choice keys of a text such as "1.A 2.B 3-C", and those of a table. */
export function readAnswerPairs(element: Element, letters: Map<number, string>): void {
  const text = spacedText(element)
  // In the options "A. 3. B. 2." no letter answers a number.
  if (/^[A-D]\s*[.)]/.test(text)) return
  const pairs = [...text.matchAll(PAIR)]
  // In a sentence, "bằng 2. A là" is no pair.
  if (pairs.length > 1 || pairs[0]?.[0] === text.replace(/\.$/, ''))
    for (const [, number, letter] of pairs) letters.set(Number(number), letter)
  if (element.localName === 'table') readAnswerTable(element, 'tn', { ...noKeys(), tn: letters })
}

/** Whether a line only lists answers: "Câu 1: A; Câu 2: B". */
export const isKeyLine = (text: string): boolean =>
  (text.match(PAIR)?.length ?? 0) > 1 &&
  !/\p{L}/u.test(text.replace(PAIR, ' ').replace(/câu|question/giu, ''))

/** The type of questions that a key answers. */
export const keyKind = (key: string): keyof AnswerKeys =>
  /^[A-D]$/.test(key) ? 'tn' : /^[ĐS]+$/.test(key) ? 'ds' : 'tln'

type Rows = string[][]

const rowsOf = (table: Element): Rows =>
  Array.from((table as HTMLTableElement).rows, (row) =>
    Array.from(row.cells, (cell) => (elementText(cell) ? spacedText(cell) : textWithFractions(cell)).trim()),
  )

/** For tables that go down where others go across. */
const turned = (rows: Rows): Rows =>
  Array.from({ length: Math.max(...rows.map((row) => row.length)) }, (_, column) =>
    rows.map((row) => row[column] ?? ''),
  )

/** The question numbers of a row, by column. Answers may be numbers too, but they don't count on. */
function questionNumbers(row: readonly string[]): [column: number, number: number][] {
  const numbers = row.flatMap((text, column): [number, number][] => {
    const number = /^(?:câu\s*)?(\d{1,3})\s*[:.]?$/iu.exec(text)?.[1]
    return number ? [[column, Number(number)]] : []
  })
  const countsOn = numbers.every(([, number], i) => !i || number === numbers[i - 1][1] + 1)
  return numbers.length >= 2 && countsOn ? numbers : []
}

const LABEL = /^[a-d]\s*[).]?$/
const MARK_CELL = /^(?:([a-d])\s*[).]\s*)?(đúng|sai|[đds])(?![\p{L}\d])/iu

/** The marks below a question's number: "a) Đ" in each cell, or "Đ" beside "a)". */
const marksBelow = (rows: Rows, column: number): string =>
  toMarks(
    rows.flatMap((row) => {
      const cell = row[column] ?? ''
      const [, label, mark] = MARK_CELL.exec(cell) ?? []
      return mark && (label || LABEL.test(row[0])) && !trueFalseKey(cell) ? [mark] : []
    }),
  )

const ANSWER_VALUE = /^[-−–]?\d[\d.,/ ]*\S{0,6}$/

function readRows(rows: Rows, part: QuestionType | null, keys: AnswerKeys): number {
  let count = 0
  const add = (type: keyof AnswerKeys, number: number, key: string) => {
    keys[type].set(number, key)
    count++
  }
  const columns = questionNumbers(rows[0] ?? [])
  for (const [column, number] of columns) {
    const marks = marksBelow(rows.slice(1), column)
    if (marks.length >= 2) add('ds', number, marks)
  }
  if (count) return count

  for (let r = 0; r + 1 < rows.length; r++) {
    const numbers = questionNumbers(rows[r])
    if (!numbers.length) continue
    const below = rows[++r]
    const hasLetters = part !== 'tln' && below.filter((cell) => /^[A-D]$/.test(cell)).length >= 2
    for (const [column, number] of numbers) {
      const cell = below[column] ?? ''
      if (hasLetters && /^[A-D]$/.test(cell)) add('tn', number, cell)
      else if (trueFalseKey(cell)) add('ds', number, trueFalseKey(cell))
      else if (ANSWER_VALUE.test(cell)) add('tln', number, cell.replace(/^[−–]/, '-'))
    }
  }
  return count
}

/** Adds the keys of a table that lists answers by question number; false when it is no such table. */
export function readAnswerTable(table: Element, part: QuestionType | null, keys: AnswerKeys): boolean {
  const rows = rowsOf(table)
  return readRows(rows, part, keys) >= 2 || readRows(turned(rows), part, keys) >= 2
}
