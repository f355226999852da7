import type { AttendanceMark, BookLesson, BookStudent, ClassBook } from './types'

export const lessonOf = ({ lessons }: ClassBook, classId: string, date: string): BookLesson | undefined =>
  lessons.find((lesson) => lesson.classId === classId && lesson.date === date)

/** Who came into the class later wasn't there, unless somebody has said so. */
export const isOwnLesson = (
  { date, marks, times }: BookLesson,
  { id, since = '' }: Pick<BookStudent, 'id' | 'since'>,
): boolean => since <= date || id in marks || id in (times ?? {})

/** Takes attendance of a day; with it the day exists, also when everybody was there. What was marked later stays. */
export function markAttendance(
  book: ClassBook,
  classId: string,
  date: string,
  pupilId?: string,
  mark?: AttendanceMark,
  at = Date.now(),
): ClassBook {
  const before = lessonOf(book, classId, date)
  // Taken again after it was taken back, by whomever, it is the same lesson.
  const lesson = before ?? { id: `${classId} ${date}`, classId, date, marks: {} }
  const next = pupilId ? withMark(lesson, pupilId, mark, at) : lesson
  return {
    ...book,
    lessons: before
      ? book.lessons.map((other) => (other === before ? next : other))
      : [...book.lessons, next],
  }
}

function withMark(
  lesson: BookLesson,
  pupilId: string,
  mark: AttendanceMark | undefined,
  at: number,
): BookLesson {
  if ((lesson.times?.[pupilId] ?? 0) > at) return lesson
  const { [pupilId]: _, ...marks } = lesson.marks
  return {
    ...lesson,
    marks: mark ? { ...marks, [pupilId]: mark } : marks,
    times: { ...lesson.times, [pupilId]: at },
  }
}

/** The day before or after. */
export function dayBeside(date: string, step: 1 | -1): string {
  const day = new Date(`${date}T00:00:00Z`)
  day.setUTCDate(day.getUTCDate() + step)
  return day.toISOString().slice(0, 10)
}
