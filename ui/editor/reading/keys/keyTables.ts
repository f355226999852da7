import { type AnswerKeys, noKeys, toMark, trueFalseKey } from '../words/keys'

/** The texts of a table's cells. */
export type Rows = readonly (readonly string[])[]

/** For tables that go down where others go across. */
const turned = (rows: Rows): Rows =>
  Array.from({ length: Math.max(...rows.map((row) => row.length)) }, (_, column) =>
    rows.map((row) => row[column] ?? ''),
  )

const NUMBER = /^(?:câu\s*)?(\d{1,3})\s*[:.]?$/iu

/** The question numbers of a row, by column. Answers may be numbers too, but they don't count on. */
function questionNumbers(row: readonly string[]): [column: number, number: number][] {
  const numbers = row.flatMap((text, column): [number, number][] => {
    const number = NUMBER.exec(text)?.[1]
    return number ? [[column, Number(number)]] : []
  })
  const countsOn = numbers.every(([, number], i) => !i || number === numbers[i - 1][1] + 1)
  return numbers.length >= 2 && countsOn ? numbers : []
}

const ITEM = /^(?:ý\s*)?([a-d])\s*[).]?$/u
const MARK_CELL = /^(?:([a-d])\s*[).]\s*)?(đúng|sai|[đds])(?![\p{L}\d])/iu

const NUMBERED_ITEM = /^(?:câu\s*)?(\d{1,3})\s*(?:[.,)]\s*)?([a-d])\s*[).]?$/iu

/**
 * The marks of tables with a row for each statement: its question's number, often in the first row alone, its letter
 * and its mark; or "1a" and its mark. Several such lists may stand side by side.
 */
function readItems(rows: Rows): [number, string][] {
  const marks = new Map<number, string>()
  const numbers: number[] = []
  for (const row of rows) {
    let list = 0
    let item = ''
    for (const cell of row) {
      const [, whole, letter] = NUMBERED_ITEM.exec(cell) ?? []
      const number = whole ?? NUMBER.exec(cell)?.[1]
      if (number) numbers[list] = Number(number)
      const label = letter?.toLowerCase() ?? ITEM.exec(cell)?.[1]
      if (label) item = label
      else if (item && /^(?:đúng|sai|[đds])$/iu.test(cell)) {
        const known = marks.get(numbers[list]) ?? ''
        if (numbers[list] && 'abcd'[known.length] === item) marks.set(numbers[list], known + toMark(cell))
        list++
        item = ''
      }
    }
  }
  return [...marks].filter(([, found]) => found.length >= 2)
}

/**
 * A row for each question: "Câu 1", "a) Đ", "b) S", "c) S", "d) Đ"; the letters may stand above them all, and behind four
 * marks what they are worth.
 */
const judgedRows = (rows: Rows): [number, string][] =>
  rows.flatMap(([first = '', ...cells]): [number, string][] => {
    const number = Number(NUMBER.exec(first)?.[1])
    const marks = cells.flatMap((cell, c) => {
      const [, label, mark] = MARK_CELL.exec(cell) ?? []
      return mark && (label || ITEM.test(rows[0][c + 1] ?? '')) ? toMark(mark) : []
    })
    const isWhole = marks.length === 4 || (marks.length >= 2 && marks.length === cells.length)
    return number && isWhole ? [[number, marks.join('')]] : []
  })

const ANSWER_VALUE = /^[-−–]?\d[\d.,/ ]*\S{0,6}$/

function readRows(rows: Rows, keys: AnswerKeys): number {
  let count = 0
  const add = (type: keyof AnswerKeys, number: number, key: string) => {
    keys[type].set(number, key)
    count++
  }
  for (let r = 0; r + 1 < rows.length; r++) {
    const numbers = questionNumbers(rows[r])
    if (!numbers.length) continue
    const below = rows[++r]
    const hasLetters = below.filter((cell) => /^[A-D]$/.test(cell)).length >= 2
    for (const [column, number] of numbers) {
      const cell = below[column] ?? ''
      if (hasLetters && /^[A-D]$/.test(cell)) add('tn', number, cell)
      else if (trueFalseKey(cell)) add('ds', number, trueFalseKey(cell))
      else if (ANSWER_VALUE.test(cell)) add('tln', number, cell.replace(/^[−–]/, '-'))
    }
  }
  return count
}

/** The keys of a table that lists answers by question number; null when it is no such table. */
export function readAnswerTable(rows: Rows): AnswerKeys | null {
  const items = [judgedRows(rows), judgedRows(turned(rows)), readItems(rows)].find(({ length }) => length)
  // Answers may count on too: 6 and 7 stand beside each other where 7 is the answer to question 6.
  const [most] = [rows, turned(rows)]
    .map((table) => {
      const keys = noKeys()
      return { keys, count: readRows(table, keys) }
    })
    .sort((a, b) => b.count - a.count)
  if (items) {
    // "D" alone is a "Đ" typed in haste.
    const hasLetters = [...most.keys.tn.values()].some((key) => key !== 'D')
    return { ...noKeys(), ds: new Map(items), ...(hasLetters && { tn: most.keys.tn }) }
  }
  return most.count >= 2 ? most.keys : null
}
