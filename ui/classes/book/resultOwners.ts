import { groupBy } from '../../common/groupBy'
import { foldText, spelling } from '../../common/vietnamese'
import type { ExamSubmission } from '../../service/actions'
import { normalizeStudentCode } from './codes'
import { foldClassName, givenName, isSameName } from './texts'
import type { BookStudent, ClassBook } from './types'

type TypedName = Pick<ExamSubmission, 'name' | 'cls' | 'scode'>

/** By what a result is known that belongs to no pupil yet. */
function resultKey({ name = '', cls = '', scode = '' }: Partial<TypedName>): string {
  const code = normalizeStudentCode(scode)
  return code ? `c:${code}` : `n:${spelling(name)}|${foldClassName(cls)}`
}

/** The keys of what was handed in: who wrote at the same time as a namesake is somebody else, who began later tried again. */
export function resultKeys(subs: readonly ExamSubmission[]): Map<ExamSubmission, string> {
  const keys = new Map<ExamSubmission, string>()
  const ends = new Map<string, number[]>()
  // In the order in which they came, nobody's key changes when another one comes.
  const handedIn = subs.flatMap((sub) => (sub.submitted ? [{ sub, end: sub.submitted }] : []))
  for (const { sub, end } of handedIn.sort((a, b) => a.end - b.end)) {
    const key = resultKey(sub)
    const namesakes = ends.get(key) ?? []
    const again = namesakes.findIndex((last) => last <= sub.started)
    const at = again < 0 ? namesakes.length : again
    namesakes[at] = end
    ends.set(key, namesakes)
    keys.set(sub, at ? `${key}#${at + 1}` : key)
  }
  return keys
}

/** Where the book keeps who a result belongs to. */
export const linkKey = (examCode: string, key: string): string => `${examCode}|${key}`

/** Finds who has handed in: by the code, by what the teacher has said, or by a name that only one pupil has. */
export function pupilFinder({ students, classes, links }: ClassBook) {
  const byCode = new Map(students.map((pupil) => [normalizeStudentCode(pupil.code), pupil]))
  const byId = new Map(students.map((pupil) => [pupil.id, pupil]))
  const byName = groupBy(students, ({ name }) => foldText(name))
  const classNames = new Map(classes.map(({ id, name }) => [id, foldClassName(name)]))
  return (examCode: string, sub: TypedName, key = resultKey(sub)): BookStudent | undefined => {
    const { name = '', cls = '', scode = '' } = sub
    const code = normalizeStudentCode(scode)
    const owner = code ? byCode.get(code) : undefined
    // A code that was passed on: the given name tells.
    if (owner && (!name.trim() || foldText(givenName(name)) === foldText(givenName(owner.name)))) return owner
    const linked = byId.get(links[linkKey(examCode, key)])
    if (linked) return linked
    const typed = foldClassName(cls)
    const found = (byName.get(foldText(name)) ?? []).filter((pupil) => {
      const own = classNames.get(pupil.classId)
      return isSameName(pupil.name, name) && (!typed || !own || own === typed)
    })
    if (found.length === 1) return found[0]
    // Older books know those whom the teacher has named without their accents.
    const olderKey = `n:${foldText(name)}|${foldText(cls)}`
    return /^n:[^#]*$/.test(key) ? byId.get(links[linkKey(examCode, olderKey)]) : undefined
  }
}
