import { toNumber } from '../formula/operands'

/** What a text says as a number or a day; null for other texts. */
export function numberIn(text: string): number | null {
  try {
    return text.trim() ? toNumber(text) : null
  } catch {
    return null
  }
}

const asItIs = (text: string) => text.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&')

/**
 * "Nguyễn*" and "L?p" as other spreadsheets read them: any letters, and any one. "~*" is a star. Null for a text that
 * stands only for itself.
 */
export function textPattern(text: string, isWhole: boolean): RegExp | null {
  if (!/[*?~]/.test(text)) return null
  const pattern = text.replace(/~([*?~])|([*?])|[^*?~]+|~/g, (written, meant, any) =>
    any ? (any === '*' ? '.*' : '.') : asItIs(meant ?? written),
  )
  return new RegExp(isWhole ? `^${pattern}$` : pattern, 'isu')
}
