import type { Line } from '../text/lines'

/*
 * What teachers write above an exam for themselves: "(nhớ: phần II xanh là đúng, xóa trước khi in!)". It tells pupils how
 * to read the marks, so it goes, and the teacher is told.
 */

const MARK = '(?:xanh|đỏ|vàng|in đậm|chữ đậm|in nghiêng|gạch chân|tô màu|tô đậm|dấu sao|dấu \\S)'
const NOTES = [
  /(?<!\p{L})(?:xóa|xoá|bỏ|trộn|đổi)(?!\p{L}).{0,30}(?:trước khi (?:in|phát|thi)|khi (?:in|ra) đề)/iu,
  // "(Đáp án đúng được in đậm)"
  /^[^\p{L}]*(?:(?:lưu ý|chú ý|ghi chú)[^\p{L}]*)?(?:đáp án|ý|phương án|câu)(?: trả lời)?(?: đúng)? (?:được |là (?:phần |chữ |ý )?)(?:(?:tô|in|bôi) (?:đỏ|xanh|vàng|đậm|nghiêng|màu)|gạch|màu)(?!\p{L})/iu,
  /(?<!\p{L})khi ra đề.{0,20}trộn/iu,
  new RegExp(`${MARK}\\s*(?:là|=|:)\\s*(?:ý |câu |phương án |đáp án )?(?:đúng|sai|đáp án)(?!\\p{L})`, 'iu'),
  // "(đỏ A, xanh dương B, xanh lá C, tím D)"
  /(?:(?<!\p{L})(?:đỏ|xanh|tím|vàng|cam|hồng|đen)(?: \p{Ll}+)?\s*[=:–-]?\s*[A-D](?!\p{L})[,;\s]*){3}/u,
]
/** "A luôn là phương án đúng", "Đáp án luôn là A" */
const ALWAYS =
  /(?<![\p{L}\d])([A-D])\s+(?:luôn|đều)\s+(?:là|đúng)|(?:phương án|đáp án)(?:\s+đúng)?\s+(?:luôn|đều)\s+(?:là|ở)\s+(?:(?:phương án|câu)\s+)?([A-D])(?!\p{L})/u

/** The letter that a note says to be right in all questions; empty without such a note. */
export const alwaysRight = ({ text }: Line): string => ALWAYS.exec(text)?.slice(1).find(Boolean) ?? ''

export const isOwnNote = (line: Line): boolean =>
  !line.cell &&
  line.text.length < 200 &&
  (alwaysRight(line) !== '' || NOTES.some((note) => note.test(line.text)))
