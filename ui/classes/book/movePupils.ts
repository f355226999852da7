import { firstYearOf, isoDay } from '../../common/dates'
import { newId } from '../../common/newId'
import { feeYearStart, monthOfColumn, paidAtKey, putBackFees, withoutPastFees } from './fees'
import { changeClass, joining, newClass, newColumn, pupilsOf } from './pupils'
import { hasScore } from './scores'
import { gradeOfClassName, isSameTitle } from './texts'
import { thisYear } from './thisYear'
import type { BookClass, BookColumn, BookStudent, BookTest, ClassBook } from './types'

export function isOtherYear(from: BookClass, to: BookClass): boolean {
  const [before, now] = [firstYearOf(from.year), firstYearOf(to.year)]
  return before > 0 && now > 0 && before !== now
}

/** The year that begins with the summer courses. */
const yearAt = (now: Date): number => new Date(feeYearStart(now)).getFullYear()

/** In summer the classes still tell the old year, and only the grade that it is the next. */
function goesUp(from: BookClass, to: Pick<BookClass, 'name'>, now: Date): boolean {
  const grade = gradeOfClassName(from.name)
  return grade > 0 && gradeOfClassName(to.name) > grade && firstYearOf(from.year) < yearAt(now)
}

/** What was paid in one school year isn't paid in the next. */
export const isNextYear = (from: BookClass, to: BookClass, now = new Date()): boolean =>
  isOtherYear(from, to) || goesUp(from, to, now)

/** A class that takes over the columns of another one, for pupils who move into it. */
export function classLike(cls: BookClass, name: string, now = new Date()): BookClass {
  const { subject, cols } = cls
  const first = yearAt(now)
  const year = goesUp(cls, { name }, now) && { year: `${first}-${first + 1}` }
  return { ...newClass(name), subject, cols, ...year }
}

/** What the column of a past year's fees is called. */
const feesOf = ({ year }: Pick<BookClass, 'year'>) => `Học phí ${year}`

function backInYear(book: ClassBook, cls: BookClass): ClassBook {
  const seen = cls.begins ? changeClass(book, cls.id, () => ({ begins: '' })) : book
  const column = cls.cols.find(({ name }) => isSameTitle(name, feesOf(cls)))
  if (!column) return seen
  const pupils = pupilsOf(seen, cls.id).filter(({ extra }) => extra[column.id])
  return pupils.reduce((next, pupil) => putBackFees(next, pupil, column.id), seen)
}

/**
 * A class that goes on in the next school year: what was paid in the last one goes into a column of its own, and its
 * lessons and tests aren't seen. All of it comes back when the class is put back into that year.
 */
export function beginYear(book: ClassBook, classId: string, last: BookClass, now = new Date()): ClassBook {
  const cls = book.classes.find(({ id }) => id === classId)
  const yearStart = feeYearStart(now)
  if (!cls) return book
  if (firstYearOf(cls.year) < firstYearOf(last.year)) return backInYear(book, cls)
  if (last.created >= yearStart || !(firstYearOf(cls.year) > firstYearOf(last.year))) return book
  const begins = isoDay(new Date(yearStart))
  const hasPast = [...book.lessons, ...book.tests].some((one) => one.classId === classId && one.date < begins)
  const name = feesOf(last)
  const column = cls.cols.find((one) => isSameTitle(one.name, name)) ?? newColumn(cls, name)
  // An X tells no day: where somebody has paid since, it is of this year.
  const current = cls.cols.filter(({ id }) =>
    book.students.some(({ extra }) => Number(extra[paidAtKey(id)]) >= yearStart),
  )
  let isPaid = false
  const students = book.students.map((pupil) => {
    const isSettled = (one: BookColumn) => pupil.extra[paidAtKey(one.id)] || !current.includes(one)
    const columns = pupil.classId === classId ? cls.cols.filter(isSettled) : []
    const { extra, past } = withoutPastFees(pupil.extra, columns, yearStart)
    isPaid ||= !!past
    return past ? { ...pupil, extra: { ...extra, [column.id]: past } } : pupil
  })
  if (!isPaid && !hasPast) return book
  const cols = isPaid && !cls.cols.includes(column) ? [...cls.cols, column] : cls.cols
  return { ...changeClass(book, classId, () => ({ cols, ...(hasPast && { begins }) })), students }
}

/** The tests of a class in which one of these pupils has a mark. */
export const testsWithMarks = (book: ClassBook, classId: string, ids: readonly string[]): BookTest[] =>
  thisYear(book).tests.filter((test) => test.classId === classId && ids.some((id) => hasScore(test, id)))

