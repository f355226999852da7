import type { DBSchema } from 'idb'
import { dataUrl, fromBase64 } from '../../common/bytes'
import { openDatabase } from '../../common/database'
import { FNV_START, fnvStep } from '../../common/fnv'
import type { SlideDeck, SlideElement } from './deck'

/**
 * Videos lie beside the deck: it only names them, so neither undo nor the copy against a crash carries them along.
 * A saved file holds them itself; the database keeps them for the case that there is only that copy.
 */
const NAME = 'media:'
const kept = new Map<string, Blob>()
const addresses = new Map<string, string>()

interface MediaSchema extends DBSchema {
  videos: { key: string; value: { name: string; file: Blob; at: number }; indexes: { at: number } }
}

const database = openDatabase<MediaSchema>('tesselo-videos', 1, {
  title: 'Kho video',
  upgrade(db) {
    db.createObjectStore('videos', { keyPath: 'name' }).createIndex('at', 'at')
  },
})

const KEPT_DAYS = 14
const SAMPLES = 20_000

/** The same video has the same name again, so nothing is stored twice. */
function nameOf(bytes: Uint8Array): string {
  let hash = FNV_START
  const step = Math.max(1, Math.floor(bytes.length / SAMPLES))
  for (let i = 0; i < bytes.length; i += step) hash = fnvStep(hash, bytes[i])
  return `${NAME}${bytes.length.toString(36)}-${(hash >>> 0).toString(36)}`
}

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

function keep(bytes: Uint8Array<ArrayBuffer>, type: string): string {
  const name = nameOf(bytes)
  if (!kept.has(name)) {
    const file = new Blob([bytes], { type })
    kept.set(name, file)
    keepForRestart(name, file).catch((error) => console.error('videos', error))
  }
  return name
}

/** Answers the name under which a slide shows it. */
export const keepVideo = async (file: Blob): Promise<string> =>
  keep(new Uint8Array(await file.arrayBuffer()), file.type || 'video/mp4')

const OWN_VIDEO = /^data:(video\/(?:mp4|webm|quicktime));base64,/

/** The name of a video that a file brings: its data, or a name from before. Undefined for anything else. */
export function readVideo(src: string): string | undefined {
  const type = OWN_VIDEO.exec(src.slice(0, 60))
  if (!type) return /^media:[\da-z]+-[\da-z]+$/.test(src) ? src : undefined
  try {
    return keep(fromBase64(src.slice(type[0].length)), type[1])
  } catch {
    return undefined
  }
}

async function videoOf(name: string): Promise<Blob | undefined> {
  const known = kept.get(name)
  if (known) return known
  const stored = await database
    .transact(['videos'], 'readonly', (transaction) => transaction.objectStore('videos').get(name))
    .catch(() => undefined)
  if (stored) kept.set(name, stored.file)
  return stored?.file
}

/** Where a player finds it; null when it is gone. */
export async function videoAddress(name: string): Promise<string | null> {
  const file = await videoOf(name)
  if (!file) return null
  const address = addresses.get(name) ?? URL.createObjectURL(file)
  addresses.set(name, address)
  return address
}

const videosOf = ({ slides }: SlideDeck): Set<string> =>
  new Set(slides.flatMap(({ els }) => els.flatMap(({ src }) => (src?.startsWith(NAME) ? [src] : []))))

/** All videos of a lesson together: with more, its file would be longer than the engine can write. */
export const MOST_VIDEO = 150 * 1024 * 1024

export const videoBytes = (deck: SlideDeck): number =>
  [...videosOf(deck)].reduce((sum, name) => sum + (kept.get(name)?.size ?? 0), 0)

/** The deck as a file keeps it, its videos in it. */
export async function withVideos(deck: SlideDeck): Promise<SlideDeck> {
  const names = [...videosOf(deck)]
  if (!names.length) return deck
  const data = new Map<string, string>()
  for (const name of names) {
    const file = await videoOf(name)
    if (file) data.set(name, await dataUrl(file))
  }
  const fill = (element: SlideElement): SlideElement =>
    element.src && data.has(element.src) ? { ...element, src: data.get(element.src) } : element
  return { ...deck, slides: deck.slides.map((slide) => ({ ...slide, els: slide.els.map(fill) })) }
}
