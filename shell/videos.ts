import { createHash, type Hash, randomBytes } from 'node:crypto'
import { access, type FileHandle, mkdir, open, readdir, rm, stat, utimes } from 'node:fs/promises'
import { join } from 'node:path'
import type { Handlers } from '../bridge/request'
import type { videos } from '../bridge/videos'
import { type Letters, lettersIn, videoFile, videoName } from '../ui/common/videoText'
import { fileAdvice } from './fileAdvice'
import { moveTo } from './safeWrite'

/** Videos of documents that were closed lie here so long. */
const KEPT_MS = 14 * 24 * 60 * 60 * 1000
/** And take no more room than this, some ten lessons; those unused for longest go first. */
const MOST_KEPT = 1024 ** 3
/** Read and written at once; in base64 it must come out even. */
const PART = 3 * 1024 * 1024

export interface VideoStore {
  /** Stores a video out of a document's file and answers its name. */
  keep(type: string, letters: Letters): Promise<string>
  /** The name alone. */
  nameOf(type: string, letters: Letters): Promise<string>
  /** The video as a document's file holds it; nothing when it is gone. */
  read(name: string): Promise<Letters | undefined>
  handlers: Handlers<typeof videos>
}

/** A video on its way in. */
interface Incoming {
  path: string
  file: FileHandle
  hash: Hash
  size: number
}

const nameBy = (type: string, size: number, hash: Hash) =>
  videoName(type, size, hash.digest('hex').slice(0, 24))

/**
 * The videos of all documents that were open lately, each once. `addressOf` shows a file of the folder to
 * the page; `unsaved` is the document that waits for its user, however long the holidays are.
 */
export function videoStore(
  folder: string,
  addressOf: (file: string) => string,
  unsaved: () => Promise<string | null>,
): VideoStore {
  const incoming = new Map<string, Promise<Incoming>>()
  const tidied = tidy(folder, unsaved).catch(() => {})

  async function begin(): Promise<Incoming> {
    await mkdir(folder, { recursive: true })
    const path = join(folder, `${randomBytes(8).toString('hex')}.part`)
    return { path, file: await open(path, 'wx'), hash: createHash('sha256'), size: 0 }
  }

  async function add(video: Incoming, bytes: Uint8Array): Promise<void> {
    video.hash.update(bytes)
    video.size += bytes.length
    await video.file.writeFile(bytes)
  }

  async function finish({ path, file, hash, size }: Incoming, type: string): Promise<string> {
    await file.close()
    const name = nameBy(type, size, hash)
    // It would take an old one away that has just come anew.
    await tidied
    await moveTo(path, join(folder, videoFile(name)!))
    return name
  }

  async function giveUp({ path, file }: Incoming): Promise<void> {
    await file.close().catch(() => {})
    await rm(path, { force: true })
  }

  return {
    async keep(type, letters) {
      const video = await begin()
      try {
        for await (const part of letters) await add(video, Buffer.from(lettersIn(part), 'base64'))
        return await finish(video, type)
      } catch (error) {
        await giveUp(video)
        throw error
      }
    },

    async nameOf(type, letters) {
      const hash = createHash('sha256')
      let size = 0
      for await (const part of letters) {
        const bytes = Buffer.from(lettersIn(part), 'base64')
        hash.update(bytes)
        size += bytes.length
      }
      return nameBy(type, size, hash)
    },

    async read(name) {
      const path = join(folder, videoFile(name) ?? '')
      const file = await open(path).catch((error) => {
        if (error.code === 'ENOENT') return undefined
        // One that is only locked must not be missing in the document's file.
        throw error
      })
      if (!file) return undefined
      const now = new Date()
      await utimes(path, now, now).catch(() => {})
      return lettersOf(file)
    },

    handlers: {
      async addVideo({ id, bytes, type }) {
        const opening = incoming.get(id) ?? begin()
        incoming.set(id, opening)
        try {
          const video = await opening
          await add(video, bytes)
          if (type === undefined) return {}
          incoming.delete(id)
          return { name: await finish(video, type) }
        } catch (error) {
          incoming.delete(id)
          await opening.then(giveUp).catch(() => {})
          return { fault: fileAdvice(error) }
        }
      },
      async videoAddress(name) {
        const file = videoFile(name)
        const isThere =
          file &&
          (await access(join(folder, file)).then(
            () => true,
            () => false,
          ))
        return isThere ? addressOf(file) : null
      },
    },
  }
}

async function* lettersOf(file: FileHandle): Letters {
  try {
    for (let isLast = false; !isLast; ) {
      const part = Buffer.allocUnsafe(PART)
      let length = 0
      while (length < PART && !isLast) {
        const { bytesRead } = await file.read(part, length, PART - length)
        length += bytesRead
        isLast = bytesRead === 0
      }
      yield Buffer.from(part.toString('base64', 0, length), 'latin1')
    }
  } finally {
    await file.close()
  }
}

/** At the start no document is open yet. */
async function tidy(folder: string, unsaved: () => Promise<string | null>): Promise<void> {
  const files = await Promise.all(
    (await readdir(folder)).map(async (name) => ({ name, ...(await sizeAndUse(join(folder, name))) })),
  )
  let all = 0
  const old = files
    .sort((a, b) => b.used - a.used)
    .filter(({ size, used }) => {
      all += size
      return all > MOST_KEPT || Date.now() - used > KEPT_MS
    })
  if (!old.length) return
  const left = (await unsaved()) ?? ''
  for (const { name } of old) if (!left.includes(name)) await rm(join(folder, name), { force: true })
}

async function sizeAndUse(path: string): Promise<{ size: number; used: number }> {
  const { size, mtimeMs } = await stat(path)
  return { size, used: mtimeMs }
}
