const PART = '(?:PHẦN|Phần)\\s+'
const NUMERAL = '([A-D1-4]|I{1,3}|IV)\\s*[.):/–-]\\s*'
const READING = 'ĐỌC\\s*[–-]?\\s*HIỂU(?: VĂN BẢN)?|Đọc\\s*[–-]?\\s*hiểu(?: văn bản)?'
const WRITING = 'VIẾT|Viết|(?:TẬP )?LÀM VĂN|(?:Tập l|L)àm văn'
const LITERATURE_PART = new RegExp(
  `^\\s*(?:${PART})?(?:${NUMERAL})?(?:${PART})?(?<!^\\s*(?:[\\dA-D]\\P{L}+)?(?=\\p{L}\\p{Ll}))(?:(${READING})|${WRITING})(?!\\s*\\p{L})`,
  'u',
)

/**
 * The parts of literature papers: "I. ĐỌC HIỂU (4,0 điểm)" has questions of any kind, "Phần II. Viết" essays. "II. Viết
 * phương trình" is a task, "2. Viết" a step, and "A. Viết" a choice.
 */
export function literaturePart(text: string): { numeral?: string; isReading: boolean } | null {
  const match = LITERATURE_PART.exec(text)
  return match && { numeral: match[1], isReading: Boolean(match[2]) }
}
