import { answersHeading } from '../answers/headings'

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
