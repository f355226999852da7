import { answersHeading } from './headings'

/** "Câu 5." and "Câu 5", but not "Câu 5/7". */
export const QUESTION_NUMBER = /^\s*câu\s*(\d+)\s*[.:)]?(?![\d/,])/iu
/** "Bài 2. (1,5 điểm)"; "Bài 2 trang 15" is a reference. */
export const EXERCISE_NUMBER = /^\s*bài\s*(\d+)\s*(?:[.:)](?!\d)|\()/iu

/**
 * Whether "Bài 1." begins a question: it does unless "Câu 1." comes below it. Then it is a heading above several, or a
 * lesson of the textbook that a solution names.
 */
export function hasExercises(lines: readonly string[]): boolean {
  const first = lines.findIndex((line) => EXERCISE_NUMBER.test(line))
  const end = lines.findIndex((line, i) => i > first && answersHeading(line))
  const below = lines.slice(first + 1, end < 0 ? undefined : end)
  return first >= 0 && !below.some((line) => QUESTION_NUMBER.test(line))
}

/** "1/", "C1.", "TN1.", "c1" where nothing else numbers the questions. */
export const SHORT_LABEL = /^\s*(?:\p{Lu}{1,2}\s?(\d{1,3})\s*[.:)]|[Cc](\d{1,3})|(\d{1,3})\s*\/)(?=\s)/u
/** "1." and "2)" */
export const PLAIN_LABEL = /^\s*(\d{1,3})\s*[.):](?=\s)/u
export const FIRST_CHOICE = /^[^\p{L}\d]*A\s*(?:[.):]|\/(?=\s))/iu

interface CountedLabel {
  line: number
  length: number
  number: number
}

/** Labels most of which have choices below them: they are no steps of a text, but questions. */
export function countedLabels(lines: readonly string[], label: RegExp): CountedLabel[] {
  let last = 0
  const labels = lines.flatMap((text, line) => {
    const found = label.exec(text)
    const number = Number(found?.slice(1).find(Boolean) ?? 0)
    // A smaller number is an item inside the question.
    if (!found || (number !== 1 && number <= last)) return []
    last = number
    return [{ line, length: found[0].length, number }]
  })
  const asking = labels.filter(({ line }) =>
    lines.slice(line + 1, line + 4).some((text) => FIRST_CHOICE.test(text)),
  )
  return labels.length < 3 || asking.length * 2 < labels.length ? [] : labels
}

const PART = '(?:PHẦN|Phần)\\s+'
const NUMERAL = '([A-D1-4]|I{1,3}|IV)\\s*[.):/–-]\\s*'
const READING = 'ĐỌC\\s*[–-]?\\s*HIỂU|Đọc\\s*[–-]?\\s*hiểu'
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
