import { isDay } from '../../common/dates'
import type { PhoneOperation } from '../../service/classActions'
import { markAttendance } from '../book/attendance'
import { newStudentCode } from '../book/codes'
import { feeColumn, feeMark, monthColumns, paidAtKey, SCHOOL_MONTHS, setMonthFee } from '../book/fees'
import { movePupils } from '../book/movePupils'
import { changePupil, joining, newPupil, pupilsOf } from '../book/pupils'
import type { AttendanceMark, BookStudent, ClassBook, OperationSource } from '../book/types'

type Operation<Type extends PhoneOperation['type']> = Extract<PhoneOperation, { type: Type }>

/** What came of operations, for the teacher. */
export interface Taken {
  count: number
  /** Months that are paid now. */
  paid: number
  /** Payments without a pupil. */
  stray: number
}

const text = (value: unknown): string => (typeof value === 'string' ? value : '')

const has = (records: readonly { id: string }[], wanted: string) => records.some(({ id }) => id === wanted)

function takeFee(book: ClassBook, { sid, mon, v, at = Date.now() }: Operation<'fee'>): ClassBook {
  if (!SCHOOL_MONTHS.includes(mon)) return book
  const pupil = book.students.find(({ id }) => id === sid)
  const cls = book.classes.find(({ id }) => id === pupil?.classId)
  if (!pupil || !cls)
    return v === 'R' ? { ...book, strayFees: [...(book.strayFees ?? []), { month: mon, at }] } : book
  const column = feeColumn(monthColumns(cls, mon), pupil.extra)?.id ?? ''
  const isPaid = feeMark(pupil.extra[column]) === 'R'
  const isNewer = Number(pupil.extra[paidAtKey(column)]) > at
  return isPaid && (v === 'R' || isNewer)
    ? book
    : setMonthFee(book, sid, mon, v === 'R' || v === 'X' ? v : '')
}

function takePupil(book: ClassBook, { st, at = Date.now() }: Operation<'student'>): ClassBook {
  const then = new Date(Math.min(Number(at) || Date.now(), Date.now()))
  const [id, name, classId] = [text(st.id), text(st.name), text(st.classId)]
  if (!id || !name.trim() || !has(book.classes, classId)) return book
  const fields: Partial<BookStudent> = {
    name,
    dob: text(st.dob),
    gender: st.gender === 'Nam' || st.gender === 'Nữ' ? st.gender : '',
    parent: text(st.parent),
    phone: text(st.phone),
  }
  const known = book.students.find((pupil) => pupil.id === id)
  if (known) {
    const moved = movePupils(book, { ids: [id], from: known.classId, to: classId, withMarks: true }, then)
    return changePupil(moved, id, () => fields)
  }
  const order = Math.max(-1, ...pupilsOf(book, classId).map((pupil) => pupil.order)) + 1
  const pupil = newPupil(classId, order, {
    ...fields,
    ...joining(book, classId, then),
    id,
    code: newStudentCode(book, name),
  })
  return { ...book, students: [...book.students, pupil] }
}

function takeNotice(book: ClassBook, { n, act }: Operation<'notice'>): ClassBook {
  const id = text(n.id)
  if (!id) return book
  const others = (book.notices ?? []).filter((notice) => notice.id !== id)
  if (act === 'del') return { ...book, notices: others }
  // Classes that are gone stay named: without them it would be a notice to everybody.
  const cls = Array.isArray(n.cls) ? n.cls.filter((one) => typeof one === 'string') : []
  const notice = { id, title: text(n.title), body: text(n.body), date: text(n.date), cls, pin: !!n.pin }
  return { ...book, notices: [notice, ...others] }
}

const MARKS: readonly string[] = ['P', 'K', 'M'] satisfies AttendanceMark[]

function takeAttendance(book: ClassBook, operation: Operation<'mark' | 'lesson'>): ClassBook {
  const { type, classId, date, at } = operation
  if (!has(book.classes, classId) || !isDay(date)) return book
  const { sid = '', m = '' } = type === 'mark' ? operation : {}
  if (!has(book.students, sid) || (m && !MARKS.includes(m))) return markAttendance(book, classId, date)
  return markAttendance(book, classId, date, sid, (m as AttendanceMark) || undefined, at)
}

function take(book: ClassBook, operation: PhoneOperation): ClassBook {
  switch (operation.type) {
    case 'fee':
      return takeFee(book, operation)
    case 'student':
      return takePupil(book, operation)
    case 'notice':
      return takeNotice(book, operation)
    case 'mark':
    case 'lesson':
      return takeAttendance(book, operation)
    default:
      return book
  }
}

export const lastTaken = ({ taken }: ClassBook, source: OperationSource): number => taken?.[source] ?? 0

/** Those that the book hasn't had yet. What has no number can't be acknowledged, and is no operation. */
export const newOperations = (
  book: ClassBook,
  operations: unknown,
  source: OperationSource,
): PhoneOperation[] =>
  (Array.isArray(operations) ? operations : []).filter(
    (one) => Number.isSafeInteger(one?.id) && one.id > lastTaken(book, source),
  )

/** The book with what was done on the phone or paid. An operation that makes no sense costs only itself. */
export function takeOperations(
  before: ClassBook,
  operations: readonly PhoneOperation[],
  source: OperationSource,
): { book: ClassBook; taken: Taken } {
  const fresh = newOperations(before, operations, source)
  if (!fresh.length) return { book: before, taken: { count: 0, paid: 0, stray: 0 } }
  let book = before
  let paid = 0
  for (const operation of fresh) {
    try {
      const next = take(book, operation)
      if (operation.type === 'fee' && operation.v === 'R' && next.students !== book.students) paid++
      book = next
    } catch {
      // Nothing of it is told anywhere: it may name a child.
    }
  }
  const last = Math.max(...fresh.map(({ id }) => id))
  const stray = (book.strayFees?.length ?? 0) - (before.strayFees?.length ?? 0)
  return {
    book: { ...book, taken: { ...book.taken, [source]: last } },
    taken: { count: fresh.length, paid, stray },
  }
}
