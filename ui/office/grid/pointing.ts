/** A reference that was pointed at last, where it stands in its formula. */
export interface PlacedReference {
  start: number
  end: number
}

/**
 * Whoever is typing a formula points at the cells that he means. Where the reference begins that comes to the caret; null
 * where none can stand. The one that was pointed at just before gives way to it.
 */
export function placeToPoint(text: string, caret: number, last?: PlacedReference): number | null {
  const start = last?.end === caret ? last.start : caret
  const before = text.slice(0, start)
  const isInText = before.split('"').length % 2 === 0
  return text[0] === '=' && !isInText && /[=(,;:^*/+\-&<>]\s*$/.test(before) ? start : null
}

/** Brackets that are still open at the end of a formula are closed, as every spreadsheet does. */
export function closeBrackets(text: string): string {
  const parts = text.split('"')
  if (text[0] !== '=' || parts.length % 2 === 0) return text
  const plain = parts.filter((_, i) => i % 2 === 0).join('')
  return text + ')'.repeat(Math.max(0, plain.split('(').length - plain.split(')').length))
}
