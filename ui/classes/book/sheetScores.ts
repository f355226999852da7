import { todayIso } from '../../common/dates'
import { newId } from '../../common/newId'
import type { SheetBook, SheetMark } from '../../sheets/book'
import { editBook, openBook } from './classBook'
import { distinctClassNames, namesakeMarks, pupilsOf } from './pupils'
import { distinctTitle, hasScore, setScore } from './scores'
import { atItsTime } from './takeResults'
import type { BookStudent, BookTest, ClassBook } from './types'
import { pupilFinder } from './whoIs'

type Exam = Parameters<SheetBook['takeScores']>[0]

/** The book with the marks of answer sheets: a test for each class, which keeps its name, day and weight. */
export function enterSheetScores(
  book: ClassBook,
  { id, title }: Exam,
  marks: readonly SheetMark[],
  mistaken: readonly SheetMark[] = [],
): { book: ClassBook; unknown: SheetMark[] } {
  const findPupil = pupilFinder(book)
  const here = book.tests.filter(({ examCode }) => examCode === id)
  const tests = new Map(book.tests.map((test) => [test.id, test]))
  const unknown: SheetMark[] = []
  const ownerOf = (mark: SheetMark) => {
    const pupil = book.students.find((one) => one.id === mark.pupil) ?? findPupil(mark)
    return typeof pupil === 'object' ? atItsTime(here, pupil) : undefined
  }
  const testOf = (pupil: BookStudent) =>
    [...tests.values()].find((one) => one.examCode === id && one.classId === pupil.classId)
  const emptied = new Set<string>()
  for (const mark of mistaken) {
    const pupil = ownerOf(mark)
    const test = pupil && testOf(pupil)
    // The teacher may have given another one meanwhile.
    if (test && test.scores[pupil.id] === mark.score) {
      tests.set(test.id, setScore(test, pupil.id, null))
      emptied.add(test.id)
    }
  }
  for (const mark of marks) {
    const pupil = ownerOf(mark)
    if (!pupil) {
      unknown.push(mark)
      continue
    }
    const { classId } = pupil
    const test: BookTest = testOf(pupil) ?? {
      id: newId(),
      classId,
      date: todayIso(),
      weight: 1,
      title: distinctTitle([...tests.values()], classId, title),
      kind: 'tay',
      examCode: id,
      scores: {},
    }
    if (!mark.isOld || !hasScore(test, pupil.id)) tests.set(test.id, setScore(test, pupil.id, mark.score))
  }
  // Of another class that got the marks by mistake no test stays, unless the teacher has made it their own.
  const isLeftOver = (test: BookTest) =>
    emptied.has(test.id) && !Object.keys(test.scores).length && test.title === title && test.weight === 1
  return { book: { ...book, tests: [...tests.values()].filter((test) => !isLeftOver(test)) }, unknown }
}

export async function openSheetBook(): Promise<SheetBook> {
  const book = await openBook()
  const names = distinctClassNames(book)
  const classes = book.classes.map(({ id, name }) => {
    const pupils = pupilsOf(book, id)
    const markOf = namesakeMarks(pupils)
    const rows = pupils.map((pupil, i) => ({
      sbd: String(i + 1).padStart(6, '0'),
      name: pupil.name,
      mark: markOf(pupil),
      cls: name,
      code: pupil.code,
      pupil: pupil.id,
    }))
    return { name: names.get(id)!, rows }
  })
  return {
    classes: classes.filter(({ rows }) => rows.length),
    takeScores(exam, marks, mistaken) {
      let unknown: SheetMark[] = []
      editBook((now) => {
        const entered = enterSheetScores(now, exam, marks, mistaken)
        unknown = entered.unknown
        return entered.book
      })
      return unknown
    },
  }
}
