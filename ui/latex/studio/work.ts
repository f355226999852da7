import type { DBSchema } from 'idb'
import { storeChanges } from '../../common/closing'
import { openDatabase } from '../../common/database'
import { createStore, useStore } from '../../common/store'
import { workOfTab } from '../../common/tabWork'

interface Text {
  source: string
  /** Its file; null for a text that has none. */
  path: string | null
  /** The file's, as it was opened or saved last. */
  version?: string
  /** Whether the text differs from its file. */
  isChanged: boolean
}

/** Data URLs by the names that `\includegraphics` calls them. */
export type Pictures = Readonly<Record<string, string>>

/** What is worked on in the studio; it lives on when that is closed. */
export interface LatexWork extends Text {
  pictures: Pictures
  /** Those that lie beside the file. */
  isBeside: readonly string[]
  /** Other files that the source reads, by the names it calls them. */
  texts: Readonly<Record<string, string>>
  /** Until what was left has been read. */
  isReady: boolean
}

/** What stands in files of its own. */
type Files = Pick<LatexWork, 'pictures' | 'isBeside' | 'texts'>

interface WorkSchema extends DBSchema {
  texts: { key: string; value: Text }
  pictures: { key: string; value: Files }
}

const NAME = 'tesselo-latex'
/** Where tabs can't be told apart. */
const ONLY = 'work'

const database = openDatabase<WorkSchema>(NAME, 1, {
  title: 'Tài liệu LaTeX',
  upgrade(db) {
    db.createObjectStore('texts')
    db.createObjectStore('pictures')
  },
})

const tab = workOfTab(NAME, ONLY, () =>
  database.transact(['texts'], 'readonly', (transaction) => transaction.objectStore('texts').getAllKeys()),
)

export const latexWork = createStore<LatexWork>({
  source: '',
  path: null,
  isChanged: false,
  pictures: {},
  isBeside: [],
  texts: {},
  isReady: false,
})

export const useLatexWork = <Value>(select: (work: Readonly<LatexWork>) => Value): Value =>
  useStore(latexWork, select)

let stored = latexWork.get()

const isTextNew = () => {
  const { source, path, isChanged, version } = latexWork.get()
  return (
    source !== stored.source ||
    path !== stored.path ||
    isChanged !== stored.isChanged ||
    version !== stored.version
  )
}
const areFilesNew = () => {
  const { pictures, isBeside, texts } = latexWork.get()
  return pictures !== stored.pictures || isBeside !== stored.isBeside || texts !== stored.texts
}

storeChanges(latexWork, {
  isWaiting: () => latexWork.get().isReady && (isTextNew() || areFilesNew()),
  async store() {
    const now = latexWork.get()
    const { source, path, version, isChanged, pictures, isBeside, texts } = now
    const name = await tab.name()
    const hasNewFiles = areFilesNew()
    await database.transact(['texts', 'pictures'], 'readwrite', async (transaction) => {
      await transaction.objectStore('texts').put({ source, path, version, isChanged }, name)
      if (hasNewFiles) await transaction.objectStore('pictures').put({ pictures, isBeside, texts }, name)
    })
    stored = now
  },
})

/** Brings back what was left. */
export async function readLatexWork(): Promise<void> {
  if (latexWork.get().isReady) return
  const name = await tab.find()
  const [text, pictures] = await database.transact(['texts', 'pictures'], 'readonly', (transaction) =>
    Promise.all([transaction.objectStore('texts').get(name), transaction.objectStore('pictures').get(name)]),
  )
  stored = { ...latexWork.get(), ...text, ...pictures, isReady: true }
  latexWork.set(stored)
}
