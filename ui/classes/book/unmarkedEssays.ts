import { formatDecimal } from '../../common/numbers'
import { scoreOn10 } from '../../service/scores'
import { hasScore } from './scores'
import type { BookStudent, BookTest } from './types'

/** What the service has counted for a pupil whose essays the teacher marks, such as "4/7". */
export const earnedText = ({ essays }: BookTest, pupilId: string): string | undefined =>
  essays?.[pupilId]
    ?.slice(0, 2)
    .map((points) => formatDecimal(Number(points)))
    .join('/')

/** Handed in, with essays that the teacher hasn't marked yet. */
export const isWaiting = (test: BookTest, pupilId: string): boolean =>
  !!test.essays?.[pupilId] && !hasScore(test, pupilId)

/** Earlier versions entered the points of the other questions as if they had been the whole exam. */
function isHalfCounted({ essays, meta, scores }: BookTest, pupilId: string): boolean {
  const earned = essays?.[pupilId]
  // A mark that the teacher has typed for such an exam has no time that was taken.
  const took = meta?.[pupilId]
  return (
    !!earned &&
    !!took &&
    !took.ab &&
    !took.own &&
    scores[pupilId] === scoreOn10({ score: earned[0], max: earned[1] })
  )
}

export interface EssaysToMark {
  /** Who has no mark yet. */
  waiting: string[]
  /** Whose mark seems to lack the essays. */
  doubtful: string[]
}

export function essaysToMark(test: BookTest, pupils: readonly BookStudent[]): EssaysToMark {
  const ids = pupils.map(({ id }) => id)
  return {
    waiting: ids.filter((id) => isWaiting(test, id)),
    doubtful: ids.filter((id) => isHalfCounted(test, id)),
  }
}

/** The teacher has looked at doubtful marks: they go, or stay without being asked about again. */
export function settleMarks(test: BookTest, pupilIds: readonly string[], isKept: boolean): BookTest {
  const without = <T>(record: Record<string, T>) =>
    Object.fromEntries(Object.entries(record).filter(([id]) => !pupilIds.includes(id)))
  return { ...test, scores: isKept ? test.scores : without(test.scores), meta: without(test.meta ?? {}) }
}
