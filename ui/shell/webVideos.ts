import type { DBSchema } from 'idb'
import type { VideoPart } from '../../bridge/videos'
import { toBase64 } from '../common/bytes'
import { openDatabase } from '../common/database'
import { FNV_START, fnvStep } from '../common/fnv'
import { reasonOf } from '../common/reason'
import { type Letters, videoName } from '../common/videoText'
import { partsOf } from './documentFile'

/** The videos of the web build: in memory, and in a database for whoever left a document unsaved. */
interface VideoSchema extends DBSchema {
  videos: { key: string; value: { name: string; file: Blob; at: number }; indexes: { at: number } }
}

const database = openDatabase<VideoSchema>('tesselo-videos', 1, {
  title: 'Kho video',
  upgrade(db) {
    db.createObjectStore('videos', { keyPath: 'name' }).createIndex('at', 'at')
  },
})

const KEPT_DAYS = 14
const kept = new Map<string, Blob>()
const addresses = new Map<string, string>()
/** Videos on their way in. */
const incoming = new Map<string, { parts: Blob[]; hash: number }>()

const keepForRestart = (name: string, file: Blob) =>
  database.transact(['videos'], 'readwrite', async (transaction) => {
    const videos = transaction.objectStore('videos')
    const now = Date.now()
    for (const old of await videos
      .index('at')
      .getAllKeys(IDBKeyRange.upperBound(now - KEPT_DAYS * 86_400_000)))
      await videos.delete(old)
    await videos.put({ name, file, at: now })
  })

async function videoOf(name: string): Promise<Blob | undefined> {
  const known = kept.get(name)
  if (known) return known
  const stored = await database
    .transact(['videos'], 'readonly', (transaction) => transaction.objectStore('videos').get(name))
    .catch(() => undefined)
  if (stored) kept.set(name, stored.file)
  return stored?.file
}

async function* lettersOf(file: Blob): Letters {
  const encoder = new TextEncoder()
  for await (const part of partsOf(file)) yield encoder.encode(toBase64(part))
}

/** The video as a document's file holds it; nothing when it is gone. */
export async function readVideo(name: string): Promise<Letters | undefined> {
  const file = await videoOf(name)
  return file && lettersOf(file)
}

export const webVideos = {
  async addVideo({ id, bytes, type }: VideoPart): Promise<{ name?: string; fault?: string }> {
    try {
      const video = incoming.get(id) ?? { parts: [], hash: FNV_START }
      incoming.set(id, video)
      video.parts.push(new Blob([bytes]))
      for (let i = 0; i < bytes.length; i += 16) video.hash = fnvStep(video.hash, bytes[i] ?? 0)
      if (type === undefined) return {}
      incoming.delete(id)
      const file = new Blob(video.parts, { type })
      const name = videoName(type, file.size, (video.hash >>> 0).toString(36))
      if (!kept.has(name)) {
        kept.set(name, file)
        keepForRestart(name, file).catch((error) => console.error('videos', error))
      }
      return { name }
    } catch (error) {
      return { fault: reasonOf(error, 'Không đọc được video.') }
    }
  },

  async videoAddress(name: string): Promise<string | null> {
    const file = await videoOf(name)
    if (!file) return null
    const address = addresses.get(name) ?? URL.createObjectURL(file)
    addresses.set(name, address)
    return address
  },
}
