import { attendanceStats, weightedAverage } from '../book/scores'
import type { BookStudent, BookTest, ClassBook } from '../book/types'

interface Reckoned {
  title: string
  cell(book: ClassBook, pupil: BookStudent, tests: readonly BookTest[]): number | null
}

/** What our own files tell beside the list: before the marks, and behind them. */
export const ABSENCES: readonly Reckoned[] = [
  { title: 'Vắng có phép', cell: (book, pupil) => attendanceStats(book, pupil).P || null },
  { title: 'Vắng không phép', cell: (book, pupil) => attendanceStats(book, pupil).K || null },
]
export const SUMMARY: readonly Reckoned[] = [
  { title: 'Điểm TB', cell: (_book, { id }, tests) => weightedAverage(tests, id) },
]

const TITLES = [...ABSENCES, ...SUMMARY].map(({ title }) => title)
/** So many of these columns has each file of ours, also one that was written before there were others. */
const FEWEST = 3

const isOurs = (titles: readonly string[]): boolean =>
  TITLES.filter((title) => titles.includes(title)).length >= FEWEST

/** The tests in our own files, whose marks are not read. */
export const ownTests = (titles: readonly string[]): string[] =>
  isOurs(titles) ? titles.filter((title) => / \(\d\d\/\d\d\/\d{4}\) x\d+$/.test(title)) : []

/** The columns that aren't read when a file of ours comes back. */
export const reckonedColumns = (titles: readonly string[]): ReadonlySet<string> =>
  new Set(isOurs(titles) ? [...TITLES, ...ownTests(titles)] : [])
