import { mkdir, readFile, rm } from 'node:fs/promises'
import { extname, join } from 'node:path'
import type { FileBundle, files, OpenedFile } from '../bridge/files'
import type { Handlers } from '../bridge/request'
import { distinctFileNames, safeFileName } from '../ui/common/fileNames'
import { fileAdvice } from './fileAdvice'
import { describeFile, findDocx } from './findDocx'
import { type Dialogs, type FileFilter, tell } from './host/dialogs'
import { writeSafely } from './safeWrite'

const WORD: FileFilter = { name: 'Word (.docx)', extensions: ['docx'] }
const DOCUMENT: FileFilter = { name: 'Tài liệu Tesselo (.mathdoc)', extensions: ['mathdoc'] }

export const OPEN_FILTERS: FileFilter[] = [
  { name: 'Tài liệu', extensions: ['mathdoc', 'docx'] },
  DOCUMENT,
  WORD,
]

export interface FileServices {
  dialogs: Dialogs
  openOutside(path: string): void
  /** The file named at the start, once. */
  takePendingFile(): string | undefined
}

/** A document as the editor opens it: a Word file in base64, any other as text. */
async function readDocument(path: string): Promise<OpenedFile> {
  const bytes = await readFile(path)
  return extname(path).toLowerCase() === '.docx'
    ? { path, content: '', binary: bytes.toString('base64') }
    : { path, content: bytes.toString(), binary: '' }
}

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
      await tell(dialogs, 'Không đọc được tệp.', fileAdvice(error))
      return null
    }
  }

  /** False when it failed and the user has been told. */
  async function write(path: string, data: string | Uint8Array): Promise<boolean> {
    try {
      await writeSafely(path, data)
      return true
    } catch (error) {
      const usually = 'Có thể tệp đang mở trong Word. Hãy đóng tệp rồi thử lại.'
      await tell(dialogs, 'Không ghi được tệp.', fileAdvice(error, usually))
      return false
    }
  }

  return {
    async openFile(kind) {
      const filters = kind === 'docx' ? [WORD] : OPEN_FILTERS
      const [path] = await dialogs.openFiles({ title: 'Mở tài liệu', filters })
      return open(path, readDocument)
    },

    async openText({ name = 'Tệp', exts = ['txt'] }) {
      const [path] = await dialogs.openFiles({ title: 'Mở tệp', filters: [{ name, extensions: exts }] })
      return open(path, async () => ({ path, content: await readFile(path, 'utf8') }))
    },

    openPath: (path) => open(path, readDocument),
    pendingFile: () => open(takePendingFile(), readDocument),
    readBytes,

    async saveFile({ path, suggestedName, content }) {
      const name = `${safeFileName(suggestedName) || 'Tai lieu'}.mathdoc`
      const choose = () => dialogs.saveFile({ place: 'Documents', name, filter: DOCUMENT })
      let target = path ?? (await choose())
      // A document whose place is full, locked or gone needs another one.
      while (target && !(await write(target, content))) target = await choose()
      return target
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
        const dir = await makeNewFolder(place, name)
        const paths = await fillFolder(dir, files)
        openOutside(dir)
        return { dir, paths }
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

/** A folder that did not exist: " (2)", " (3)" … is added while the name is taken. */
async function makeNewFolder(place: string, name: string): Promise<string> {
  for (let n = 1; ; n++) {
    const path = join(place, n === 1 ? name : `${name} (${n})`)
    try {
      await mkdir(path)
      return path
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error
    }
  }
}

/** Writes all files, or leaves no folder: half a set would pass for a whole one. */
async function fillFolder(dir: string, files: FileBundle['files']): Promise<string[]> {
  const paths = distinctFileNames(files.map(({ name }) => safeFileName(name))).map((name) => join(dir, name))
  try {
    for (const [i, { data }] of files.entries()) await writeSafely(paths[i], data)
  } catch (error) {
    await rm(dir, { recursive: true, force: true }).catch(console.error)
    throw error
  }
  return paths
}
