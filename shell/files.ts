import { createHash } from 'node:crypto'
import { createReadStream } from 'node:fs'
import { access, mkdir, readdir, readFile, rm, stat } from 'node:fs/promises'
import { basename, dirname, extname, join } from 'node:path'
import type { FileBundle, files, OpenedFile, SavedBundle } from '../bridge/files'
import type { Handlers } from '../bridge/request'
import { bytesOfOldText } from '../ui/common/bytes'
import { distinctFileNames, safeFileName } from '../ui/common/fileNames'
import { type Bytes, takeOutVideos, withVideos } from '../ui/common/videoText'
import { fileAdvice } from './fileAdvice'
import { describeFile, findDocx } from './findDocx'
import { type Dialogs, type FileFilter, folderBeside, tell } from './host/dialogs'
import { inTurn, markOf, moveTo, placeBeside, writeSafely } from './safeWrite'
import type { VideoStore } from './videos'
import { writeAnywhere } from './writeAnywhere'

const WORD: FileFilter = { name: 'Word (.docx)', extensions: ['docx'] }
const LATEX: FileFilter = { name: 'Tài liệu LaTeX (.tex)', extensions: ['tex'] }
const DOCUMENT: FileFilter = { name: 'Tài liệu Tesselo (.mathdoc)', extensions: ['mathdoc'] }

/** Old Word files are shown too: a teacher who chooses one is told what to do with it. */
const ANY_WORD: FileFilter = { name: 'Word', extensions: ['docx', 'doc'] }
const OPEN_FILTERS: FileFilter[] = [
  { name: 'Tài liệu', extensions: ['mathdoc', 'docx', 'doc'] },
  DOCUMENT,
  ANY_WORD,
]

export interface FileServices {
  dialogs: Dialogs
  openOutside(path: string): void
  videos: Omit<VideoStore, 'handlers'>
  /** The file named at the start, once. */
  takePendingFile(): string | undefined
}

/** So much of a long file is read at once. */
const PART = 4 * 1024 * 1024

const readInParts = (path: string) => createReadStream(path, { highWaterMark: PART })

/** Of a document's text with its videos named: their names tell their content. */
const versionOf = (text: string): string => createHash('sha256').update(text).digest('hex')

const isWord = (path: string): boolean => extname(path).toLowerCase() === '.docx'

const versionOfWord = async (path: string): Promise<string> =>
  createHash('sha256')
    .update(await readFile(path))
    .digest('hex')

/** The next piece is made while one is being written. */
async function* ahead(pieces: AsyncIterable<Bytes>): AsyncGenerator<Bytes> {
  const all = pieces[Symbol.asyncIterator]()
  let next = all.next()
  try {
    for (;;) {
      const { done, value } = await next
      if (done) return
      next = all.next()
      // Told when its turn comes, unless writing fails first.
      next.catch(() => {})
      yield value
    }
  } finally {
    await all.return?.()
  }
}

export const readBytes = async (path: string): Promise<Uint8Array<ArrayBuffer> | null> =>
  readFile(path).catch(() => null)

