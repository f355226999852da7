import type { DBSchema } from 'idb'
import { openDatabase } from '../../common/database'
import { createStore, useStore } from '../../common/store'
import type { QuestionSet } from './questionSet'

/** Names that were typed or came from a file, for classes that the class book doesn't know. */
export interface NameList {
  name: string
  names: readonly string[]
}

interface WheelSchema extends DBSchema {
  sets: { key: string; value: QuestionSet }
  lists: { key: string; value: NameList }
}

const database = openDatabase<WheelSchema>('tesselo-wheel', 1, {
  title: 'Kho dò bài',
  upgrade(db) {
    db.createObjectStore('sets', { keyPath: 'id' })
    db.createObjectStore('lists', { keyPath: 'name' })
  },
})

interface Library {
  /** The newest first. */
  sets: readonly QuestionSet[]
  lists: readonly NameList[]
}

const library = createStore<Library>({ sets: [], lists: [] })
export const useLibrary = (): Library => useStore(library, (now) => now)

export async function readLibrary(): Promise<void> {
  const [sets, lists] = await database.transact(['sets', 'lists'], 'readonly', (transaction) =>
    Promise.all([transaction.objectStore('sets').getAll(), transaction.objectStore('lists').getAll()]),
  )
  library.set({ sets: sets.sort((a, b) => b.created - a.created), lists })
}

type Change = (transaction: {
  sets: { put(set: QuestionSet): Promise<unknown>; delete(id: string): Promise<unknown> }
  lists: { put(list: NameList): Promise<unknown>; delete(name: string): Promise<unknown> }
}) => Promise<unknown>

/** Rejects with words for the user when it couldn't be stored; what was there stays. */
async function change(work: Change): Promise<void> {
  await database.transact(['sets', 'lists'], 'readwrite', (transaction) =>
    work({ sets: transaction.objectStore('sets'), lists: transaction.objectStore('lists') }),
  )
  await readLibrary()
}

export const saveSet = (set: QuestionSet): Promise<void> => change(({ sets }) => sets.put(set))
export const deleteSet = (id: string): Promise<void> => change(({ sets }) => sets.delete(id))
export const saveList = (list: NameList): Promise<void> => change(({ lists }) => lists.put(list))
export const deleteList = (name: string): Promise<void> => change(({ lists }) => lists.delete(name))

/** Sets that a document brings along and this computer doesn't have. */
export async function addMissingSets(brought: readonly QuestionSet[]): Promise<void> {
  await readLibrary()
  const known = new Set(library.get().sets.map(({ id }) => id))
  const missing = brought.filter(({ id }) => !known.has(id))
  if (missing.length) await change(({ sets }) => Promise.all(missing.map((set) => sets.put(set))))
}
