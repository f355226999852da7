import type { ExamSubmission } from '../../service/actions'
import { scoreOn10 } from '../../service/scores'
import { isPupil, type Owner } from './resultOwners'
import { hasScore } from './scores'
import type { BookTest, TestMeta } from './types'

/** Whether the teacher has typed a mark of an online exam, which no result changes. */
export const isTyped = (test: BookTest, pupilId: string): boolean => {
  const took = test.meta?.[pupilId]
  return hasScore(test, pupilId) && (!took || !!took.own)
}

/** Earlier versions told neither which result a mark came from nor that it was typed: the times tell. */
export function markSources(test: BookTest, subs: readonly ExamSubmission[]): BookTest {
  const sourceOf = (id: string, took: TestMeta): TestMeta => {
    if (took.sub || took.own || took.ab || !hasScore(test, id)) return took
    const score = test.scores[id]
    const alike = subs.filter(
      ({ submitted, started, leaves = 0 }) =>
        submitted && submitted - started === took.sec && leaves === took.lv,
    )
    const source = alike.find((sub) => scoreOn10(sub) === score) ?? alike[0]
    if (!source) return took
    return { ...took, sub: source.id, ...(scoreOn10(source) !== score && { own: 1 }) }
  }
  const { meta } = test
  return meta
    ? {
        ...test,
        meta: Object.fromEntries(Object.entries(meta).map(([id, took]) => [id, sourceOf(id, took)])),
      }
    : test
}

/** The test without marks whose results have turned out to be somebody else's, or nobody's for certain. */
export function withoutLostMarks(test: BookTest, owners: ReadonlyMap<ExamSubmission, Owner>): BookTest {
  const ownerIds = new Map(Array.from(owners, ([sub, owner]) => [sub.id, isPupil(owner) ? owner.id : '']))
  const isLost = (id: string) => {
    const { sub = '', own } = test.meta?.[id] ?? {}
    return !own && (ownerIds.get(sub) ?? id) !== id
  }
  const kept = <T>(record: Record<string, T>) =>
    Object.fromEntries(Object.entries(record).filter(([id]) => !isLost(id)))
  return test.meta ? { ...test, scores: kept(test.scores), meta: kept(test.meta) } : test
}
