import type { Polynomial } from './polynomial'
import {
  add as addRational,
  gcd,
  isZero,
  multiply as multiplyRational,
  type Rational,
  rational,
  ZERO,
} from './rational'

/** A fraction times powers of atoms; `Algebra` knows what their keys stand for. */
export interface Term {
  factor: Rational
  /** Exponents by the key of the atom; none is zero. */
  powers: Map<string, number>
}

export type Sum = Term[]

/** Exponents are fractions with small denominators; sums of thirds must not drift. */
export function tidy(exponent: number): number {
  const snapped = Math.round(exponent * 5040) / 5040
  return Math.abs(snapped - exponent) < 1e-12 ? snapped : exponent
}

export const termKey = (term: Term): string =>
  [...term.powers]
    .map(([key, exponent]) => (exponent === 1 ? key : `${key}^${exponent}`))
    .sort()
    .join('·')

export const sumKey = (sum: Sum): string =>
  sum
    .map((term) => `${term.factor.n}/${term.factor.d}·${termKey(term)}`)
    .sort()
    .join('+')

export const constant = (factor: Rational): Sum => (isZero(factor) ? [] : [{ factor, powers: new Map() }])

export const scale = (sum: Sum, factor: Rational): Sum =>
  sum.map((term) => ({ factor: multiplyRational(term.factor, factor), powers: term.powers }))

export function addSums(...sums: Sum[]): Sum {
  const byKey = new Map<string, Term>()
  for (const term of sums.flat()) {
    const key = termKey(term)
    const known = byKey.get(key)
    byKey.set(key, known ? { factor: addRational(known.factor, term.factor), powers: term.powers } : term)
  }
  return [...byKey.values()].filter((term) => !isZero(term.factor))
}

export function multiplyTerms(a: Term, b: Term): Term {
  const powers = new Map(a.powers)
  for (const [key, exponent] of b.powers) {
    const total = tidy((powers.get(key) ?? 0) + exponent)
    if (total) powers.set(key, total)
    else powers.delete(key)
  }
  return { factor: multiplyRational(a.factor, b.factor), powers }
}

export const multiplySums = (a: Sum, b: Sum): Sum =>
  addSums(a.flatMap((left) => b.map((right) => multiplyTerms(left, right))))

/** A bracket to a higher power stays closed, and a polynomial of a higher degree is treated as any function. */
export const LARGEST_DEGREE = 40

/** A sum as a polynomial in x, or null when it holds anything else. */
export function polynomialOf(sum: Sum): Polynomial | null {
  if (!isPolynomial(sum)) return null
  const result: Polynomial = []
  for (const term of sum) result[term.powers.get('x') ?? 0] = term.factor
  return Array.from(result, (coefficient) => coefficient ?? ZERO)
}

export const polynomialSum = (p: Polynomial): Sum =>
  p.flatMap((factor, k) => (isZero(factor) ? [] : [{ factor, powers: new Map(k ? [['x', k]] : []) }]))

export const isPolynomial = (sum: Sum): boolean =>
  sum.every((term) =>
    [...term.powers].every(([key, k]) => key === 'x' && k > 0 && k <= LARGEST_DEGREE && Number.isInteger(k)),
  )

/** The largest fraction that divides every factor, with the sign of the leading term. */
export function content(sum: Sum): Rational {
  const d = sum.reduce((common, term) => (common / gcd(common, term.factor.d)) * term.factor.d, 1n)
  const n = sum.reduce((common, term) => gcd(common, (term.factor.n * d) / term.factor.d), 0n)
  const leading = sum.reduce((best, term) =>
    (term.powers.get('x') ?? 0) > (best.powers.get('x') ?? 0) ? term : best,
  )
  return rational(leading.factor.n < 0n ? -n : n, d)
}
