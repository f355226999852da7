import { lineOf, nodeAt, nodeText, textblocksAt } from './nodes'
import type { EditorNode } from './types'

/** What stands around a title: school, class, subject, time and the line for a name. */
export const OFFICE =
  /^(?:sở|bộ|phòng|trường|tổ|năm học|cộng hòa|độc lập|giáo viên|họ(?: và|,)? tên|lớp|tài liệu|mã đề|môn|thời gian|đề chính thức|đề thi gồm|đề gồm)(?=[\s:.,]|$)/iu
const TITLE = /^(?:ĐỀ (?!CHÍNH THỨC|GỒM|THI GỒM)|BÀI |CHUYÊN ĐỀ|CHỦ ĐỀ|ÔN TẬP|KIỂM TRA|K[ỲÌ] THI)/u
/** Headings that say what follows them, not what the document is. */
const SECTION = /^(?:(?:phần|part|dạng)\s+[\dIVX]+(?!\p{L})|(?:[IVX]+|\d{1,2}|[A-D])\s*[.)]\s)/iu

/** The line among the first ones that says what the document is. */
export function findTitle(nodes: readonly EditorNode[]): string {
  const first = nodes.slice(0, 15)
  const blocks = first.flatMap((_, i) => textblocksAt(first, [i]).map((path) => nodeAt(first, path)))
  // School, title, subject and time may be the lines of one paragraph.
  const lines = blocks.flatMap((block) =>
    (block.type === 'heading' ? [lineOf(block)] : nodeText(block).split('\n')).map((text) => ({
      block,
      text,
    })),
  )
  const texts = lines.map(({ text }) => text.replace(/\s+/g, ' ').trim())
  const isTitle = ({ block }: (typeof lines)[number], i: number) =>
    block.type === 'heading' &&
    Number(block.attrs?.level ?? 1) < 3 &&
    texts[i].length > 4 &&
    !OFFICE.test(texts[i]) &&
    !SECTION.test(texts[i])
  const isCapital = (text: string) =>
    text.length > 4 &&
    text.length < 80 &&
    /\p{L}{2}/u.test(text) &&
    text === text.toUpperCase() &&
    !OFFICE.test(text) &&
    !SECTION.test(text)
  return (
    texts[lines.findIndex(isTitle)] ??
    texts.find((text) => TITLE.test(text) && text.length < 120) ??
    texts.find(isCapital) ??
    ''
  )
}
