import type { DBSchema } from 'idb'
import { storeChanges } from '../../common/closing'
import { openDatabase } from '../../common/database'
import { workOfTab } from '../../common/tabWork'
import { type AiImport, aiImport } from './aiImport'
import { addSources } from './attachFigures'

interface DraftSchema extends DBSchema {
  /** One in each tab, under its name; each file under that and its own. */
  work: { key: string; value: Omit<AiImport, 'sources' | 'report'> }
  files: { key: [tab: string, file: string]; value: File }
}

const NAME = 'tesselo-ai-import'
/** Under this there was one for all tabs. */
const ONLY = 'draft'

const database = openDatabase<DraftSchema>(NAME, 2, {
  title: 'Đề đang nhập',
  async upgrade(db, transaction) {
    if (!db.objectStoreNames.contains('work')) db.createObjectStore('work')
    if (!db.objectStoreNames.contains('files')) db.createObjectStore('files')
    const files = transaction.objectStore('files')
    const before = await files.getAll()
    await files.clear()
    for (const file of before) await files.put(file, [ONLY, file.name])
  },
})

const tab = workOfTab(NAME, ONLY, () =>
  database.transact(['work'], 'readonly', (transaction) => transaction.objectStore('work').getAllKeys()),
)

const filesOf = (name: string) => IDBKeyRange.bound([name], [name, []])

let stored = aiImport.get()

/** Nothing is worth keeping before there are questions. */
const isWaiting = (): boolean => {
  const { items, sources } = aiImport.get()
  return items !== stored.items || (items.length > 0 && sources !== stored.sources)
}

async function store(): Promise<void> {
  const now = aiImport.get()
  const { sources, report: _, ...work } = now
  const own = await tab.name()
  await database.transact(['work', 'files'], 'readwrite', async (transaction) => {
    const works = transaction.objectStore('work')
    const files = transaction.objectStore('files')
    if (!work.items.length) await Promise.all([works.delete(own), files.delete(filesOf(own))])
    else {
      await works.put(work, own)
      // They are large, and seldom change.
      if (sources === stored.sources && stored.items.length) return
      await files.delete(filesOf(own))
      for (const { name, content } of sources)
        await files.put(new File([content], name, { type: content.type }), [own, name])
    }
  })
  stored = now
}

storeChanges(aiImport, { isWaiting, store })

let isRead = false

/** What was read and corrected before the program was closed; answers whether there is anything. */
export async function readDraft(): Promise<boolean> {
  if (isRead || aiImport.get().items.length) return false
  isRead = true
  const own = await tab.find()
  const [work, files] = await database.transact(['work', 'files'], 'readonly', (transaction) =>
    Promise.all([
      transaction.objectStore('work').get(own),
      transaction.objectStore('files').getAll(filesOf(own)),
    ]),
  )
  if (!work || aiImport.get().items.length) return false
  aiImport.set(work)
  stored = aiImport.get()
  await addSources(files)
  return true
}
