import { createHash } from 'node:crypto'
import { access, mkdir, readFile, rm } from 'node:fs/promises'
import { basename, extname, join } from 'node:path'
import {
  type FileBundle,
  type files,
  LARGE_DOCUMENT,
  type OpenedFile,
  type SavedBundle,
} from '../bridge/files'
import type { Handlers } from '../bridge/request'
import { distinctFileNames, safeFileName } from '../ui/common/fileNames'
import { fileAdvice } from './fileAdvice'
import { describeFile, findDocx } from './findDocx'
import { type Dialogs, type FileFilter, tell } from './host/dialogs'
import { moveTo, placeBeside, writeSafely } from './safeWrite'

const WORD: FileFilter = { name: 'Word (.docx)', extensions: ['docx'] }
const DOCUMENT: FileFilter = { name: 'Tài liệu Tesselo (.mathdoc)', extensions: ['mathdoc'] }

const OPEN_FILTERS: FileFilter[] = [{ name: 'Tài liệu', extensions: ['mathdoc', 'docx'] }, DOCUMENT, WORD]

export interface FileServices {
  dialogs: Dialogs
  openOutside(path: string): void
  /** The file named at the start, once. */
  takePendingFile(): string | undefined
}

/** A document as the editor opens it: a Word file in base64, any other as text. */
async function readDocument(path: string): Promise<OpenedFile> {
  const bytes = await readFile(path)
  if (extname(path).toLowerCase() === '.docx') return { path, content: '', binary: bytes.toString('base64') }
  const file = { path, binary: '', version: versionOf(bytes) }
  return bytes.length > LARGE_DOCUMENT
    ? { ...file, content: '', large: bytes }
    : { ...file, content: bytes.toString() }
}

/** By what the file holds: services that keep folders in step touch files without a change. */
const versionOf = (content: string | Uint8Array): string => createHash('sha256').update(content).digest('hex')

export const readBytes = async (path: string): Promise<Uint8Array<ArrayBuffer> | null> =>
  readFile(path).catch(() => null)

