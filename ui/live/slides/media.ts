import type { DBSchema } from 'idb'
import { fromBase64, toBase64 } from '../../common/bytes'
import { openDatabase } from '../../common/database'
import { FNV_START, fnvStep } from '../../common/fnv'
import type { SlideDeck } from './deck'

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
/** Of a video, what its name is made of. */
const HEAD = 1024 * 1024

type Bytes = Uint8Array<ArrayBuffer>

/** The same video has the same name again, so nothing is stored twice. */
function nameOf(size: number, head: Uint8Array): string {
  let hash = FNV_START
  for (let i = 0; i < Math.min(HEAD, head.length); i += 16) hash = fnvStep(hash, head[i])
  return `${NAME}${size.toString(36)}-${(hash >>> 0).toString(36)}`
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

function keep(pieces: Bytes[], type: string): string {
  const file = new Blob(pieces, { type })
  const name = nameOf(file.size, pieces[0] ?? new Uint8Array())
  if (!kept.has(name)) {
    kept.set(name, file)
    keepForRestart(name, file).catch((error) => console.error('videos', error))
  }
  return name
}

/** Answers the name under which a slide shows it. The file itself may be gone tomorrow. */
export const keepVideo = async (file: Blob): Promise<string> =>
  keep([new Uint8Array(await file.arrayBuffer())], file.type || 'video/mp4')

const OWN_VIDEO = /^data:(video\/(?:mp4|webm|quicktime));base64,/
/** So many letters are read at once; four are three bytes. */
const LETTERS = 4 * 1024 * 1024

function keepWritten(type: string, length: number, read: (from: number, to: number) => string): string {
  const pieces: Bytes[] = []
  for (let at = 0; at < length; at += LETTERS)
    pieces.push(fromBase64(read(at, Math.min(length, at + LETTERS))))
  return keep(pieces, type)
}

/** The name of a video that a file brings: its data, or a name from before. Undefined for anything else. */
export function readVideo(src: string): string | undefined {
  const start = OWN_VIDEO.exec(src.slice(0, 60))
  if (!start) return /^media:[\da-z]+-[\da-z]+$/.test(src) ? src : undefined
  const [{ length }, type] = start
  try {
    return keepWritten(type, src.length - length, (from, to) => src.slice(length + from, length + to))
  } catch {
    return undefined
  }
}

const QUOTE = 34
const COLON = 58

/** The text of a long document, with the names of its videos in their places. */
export function takeOutVideos(file: Bytes): string {
  const decoder = new TextDecoder()
  const ascii = (from: number, to: number) => decoder.decode(file.subarray(from, to))
  let text = ''
  let from = 0
  const stream = new TextDecoder()
  for (let quote = file.indexOf(QUOTE); quote >= 0; quote = file.indexOf(QUOTE, quote + 1)) {
    if (file[quote + 5] !== COLON) continue
    const start = OWN_VIDEO.exec(ascii(quote + 1, quote + 61))
    if (!start) continue
    const data = quote + 1 + start[0].length
    const end = file.indexOf(QUOTE, data)
    const name = keepWritten(start[1], end - data, (at, to) => ascii(data + at, data + to))
    text += stream.decode(file.subarray(from, quote + 1), { stream: true }) + name
    from = end
    quote = end
  }
  return text + stream.decode(file.subarray(from))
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

/** Their names tell their sizes. */
export const videoBytes = (deck: SlideDeck): number =>
  [...videosOf(deck)].reduce((sum, name) => sum + Number.parseInt(name.slice(NAME.length), 36), 0)

const base64Length = (size: number) => 4 * Math.ceil(size / 3)

/** The text of a document as its file keeps it: with its videos in place of their names, and then as bytes. */
export async function withVideos(text: string, deck: SlideDeck | undefined): Promise<string | Bytes> {
  const videos = new Map<string, Blob>()
  for (const name of deck ? videosOf(deck) : []) {
    const file = await videoOf(name)
    if (file) videos.set(name, file)
  }
  if (!videos.size) return text
  const encoder = new TextEncoder()
  const pieces = text.split(/(?<="src":")(media:[\da-z]+-[\da-z]+)(?=")/).map((piece) => {
    const video = videos.get(piece)
    return { video, start: encoder.encode(video ? `data:${video.type};base64,` : piece) }
  })
  const sum = pieces.reduce((all, { video, start }) => all + start.length + base64Length(video?.size ?? 0), 0)
  const file = new Uint8Array(sum)
  let at = 0
  for (const { video, start } of pieces) {
    file.set(start, at)
    at += start.length
    for (let from = 0; video && from < video.size; from += (LETTERS / 4) * 3) {
      const part = new Uint8Array(await video.slice(from, from + (LETTERS / 4) * 3).arrayBuffer())
      at += encoder.encodeInto(toBase64(part), file.subarray(at)).written
    }
  }
  return file
}
