import { isDay } from '../../common/dates'
import { groupBy } from '../../common/groupBy'
import { foldText } from '../../common/vietnamese'
import { normalizeStudentCode } from './codes'
import { foldClassName, givenName, isSameName } from './texts'
import type { BookStudent, ClassBook, UnmatchedResult } from './types'

/** What somebody has written of themselves, or a list tells of them. */
export interface Somebody {
  name: string
  code?: string
  cls?: string
  /** A day. */
  dob?: string
}

/** The pupil who is meant; "ask" where it may be one of several. */
export type Meant = BookStudent | 'ask' | 'nobody'

const only = (pupils: readonly BookStudent[]): Meant => (pupils.length > 1 ? 'ask' : (pupils[0] ?? 'nobody'))

/** A pupil of "Toán 9A" writes "9A": the centre has put the subject before it. */
const isWithoutSubject = (typed: string, own: string) =>
  /^\d/.test(typed) && own.endsWith(typed) && /\D$/.test(own.slice(0, -typed.length))

/** Says of a name, a code, a class and a birthday who of the book it is. */
export function pupilFinder({ students, classes }: Pick<ClassBook, 'students' | 'classes'>) {
  const byCode = groupBy(students, ({ code }) => normalizeStudentCode(code))
  const byName = groupBy(students, ({ name }) => foldText(name))
  const classNames = new Map(classes.map(({ id, name }) => [id, foldClassName(name)]))
  const known = new Set(classNames.values())
  return ({ name, code = '', cls = '', dob = '' }: Somebody): Meant => {
    const called = (byName.get(foldText(name)) ?? []).filter((pupil) => isSameName(pupil.name, name))
    const typedCode = normalizeStudentCode(code)
    const coded = (typedCode && byCode.get(typedCode)) || []
    const agreeing = coded.filter((pupil) => !name.trim() || called.includes(pupil))
    if (agreeing.length) return only(agreeing)
    // A code that was passed on, or mistyped: a full name that is another pupil's counts more.
    const typedClass = foldClassName(cls)
    const isOfClass = ({ classId }: BookStudent) => {
      const own = classNames.get(classId)
      if (!typedClass || !own || own === typedClass) return true
      return !known.has(typedClass) && isWithoutSubject(typedClass, own)
    }
    const isBornThen = (pupil: BookStudent) => !isDay(dob) || !isDay(pupil.dob) || pupil.dob === dob
    const named = called.filter(isOfClass).filter(isBornThen)
    if (named.length) return only(named)
    return only(coded.filter((pupil) => foldText(givenName(pupil.name)) === foldText(givenName(name))))
  }
}

/** A result without a pupil may be that of an absent one, who gets no 0 before it is known whose it is. */
export const mayBeOf = (pupil: BookStudent, result: Pick<UnmatchedResult, 'name'>): boolean =>
  isSameName(givenName(result.name), givenName(pupil.name))