export interface Move {
  /** In this order they stand behind the class's pupils. */
  ids: readonly string[]
  from: string
  to: string
  /** Their marks go with them. Absences always stay on the days of the old class. */
  withMarks: boolean
}

const isSameColumn = (a: string, b: string) =>
  isSameTitle(a, b) || (monthOfColumn(a) > 0 && monthOfColumn(a) === monthOfColumn(b))

export function movePupils(book: ClassBook, { ids, from, to, withMarks }: Move, now = new Date()): ClassBook {
  const source = book.classes.find(({ id }) => id === from)
  const target = book.classes.find(({ id }) => id === to)
  if (!source || !target || from === to) return book

  const added: BookClass['cols'] = []
  const columnOf = (name: string, columns: readonly BookColumn[]) => {
    const known = columns.find((column) => isSameColumn(column.name, name))
    const column = known ?? newColumn({ cols: [...target.cols, ...added] }, name)
    if (!known) added.push(column)
    return column.id
  }
  // A list that was imported twice has two columns of a name: each keeps what stands in it.
  const columns = new Map<string, string>()
  for (const { id, name } of source.cols) {
    const used = new Set(columns.values())
    const free = target.cols.filter((column) => !used.has(column.id))
    columns.set(id, columnOf(name, free))
  }
  const keys = new Map(
    [...columns].flatMap(([old, next]) => [
      [old, next],
      [paidAtKey(old), paidAtKey(next)],
    ]),
  )
  const first = Math.max(-1, ...pupilsOf(book, to).map(({ order }) => order)) + 1
  const yearStart = isNextYear(source, target, now) ? feeYearStart(now) : 0
  const joined = joining(book, to, now)
  const moved = ({ since: _, ...pupil }: BookStudent): BookStudent => {
    const { extra: own, past } = withoutPastFees(pupil.extra, source.cols, yearStart)
    const extra = Object.fromEntries(Object.entries(own).map(([key, value]) => [keys.get(key) ?? key, value]))
    if (past) extra[columnOf(feesOf(source), [...target.cols, ...added])] = past
    return { ...pupil, ...joined, classId: to, order: first + ids.indexOf(pupil.id), extra }
  }
  const students = book.students.map((pupil) =>
    ids.includes(pupil.id) && pupil.classId === from ? moved(pupil) : pupil,
  )
  return {
    ...changeClass(book, to, ({ cols }) => ({ cols: [...cols, ...added] })),
    students,
    tests: withMarks ? moveMarks(book, { ids, from, to, withMarks }) : book.tests,
  }
}

const pick = <T>(
  record: Record<string, T> = {},
  ids: readonly string[],
  isPicked: boolean,
): Record<string, T> =>
  Object.fromEntries(Object.entries(record).filter(([id]) => ids.includes(id) === isPicked))

function moveMarks(book: ClassBook, { ids, from, to }: Move): BookTest[] {
  const tests = book.tests.slice()
  const filled = new Set<string>()
  for (const test of testsWithMarks(book, from, ids)) {
    // Two tests of a day may have one name: no mark takes the place of another one.
    const isFree = (other: BookTest) =>
      ids.every((id) => !hasScore(test, id) || !hasScore(other, id) || other.scores[id] === test.scores[id])
    // The teacher may have renamed an online test in one of the classes.
    const isSame = (other: BookTest) =>
      other.classId === to &&
      !filled.has(other.id) &&
      (test.examCode
        ? other.examCode === test.examCode
        : other.title === test.title && other.date === test.date && isFree(other))
    const at = tests.findIndex(isSame)
    const { meta: _, essays: _essays, unmatched: _list, ...plain } = test
    const target = tests[at] ?? { ...plain, id: newId(), classId: to, scores: {}, zeros: false }
    const next: BookTest = { ...target, scores: { ...target.scores, ...pick(test.scores, ids, true) } }
    const took = pick(test.meta, ids, true)
    if (Object.keys(took).length) next.meta = { ...target.meta, ...took }
    const essays = pick(test.essays, ids, true)
    if (Object.keys(essays).length) next.essays = { ...target.essays, ...essays }
    filled.add(next.id)
    if (at < 0) tests.push(next)
    else tests[at] = next
    tests[tests.indexOf(test)] = {
      ...test,
      scores: pick(test.scores, ids, false),
      ...(test.meta && { meta: pick(test.meta, ids, false) }),
      ...(test.essays && { essays: pick(test.essays, ids, false) }),
    }
  }
  // A test that was another class's goes with the last of those who took it.
  return tests.filter(
    ({ zeros, scores, essays, unmatched }) =>
      zeros !== false || unmatched?.length || Object.keys({ ...scores, ...essays }).length > 0,
  )
}
