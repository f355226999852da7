import type { DBSchema } from 'idb'
import { openDatabase } from '../../common/database'
import type { LessonQuestionScript } from '../script/types'

interface Composed extends DBSchema {
  questions: { key: string; value: { key: string; at: number; entry: LessonQuestionScript } }
}

/** Of a lesson that nobody went on with. */
const FORGOTTEN_MS = 30 * 24 * 3600 * 1000

const database = openDatabase<Composed>('qor-composed', 1, {
  title: 'Bài giảng đang soạn',
  upgrade(db) {
    db.createObjectStore('questions', { keyPath: 'key' })
  },
})

/**
 * What an AI composed for lessons that aren't whole yet. A quota may be used up until tomorrow: then the next press
 * goes on behind them.
 */
export const composedQuestions = {
  async get(key: string): Promise<LessonQuestionScript | undefined> {
    const found = await database.transact(['questions'], 'readonly', async (transaction) =>
      transaction.objectStore('questions').get(key),
    )
    return found?.entry
  },

  put: (key: string, entry: LessonQuestionScript): Promise<unknown> =>
    database.transact(['questions'], 'readwrite', async (transaction) =>
      transaction.objectStore('questions').put({ key, at: Date.now(), entry }),
    ),

  /** Their lesson is whole. */
  drop: (keys: readonly string[]): Promise<unknown> =>
    database.transact(['questions'], 'readwrite', async (transaction) => {
      const store = transaction.objectStore('questions')
      for (const { key, at } of await store.getAll())
        if (keys.includes(key) || Date.now() - at > FORGOTTEN_MS) await store.delete(key)
    }),
}
