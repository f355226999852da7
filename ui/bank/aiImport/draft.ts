import type { DBSchema } from 'idb'
import { storeChanges } from '../../common/closing'
import { openDatabase } from '../../common/database'
import { type AiImport, aiImport } from './aiImport'
import { addSources } from './attachFigures'

interface DraftSchema extends DBSchema {
  work: { key: string; value: Omit<AiImport, 'sources' | 'report'> }
  files: { key: string; value: File }
}

const KEY = 'draft'

const database = openDatabase<DraftSchema>('tesselo-ai-import', 1, {
  title: 'Đề đang nhập',
  upgrade(db) {
    db.createObjectStore('work')
    db.createObjectStore('files')
  },
})

let stored = aiImport.get()

/** Nothing is worth keeping before there are questions. */
const isWaiting = (): boolean => {
  const { items, sources } = aiImport.get()
  return items !== stored.items || (items.length > 0 && sources !== stored.sources)
}

async function store(): Promise<void> {
  const now = aiImport.get()
  const { sources, report: _, ...work } = now
  await database.transact(['work', 'files'], 'readwrite', async (transaction) => {
    const works = transaction.objectStore('work')
    const files = transaction.objectStore('files')
    if (!work.items.length) await Promise.all([works.clear(), files.clear()])
    else {
      await works.put(work, KEY)
      // They are large, and seldom change.
      if (sources === stored.sources && stored.items.length) return
      await files.clear()
      for (const { name, content } of sources)
        await files.put(new File([content], name, { type: content.type }), name)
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
  const [work, files] = await database.transact(['work', 'files'], 'readonly', (transaction) =>
    Promise.all([transaction.objectStore('work').get(KEY), transaction.objectStore('files').getAll()]),
  )
  if (!work || aiImport.get().items.length) return false
  aiImport.set(work)
  stored = aiImport.get()
  await addSources(files)
  return true
}
