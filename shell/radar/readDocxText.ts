import { type FileHandle, open } from 'node:fs/promises'
import { constants, createInflateRaw } from 'node:zlib'
import { unescapeHtml } from '../../ui/common/html'

/** What a file is that nobody needs to look at again. */
export class NoExam extends Error {}

const TAIL = 66_000
const MOST_DIRECTORY = 4 * 2 ** 20
const MOST_COMPRESSED = 600 * 1024
const MOST_TEXT = 2_000_000
const MOST_LETTERS = 400_000

async function read(file: FileHandle, position: number, length: number): Promise<Buffer> {
  const { buffer, bytesRead } = await file.read(Buffer.alloc(length), 0, length, position)
  return buffer.subarray(0, bytesRead)
}

/** Inflates the beginning of an entry. Whatever the archive declares, no more than `limit` is ever held. */
async function inflateStart(compressed: Buffer, limit: number): Promise<Buffer> {
  // The end may be missing: we have only read a part.
  const inflater = createInflateRaw({ finishFlush: constants.Z_SYNC_FLUSH })
  inflater.end(compressed)
  const pieces: Buffer[] = []
  let size = 0
  for await (const piece of inflater) {
    pieces.push(piece)
    size += piece.length
    if (size >= limit) break
  }
  return Buffer.concat(pieces).subarray(0, limit)
}

/** The beginning of one entry of a ZIP archive, found by the archive's directory: the rest of the file isn't read. */
async function readEntry(file: FileHandle, name: string): Promise<Buffer> {
  const { size } = await file.stat()
  const tail = await read(file, Math.max(0, size - TAIL), Math.min(size, TAIL))
  let end = tail.length - 22
  while (end >= 0 && tail.readUInt32LE(end) !== 0x06054b50) end--
  if (end < 0) throw new NoExam('không phải file Word')
  const [length, offset] = [tail.readUInt32LE(end + 12), tail.readUInt32LE(end + 16)]
  if (length > MOST_DIRECTORY || offset + length > size) throw new NoExam('không phải file Word')

  const directory = await read(file, offset, length)
  for (let at = 0; at + 46 <= directory.length && directory.readUInt32LE(at) === 0x02014b50; ) {
    const nameLength = directory.readUInt16LE(at + 28)
    if (directory.toString('utf8', at + 46, at + 46 + nameLength) === name) {
      const header = directory.readUInt32LE(at + 42)
      const local = await read(file, header, 30)
      if (local.length < 30) break
      const start = header + 30 + local.readUInt16LE(26) + local.readUInt16LE(28)
      const content = await read(file, start, Math.min(directory.readUInt32LE(at + 20), MOST_COMPRESSED))
      return directory.readUInt16LE(at + 10) === 0 ? content : inflateStart(content, MOST_TEXT)
    }
    at += 46 + nameLength + directory.readUInt16LE(at + 30) + directory.readUInt16LE(at + 32)
  }
  throw new NoExam('thiếu nội dung')
}

/** The text of a Word file as far as a quick look needs it, a line for each paragraph. */
export async function readDocxText(path: string): Promise<string> {
  const file = await open(path)
  try {
    const xml = (await readEntry(file, 'word/document.xml')).toString()
    const text = xml.replace(/<\/w:p>/g, '\n').replace(/<w:tab\/>/g, ' ')
    return unescapeHtml(text.replace(/<[^>]*>/g, '')).slice(0, MOST_LETTERS)
  } finally {
    await file.close()
  }
}
