import { firstYearOf, isDay, schoolYearOf } from '../../common/dates'
import { groupBy } from '../../common/groupBy'
import { compareNames, foldText } from '../../common/vietnamese'
import { codeGiver, normalizeStudentCode } from '../book/codes'
import { FIELD_NAMES } from '../book/pupilFields'
import {
  changeClass,
  distinctClassNames,
  joining,
  newClass,
  newColumn,
  newPupil,
  orderPupils,
  pupilsOf,
  removePupils,
} from '../book/pupils'
import { foldClassName, isSameName, isSameTitle } from '../book/texts'
import type { BookClass, BookStudent, ClassBook } from '../book/types'
import type { ListedPupil } from './fields'
import type { ClassList } from './readClassList'

type Person = Pick<BookStudent, 'code' | 'dob'>

const hasSameCode = (row: Person, pupil: Person) =>
  row.code !== '' && row.code === normalizeStudentCode(pupil.code)
const hasSameDay = (row: Person, pupil: Person) => isDay(row.dob) && row.dob === pupil.dob
const isSomebodyElse = (row: Person, pupil: Person) =>
  isDay(row.dob) && isDay(pupil.dob) && row.dob !== pupil.dob

/** For each row the pupil that it belongs to, null for a new one, or "unclear". */
export type Matches = (BookStudent | null | 'unclear')[]

/** Finds the pupils of a list: by the name, and among several of one name by code and date of birth. */
function matchRows(rows: readonly ListedPupil[], pupils: readonly BookStudent[]): Matches {
  const matches = new Map<ListedPupil, Matches[number]>()
  const pupilsByName = groupBy(pupils, ({ name }) => foldText(name))
  for (const [folded, group] of groupBy(rows, ({ name }) => foldText(name))) {
    const left = new Set(pupilsByName.get(folded))
    const namesakes = (row: ListedPupil) => [...left].filter((pupil) => isSameName(row.name, pupil.name))
    const rivals = (row: ListedPupil) =>
      group.filter((other) => !matches.has(other) && isSameName(other.name, row.name))
    const give = (row: ListedPupil, pupil: BookStudent) => {
      matches.set(row, pupil)
      left.delete(pupil)
    }
    const isOnly = (row: ListedPupil) => rivals(row).length === 1 && namesakes(row).length === 1
    // One of a name is that pupil, also with a corrected date of birth.
    for (const row of group.filter(isOnly)) give(row, namesakes(row)[0])
    for (const isSame of [hasSameCode, hasSameDay])
      for (const row of group) {
        const found = matches.has(row) ? [] : namesakes(row).filter((pupil) => isSame(row, pupil))
        if (found.length === 1) give(row, found[0])
      }
    for (const row of group.filter((row) => !matches.has(row))) {
      const possible = namesakes(row).filter((pupil) => !isSomebodyElse(row, pupil))
      if (!possible.length) matches.set(row, null)
      else if (possible.length === 1 && rivals(row).length === 1) give(row, possible[0])
      else matches.set(row, 'unclear')
    }
  }
  return rows.map((row) => matches.get(row) ?? null)
}

/** The names of the rows that may be one of several pupils, and so change nobody. */
export function unclearRows(book: ClassBook, classId: string, rows: readonly ListedPupil[]): string[] {
  const matches = matchRows(rows, pupilsOf(book, classId))
  return rows.filter((_, i) => matches[i] === 'unclear').map(({ name }) => name)
}

/** The pupils that a class loses when this list takes the place of its own. */
export function pupilsLeaving(book: ClassBook, classId: string, rows: readonly ListedPupil[]): BookStudent[] {
  const pupils = pupilsOf(book, classId)
  const stay = new Set(matchRows(rows, pupils))
  const unclear = new Set(unclearRows(book, classId, rows).map(foldText))
  return pupils.filter((pupil) => !stay.has(pupil) && !unclear.has(foldText(pupil.name)))
}

/** What a list changes in a pupil whom the class has. */
const TOLD = FIELD_NAMES.filter((field) => field !== 'code' && field !== 'name')

/** The class with a column for each of these titles. */
function withColumns(cls: BookClass, titles: readonly string[]): BookClass {
  const cols = [...cls.cols]
  for (const title of titles)
    if (!cols.some(({ name }) => isSameTitle(name, title))) cols.push(newColumn({ cols }, title))
  return { ...cls, cols }
}

