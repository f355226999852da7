import type { Dirent } from 'node:fs'
import { access, copyFile, link, mkdir, readdir, rm, stat, statfs } from 'node:fs/promises'
import { join } from 'node:path'
import { readRecord } from './config'
import { moveTo, writeSafely } from './safeWrite'

/** An engine whose disk fills up while it writes deletes all databases. */
const LEAST_ROOM = 100 * 1024 * 1024

export async function hasRoom(userData: string): Promise<boolean> {
  const { bavail, bsize } = await statfs(userData)
  return bavail * bsize > LEAST_ROOM
}

/** On Windows the engine's last processes may hold a file for a moment. */
const removeFolder = (path: string) => rm(path, { recursive: true, force: true, maxRetries: 5 })

/**
 * Copies of the page's databases, which hold the question bank, the class book and all else: an engine that finds its
 * files damaged, after a power cut say, begins with empty ones. A copy is made while no engine runs, and replaces the
 * one before only when the next start has found everything.
 */
export function databaseCopies(userData: string, profile: string) {
  const own = join(profile, 'Default', 'IndexedDB')
  const copies = join(userData, 'databases')
  const latest = join(copies, 'latest')
  const sound = join(copies, 'sound')
  const namesFile = join(copies, 'names.json')

  async function copy(): Promise<void> {
    const making = join(copies, 'making')
    try {
      await access(own)
      await removeFolder(making)
      await copyFolder(own, making)
      await removeFolder(latest)
      await moveTo(making, latest)
    } catch (error) {
      await removeFolder(making).catch(() => {})
      // There is none before the first end, nor on a full disk.
      if ((error as NodeJS.ErrnoException).code !== 'ENOENT') console.error('databases', error)
    }
  }

  return {
    copy,

    /** After an end that left no time for it. */
    copyIfMissing: (): Promise<void> => access(latest).catch(copy),

    async check(names: readonly string[]): Promise<number> {
      const before = await readRecord(namesFile)
      if (Object.keys(before).some((name) => !names.includes(name))) {
        const copied = await stat(sound).catch(() => undefined)
        if (copied) return copied.mtimeMs
      }
      if (!(await succeeds(access(latest)))) return 0
      await removeFolder(sound)
      await moveTo(latest, sound)
      await writeSafely(namesFile, JSON.stringify(Object.fromEntries(names.map((name) => [name, true]))))
      return 0
    },

    async restore(): Promise<void> {
      await access(sound)
      // What was written since the damage stays on the disk, for whoever can read it.
      const replaced = join(copies, 'replaced')
      await removeFolder(replaced)
      await succeeds(moveTo(own, replaced))
      await moveTo(sound, own)
      await removeFolder(latest)
      await rm(namesFile, { force: true })
    },
  }
}

async function copyFolder(from: string, to: string): Promise<void> {
  await mkdir(to, { recursive: true })
  const copyEntry = async (entry: Dirent) => {
    const [source, target] = [join(from, entry.name), join(to, entry.name)]
    if (entry.isDirectory()) return copyFolder(source, target)
    // These never change once they are there, and may take gigabytes: both folders name the same file.
    const isFinal = /\.ldb$|\.blob[\\/]/.test(source)
    if (isFinal && (await succeeds(link(source, target)))) return
    await copyFile(source, target)
  }
  await Promise.all((await readdir(from, { withFileTypes: true })).map(copyEntry))
}

const succeeds = (work: Promise<unknown>): Promise<boolean> =>
  work.then(
    () => true,
    () => false,
  )
