/** "Câu 12." and what stands for it; the number may be followed by anything. */
export const QUESTION_LABEL = /^\s*(?:câu hỏi|câu|bài|question|problem)\s*(\d{1,3})\s*[.:)]?/iu

/** "3." at the beginning of a question that has no other label. */
export const ITEM_NUMBER = /^\s*\d{1,3}\s*[.)]\s*/u

/** "3. Find" in papers that have no other labels. */
export const NUMBERED_ITEM = /^\s*(\d{1,3})\s*[.)]\s+\S/

/** "Module 2", "SAT Math: Module 1 (Hard)"; test it on texts shorter than `HEADING_CHARS`. */
const MODULE_HEADING =
  /^\s*(?:(?:SAT\s+)?(?:Math|Reading\s+and\s+Writing)\s*(?:[:–-]\s*)?)?Module\s*(\d)(?!\w).{0,40}$/i
const HEADING_CHARS = 70

/** Each later module of a paper counts from 100 more. */
export function moduleOffset(text: string): number | null {
  const digit = text.length < HEADING_CHARS && MODULE_HEADING.exec(text)?.[1]
  return digit ? (Number(digit) - 1) * 100 : null
}
