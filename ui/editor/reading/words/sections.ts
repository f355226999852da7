import { isInstruction } from './instructions'

const NUMERAL = '(I{1,3}|IV|VI{0,3}|IX|X)'
const SECTION = new RegExp(`^\\s*(?:(?:part|section|PART|SECTION)\\s+)?${NUMERAL}\\s*(?:[.):/–-]|$)`, 'u')
/** "IV. Read the passage" begins something new whatever stands above it. */
export const startsSection = (text: string): boolean =>
  (SECTION.test(text) && isInstruction(text)) || EXERCISE.test(text)

/** "Exercise 2." above questions that count from 1 */
export const EXERCISE = /^\s*(?:exercise|task)\s+(\d{1,2})\s*(?:[.:)–-]|$)/iu
