import { page } from './page'

const MINUS = '&minus;'

/** 0 − 2.5 as "−2,5"; at most three decimals. */
export function numberText(value: number): string {
  const rounded = Math.round(value * 1000) / 1000
  return (rounded < 0 ? MINUS : '') + String(Math.abs(rounded)).replace('.', ',')
}

/** A negative number as it stands after a sign: "(−3)". */
export const inBrackets = (value: number): string =>
  value < 0 ? `(${numberText(value)})` : numberText(value)

/** 50000 as "50.000". */
export const money = (value: number): string => String(value).replace(/\B(?=(\d{3})+$)/g, '.')

const ENTITIES: Record<string, string> = {
  '<': '&lt;',
  '>': '&gt;',
  '−': MINUS,
  '·': '&middot;',
  '°': '&deg;',
  '∠': '&ang;',
  '∈': '&isin;',
  ℕ: '&#8469;',
  '≤': '&le;',
  '≥': '&ge;',
  '⇒': '&rArr;',
  '⊥': '&perp;',
  Δ: '&Delta;',
  '≈': '&asymp;',
  π: '&pi;',
  '±': '&plusmn;',
  '²': '<sup>2</sup>',
}

const formulaHtml = (text: string): string => text.replace(/[^\w\s]/gu, (sign) => ENTITIES[sign] ?? sign)

/**
 * Writes a text whose formulas stand between $ signs: text`Tính $2 · ${a}²$.` A value after "^" is an exponent;
 * numbers get their comma and their minus, other values are HTML already.
 */
export function text(pieces: TemplateStringsArray, ...values: (string | number)[]): string {
  let html = ''
  let formula: string | null = null
  for (const [i, piece] of pieces.entries()) {
    for (const [k, part] of piece.split('$').entries()) {
      if (k && formula !== null) {
        html += page.PEMBRA_EXAM_FMT!.m(formula)
        formula = null
      } else if (k) formula = ''
      if (formula === null) html += part
      else formula += formulaHtml(part)
    }
    if (i === values.length) break
    const given = values[i]
    const value = typeof given === 'number' ? numberText(given) : given
    if (formula === null) html += value
    else if (formula.endsWith('^')) formula = `${formula.slice(0, -1)}<sup>${value}</sup>`
    else formula += value
  }
  return html
}

export const over = (top: string | number, bottom: string | number): string =>
  page.PEMBRA_EXAM_FMT!.frac(String(top), String(bottom))

export const root = (inside: string | number): string => page.PEMBRA_EXAM_FMT!.sqrt(String(inside))

export const system = (first: string, second: string): string => page.PEMBRA_EXAM_FMT!.sys(first, second)

export const gcd = (a: number, b: number): number => (b ? gcd(b, a % b) : Math.abs(a))
export const lcm = (a: number, b: number): number => (a / gcd(a, b)) * b

/** p/q in lowest terms, its minus before it. */
export function fraction(p: number, q: number): string {
  const shared = gcd(p, q) || 1
  const [top, bottom] = [(p * Math.sign(q)) / shared, Math.abs(q) / shared]
  if (bottom === 1) return numberText(top)
  return (top < 0 ? MINUS : '') + over(Math.abs(top), bottom)
}

/** 360 as "2³ · 3² · 5". */
export function factorText(n: number): string {
  const factors: string[] = []
  for (let prime = 2; n > 1; prime++) {
    let power = 0
    for (; n % prime === 0; n /= prime) power++
    if (power) factors.push(prime + (power > 1 ? `<sup>${power}</sup>` : ''))
  }
  return factors.join(' &middot; ')
}

/** A number before a letter or a root: 1 isn't written. */
export const times = (factor: number, what: string): string => (factor === 1 ? what : factor + what)

/** Terms joined by their signs; those without a number in them are left out. */
export function sum(terms: readonly (readonly [factor: number, what: string])[]): string {
  let written = ''
  for (const [factor, what] of terms) {
    if (!factor) continue
    const sign = factor < 0 ? MINUS : '+'
    written += written ? ` ${sign} ` : factor < 0 ? MINUS : ''
    written += what ? times(Math.abs(factor), what) : numberText(Math.abs(factor))
  }
  return written || '0'
}

export const power = (letter: string, exponent: number): string =>
  exponent > 1 ? `${letter}<sup>${exponent}</sup>` : exponent ? letter : ''

/** Coefficients from the highest power down. */
export const polynomial = (...coefficients: number[]): string =>
  sum(coefficients.map((factor, i) => [factor, power('x', coefficients.length - 1 - i)]))

/** ax + by = c */
export const linearEquation = (a: number, b: number, c: number): string =>
  `${sum([
    [a, 'x'],
    [b, 'y'],
  ])} = ${numberText(c)}`
