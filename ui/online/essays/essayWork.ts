import type { DBSchema } from 'idb'
import { storeChanges } from '../../common/closing'
import { openDatabase } from '../../common/database'
import { createStore, useStore } from '../../common/store'
import type { EssayExam } from './essayExam'
import type { UnsavedPoints } from './grades'

/** What the teacher has worked on and nobody else knows yet. */
export interface EssayWork {
  /** The exam that is being prepared. */
  exam: EssayExam | null
  /** Whether it's more than what was read. */
  isEdited: boolean
  /** Points and comments that the service doesn't have, by the exam's code. */
  unsaved: Readonly<Record<string, UnsavedPoints>>
}

interface WorkSchema extends DBSchema {
  work: { key: string; value: EssayWork }
}

const KEY = 'work'

const database = openDatabase<WorkSchema>('tesselo-essays', 1, {
  title: 'Đề tự luận đang soạn',
  upgrade(db) {
    db.createObjectStore('work')
  },
})

export const essayWork = createStore<EssayWork>({ exam: null, isEdited: false, unsaved: {} })
export const useEssayWork = <Value>(select: (work: Readonly<EssayWork>) => Value): Value =>
  useStore(essayWork, select)

let stored = essayWork.get()

const isWaiting = (): boolean => essayWork.get() !== stored

async function store(): Promise<void> {
  const now = essayWork.get()
  await database.transact(['work'], 'readwrite', (transaction) =>
    transaction.objectStore('work').put(now, KEY),
  )
  stored = now
}

storeChanges(essayWork, { isWaiting, store })

let reading: Promise<void> | null = null

/** Brings back what was left when the program was closed. */
export function readEssayWork(): Promise<void> {
  reading ??= database
    .transact(['work'], 'readonly', (transaction) => transaction.objectStore('work').get(KEY))
    .then((work) => {
      if (!work || isWaiting()) return
      essayWork.set(work)
      stored = essayWork.get()
    })
  return reading
}
