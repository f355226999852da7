import type { DBSchema } from 'idb'
import type { ChapterId } from '../../bank/curriculum/curriculum'
import { openDatabase } from '../../common/database'
import { workOfTab } from '../../common/tabWork'
import type { PracticeTest } from './drawTest'
import { type Answers, type Points, type Score, sumOf } from './score'

/** A test that was handed in. */
export interface PracticeResult extends Pick<PracticeTest, 'id' | 'grade' | 'kind' | 'title'> {
  /** When, in milliseconds. */
  at: number
  seconds: number
  on10: number
  right: number
  byChapter: Score['byChapter']
  questionIds: readonly string[]
}

/** How far a pupil is in a test. */
export interface Progress {
  answers: Answers
  /** The time that was worked, in milliseconds. */
  spent: number
}

/** A test that isn't handed in yet. */
export interface RunningTest extends Progress {
  test: PracticeTest
}

interface PracticeSchema extends DBSchema {
  results: { key: string; value: PracticeResult }
  /** At most one for each tab; its answers are stored apart from its questions, which may hold large pictures. */
  running: { key: string; value: PracticeTest }
  progress: { key: string; value: Progress }
}

const database = openDatabase<PracticeSchema>('tesselo-practice', 1, {
  title: 'Kết quả ôn tập',
  upgrade(db) {
    db.createObjectStore('results', { keyPath: 'id' })
    db.createObjectStore('running')
    db.createObjectStore('progress')
  },
})

const tab = workOfTab('tesselo-practice', 'now', () =>
  database.transact(['running'], 'readonly', (transaction) =>
    transaction.objectStore('running').getAllKeys(),
  ),
)

/** The newest first. */
export const readResults = async (): Promise<PracticeResult[]> =>
  (
    await database.transact(['results'], 'readonly', (transaction) =>
      transaction.objectStore('results').getAll(),
    )
  ).sort((a, b) => b.at - a.at)

export const clearResults = (): Promise<void> =>
  database.transact(['results'], 'readwrite', (transaction) => transaction.objectStore('results').clear())

/** The test that this tab, or one that was closed, has left. */
export async function readRunning(): Promise<RunningTest | null> {
  const name = await tab.find()
  return database.transact(['running', 'progress'], 'readonly', async (transaction) => {
    const test = await transaction.objectStore('running').get(name)
    const progress = await transaction.objectStore('progress').get(name)
    return test && progress ? { ...progress, test } : null
  })
}

export async function keepTest({ test, ...progress }: RunningTest): Promise<void> {
  const name = await tab.name()
  await database.transact(['running', 'progress'], 'readwrite', async (transaction) => {
    await transaction.objectStore('running').put(test, name)
    await transaction.objectStore('progress').put(progress, name)
  })
}

export async function keepProgress(progress: Progress): Promise<void> {
  const name = await tab.name()
  await database.transact(['progress'], 'readwrite', (transaction) =>
    transaction.objectStore('progress').put(progress, name),
  )
}

/** The running test is over; with a result when it was handed in. */
export async function endTest(result?: PracticeResult): Promise<void> {
  const name = await tab.name()
  await database.transact(['results', 'running', 'progress'], 'readwrite', async (transaction) => {
    if (result) await transaction.objectStore('results').put(result)
    await transaction.objectStore('running').delete(name)
    await transaction.objectStore('progress').delete(name)
  })
}

const RECENT_TESTS = 6

/** What was asked in a grade's latest tests. */
export const recentQuestions = (results: readonly PracticeResult[], grade: number): Set<string> =>
  new Set(
    results
      .filter((result) => result.grade === grade)
      .slice(0, RECENT_TESTS)
      .flatMap(({ questionIds }) => questionIds),
  )

/** Fewer points say nothing about a chapter. */
const FEWEST_POINTS = 1
/** A whole test on one chapter brings so many: whoever has mastered it by now isn't held to older tests. */
const ENOUGH_POINTS = 6

export interface ChapterRate {
  id: ChapterId
  /** From 0 to 1. */
  rate: number
}

/** How well each chapter is known by the latest tests, the weakest first. */
export function chapterRates(results: readonly PracticeResult[]): ChapterRate[] {
  const known = new Map<ChapterId, Points>()
  for (const { byChapter } of results)
    for (const [id, points] of Object.entries(byChapter)) {
      const before = known.get(id) ?? { got: 0, max: 0 }
      if (before.max < ENOUGH_POINTS) known.set(id, sumOf([before, points]))
    }
  return [...known]
    .filter(([, { max }]) => max >= FEWEST_POINTS)
    .map(([id, { got, max }]) => ({ id, rate: got / max }))
    .sort((a, b) => a.rate - b.rate)
}
