import { randomBytes } from 'node:crypto'
import type { BigIntStats } from 'node:fs'
import { access, constants, open, readdir, realpath, rename, rm, stat, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'

const working = new Map<string, Promise<unknown>>()

/** Whatever is done to one path follows in order. */
export async function inTurn<Result>(path: string, work: () => Promise<Result>): Promise<Result> {
  const done = (working.get(path) ?? Promise.resolve()).catch(() => {}).then(work)
  working.set(path, done)
  try {
    return await done
  } finally {
    if (working.get(path) === done) working.delete(path)
  }
}

/** Settles when nothing is being written any more. */
export async function allWritten(): Promise<void> {
  while (working.size) await Promise.allSettled(working.values())
}

/** What is written: pieces come one after another, so that a long file never stands in the memory. */
export type FileData = string | Uint8Array | AsyncIterable<Uint8Array>

/** Changes whenever the file does: to read a long one again for that takes a while. */
export const markOf = ({ ino, size, mtimeNs }: BigIntStats): string => [ino, size, mtimeNs].join()

/**
 * Writes a file beside its place and moves it there, so that whoever stops us in between leaves the old
 * file or the new one, whole. It keeps the rights of the old one unless others are given. Answers its mark.
 */
export const writeSafely = (path: string, data: FileData, mode?: number): Promise<string> =>
  inTurn(path, () => replace(path, data, mode))

/** Takes the file away, also one that is still being written. */
export const removeSafely = (path: string): Promise<void> => inTurn(path, () => rm(path, { force: true }))

async function replace(path: string, data: FileData, mode?: number): Promise<string> {
  // A link stays a link: its file is replaced.
  const target = await realpath(path).catch(() => path)
  const before = await stat(target).catch(() => undefined)
  // Moving another file over it would need no right to write it.
  if (before && !(await isWritable(target, before.mode)))
    throw Object.assign(new Error('The file is read-only.'), { code: 'READ_ONLY' })
  const temporary = placeBeside(target)
  const file = await open(temporary, 'wx', mode)
  let mark: string
  try {
    try {
      await writeFile(file, data)
      if (before && mode === undefined) {
        // Who may not give the file to its owner keeps it in its group at least.
        await file
          .chown(before.uid, before.gid)
          .catch(() => file.chown(-1, before.gid))
          .catch(() => {})
        // Sticks and shares that another user has mounted have the same rights for all their files.
        await file.chmod(before.mode).catch(() => {})
      }
      await file.sync()
      mark = markOf(await file.stat({ bigint: true }))
    } finally {
      await file.close()
    }
    await moveTo(temporary, target)
    return mark
  } catch (error) {
    await rm(temporary, { force: true }).catch(console.error)
    throw error
  }
}

/** The administrator may write everything, and still means read-only files to stay. */
const isWritable = (path: string, mode: number): Promise<boolean> =>
  access(path, constants.W_OK).then(
    () => (mode & 0o222) !== 0,
    () => false,
  )

const TEMPORARY = /^tesselo-[0-9a-f]{12}\.tmp$/
const DAY_MS = 24 * 60 * 60 * 1000
const tidied = new Set<string>()

/** A place of our own on the same disk: other programs may be writing the same file, and long names leave no room. */
export function placeBeside(path: string): string {
  const folder = dirname(path)
  if (!tidied.has(folder)) {
    tidied.add(folder)
    removeLeftovers(folder).catch(() => {})
  }
  return join(folder, `tesselo-${randomBytes(6).toString('hex')}.tmp`)
}

/** What killed programs have left; anything younger may still be in the making, perhaps on another computer. */
async function removeLeftovers(folder: string): Promise<void> {
  for (const name of await readdir(folder)) {
    if (!TEMPORARY.test(name)) continue
    const path = join(folder, name)
    if (Date.now() - (await stat(path)).mtimeMs > DAY_MS) await rm(path, { recursive: true, force: true })
  }
}

/** A file that can't be read any more makes room for a new one, and may yet be asked for. */
export const layAside = (path: string): Promise<void> =>
  inTurn(path, () =>
    moveTo(path, path.replace(/(\.\w+)?$/, `-${new Date().toISOString().replace(/\D/g, '')}$1`)),
  )

/** On Windows a virus scanner holds a new file, or the folder around it, for a moment; who holds it longer is told of. */
export async function moveTo(from: string, to: string): Promise<void> {
  for (let tries = 1; ; tries++) {
    try {
      return await rename(from, to)
    } catch (error) {
      const isHeld = ['EPERM', 'EACCES', 'EBUSY'].includes((error as NodeJS.ErrnoException).code ?? '')
      if (process.platform !== 'win32' || !isHeld) throw error
      // The folder has taken the new file, so nothing but a file in use is left as the cause.
      if (tries === 10) throw Object.assign(error as Error, { code: 'EBUSY' })
      await wait(50 * tries)
    }
  }
}
