import { parseMark, setScore } from '../book/marks'
import { isSameName } from '../book/texts'
import type { BookStudent, BookTest } from '../book/types'
import { wholeNames } from './columns'

export interface PastedMarks {
  cells: readonly string[][]
  /** From the column on into which they were pasted. */
  tests: readonly BookTest[]
  /** Of the class, and the row into which the first one was pasted. */
  pupils: readonly BookStudent[]
  row: number
}

const isNamed = (cells: PastedMarks['cells']): boolean =>
  cells.filter(([name, mark]) => /\p{L} +\p{L}/u.test(name) && mark !== undefined).length * 2 > cells.length

/**
 * The tests with marks out of a spreadsheet: row by row, or by the names that stand before them, in whatever order.
 * `unknown` are names that no pupil has, or more than one.
 */
export function pasteMarks({ cells: copied, tests, pupils, row }: PastedMarks): {
  tests: BookTest[]
  unknown: string[]
} {
  const cells = wholeNames(copied)
  const unknown: string[] = []
  const rows = isNamed(cells)
    ? cells.flatMap(([name, ...marks]) => {
        const found = pupils.filter((pupil) => isSameName(pupil.name, name))
        if (found.length === 1) return { id: found[0].id, marks }
        if (marks.some((mark) => parseMark(mark) !== null)) unknown.push(name)
        return []
      })
    : pupils.slice(row, row + copied.length).map(({ id }, i) => ({ id, marks: copied[i] }))
  const isEmptied = rows.every(({ marks }) => marks.every((mark) => !mark))
  const withMarks = (test: BookTest, column: number) =>
    rows.reduce((next, { id, marks }) => {
      const mark = parseMark(marks[column] ?? '')
      // What is no mark leaves the one that stands there; blanks alone take them away.
      return marks[column] === undefined || (mark === null && !isEmptied) ? next : setScore(next, id, mark)
    }, test)
  return { tests: tests.map(withMarks), unknown }
}
