import { newId } from '../../common/newId'
import { paidAtKey } from './fees'
import { changeClass, newColumn, pupilsOf } from './pupils'
import { hasScore } from './scores'
import type { BookClass, BookStudent, BookTest, ClassBook } from './types'

const sameTitle = (a: string, b: string) => a.trim().toLowerCase() === b.trim().toLowerCase()

/** A class that takes over the columns of another one, for pupils who move into it. */
export const classLike = ({ widths: _, hide: _hide, ...cls }: BookClass, name: string): BookClass => ({
  ...cls,
  id: newId(),
  name,
  created: Date.now(),
})

/** The tests of a class in which one of these pupils has a mark. */
export const testsWithMarks = ({ tests }: ClassBook, classId: string, ids: readonly string[]): BookTest[] =>
  tests.filter((test) => test.classId === classId && ids.some((id) => hasScore(test, id)))

export interface Move {
  /** In this order they stand behind the class's pupils. */
  ids: readonly string[]
  from: string
  to: string
  /** Their marks go with them. Absences always stay on the days of the old class. */
  withMarks: boolean
}

export function movePupils(book: ClassBook, { ids, from, to, withMarks }: Move): ClassBook {
  const source = book.classes.find(({ id }) => id === from)
  const target = book.classes.find(({ id }) => id === to)
  if (!source || !target || from === to) return book

  const added: BookClass['cols'] = []
  const columns = new Map(
    source.cols.map(({ id, name }) => {
      const known = target.cols.find((column) => sameTitle(column.name, name))
      const column = known ?? newColumn({ cols: [...target.cols, ...added] }, name)
      if (!known) added.push(column)
      return [id, column.id]
    }),
  )
  const keys = new Map(
    [...columns].flatMap(([old, next]) => [
      [old, next],
      [paidAtKey(old), paidAtKey(next)],
    ]),
  )
  const first = Math.max(-1, ...pupilsOf(book, to).map(({ order }) => order)) + 1
  const moved = (pupil: BookStudent): BookStudent => ({
    ...pupil,
    classId: to,
    order: first + ids.indexOf(pupil.id),
    extra: Object.fromEntries(
      Object.entries(pupil.extra).map(([key, value]) => [keys.get(key) ?? key, value]),
    ),
  })
  const next = changeClass(book, to, ({ cols }) => ({ cols: [...cols, ...added] }))
  return {
    ...next,
    students: next.students.map((pupil) =>
      ids.includes(pupil.id) && pupil.classId === from ? moved(pupil) : pupil,
    ),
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
  for (const test of testsWithMarks(book, from, ids)) {
    // The teacher may have renamed an online test in one of the classes.
    const isSame = (other: BookTest) =>
      other.classId === to &&
      (test.examCode
        ? other.examCode === test.examCode
        : other.title === test.title && other.date === test.date)
    const at = tests.findIndex(isSame)
    const { meta: _, unmatched: _list, ...plain } = test
    const target = tests[at] ?? { ...plain, id: newId(), classId: to, scores: {} }
    const next: BookTest = { ...target, scores: { ...target.scores, ...pick(test.scores, ids, true) } }
    const took = pick(test.meta, ids, true)
    if (Object.keys(took).length) next.meta = { ...target.meta, ...took }
    if (at < 0) tests.push(next)
    else tests[at] = next
    tests[tests.indexOf(test)] = {
      ...test,
      scores: pick(test.scores, ids, false),
      ...(test.meta && { meta: pick(test.meta, ids, false) }),
    }
  }
  return tests
}