export function fileHandlers({
  dialogs,
  openOutside,
  videos,
  takePendingFile,
}: FileServices): Handlers<typeof files> {
  /** By what a file holds: services that keep folders in step touch files without a change. */
  const versions = new Map<string, { mark: string; version: string }>()
  const markNow = async (path: string) => markOf(await stat(path, { bigint: true }))

  /** A document as the editor opens it: a Word file in base64, any other as text. */
  async function readDocument(path: string): Promise<OpenedFile> {
    if (/\.docx?$/i.test(path))
      return { path, content: '', binary: (await readFile(path)).toString('base64') }
    const mark = await markNow(path)
    const content = await takeOutVideos(readInParts(path), videos.keep)
    const version = versionOf(content)
    versions.set(path, { mark, version })
    return { path, binary: '', content, version }
  }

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

  /** The document with its videos. Answers its version. */
  async function writeDocument(path: string, text: string): Promise<string> {
    const mark = await writeSafely(path, ahead(withVideos(text, videos.read)))
    const version = versionOf(text)
    versions.set(path, { mark, version })
    return version
  }

  /** The new name of a document that was renamed in its folder since it was read or written. */
  async function findRenamed(path: string): Promise<string | undefined> {
    const mark = versions.get(path)?.mark
    if (!mark || (await exists(path))) return undefined
    for (const name of await readdir(dirname(path)).catch(() => [])) {
      const other = join(dirname(path), name)
      if ((await markNow(other).catch(() => '')) === mark) return other
    }
  }

  /** Where a document goes: who has renamed its file may want to keep that as it is. Null when nowhere. */
  async function placeNow(path: string): Promise<string | null> {
    const renamed = await findRenamed(path)
    if (!renamed) return path
    const answer = await dialogs.ask({
      text: `“${basename(path)}” đã được đổi tên thành “${basename(renamed)}”.`,
      detail:
        'Thầy/cô muốn lưu vào file đã đổi tên, hay để nguyên file đó và lưu thành một file mới mang tên cũ?',
      buttons: ['Lưu vào file đã đổi tên', 'Lưu thành file mới', 'Hủy'],
    })
    return [renamed, path, null][answer]
  }

  async function isUnchanged(path: string, version: string): Promise<boolean> {
    if (isWord(path)) return (await versionOfWord(path)) === version
    const known = versions.get(path)
    if (known && known.mark === (await markNow(path))) return known.version === version
    return versionOf(await takeOutVideos(readInParts(path), videos.nameOf)) === version
  }

  /** A file that another program has changed since is only written over when the user says so. */
  async function askIfChanged(path: string, version: string): Promise<'write' | 'choose' | 'cancel'> {
    // One that is gone or can't be read is written anew.
    if (await isUnchanged(path, version).catch(() => true)) return 'write'
    const answer = await dialogs.ask({
      text: `“${basename(path)}” đã được sửa ở nơi khác.`,
      detail:
        'Sau khi thầy/cô mở file, một người hoặc một cửa sổ khác đã lưu vào đó. Nếu ghi đè, phần sửa ấy sẽ mất.',
      buttons: ['Lưu thành file khác', 'Ghi đè', 'Hủy'],
    })
    return (['choose', 'write', 'cancel'] as const)[answer]
  }

  return {
    async openFile(kind) {
      const filters = kind === 'docx' ? [ANY_WORD] : OPEN_FILTERS
      const [path] = await dialogs.openFiles({ title: 'Mở tài liệu', filters })
      return open(path, readDocument)
    },

    async openText({ name = 'File', exts = ['txt'] }) {
      const [path] = await dialogs.openFiles({ title: 'Mở file', filters: [{ name, extensions: exts }] })
      return open(path, async () => {
        const { content, version } = await readDocument(path)
        const bytes = await bytesOfOldText(content, async () => new Uint8Array(await readFile(path)))
        return { path, content, version, bytes }
      })
    },

    openPath: (path) => open(path, readDocument),
    pendingFile: () => open(takePendingFile(), readDocument),
    readBytes,

    async saveFile({ path: last, suggestedName, content, version, beside, orWord, isLatex }) {
      const path = last && (await placeNow(last))
      if (last && !path) return null
      const filter = isLatex ? LATEX : DOCUMENT
      const name = `${safeFileName(suggestedName) || 'Tai lieu'}.${filter.extensions[0]}`
      const choose = () =>
        dialogs.saveFile({
          place: folderBeside(path ?? beside),
          name,
          filter,
          also: orWord ? WORD : undefined,
        })
      const answer = path && version ? await askIfChanged(path, version) : 'write'
      if (answer === 'cancel') return null
      return writeAnywhere(dialogs, {
        first: answer === 'write' ? path : null,
        choose,
        write: async (target) =>
          orWord && isWord(target)
            ? { path: target }
            : { path: target, version: await writeDocument(target, content) },
      })
    },

    async saveWordFile({ path, data }) {
      const choose = () => dialogs.saveFile({ place: folderBeside(path), name: basename(path), filter: WORD })
      return writeAnywhere(dialogs, {
        first: path,
        choose,
        async write(target) {
          await writeSafely(target, data)
          return { path: target, version: await versionOfWord(target) }
        },
      })
    },

    async saveBinary({ suggestedName, ext, filterName, data, beside }) {
      const name = `${safeFileName(suggestedName) || 'Tai lieu'}.${ext}`
      const filter = { name: filterName || ext.toUpperCase(), extensions: [ext] }
      return writeAnywhere(dialogs, {
        choose: () => dialogs.saveFile({ place: folderBeside(beside), name, filter }),
        async write(path) {
          await writeSafely(path, data)
          // Files of our own kinds no other program can open.
          if (!ext.startsWith('qor')) openOutside(path)
          return path
        },
      })
    },

    async saveBeside(path, files) {
      const taken: string[] = []
      try {
        for (const { name, data } of files) {
          const place = join(dirname(path), safeFileName(name))
          const there = await readFile(place).catch((error) => {
            if (error.code !== 'ENOENT') throw error
          })
          if (!there) await writeSafely(place, data)
          else if (Buffer.compare(there, data)) taken.push(name)
        }
        return taken
      } catch (error) {
        await tell(dialogs, 'Không ghi được file.', fileAdvice(error))
        return null
      }
    },

    async saveBundle({ folderName, files }) {
      const name = safeFileName(folderName) || 'De thi'
      const title = `Chọn nơi lưu thư mục "${folderName || name}"`
      return writeAnywhere(dialogs, {
        failure: 'Không lưu được bộ đề.',
        choose: () => dialogs.chooseFolder({ title, button: 'Lưu vào đây', place: bundlePlace }),
        async write(place) {
          const path = join(place, name)
          const saved = await inTurn(path, () => writeFolder(path, files, videos))
          bundlePlace = place
          openOutside(saved.dir)
          return saved
        },
      })
    },

    async pickDocxPaths(folder) {
      if (folder) {
        const chosen = await dialogs.chooseFolder({ title: 'Chọn thư mục (hoặc cả ổ đĩa) chứa đề Word' })
        return chosen ? findDocx(chosen) : []
      }
      const paths = await dialogs.openFiles({
        title: 'Chọn các file đề Word',
        filters: [ANY_WORD],
        many: true,
      })
      return (await Promise.all(paths.map(describeFile))).filter((file) => file !== null)
    },
  }
}

/** The folder appears with all its files or not at all: half a set would pass for a whole one. */
async function writeFolder(
  path: string,
  files: FileBundle['files'],
  videos: FileServices['videos'],
): Promise<SavedBundle> {
  const names = distinctFileNames(files.map(({ name }) => safeFileName(name)))
  const temporary = placeBeside(path)
  try {
    await mkdir(temporary)
    for (const [i, { data }] of files.entries()) {
      const whole = typeof data === 'string' ? withVideos(data, videos.read) : data
      await writeSafely(join(temporary, names[i]), whole)
    }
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
