import { inflateSync } from 'fflate'
import { breather } from './breathe'

/** What the user reads when an archive is refused. */
interface Refusals {
  noArchive: string
  tooLarge: string
}

/** The engine inflates what it is given at once, before anyone can count: 16 MB at most from this much. */
const INFLATE_STEP = 2 ** 14
const MAX_ENTRIES = 20_000

/** Up to here, script is faster than the engine's own decompressor, which answers later. */
const SMALL = 2 ** 15
const MAX_SMALL_INFLATED = 2 ** 20

interface Entry {
  compressed: Uint8Array<ArrayBuffer>
  method: number
  /** As the archive declares it. */
  size: number
}

/** A ZIP archive. Its entries are inflated when they are read, under limits. */
export interface Archive {
  paths: string[]
  /** Undefined for an entry that is missing or damaged; one above the limit throws. */
  bytes(path: string, limit?: number): Promise<Uint8Array<ArrayBuffer> | undefined>
  isSmall(path: string): boolean
  /** A small entry, at once; undefined for any other. */
  smallBytes(path: string): Uint8Array | undefined
}

/** `room` is for all entries together, in bytes. */
export function openArchive(file: Uint8Array<ArrayBuffer>, room: number, refusals: Refusals): Archive {
  const entries = readDirectory(file, refusals)
  let left = room
  const isSmall = (path: string) => (entries.get(path)?.compressed.length ?? SMALL) < SMALL
  return {
    isSmall,
    paths: [...entries.keys()],
    async bytes(path, limit = room) {
      const entry = entries.get(path)
      if (entry && entry.compressed.length > limit) throw new Error(refusals.tooLarge)
      if (entry?.method === 0) return entry.compressed
      if (entry?.method !== 8) return undefined
      const bytes = await inflate(entry.compressed, Math.min(limit, left), refusals.tooLarge)
      left -= bytes?.length ?? 0
      return bytes
    },
    smallBytes(path) {
      const entry = entries.get(path)
      if (!entry || !isSmall(path)) return undefined
      if (entry.method === 0) return entry.compressed
      if (entry.method !== 8) return undefined
      try {
        // Nothing is written beyond the room given here, whatever the archive declares.
        return inflateSync(entry.compressed, {
          out: new Uint8Array(Math.min(entry.size, MAX_SMALL_INFLATED)),
        })
      } catch {
        return undefined
      }
    },
  }
}

/** The archive's own directory, at its end: the headers between the entries may leave sizes out. */
function readDirectory(file: Uint8Array<ArrayBuffer>, refusals: Refusals): Map<string, Entry> {
  const view = new DataView(file.buffer, file.byteOffset, file.byteLength)
  const entries = new Map<string, Entry>()
  try {
    let end = file.length - 22
    while (view.getUint32(end, true) !== 0x06054b50) end--
    const count = view.getUint16(end + 10, true)
    if (count > MAX_ENTRIES) throw new Error(refusals.tooLarge)
    let at = view.getUint32(end + 16, true)
    for (let i = 0; i < count; i++) {
      const nameLength = view.getUint16(at + 28, true)
      const name = new TextDecoder().decode(file.subarray(at + 46, at + 46 + nameLength))
      const header = view.getUint32(at + 42, true)
      const start = header + 30 + view.getUint16(header + 26, true) + view.getUint16(header + 28, true)
      entries.set(name, {
        compressed: file.subarray(start, start + view.getUint32(at + 20, true)),
        method: view.getUint16(at + 10, true),
        size: view.getUint32(at + 24, true),
      })
      at += 46 + nameLength + view.getUint16(at + 30, true) + view.getUint16(at + 32, true)
    }
  } catch (error) {
    // An offset outside the file: this is no archive, or only a part of one.
    throw error instanceof RangeError ? new Error(refusals.noArchive) : error
  }
  return entries
}

/** Counts while it inflates, since the sizes that an archive declares may be lies. */
async function inflate(
  compressed: Uint8Array<ArrayBuffer>,
  limit: number,
  tooLarge: string,
): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const stream = new DecompressionStream('deflate-raw')
  const writer = stream.writable.getWriter()
  // The reader hears of a damaged entry.
  const ignore = () => {}
  for (let at = 0; at < compressed.length; at += INFLATE_STEP)
    writer.write(compressed.subarray(at, at + INFLATE_STEP)).catch(ignore)
  writer.close().catch(ignore)

  const pieces: Uint8Array[] = []
  let size = 0
  const breathe = breather()
  const reader = stream.readable.getReader()
  for (;;) {
    const piece = await reader.read().catch(() => undefined)
    if (!piece) return undefined
    if (piece.done) break
    pieces.push(piece.value)
    size += piece.value.length
    if (size > limit) {
      reader.cancel().catch(ignore)
      throw new Error(tooLarge)
    }
    await breathe()
  }
  const bytes = new Uint8Array(size)
  let at = 0
  for (const piece of pieces) {
    bytes.set(piece, at)
    at += piece.length
  }
  return bytes
}
