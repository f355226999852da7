import { hasScore } from './scores'
import { foldClassName, isSameName } from './texts'
import type { BookStudent, BookTest, ClassBook, UnmatchedResult } from './types'

export interface Asked {
  test: BookTest
  result: UnmatchedResult
}

/**
 * Results whose whole name only one pupil of the exam's classes has, and no other result: mostly the pupil wrote the
 * class of the school in place of the centre's. The teacher says so, once for all.
 */
export function likelyOwners(
  { classes, students, tests }: ClassBook,
  asked: readonly Asked[],
): (Asked & { pupil: BookStudent })[] {
  const known = new Map(classes.map(({ id, name }) => [foldClassName(name), id]))
  return asked.flatMap((one) => {
    const { name, cls } = one.result
    const here = tests.filter(({ examCode }) => examCode === one.test.examCode)
    const [pupil, ...others] = students.filter(
      (pupil) => isSameName(pupil.name, name) && here.some(({ classId }) => classId === pupil.classId),
    )
    const isOnly = asked.every(
      (other) =>
        other === one || other.test.examCode !== one.test.examCode || !isSameName(other.result.name, name),
    )
    const ofOther = known.get(foldClassName(cls))
    if (!pupil || others.length || !isOnly || (ofOther && ofOther !== pupil.classId)) return []
    return here.some((test) => hasScore(test, pupil.id)) ? [] : { ...one, pupil }
  })
}
