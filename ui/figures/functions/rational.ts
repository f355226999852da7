/** An exact fraction in lowest terms; the denominator is positive. */
export interface Rational {
  n: bigint
  d: bigint
}

export const absolute = (n: bigint): bigint => (n < 0n ? -n : n)

export const gcd = (a: bigint, b: bigint): bigint => {
  while (b) [a, b] = [b, a % b]
  return absolute(a)
}

export function rational(n: bigint | number, d: bigint | number = 1n): Rational {
  const [top, bottom] = [BigInt(n), BigInt(d)]
  if (!bottom) throw new RangeError('division by zero')
  const common = gcd(top, bottom) * (bottom < 0n ? -1n : 1n)
  return { n: top / common, d: bottom / common }
}

export const ZERO = rational(0)
export const ONE = rational(1)

export const add = (a: Rational, b: Rational): Rational => rational(a.n * b.d + b.n * a.d, a.d * b.d)
export const negate = (a: Rational): Rational => ({ n: -a.n, d: a.d })
export const subtract = (a: Rational, b: Rational): Rational => add(a, negate(b))
export const multiply = (a: Rational, b: Rational): Rational => rational(a.n * b.n, a.d * b.d)
export const divide = (a: Rational, b: Rational): Rational => rational(a.n * b.d, a.d * b.n)
export const isZero = (a: Rational): boolean => a.n === 0n
export const isWhole = (a: Rational): boolean => a.d === 1n
export const signOf = (a: Rational): number => (a.n > 0n ? 1 : a.n < 0n ? -1 : 0)
export const equal = (a: Rational, b: Rational): boolean => a.n === b.n && a.d === b.d

export function power(a: Rational, exponent: number): Rational {
  const k = BigInt(Math.abs(exponent))
  return exponent < 0 ? rational(a.d ** k, a.n ** k) : rational(a.n ** k, a.d ** k)
}

export function toNumber({ n, d }: Rational): number {
  const quotient = Number(n) / Number(d)
  if (Number.isFinite(quotient)) return quotient
  // Both parts are beyond the range of a double: drop the same number of digits from them.
  const digits = BigInt(Math.max(n.toString(2).length, d.toString(2).length) - 1000)
  return Number(n >> digits) / Number(d >> digits)
}

/** The exact value of a decimal text such as "0.25". */
export function fromDecimal(text: string): Rational {
  const [whole, decimals = ''] = text.split('.')
  return rational(BigInt(whole + decimals), 10n ** BigInt(decimals.length))
}

/** The fraction with the smallest denominator (at most `limit`) within `tolerance` of a number, by its continued fraction. */
export function nearestRational(value: number, limit: number, tolerance: number): Rational | null {
  if (!Number.isFinite(value) || Math.abs(value) > 1e12) return null
  let [n0, d0, n1, d1] = [0, 1, 1, 0]
  let rest = value
  for (let i = 0; i < 40; i++) {
    const whole = Math.floor(rest)
    ;[n0, d0, n1, d1] = [n1, d1, whole * n1 + n0, whole * d1 + d0]
    if (d1 > limit) return null
    if (Math.abs(n1 / d1 - value) <= tolerance) return rational(n1, d1)
    rest = 1 / (rest - whole)
  }
  return null
}

/** n = outside² · inside with the largest outside that is found. */
export function splitSquare(n: bigint): [outside: bigint, inside: bigint] {
  let [outside, inside] = [1n, n]
  for (let p = 2n; p * p <= inside && p < 10000n; p++) {
    while (inside % (p * p) === 0n) {
      inside /= p * p
      outside *= p
    }
  }
  return [outside, inside]
}
