import { foldVietnamese } from '../common/vietnamese'

/** A word, and the marks that it was written with, in one order: "hoá" is "hóa". */
export interface Word {
  plain: string
  marks: string
}

const SHORT: Record<string, string> = {
  ko: 'không',
  k: 'không',
  kh: 'không',
  hok: 'không',
  dc: 'được',
  đc: 'được',
  ntn: 'như thế nào',
  lm: 'làm',
  mk: 'mình',
  mik: 'mình',
  hs: 'học sinh',
  gv: 'giáo viên',
  ph: 'phụ huynh',
  bbt: 'bảng biến thiên',
  pt: 'phương trình',
  tn: 'trắc nghiệm',
  tln: 'trả lời ngắn',
  ds: 'đúng sai',
  đs: 'đúng sai',
  tl: 'tự luận',
  mt: 'ma trận',
  kt: 'kiểm tra',
  ktra: 'kiểm tra',
  hk: 'học kì',
  tkb: 'thời khóa biểu',
  ct: 'công thức',
  slide: 'trình chiếu',
  ppt: 'trình chiếu',
}

/** Whoever types more than this has pasted something. */
const LONGEST = 400

const plainWords = (text: string) =>
  text
    .normalize()
    .toLowerCase()
    .match(/[\p{L}\p{N}]+/gu) ?? []

const readWord = (written: string): Word => ({
  plain: foldVietnamese(written),
  marks: [...written.replace('đ', 'd-').normalize('NFD')]
    .filter((sign) => !/[a-z0-9]/.test(sign))
    .sort()
    .join(''),
})

export const readWords = (text: string): Word[] =>
  plainWords(text.slice(0, LONGEST))
    .flatMap((word) => (Object.hasOwn(SHORT, word) ? SHORT[word].split(' ') : word))
    .map(readWord)

/** Marks may be left out, but those that were typed count: "để" isn't "đề". */
export const isSame = (typed: Word, known: Word): boolean =>
  typed.plain === known.plain && (!typed.marks || typed.marks === known.marks)

/** They say how something is asked, not what about. */
const EMPTY_WORDS = readWords(
  `làm sao như thế nào cách để tôi mình muốn cần giúp hãy cho của là gì một các những trong vào được không có thì và
  ở đâu nút em thầy cô với từ phần mềm này ra chỗ bấm mở xem hướng dẫn chỉ tìm dùng ạ nhỉ bị vậy`,
)

/** Among words with marks one without them is meant so: "thay" isn't "thầy". */
export function tellingWords(words: readonly Word[]): Word[] {
  const hasMarks = words.some(({ marks }) => marks)
  return words.filter(
    (word) => !EMPTY_WORDS.some((empty) => isSame(word, empty) && (!hasMarks || word.marks === empty.marks)),
  )
}

const ASKING = /\?\s*$|(^| )(sao|the nao|cach|o dau|cho nao|nut nao|khong|la gi|lam gi|huong dan|chi)( |$)/
const REQUEST = /^((hay|giup|nho|lam on)( (toi|minh|em|co|thay))? )?(mo|vao|bat) /

/** "Mở kho đề" wants it open; "mở kho đề ở đâu" wants to know. */
export function isRequest(text: string): boolean {
  const plain = readWords(text)
    .map((word) => word.plain)
    .join(' ')
  return REQUEST.test(plain) && !ASKING.test(plain) && !text.trim().endsWith('?')
}
