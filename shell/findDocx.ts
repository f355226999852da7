import { readdir, stat } from 'node:fs/promises'
import { join } from 'node:path'
import type { PickedDocx } from '../bridge/files'

const MOST_FILES = 20_000
const DEEPEST = 9
const SMALLEST = 2000
const LARGEST = 60 * 1024 * 1024

/** Folders of the system and of programs, where no teacher keeps exams. */
const SKIPPED = new Set([
  'windows',
  'program files',
  'program files (x86)',
  'programdata',
  'appdata',
  'system volume information',
  'node_modules',
  'temp',
  'tmp',
  'msocache',
  'recovery',
  'perflogs',
  'intel',
  'amd',
  'nvidia',
  'drivers',
  'onedrivetemp',
])

interface Search {
  /** In bytes. */
  largest?: number
  isStopped?(): boolean
  onFolder?(path: string, found: number): void
}

/**
 * The Word files in a folder and the folders below it, in their listing order; what can't be read is passed over. Old
 * ones, ".doc", are among them: whoever reads them says what to do.
 */
export async function findDocx(
  folder: string,
  { largest = LARGEST, isStopped = () => false, onFolder }: Search = {},
): Promise<PickedDocx[]> {
  const found: PickedDocx[] = []

  async function walk(at: string, depth: number): Promise<void> {
    if (depth > DEEPEST || found.length >= MOST_FILES || isStopped()) return
    onFolder?.(at, found.length)
    const entries = await readdir(at, { withFileTypes: true }).catch(() => [])
    const files = entries.filter((entry) => entry.isFile() && /^(?!~\$).*\.docx?$/i.test(entry.name))
    const described = await Promise.all(files.map(({ name }) => describeFile(join(at, name))))
    for (const file of described) {
      if (file && file.size > SMALLEST && file.size < largest) found.push(file)
    }
    for (const entry of entries) {
      if (entry.isDirectory() && !/^[.$]/.test(entry.name) && !SKIPPED.has(entry.name.toLowerCase())) {
        await walk(join(at, entry.name), depth + 1)
      }
    }
  }

  await walk(folder, 0)
  return found
}

/** Null when the file is gone or closed to us. */
export async function describeFile(path: string): Promise<PickedDocx | null> {
  const info = await stat(path).catch(() => null)
  return info && { path, size: info.size, mtime: info.mtimeMs }
}
