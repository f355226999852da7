import { formatDateVn, isoDay, schoolYearOf } from '../../common/dates'
import { groupBy } from '../../common/groupBy'
import { newId } from '../../common/newId'
import { compareNames, foldText, phrasePattern } from '../../common/vietnamese'
import { normalizeStudentCode } from './codes'
import { EMPTY_FIELDS } from './pupilFields'
import { isSameName } from './texts'
import type { BookClass, BookColumn, BookStudent, ClassBook } from './types'

export const newClass = (name: string, id = newId()): BookClass => ({
  id,
  name,
  year: schoolYearOf(),
  subject: '',
  cols: [],
  created: Date.now(),
})

/** What tells of a pupil who comes into a class on this day, if it has begun before. */
export function joining(
  { lessons, tests }: ClassBook,
  classId: string,
  now = new Date(),
): Pick<BookStudent, 'since'> {
  const since = isoDay(now)
  const hasBegun = [...lessons, ...tests].some((one) => one.classId === classId && one.date < since)
  return hasBegun ? { since } : {}
}

export const newPupil = (classId: string, order: number, fields: Partial<BookStudent> = {}): BookStudent => ({
  ...EMPTY_FIELDS,
  id: newId(),
  classId,
  order,
  extra: {},
  ...fields,
})

/** A column of the class's own. Made again after it was taken back, by whomever, it is the same one. */
export function newColumn({ cols }: Pick<BookClass, 'cols'>, name: string): BookColumn {
  const id = `x-${normalizeStudentCode(name)}`
  return { id: id === 'x-' || cols.some((column) => column.id === id) ? newId() : id, name }
}

/** The pupils of a class in their order. */
export const pupilsOf = ({ students }: ClassBook, classId: string): BookStudent[] =>
  students.filter((pupil) => pupil.classId === classId).sort((a, b) => a.order - b.order)

/** How many pupils a class has. */
export function classSizes({ students }: ClassBook): (classId: string) => number {
  const pupils = groupBy(students, ({ classId }) => classId)
  return (classId) => pupils.get(classId)?.length ?? 0
}

/**
 * The classes' names by their ids, in the book's order. Of two that are called alike the later year's keeps it: last
 * year's 10A1 tells its year.
 */
export function distinctClassNames({ classes }: Pick<ClassBook, 'classes'>): Map<string, string> {
  const names = new Map(classes.map(({ id, name }) => [id, name.trim()]))
  const taken = new Set<string>()
  for (const { id, year } of classes.toReversed().sort((a, b) => compareNames(b.year, a.year))) {
    const name = names.get(id)
    if (!name) continue
    const ways = [name, `${name} (${year})`, ...classes.map((_, i) => `${name} (${i + 2})`)]
    const free = ways.find((way) => !taken.has(way))!
    names.set(id, free)
    taken.add(free)
  }
  return names
}

/** What tells each of these pupils from a namesake: the birthday, else the code; empty without one. */
export function namesakeMarks(pupils: readonly BookStudent[]): (pupil: BookStudent) => string {
  const alike = groupBy(pupils, ({ name }) => foldText(name))
  return ({ id, name, dob, code }) => {
    const hasNamesake = alike.get(foldText(name))?.some((one) => one.id !== id && isSameName(one.name, name))
    return hasNamesake ? formatDateVn(dob) || code : ''
  }
}

export function distinctNames(pupils: readonly BookStudent[]): (pupil: BookStudent) => string {
  const markOf = namesakeMarks(pupils)
  return (pupil) => {
    const mark = markOf(pupil)
    return mark ? `${pupil.name} (${mark})` : pupil.name
  }
}

export const changePupil = (
  book: ClassBook,
  id: string,
  change: (pupil: BookStudent) => Partial<BookStudent>,
): ClassBook => ({
  ...book,
  students: book.students.map((pupil) => (pupil.id === id ? { ...pupil, ...change(pupil) } : pupil)),
})

