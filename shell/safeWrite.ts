import { open, realpath, rename, rm } from 'node:fs/promises'
import { setTimeout as wait } from 'node:timers/promises'

const writing = new Map<string, Promise<void>>()

/**
 * Writes a file beside its place and moves it there, so that whoever stops us in between leaves the old
 * file or the new one, whole. Writes to one path follow each other in order.
 */
export async function writeSafely(path: string, data: string | Uint8Array, mode?: number): Promise<void> {
  const write = (writing.get(path) ?? Promise.resolve()).catch(() => {}).then(() => replace(path, data, mode))
  writing.set(path, write)
  try {
    await write
  } finally {
    if (writing.get(path) === write) writing.delete(path)
  }
}

async function replace(path: string, data: string | Uint8Array, mode?: number): Promise<void> {
  // A link stays a link: its file is replaced.
  const target = await realpath(path).catch(() => path)
  const temporary = `${target}.tmp`
  try {
    const file = await open(temporary, 'w', mode)
    try {
      await file.writeFile(data)
      await file.sync()
    } finally {
      await file.close()
    }
    await moveOver(temporary, target)
  } catch (error) {
    await rm(temporary, { force: true }).catch(console.error)
    throw error
  }
}

/** On Windows a virus scanner holds a new file for a moment; who holds it longer is told of. */
async function moveOver(from: string, to: string): Promise<void> {
  for (let tries = 1; ; tries++) {
    try {
      return await rename(from, to)
    } catch (error) {
      if (process.platform !== 'win32' || tries === 10) throw error
      await wait(50)
    }
  }
}
