import { isInstruction } from './instructions'

const NUMERAL = '(I{1,3}|IV|VI{0,3}|IX|X)'
const SECTION = new RegExp(
  `^\\s*(?:(?:(?:part|section|PART|SECTION)\\s+)?${NUMERAL}|(?:PART|SECTION)\\s+[A-F])\\s*(?:[.):/–-]|$)`,
  'u',
)
/** "IV. Read the passage" and "III. WRITING" begin something new whatever stands above them. */
export const startsSection = (text: string): boolean =>
  (SECTION.test(text) && (isInstruction(text) || SKILL.test(text))) || EXERCISE.test(text)

/** "Exercise 2." above questions that count from 1 */
export const EXERCISE = /^\s*(?:exercise|task)\s+(\d{1,2})\s*(?:[.:)–-]|$)/iu

const SKILLS =
  'LISTENING|PHONETICS?|PRONUNCIATION|VOCABULARY|LEXICO|GRAMMAR|LANGUAGE|STRUCTURES?|READING|WRITING|SPEAKING|USE OF ENGLISH'
const SKILL = new RegExp(`^[^.):/–-]*[.):/–-]\\s*(?:${SKILLS})(?!\\p{L})`, 'u')
const POINTS = '\\(\\s*\\d+(?:[.,]\\d+)?\\s*(?:points?|pts?|marks?|ms?|điểm|đ)(?!\\p{L})[^)]*\\)'
const LETTERED = new RegExp(
  `^\\s*[A-F]\\s*[.:)/–-]\\s*(?:(?:${SKILLS})(?!\\p{L})[^\\p{Ll}]*(?:${POINTS})?|\\P{Ll}{4,}${POINTS})[\\s.:]*$`,
  'u',
)
/**
 * What stands above several parts, "PHÂN MÔN ĐỊA LÍ" or "B. READING (1.0 pt)": these are no choices, though they count on
 * from A.
 */
export const isGroupHeading = (text: string): boolean =>
  LETTERED.test(text) || /^\s*phân môn\s+\p{Lu}/iu.test(text)
