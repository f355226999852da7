import type { DBSchema, IDBPObjectStore } from 'idb'
import { openDatabase } from '../common/database'
import { newId } from '../common/newId'

interface AutosaveSchema extends DBSchema {
  record: { key: string; value: string }
}

const database = openDatabase<AutosaveSchema>('qor-autosave', 1, {
  title: 'Bản dự phòng',
  upgrade: (db) => void db.createObjectStore('record'),
})

const read = <Result>(
  work: (records: IDBPObjectStore<AutosaveSchema, ['record'], 'record', 'readonly'>) => Promise<Result>,
): Promise<Result> =>
  database.transact(['record'], 'readonly', (transaction) => work(transaction.objectStore('record')))

/** Committed at once: the page may be gone before it would hear that the change was taken. */
const change = (
  work: (records: IDBPObjectStore<AutosaveSchema, ['record'], 'record', 'readwrite'>) => Promise<unknown>,
): Promise<boolean> =>
  database.transact(['record'], 'readwrite', async (transaction) => {
    const done = work(transaction.objectStore('record'))
    transaction.commit()
    await done
    return true
  })

/** Of this tab's copy, known to the tab also when it is loaded anew. */
const NAME = 'qor-autosave'
/** A page that is loaded anew may come a moment before the old one has let go. */
const LETTING_GO_MS = 1000

/** While a tab is open it holds its name, so that no other takes its document for one that was left. */
function hold(name: string, signal?: AbortSignal): Promise<boolean> {
  const options = signal ? { signal } : { ifAvailable: true }
  return new Promise((resolve) => {
    navigator.locks
      .request(`${NAME} ${name}`, options, (lock) => {
        resolve(lock !== null)
        return lock && new Promise(() => {})
      })
      .catch(() => resolve(false))
  })
}

/** The name of what this tab stored before it was loaded anew, else of what a closed tab left, else a new one. */
async function findName(): Promise<string> {
  // A page that came over an open line can't tell its tabs apart.
  if (!navigator.locks) return 'recover'
  const left = await read((records) => records.getAllKeys())
  const own = sessionStorage.getItem(NAME)
  if (own && left.includes(own) && (await hold(own, AbortSignal.timeout(LETTING_GO_MS)))) return own
  for (const name of left) if (await hold(name)) return name
  const name = newId()
  await hold(name)
  return name
}

let found: Promise<string> | undefined

async function ownName(): Promise<string> {
  found ??= findName()
  try {
    const name = await found
    sessionStorage.setItem(NAME, name)
    return name
  } catch (error) {
    found = undefined
    throw error
  }
}

/** The autosave of the web build, one for each tab: a document with pictures outgrows the settings store. */
export const webAutosave = {
  writeAutosave: (record: string): Promise<boolean> =>
    ownName()
      .then((name) => change((records) => records.put(record, name)))
      .catch(() => false),

  readAutosave: (): Promise<string | null> =>
    ownName()
      .then((name) => read((records) => records.get(name)))
      .then((record) => record ?? null)
      .catch(() => null),

  clearAutosave: (): Promise<boolean> =>
    ownName()
      .then((name) => change((records) => records.delete(name)))
      .catch(() => false),
}
