import type { DBSchema } from 'idb'
import { storeChanges } from '../common/closing'
import { openDatabase } from '../common/database'
import { createStore } from '../common/store'
import type { MailDraft } from './drafts'

interface LetterSchema extends DBSchema {
  letter: { key: string; value: MailDraft }
}

/** There is one at a time. */
const ONLY = 'now'

const database = openDatabase<LetterSchema>('tesselo-letter', 1, {
  title: 'Thư đang soạn',
  upgrade: (db) => void db.createObjectStore('letter'),
})

/** Tells what the letter says by now: its text is only written out when it's stored. */
let read: (() => MailDraft) | null = null
const changes = createStore({ count: 0 })
let stored = 0

storeChanges(changes, {
  isWaiting: () => changes.get().count !== stored,
  async store() {
    const { count } = changes.get()
    const letter = read?.()
    await database.transact(['letter'], 'readwrite', async (transaction) => {
      const letters = transaction.objectStore('letter')
      await (letter ? letters.put(letter, ONLY) : letters.delete(ONLY))
    })
    stored = count
  },
})

/** The letter that is being written outlives the program, until it's sent or given up. */
export function keepLetter(now: (() => MailDraft) | null): void {
  read = now
  changes.set({ count: changes.get().count + 1 })
}

export const keptLetter = (): Promise<MailDraft | undefined> =>
  database.transact(['letter'], 'readonly', (transaction) => transaction.objectStore('letter').get(ONLY))