export function fileHandlers({
  dialogs,
  openOutside,
  takePendingFile,
}: FileServices): Handlers<typeof files> {
  /** The folder in which the last bundle of this run was laid. */
  let bundlePlace: string | undefined

  /** Null without a path, and when it failed and the user has been told. */
  async function open<File>(
    path: string | undefined,
    read: (path: string) => Promise<File>,
  ): Promise<File | null> {
    if (!path) return null
    try {
      return await read(path)
    } catch (error) {
      await tell(dialogs, 'Không đọc được file.', fileAdvice(error))
      return null
    }
  }

  /** False when it failed and the user has been told. */
  async function write(path: string, data: string | Uint8Array): Promise<boolean> {
    try {
      await writeSafely(path, data)
      return true
    } catch (error) {
      const usually = 'Có thể file đang mở trong Word. Hãy đóng file rồi thử lại.'
      await tell(dialogs, 'Không ghi được file.', fileAdvice(error, usually))
      return false
    }
  }

  /** A file that another program has changed since is only written over when the user says so. */
  async function askIfChanged(path: string, version: string): Promise<'write' | 'choose' | 'cancel'> {
    const now = await readFile(path).catch(() => null)
    if (!now || versionOf(now) === version) return 'write'
    const answer = await dialogs.ask({
      text: `“${basename(path)}” đã được sửa ở nơi khác.`,
      detail:
        'Sau khi Thầy/cô mở file, một người hoặc một cửa sổ khác đã lưu vào đó. Nếu ghi đè, phần sửa ấy sẽ mất.',
      buttons: ['Lưu thành file khác', 'Ghi đè', 'Hủy'],
    })
    return (['choose', 'write', 'cancel'] as const)[answer]
  }

  return {
    async openFile(kind) {
      const filters = kind === 'docx' ? [WORD] : OPEN_FILTERS
      const [path] = await dialogs.openFiles({ title: 'Mở tài liệu', filters })
      return open(path, readDocument)
    },

    async openText({ name = 'File', exts = ['txt'] }) {
      const [path] = await dialogs.openFiles({ title: 'Mở file', filters: [{ name, extensions: exts }] })
      return open(path, async () => ({ path, content: await readFile(path, 'utf8') }))
    },

    openPath: (path) => open(path, readDocument),
    pendingFile: () => open(takePendingFile(), readDocument),
    readBytes,

    async saveFile({ path, suggestedName, content, version }) {
      const name = `${safeFileName(suggestedName) || 'Tai lieu'}.mathdoc`
      const choose = () => dialogs.saveFile({ place: 'Documents', name, filter: DOCUMENT })
      const answer = path && version ? await askIfChanged(path, version) : 'write'
      if (answer === 'cancel') return null
      let target = answer === 'write' && path ? path : await choose()
      // A document whose place is full, locked or gone needs another one.
      while (target && !(await write(target, content))) target = await choose()
      return target ? { path: target, version: versionOf(content) } : null
    },

    async saveBinary({ suggestedName, ext, filterName, data }) {
      const path = await dialogs.saveFile({
        place: 'Documents',
        name: `${safeFileName(suggestedName) || 'Tai lieu'}.${ext}`,
        filter: { name: filterName || ext.toUpperCase(), extensions: [ext] },
      })
      if (!path || !(await write(path, data))) return null
      openOutside(path)
      return path
    },

    async saveBundle({ folderName, files }) {
      const name = safeFileName(folderName) || 'De thi'
      const place = await dialogs.chooseFolder({
        title: `Chọn nơi lưu thư mục "${folderName || name}"`,
        button: 'Lưu vào đây',
        place: bundlePlace,
      })
      if (!place) return null
      bundlePlace = place
      try {
        const saved = await writeFolder(join(place, name), files)
        openOutside(saved.dir)
        return saved
      } catch (error) {
        await tell(dialogs, 'Không lưu được bộ đề.', fileAdvice(error))
        return null
      }
    },

    async pickDocxPaths(folder) {
      if (folder) {
        const chosen = await dialogs.chooseFolder({ title: 'Chọn thư mục (hoặc cả ổ đĩa) chứa đề Word' })
        return chosen ? findDocx(chosen) : []
      }
      const paths = await dialogs.openFiles({ title: 'Chọn các file đề Word', filters: [WORD], many: true })
      return (await Promise.all(paths.map(describeFile))).filter((file) => file !== null)
    },

    t3dLoad: async (who) =>
      who === 'thay' || who === 'co' ? readBytes(join(import.meta.dirname, 'teacher3d', `${who}.glb`)) : null,
  }
}

/** The folder appears with all its files or not at all: half a set would pass for a whole one. */
async function writeFolder(path: string, files: FileBundle['files']): Promise<SavedBundle> {
  const names = distinctFileNames(files.map(({ name }) => safeFileName(name)))
  const temporary = placeBeside(path)
  try {
    await mkdir(temporary)
    for (const [i, { data }] of files.entries()) await writeSafely(join(temporary, names[i]), data)
    const dir = await moveToFreeName(temporary, path)
    return { dir, paths: names.map((name) => join(dir, name)) }
  } catch (error) {
    await rm(temporary, { recursive: true, force: true }).catch(console.error)
    throw error
  }
}

/** Adds " (2)", " (3)" … while the name is taken. */
async function moveToFreeName(from: string, path: string): Promise<string> {
  for (let n = 1; ; n++) {
    const to = n === 1 ? path : `${path} (${n})`
    if (await exists(to)) continue
    try {
      await moveTo(from, to)
      return to
    } catch (error) {
      // Another program may have taken it just now.
      if (!(await exists(to))) throw error
    }
  }
}

const exists = (path: string): Promise<boolean> =>
  access(path).then(
    () => true,
    () => false,
  )
