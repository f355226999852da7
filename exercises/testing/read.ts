import { compile } from '../../ui/figures/functions/evaluate'
import { parseExpression } from '../../ui/figures/functions/expression'
import type { FigureKit } from '../figureKit'
import type { FormulaFormat } from '../page'

/** Writes formulas as a calculator reads them, between $ signs. */
export const calculatorFormat: FormulaFormat = {
  m: (html) => `$${html}$`,
  frac: (top, bottom) => `((${top})/(${bottom}))`,
  sqrt: (inside) => `sqrt(${inside})`,
  sys: (first, second) => `{${first} ; ${second}}`,
}

/** Answers the figure's description in place of the figure. */
export const describingKit = new Proxy({} as FigureKit, {
  get: () => (spec: unknown) => JSON.stringify(spec),
})

const SIGNS: Record<string, string> = {
  minus: '−',
  middot: '·',
  deg: '°',
  ang: '∠',
  isin: '∈',
  '#8469': 'ℕ',
  le: '≤',
  ge: '≥',
  lt: '<',
  gt: '>',
  rArr: '⇒',
  perp: '⊥',
  Delta: 'Δ',
  asymp: '≈',
  pi: 'π',
  plusmn: '±',
  emsp: ' ',
}

/** What a pupil reads, exponents written as ^(2). */
export const plain = (html: string): string =>
  html
    .replace(/<sup>(.*?)<\/sup>/g, '^($1)')
    .replace(/<[^>]+>/g, ' ')
    .replace(/&([^;]+);/g, (_, name) => SIGNS[name])

export const formulas = (text: string): string[] => [...text.matchAll(/\$(.*?)\$/g)].map(([, one]) => one)

export const numbers = (text: string): number[] =>
  [...text.matchAll(/[−-]?\d+(?:,\d+)?/g)].map(([one]) => Number(one.replace('−', '-').replace(',', '.')))

/** The value of an expression; NaN for what is none. */
export function value(text: string, letters: Record<string, number> = {}): number {
  const expression = text
    .replace(/\$| cm(\^\(2\))?|°/g, '')
    .replace(/(\d),(\d+)\((\d+)\)/g, (_, whole, start, period) => `${whole}.${start}${period.repeat(12)}`)
    .replace(/\.(?=\d{3})/g, '')
    .replace(/(\d),(\d)/g, '$1.$2')
    .replace(/−/g, '-')
    .replace(/·/g, '*')
    .replace(/π/g, `(${Math.PI})`)
    .replace(/\|(.*?)\|/g, 'abs($1)')
    .replace(/[[\]]/g, (sign) => (sign === '[' ? '(' : ')'))
    .replace(/sqrt|abs|[a-z]/gi, (word) => (word in letters ? `(${letters[word]})` : word))
    .trim()
  try {
    return compile(parseExpression(expression))(Number.NaN)
  } catch {
    return Number.NaN
  }
}

export const near = (a: number, b: number): boolean => Math.abs(a - b) < 1e-9 * Math.max(1, Math.abs(a))

/** Whether an equation or inequality is true. */
export function holds(relation: string, letters: Record<string, number> = {}): boolean {
  const [, left, sign, right] = /^(.*?)([=<>≤≥])(.*)$/.exec(relation)!
  const [a, b] = [value(left, letters), value(right, letters)]
  if (sign === '=') return near(a, b)
  return { '<': a < b, '>': a > b, '≤': a <= b, '≥': a >= b }[sign]!
}
