import { SYNTAX, WRONG_REFERENCE } from './errors'

/** A piece of a formula, with its place in the text, so that a reference can be changed and all else stays as typed. */
export interface FormulaToken {
  t: 'str' | 'range' | 'fn' | 'ref' | 'num' | 'truth' | 'error' | 'op' | '(' | ')' | ','
  /** Texts without their quotes, names in capitals. */
  v: string
  at: number
  end: number
}

const ADDRESS = '\\$?[A-Z]{1,3}\\$?\\d+'

/** In this order, each from where the last one ended. */
const RULES: readonly [FormulaToken['t'], RegExp][] = [
  ['str', /"(?:[^"]|"")*(?:"|$)/y],
  ['range', new RegExp(`${ADDRESS}:${ADDRESS}`, 'iy')],
  ['fn', /\p{L}[\p{L}\d.]*(?=\s*\()/uy],
  ['ref', new RegExp(ADDRESS, 'iy')],
  ['num', /\d+(?:\.\d+)?(?:e[+-]?\d+)?/iy],
  ['truth', /(?:TRUE|FALSE|ĐÚNG|SAI)(?![\p{L}\d_])/iuy],
  ['error', /#(?:THAM CHIẾU|REF!)/iuy],
  ['op', /<=|>=|<>|[-+*/^&=<>%]/y],
  ['(', /\(/y],
  [')', /\)/y],
  [',', /[,;]/y],
]

/** Of a formula without its "=". */
export function tokenizeFormula(text: string): FormulaToken[] {
  const tokens: FormulaToken[] = []
  for (let at = 0; ; ) {
    while (/\s/.test(text[at] ?? '')) at++
    if (at >= text.length) return tokens
    let found: FormulaToken | undefined
    for (const [t, rule] of RULES) {
      rule.lastIndex = at
      const written = rule.exec(text)?.[0]
      if (written === undefined) continue
      const v = t === 'str' ? written.replace(/^"|"$/g, '').replaceAll('""', '"') : written.toUpperCase()
      found = { t, v, at, end: at + written.length }
      break
    }
    if (!found) throw SYNTAX
    tokens.push(found)
    at = found.end
  }
}

/** How a deleted cell stands in the formulas that named it. */
export const LOST = WRONG_REFERENCE.code
