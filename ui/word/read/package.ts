import { type Archive, openArchive } from '../../common/archive'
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

const MAX_INFLATED_BYTES = 512 * 2 ** 20
/** An XML part takes some ten times its size as a tree. */
const MAX_XML_BYTES = 64 * 2 ** 20

/** The engine's decoder takes several times as long for a large text in one piece (Chromium 156). */
const DECODE_STEP = 2 ** 13

/** A Word file is a ZIP archive of parts. A missing or damaged part is undefined, one too large throws. */
export interface DocxPackage extends Pick<Archive, 'isSmall' | 'smallBytes'> {
  bytes(path: string): Promise<Uint8Array<ArrayBuffer> | undefined>
  /** `take` may keep elements out of the tree. */
  xml(path: string, take?: Parameters<typeof createXmlReader>[1]): Promise<XmlElement | undefined>
}

/** Parts are inflated when they are read, so those that nobody reads cost nothing. */
export function openDocxPackage(file: Uint8Array<ArrayBuffer>): DocxPackage {
  if (COMPOUND_FILE.every((byte, i) => file[i] === byte)) throw new Error(LOCKED_OR_OLD)
  const archive = openArchive(file, MAX_INFLATED_BYTES, { noArchive: NOT_A_WORD_FILE, tooLarge: TOO_LARGE })
  return {
    ...archive,
    bytes: (path) => archive.bytes(path),
    async xml(path, take) {
      const part = await archive.bytes(path, MAX_XML_BYTES)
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
