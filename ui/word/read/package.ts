import { breather } from '../../common/breathe'
import { createXmlReader, type XmlElement } from '../../common/xml'
import { PREFIXES } from './names'

export const NOT_A_WORD_FILE = 'Không phải file Word (.docx) hợp lệ.'
export const LOCKED_OR_OLD =
  'File này có mật khẩu hoặc được lưu theo kiểu Word đời cũ (.doc). Thầy/cô mở file trong Word, bỏ mật khẩu nếu có, lưu thành .docx rồi thử lại.'
export const TOO_LARGE =
  'File Word này quá lớn để mở an toàn. Thầy/cô hãy chia nhỏ file hoặc nén bớt hình ảnh rồi thử lại.'

/** How old Word files begin, and those with a password. */
const COMPOUND_FILE = [0xd0, 0xcf, 0x11, 0xe0]

const MAX_PARTS = 20_000
const MAX_INFLATED_BYTES = 512 * 2 ** 20
/** An XML part takes some ten times its size as a tree. */
const MAX_XML_BYTES = 64 * 2 ** 20
/** The engine inflates what it is given at once, before anyone can count: 16 MB at most from this much. */
const INFLATE_STEP = 2 ** 14

/** The engine's decoder takes ten times as long for a large text in one piece. */
const DECODE_STEP = 2 ** 13

/** A Word file is a ZIP archive of parts. A missing or damaged part is undefined, one too large throws. */
export interface DocxPackage {
  bytes(path: string): Promise<Uint8Array<ArrayBuffer> | undefined>
  /** `take` may keep elements out of the tree. */
  xml(path: string, take?: Parameters<typeof createXmlReader>[1]): Promise<XmlElement | undefined>
}

interface Entry {
  compressed: Uint8Array<ArrayBuffer>
  method: number
}

/** Parts are inflated when they are read, so embedded objects, which nobody reads, cost nothing. */
export function openDocxPackage(file: Uint8Array<ArrayBuffer>): DocxPackage {
  if (COMPOUND_FILE.every((byte, i) => file[i] === byte)) throw new Error(LOCKED_OR_OLD)
  const entries = readDirectory(file)
  let room = MAX_INFLATED_BYTES

  const read = async (path: string, limit: number) => {
    const entry = entries.get(path)
    if (entry && entry.compressed.length > limit) throw new Error(TOO_LARGE)
    if (entry?.method === 0) return entry.compressed
    if (entry?.method !== 8) return undefined
    const part = await inflate(entry.compressed, Math.min(limit, room))
    room -= part?.length ?? 0
    return part
  }

  return {
    bytes: (path) => read(path, MAX_INFLATED_BYTES),
    async xml(path, take) {
      const part = await read(path, MAX_XML_BYTES)
      if (!part) return undefined
      const reader = createXmlReader(PREFIXES, take)
      const decoder = new TextDecoder()
      const breathe = breather()
      for (let at = 0; at < part.length; at += DECODE_STEP) {
        reader.write(decoder.decode(part.subarray(at, at + DECODE_STEP), { stream: true }))
        await breathe()
      }
      return reader.end() ?? undefined
    },
  }
}

/** The archive's own directory, at its end: the headers between the parts may leave sizes out. */
function readDirectory(file: Uint8Array<ArrayBuffer>): Map<string, Entry> {
  const view = new DataView(file.buffer, file.byteOffset, file.byteLength)
  const entries = new Map<string, Entry>()
  try {
    let end = file.length - 22
    while (view.getUint32(end, true) !== 0x06054b50) end--
    const count = view.getUint16(end + 10, true)
    if (count > MAX_PARTS) throw new Error(TOO_LARGE)
    let at = view.getUint32(end + 16, true)
    for (let i = 0; i < count; i++) {
      const nameLength = view.getUint16(at + 28, true)
      const name = new TextDecoder().decode(file.subarray(at + 46, at + 46 + nameLength))
      const header = view.getUint32(at + 42, true)
      const start = header + 30 + view.getUint16(header + 26, true) + view.getUint16(header + 28, true)
      entries.set(name, {
        compressed: file.subarray(start, start + view.getUint32(at + 20, true)),
        method: view.getUint16(at + 10, true),
      })
      at += 46 + nameLength + view.getUint16(at + 30, true) + view.getUint16(at + 32, true)
    }
  } catch (error) {
    // An offset outside the file: this is no archive, or only a part of one.
    throw error instanceof RangeError ? new Error(NOT_A_WORD_FILE) : error
  }
  return entries
}

/** Counts while it inflates, since the sizes that an archive declares may be lies. */
async function inflate(
  compressed: Uint8Array<ArrayBuffer>,
  limit: number,
): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const stream = new DecompressionStream('deflate-raw')
  const writer = stream.writable.getWriter()
  // The reader hears of a damaged part.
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
      throw new Error(TOO_LARGE)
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
