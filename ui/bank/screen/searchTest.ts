import { phrasePattern } from '../../common/vietnamese'

/** What people type for it, and what stands for it in formulas. */
const SIGNS: Record<string, string> = {
  '-': '[-−–]',
  '*': '(?:[*·×]|\\\\cdot|\\\\times)',
  // Also between the halves of a fraction.
  '/': '(?:/|\\}\\s*\\{)',
  '√': '(?:√|\\\\sqrt)',
  π: '(?:π|\\\\pi)',
  '≤': '(?:≤|\\\\leq?)',
  '≥': '(?:≥|\\\\geq?)',
}
const ALIKE: Record<string, string> = { '−': '-', '–': '-', '·': '*', '×': '*' }
/** What the source of a formula has between its signs. */
const BETWEEN = '(?:[\\s{}]|\\\\left|\\\\right)*'

function formulaPattern(typed: string): RegExp {
  const signs = [
    ...typed
      .replace(/²/g, '^2')
      .replace(/³/g, '^3')
      .replace(/[\s{}]/g, ''),
  ]
  const patterns = signs.map(
    (sign) => SIGNS[ALIKE[sign] ?? sign] ?? sign.replace(/[\\^$.*+?()[\]|]/g, '\\$&'),
  )
  return new RegExp(patterns.join(BETWEEN), 'i')
}

const IS_WORD = /^[\p{L}\p{M}]{2,}[.,:;?!]?$/u
const HAS_OPERATOR = /[\^_=+*/\\²³√<>≤≥·×−–-]/

/** "giải x^2 - 5x = 0" is a word and a formula: texts have their formulas at their end. */
function partsOf(search: string): string[] {
  const parts: { text: string; isWord: boolean }[] = []
  for (const text of search.trim().split(/\s+/)) {
    const isWord = IS_WORD.test(text)
    const last = parts.at(-1)
    if (last?.isWord === isWord) last.text += ` ${text}`
    else parts.push({ text, isWord })
  }
  return parts.map(({ text }) => text)
}

/** Finds words with or without their marks, and formulas as they are typed. */
export function searchTest(search: string): (text: string) => boolean {
  const whole = phrasePattern(search)
  if (!HAS_OPERATOR.test(search)) return (text) => whole.test(text)
  const parts = partsOf(search).map((part) =>
    HAS_OPERATOR.test(part) ? formulaPattern(part) : phrasePattern(part),
  )
  return (text) => whole.test(text) || parts.every((part) => part.test(text))
}
