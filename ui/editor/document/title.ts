import { lineOf, nodeAt, textblocksAt } from './nodes'
import type { EditorNode } from './types'

const OFFICE =
  /^(?:sở|bộ|phòng|trường|tổ|năm học|cộng hòa|độc lập|giáo viên|họ và tên|họ tên|lớp|tài liệu|mã đề|môn|thời gian|đề chính thức|đề thi gồm|đề gồm)(?=[\s:.,]|$)/iu
const TITLE = /^(?:ĐỀ (?!CHÍNH THỨC|GỒM|THI GỒM)|BÀI |CHUYÊN ĐỀ|CHỦ ĐỀ|ÔN TẬP|KIỂM TRA|K[ỲÌ] THI)/u
/** Headings that say what follows them, not what the document is. */
const SECTION = /^(?:phần|part|dạng)\s+[\dIVX]+(?!\p{L})/iu

/** The line among the first ones that says what the document is. */
export function findTitle(nodes: readonly EditorNode[]): string {
  const first = nodes.slice(0, 15)
  const lines = first.flatMap((_, i) => textblocksAt(first, [i]).map((path) => nodeAt(first, path)))
  const texts = lines.map(lineOf)
  const isTitle = (node: EditorNode, i: number) =>
    node.type === 'heading' &&
    Number(node.attrs?.level ?? 1) < 3 &&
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
