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

const REFERENCE = /\$?[A-Z]{1,3}\$?\d+(?::\$?[A-Z]{1,3}\$?\d+)?/gi

/** The reference at the caret goes on from B2 to $B$2, B$2, $B2 and back; of a range both ends. */
export function lockReference(text: string, caret: number): { text: string; caret: number } {
  for (const { 0: found, index } of text.matchAll(REFERENCE)) {
    if (caret < index || caret > index + found.length) continue
    const [, column, row] = /^(\$?)[A-Z]+(\$?)/i.exec(found)!
    const [nextColumn, nextRow] = column && row ? ['', '$'] : row ? ['$', ''] : column ? ['', ''] : ['$', '$']
    const locked = found.replace(
      /\$?([A-Z]+)\$?(\d+)/gi,
      (_, letters, digits) => nextColumn + letters + nextRow + digits,
    )
    const end = index + locked.length
    return { text: text.slice(0, index) + locked + text.slice(index + found.length), caret: end }
  }
  return { text, caret }
}