/** Brings rows into a class: what they tell of its pupils, and new pupils behind them. */
function mergeRows(book: ClassBook, classId: string, rows: readonly ListedPupil[]): ClassBook {
  const cls = book.classes.find(({ id }) => id === classId)
  if (!cls) return book
  const pupils = pupilsOf(book, classId)
  const matches = matchRows(rows, pupils)
  const extraOf = (row: ListedPupil) =>
    Object.fromEntries(
      Object.entries(row.extra).flatMap(([title, value]) => {
        const column = cls.cols.find(({ name }) => isSameTitle(name, title))
        return column && value ? [[column.id, value]] : []
      }),
    )

  const changed = new Map<string, BookStudent>()
  const added: BookStudent[] = []
  const joined = joining(book, classId)
  const codes = new Set(book.students.map(({ code }) => normalizeStudentCode(code)))
  const giveCode = codeGiver([...book.students, ...rows])
  let order = Math.max(-1, ...pupils.map((pupil) => pupil.order)) + 1
  rows.forEach((row, i) => {
    const pupil = matches[i]
    if (pupil === 'unclear') return
    if (pupil) {
      const told = Object.fromEntries(
        TOLD.flatMap((field) => (row[field].trim() ? [[field, row[field]]] : [])),
      )
      changed.set(pupil.id, { ...pupil, ...told, extra: { ...pupil.extra, ...extraOf(row) } })
      return
    }
    const { cls: _, ...fields } = row
    const code = row.code && !codes.has(row.code) ? row.code : giveCode(row.name)
    codes.add(code)
    added.push(newPupil(classId, order++, { ...fields, ...joined, code, extra: extraOf(row) }))
  })
  return { ...book, students: [...book.students.map((pupil) => changed.get(pupil.id) ?? pupil), ...added] }
}

export interface ListIntoClass {
  rows: readonly ListedPupil[]
  /** The titles of other columns that the class takes over. */
  columns: readonly string[]
  /** When the list takes the place of the class's own, with its order: the pupils who go. */
  leaving?: readonly string[]
}

export function importIntoClass(book: ClassBook, classId: string, list: ListIntoClass): ClassBook {
  const { rows, columns, leaving } = list
  const prepared = changeClass(leaving ? removePupils(book, leaving) : book, classId, (cls) =>
    withColumns(cls, columns),
  )
  const merged = mergeRows(prepared, classId, rows)
  if (!leaving) return merged
  const order = matchRows(rows, pupilsOf(merged, classId))
  return orderPupils(
    merged,
    classId,
    order.flatMap((pupil) => (pupil && pupil !== 'unclear' ? [pupil.id] : [])),
  )
}

export const WITHOUT_CLASS = 'Chưa xếp lớp'

/** The rows by their class, in the order of the classes' names. */
export const splitByClass = ({ rows }: ClassList): { name: string; rows: ListedPupil[] }[] =>
  [...groupBy(rows, ({ cls }) => foldClassName(cls)).values()]
    .map((group) => ({ name: group[0].cls || WITHOUT_CLASS, rows: group }))
    .sort((a, b) => compareNames(a.name, b.name))

/**
 * The class that a part of a list is for. One of an earlier year is another class that had the name, unless most of
 * these pupils are in it.
 */
export function classOfRows(
  book: ClassBook,
  name: string,
  rows: readonly ListedPupil[],
): BookClass | undefined {
  const names = distinctClassNames(book)
  const isAlike = (own = '') => foldClassName(own) === foldClassName(name)
  const alike = book.classes.filter((cls) => isAlike(cls.name) || isAlike(names.get(cls.id))).reverse()
  const isPast = ({ year }: BookClass) => firstYearOf(year) < firstYearOf(schoolYearOf())
  const isKnownIn = ({ id }: BookClass) =>
    matchRows(rows, pupilsOf(book, id)).filter(Boolean).length * 2 > rows.length
  return alike.find((cls) => !isPast(cls)) ?? alike.find(isKnownIn)
}

/** "10A1 (2025-2026)" is how our own files name last year's 10A1 beside this year's. */
function classNamed(name: string): BookClass {
  const [, own = name, year] = /^(.*\S)\s*\((\d{4}-\d{4})\)$/.exec(name) ?? []
  return { ...newClass(own), ...(year && { year }) }
}

/** Brings a list of several classes into the book; a class that it lacks is made. */
export function importClasses(book: ClassBook, list: ClassList): ClassBook {
  let next = book
  for (const { name, rows } of splitByClass(list)) {
    let cls = classOfRows(next, name, rows)
    if (!cls) {
      cls = classNamed(name)
      next = { ...next, classes: [...next.classes, cls] }
    }
    const columns = list.extraCols.filter((title) => rows.some(({ extra }) => extra[title]))
    next = importIntoClass(next, cls.id, { rows, columns })
  }
  return next
}
