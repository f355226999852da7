import type { ClassBook } from './types'

const shown = new WeakMap<ClassBook, ClassBook>()

function withoutPast(book: ClassBook): ClassBook {
  const begun = new Map(book.classes.flatMap(({ id, begins }) => (begins ? [[id, begins]] : [])))
  if (!begun.size) return book
  const isNow = ({ classId, date }: { classId: string; date: string }) => date >= (begun.get(classId) ?? '')
  return { ...book, lessons: book.lessons.filter(isNow), tests: book.tests.filter(isNow) }
}

/** The book as it is read: a class that went on into another school year begins there without lessons and tests. */
export function thisYear(book: ClassBook): ClassBook {
  const known = shown.get(book) ?? withoutPast(book)
  shown.set(book, known)
  return known
}
