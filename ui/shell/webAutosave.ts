import type { DBSchema, IDBPObjectStore } from 'idb'
import { openDatabase } from '../common/database'
import { workOfTab } from '../common/tabWork'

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

const tab = workOfTab('qor-autosave', 'recover', () => read((records) => records.getAllKeys()))

/** The autosave of the web build, one for each tab: a document with pictures outgrows the settings store. */
export const webAutosave = {
  writeAutosave: (record: string): Promise<boolean> =>
    tab
      .name()
      .then((name) => change((records) => records.put(record, name)))
      .catch(() => false),

  readAutosave: (): Promise<string | null> =>
    tab
      .name()
      .then((name) => read((records) => records.get(name)))
      .then((record) => record ?? null)
      .catch(() => null),

  clearAutosave: (): Promise<boolean> =>
    tab
      .name()
      .then((name) => change((records) => records.delete(name)))
      .catch(() => false),
}
