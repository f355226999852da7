import { knownForm } from '../../figures/functions/exactNumber'

/** A number as a formula, and whether that is all of it. */
export interface Shown {
  latex: string
  isExact: boolean
}

/** Digits beyond which a whole number is no longer written out. */
export const MOST_DIGITS = 60

/** Beyond this a double no longer holds every whole number. */
const SAFE = 2 ** 53

/** The exact form where school has one, else as many digits as are of use. */
export function shownNumber(value: number): Shown {
  const exact = !Number.isFinite(value) || Math.abs(value) < SAFE ? knownForm(value) : null
  return exact === null ? { latex: rounded(value), isExact: false } : { latex: exact, isExact: true }
}

/** Four decimals, more of a small number; the largest and smallest by their power of ten. */
export function rounded(value: number): string {
  const size = Math.abs(value)
  if (size && (size >= 1e15 || size < 1e-6)) {
    const [digits, power] = value.toExponential(4).split('e')
    return `${withComma(Number(digits))}\\cdot 10^{${Number(power)}}`
  }
  return withComma(Number(size < 1 ? value.toPrecision(4) : value.toFixed(4)))
}

/** "0,125", also of what a computer would write with a power of ten. */
export const decimalLatex = (value: number): string =>
  value
    .toFixed(12)
    .replace(/\.?0+$/, '')
    .replace('.', '{,}')

const withComma = (value: number) => String(value).replace('.', '{,}')

/** "=" for all of a number, "≈" for a rounded one. */
export const equalsNumber = ({ latex, isExact }: Shown): string => `${isExact ? '=' : '\\approx '}${latex}`

/** The same within a sentence: "−3/4", "√2", "≈ 1,4142" where it's rounded. */
export function numberText(value: number): string {
  const { latex, isExact } = shownNumber(value)
  return (isExact ? '' : '≈ ') + inWords(latex)
}

/** Short formulas as signs. */
export const inWords = (latex: string): string =>
  latex
    .replace(/\\dfrac\{((?:[^{}]|\{[^{}]*\})*)\}\{((?:[^{}]|\{[^{}]*\})*)\}/g, (_, top, bottom) =>
      [top, bottom].map((part) => (/.[+-]/.test(part) ? `(${part})` : part)).join('/'),
    )
    .replace(/\\sqrt\{([^{}]*)\}/g, (_, inside) => (/^\w+$/.test(inside) ? `√${inside}` : `√(${inside})`))
    .replace(/\\log_\{?(\w+)\}?\s*/g, 'log$1 ')
    .replace(/\\infty/g, '∞')
    .replace(/\\pi/g, 'π')
    .replace(/\\cdot /g, '·')
    .replace(/\\(ln|log|sin|cos|tan)/g, '$1')
    .replace(/\{,\}/g, ',')
    .replace(/[{}]/g, '')
    .replace(/-/g, '−')
