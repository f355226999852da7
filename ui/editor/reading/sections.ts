import { readRoman } from '../../common/numbers'
import { answersHeading } from './headings'
import { isInstruction } from './instructions'

/*
 * English papers of schools count their questions anew in every section: "II. Choose the best answer" has a question 1
 * too, and the key says "II. 1. C 2. A". Where numbers run on, every answer finds its own question.
 */

const NUMERAL = '(I{1,3}|IV|VI{0,3}|IX|X)'
const SECTION = new RegExp(`^\\s*(?:(?:part|section|PART|SECTION)\\s+)?${NUMERAL}\\s*(?:[.):/–-]|$)`, 'u')
const ALONE = new RegExp(`^\\s*${NUMERAL}\\s*[.):]?\\s*$`)
const ITEM = /^\s*(\d{1,3})\s*[.)](?=\s)/
/** "Câu 1", "II. TỰ LUẬN": the questions of such papers keep their own numbers. */
const VIETNAMESE = new RegExp(
  `^\\s*(?:câu|bài)\\s*\\d|${SECTION.source}.*(?:trắc nghiệm|tự luận|trả lời ngắn|đúng\\s*(?:[-–/]\\s*)?sai)`,
  'iu',
)
/** Answers that name the section of their numbers. */
const NAMED = /(?<![\p{L}\d])II\s*[.):/–-]?\s+\d{1,3}\s*[.)–-]/u

/** "II. 1. C 2. A": a section before its first number, or a number before an answer. */
const KEYS = new RegExp(
  `(?<![\\p{L}\\d])${NUMERAL}\\s*[.):/–-]?\\s+(?=\\d{1,3}\\s*[.)–-])|(?<![\\d.,])(\\d{1,3})(?=\\s*[.)–-]\\s*\\p{L})`,
  'gu',
)
const GAP = /(?<=\()\d{1,3}(?=\)\s*[_….]{2})/g

/** What a line says in a way of its own, and the usual one. */
export interface Rewording {
  line: number
  from: number
  to: number
  text: string
}

/** "IV. Read the passage" begins something new whatever stands above it. */
export const startsSection = (text: string): boolean =>
  (SECTION.test(text) && isInstruction(text)) || EXERCISE.test(text)

/** "Exercise 2." above questions that count from 1 */
export const EXERCISE = /^\s*(?:exercise|task)\s+(\d{1,2})\s*(?:[.:)–-]|$)/iu

/** How many questions stand before each section; null when the numbers run on, or there are no sections. */
function countBefore(lines: readonly string[]): Map<string, number> | null {
  const before = new Map<string, number>()
  let count = 0
  let last = 0
  let isAnew = false
  for (const text of lines) {
    const numeral = SECTION.exec(text)?.[1]
    if (numeral && readRoman(numeral) === before.size + 1) {
      before.set(numeral, count)
      last = 0
    }
    const number = Number(ITEM.exec(text)?.[1] ?? 0)
    if (!number || !before.size) continue
    if (number !== last + 1) return null
    isAnew ||= number === 1 && count > 0
    last = number
    count++
  }
  return isAnew ? before : null
}

/** The numbers that make questions and answers run on through the sections. */
export function runOn(lines: readonly string[]): Rewording[] {
  const end = lines.findIndex((text) => answersHeading(text))
  if (end < 0 || !NAMED.test(lines.slice(end).join('\n'))) return []
  if (lines.some((text) => VIETNAMESE.test(text))) return []
  const before = countBefore(lines.slice(0, end))
  if (!before) return []
  const changes: Rewording[] = []
  let base = 0
  const add = (line: number, from: number, digits: string) => {
    if (base) changes.push({ line, from, to: from + digits.length, text: String(Number(digits) + base) })
  }
  for (const [line, text] of lines.entries()) {
    base = before.get(SECTION.exec(text)?.[1] ?? '') ?? (line === end ? 0 : base)
    if (line < end) {
      const item = ITEM.exec(text)
      if (item) add(line, text.indexOf(item[1]), item[1])
      for (const { 0: digits, index } of text.matchAll(GAP)) add(line, index, digits)
      continue
    }
    if (ALONE.test(text)) changes.push({ line, from: 0, to: text.length, text: '' })
    for (const { 0: found, 1: numeral, 2: digits, index } of text.matchAll(KEYS)) {
      if (digits) add(line, index, digits)
      else if (before.has(numeral)) {
        base = before.get(numeral)!
        changes.push({ line, from: index, to: index + found.length, text: '' })
      }
    }
  }
  return changes
}
