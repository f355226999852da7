import type { PhoneSnapshot } from '../../service/classActions'
import type { OnlineExamEntry } from '../../service/onlineExams'
import { feeMonths } from '../book/fees'
import type { ClassBook } from '../book/types'
import { classPage } from './classPage'

const MOST_EXAMS = 60

/** The class book as the teacher's phone has it. */
export const phoneSnapshot = (book: ClassBook, exams: readonly OnlineExamEntry[]): PhoneSnapshot => ({
  v: 1,
  at: Date.now(),
  teacher: book.settings.teacher,
  school: book.settings.school,
  phone: book.settings.phone,
  classes: book.classes.map(({ id, name, year, subject }) => ({ id, name, year, subject })),
  students: book.students.map((pupil) => {
    const { id, classId, code, name, dob, gender, parent, phone } = pupil
    return { id, classId, code, name, dob, gender, parent, phone, fee: feeMonths(book, pupil) }
  }),
  lessons: book.lessons.map(({ classId, date, marks }) => ({ classId, date, marks })),
  tests: book.tests.map(({ classId, title, date, weight, scores }) => ({
    classId,
    title,
    date,
    weight,
    scores,
  })),
  notices: book.notices ?? [],
  tc: classPage(book),
  exams: exams.slice(0, MOST_EXAMS).map(({ code, token, title, url, created, count, game, classIds }) => ({
    code,
    token,
    title,
    url,
    created,
    count,
    game,
    classIds,
  })),
})