export const changeClass = (
  book: ClassBook,
  id: string,
  change: (cls: BookClass) => Partial<BookClass>,
): ClassBook => ({
  ...book,
  classes: book.classes.map((cls) => (cls.id === id ? { ...cls, ...change(cls) } : cls)),
})

/** Gives the pupils of a class the places 0, 1, 2 … in this order; those that it leaves out follow. */
export function orderPupils(book: ClassBook, classId: string, ids: readonly string[]): ClassBook {
  const wanted = new Map(ids.map((id, place) => [id, place]))
  const place = ({ id }: BookStudent) => wanted.get(id) ?? ids.length
  const sorted = pupilsOf(book, classId).sort((a, b) => place(a) - place(b))
  const order = new Map(sorted.map(({ id }, i) => [id, i]))
  return {
    ...book,
    students: book.students.map((pupil) => {
      const next = order.get(pupil.id)
      return next === undefined || next === pupil.order ? pupil : { ...pupil, order: next }
    }),
  }
}

/** Puts a pupil into its class below another one, or at the end. */
export function insertPupil(book: ClassBook, pupil: BookStudent, below?: string): ClassBook {
  const ids = pupilsOf(book, pupil.classId).map(({ id }) => id)
  const at = below === undefined ? -1 : ids.indexOf(below)
  const order = at < 0 ? [...ids, pupil.id] : ids.toSpliced(at + 1, 0, pupil.id)
  const added = { ...pupil, ...joining(book, pupil.classId) }
  return orderPupils({ ...book, students: [...book.students, added] }, pupil.classId, order)
}

const without = <T>(marks: Record<string, T>, ids: ReadonlySet<string>): Record<string, T> =>
  Object.keys(marks).some((id) => ids.has(id))
    ? Object.fromEntries(Object.entries(marks).filter(([id]) => !ids.has(id)))
    : marks

/** Takes pupils out of the book with all their marks and absences. */
export function removePupils(book: ClassBook, list: readonly string[]): ClassBook {
  const ids = new Set(list)
  return {
    ...book,
    students: book.students.filter(({ id }) => !ids.has(id)),
    lessons: book.lessons.map((lesson) => ({
      ...lesson,
      marks: without(lesson.marks, ids),
      ...(lesson.times && { times: without(lesson.times, ids) }),
    })),
    tests: book.tests.map((test) => ({
      ...test,
      scores: without(test.scores, ids),
      ...(test.meta && { meta: without(test.meta, ids) }),
      ...(test.essays && { essays: without(test.essays, ids) }),
    })),
  }
}

const isBlank = ({ id: _, classId: __, order: ___, since: ____, extra, ...texts }: BookStudent) =>
  [...Object.values(texts), ...Object.values(extra)].every((text) => !text.trim())

/** A list that is typed ends with a row that nobody needed. Whoever has a mark or an absence is somebody. */
export function withoutBlankPupils(book: ClassBook, classId: string): ClassBook {
  const blank = book.students.filter((pupil) => pupil.classId === classId && isBlank(pupil))
  if (!blank.length) return book
  const known = new Set(
    [...book.lessons.map(({ marks }) => marks), ...book.tests.map(({ scores }) => scores)].flatMap(
      Object.keys,
    ),
  )
  const unused = blank.flatMap(({ id }) => (known.has(id) ? [] : id))
  return unused.length ? removePupils(book, unused) : book
}

/** Finds pupils by the beginning of any word; marks may be left out. Digits are looked for anywhere. */
export function pupilSearch(search: string): (...texts: string[]) => boolean {
  if (!search.trim()) return () => true
  const { source } = phrasePattern(search)
  const pattern = new RegExp(/^[\d\s]+$/.test(search) ? source : `(?<!\\p{L})(?:${source})`, 'iu')
  return (...texts) => pattern.test(texts.join(' ').normalize())
}
