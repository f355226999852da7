import type { Line } from '../text/lines'
import { type Habit, matches } from '../words/habits'

/*
 * What teachers write above an exam for themselves: "(nhớ: phần II xanh là đúng, xóa trước khi in!)". It tells pupils how
 * to read the marks, so it goes, and the teacher is told.
 */

const MARK = '(?:xanh|đỏ|vàng|in đậm|chữ đậm|in nghiêng|gạch chân|tô màu|tô đậm|dấu sao|dấu \\S)'
export const OWN_NOTES: readonly Habit[] = [
  [
    /(?<!\p{L})(?:xóa|xoá|bỏ|trộn|đổi)(?!\p{L}).{0,30}(?:trước khi (?:in|phát|thi)|khi (?:in|ra) đề)/iu,
    '(nhớ xóa trước khi in!)',
  ],
  [
    /^[^\p{L}]*(?:(?:lưu ý|chú ý|ghi chú)[^\p{L}]*)?(?:đáp án|ý|phương án|câu)(?: trả lời)?(?: đúng)? (?:được |là (?:phần |chữ |ý )?)(?:(?:tô|in|bôi) (?:đỏ|xanh|vàng|đậm|nghiêng|màu)|gạch|màu)(?!\p{L})/iu,
    '(Đáp án đúng được in đậm)',
    'Lưu ý: đáp án là phần gạch chân',
  ],
  [/(?<!\p{L})khi ra đề.{0,20}trộn/iu, 'Khi ra đề thầy tự trộn'],
  [
    new RegExp(`${MARK}\\s*(?:là|=|:)\\s*(?:ý |câu |phương án |đáp án )?(?:đúng|sai|đáp án)(?!\\p{L})`, 'iu'),
    'phần II xanh là đúng',
    'Dấu sao = đáp án',
  ],
  [
    /(?:(?<!\p{L})(?:đỏ|xanh|tím|vàng|cam|hồng|đen)(?: \p{Ll}+)?\s*[=:–-]?\s*[A-D](?!\p{L})[,;\s]*){3}/u,
    '(đỏ A, xanh dương B, xanh lá C, tím D)',
  ],
]
/** "A luôn là phương án đúng", "Đáp án luôn là A" */
const ALWAYS =
  /(?<![\p{L}\d])([A-D])\s+(?:luôn|đều)\s+(?:là|đúng)|(?:phương án|đáp án)(?:\s+đúng)?\s+(?:luôn|đều)\s+(?:là|ở)\s+(?:(?:phương án|câu)\s+)?([A-D])(?!\p{L})/u

/** The letter that a note says to be right in all questions; empty without such a note. */
export const alwaysRight = ({ text }: Line): string => ALWAYS.exec(text)?.slice(1).find(Boolean) ?? ''

export const isOwnNote = (line: Line): boolean =>
  !line.cell && line.text.length < 200 && (alwaysRight(line) !== '' || matches(OWN_NOTES, line.text))
