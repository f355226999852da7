import { Algebra } from '../figures/functions/algebra'
import { compile } from '../figures/functions/evaluate'
import { binary, children, type Expr, namesIn, parseExpression } from '../figures/functions/expression'
import { expressionLatex, rationalLatex } from '../figures/functions/expressionLatex'
import { naturalInterval } from '../figures/functions/interval'
import { quotientOf, realRoots } from '../figures/functions/polynomial'
import { multiply, rational, signOf, subtract } from '../figures/functions/rational'
import { normalizeInput } from '../figures/functions/readInput'
import { type Study, type StudyPoint, studySign } from '../figures/functions/study'
import { polynomialOf } from '../figures/functions/sum'

export interface Solution {
  /** Formulas, one below the other: the problem and the way. */
  steps: readonly string[]
  answer: string
}

const SIGNS: Record<string, string> = { '≥': '\\ge', '≤': '\\le', '>': '>', '<': '<', '=': '=' }

const LEAD =
  /^\s*(?:(?:hãy|hay|giải|giai|tìm|tim|bất|bat|phương|phuong|trình|trinh|bpt|pt|nghiệm|nghiem|của|cua|biết|biet|x(?=\s+(?:biết|biet)))\s*:?\s+)*/i

const LONGEST = 200

export const isProblem = (text: string): boolean => /[=<>≤≥]/.test(text) && /x/i.test(text)

/** An equation or inequality in x; null for any other text, and for what can't be solved for sure. */
export function solve(text: string): Solution | null {
  if (text.length > LONGEST) return null
  const written = text
    .replace(/>=|=>/g, '≥')
    .replace(/<=|=</g, '≤')
    .replace(LEAD, '')
    .replace(/[\s?.]+$/, '')
  const [left, sign, right, ...more] = written.split(/([≥≤<>=])/)
  if (!right?.trim() || !left.trim() || more.length) return null
  try {
    const sides = [left, right].map((side) => parseExpression(normalizeInput(side).expr))
    return solveSides(sides[0], sign, sides[1])
  } catch {
    return null
  }
}

/** At most so high is the power of x, once all is multiplied out. */
function degreeOf(expr: Expr): number {
  if (!namesIn(expr).includes('x')) return 0
  const parts = children(expr).map(degreeOf)
  if (expr.type !== 'binary' || '+-'.includes(expr.op)) return Math.max(1, ...parts)
  return expr.op === '^' ? parts[0] * Math.abs(compile(expr.right)(0)) : parts[0] + parts[1]
}

/** Beyond what school asks, typing would have to wait for the answer. */
const HIGHEST = 8

/** Roots closer to each other than this are taken for one. */
const CLOSEST = 1e-5

function solveSides(left: Expr, sign: string, right: Expr): Solution | null {
  const difference = binary('-', left, right)
  const names = namesIn(difference)
  if (!names.includes('x') || names.some((one) => one !== 'x') || !(degreeOf(difference) <= HIGHEST))
    return null
  // Only of these all roots are known for sure, however large they are.
  const quotient = quotientOf(difference)
  if (!quotient) return null
  const problem = `${expressionLatex(left)} ${SIGNS[sign]} ${expressionLatex(right)}`
  if (!quotient.top.length) {
    if (hasFraction(difference)) return null
    return { steps: [problem], answer: `\\text{${'<>'.includes(sign) ? 'Vô nghiệm' : 'Đúng với mọi x'}}` }
  }
  const places = [quotient.top, quotient.bottom].flatMap(realRoots).map(({ x }) => x)
  const areClose = (a: number, b: number) => a !== b && Math.abs(a - b) < CLOSEST * Math.max(1, Math.abs(a))
  if (places.some((a) => places.some((b) => areClose(a, b)))) return null
  const study = studySign(difference, naturalInterval(difference))
  const answer = sign === '=' ? rootsOf(study) : setOf(study, sign)
  return { steps: [problem, ...(sign === '=' ? discriminant(difference) : [])], answer }
}

const isZero = ({ value }: StudyPoint) => value?.value === 0

/** Only rounded numbers are written as decimals. */
const isRounded = ({ latex }: StudyPoint) => latex.includes('{,}')

function rootsOf({ points, stretches }: Study): string {
  if (stretches.some(({ defined, sign }) => defined && !sign)) throw new Error('holds on a whole stretch')
  return (
    points
      .filter(isZero)
      .map((point) => `x ${isRounded(point) ? '\\approx' : '='} ${point.latex}`)
      .join('\\text{ hoặc }') || '\\text{Phương trình vô nghiệm}'
  )
}

function setOf({ points, stretches }: Study, relation: string): string {
  const wanted = '>≥'.includes(relation) ? 1 : -1
  if (points.some((point) => isRounded(point)) || stretches.some(({ defined, sign }) => defined && !sign))
    throw new Error('no exact set')
  const holds = (point: StudyPoint) =>
    point.value !== null &&
    (isZero(point) ? '≥≤'.includes(relation) : Math.sign(point.value.value) === wanted)
  const parts: string[] = []
  let start: string | null = null
  points.forEach((point, i) => {
    const [before, after] = [stretches[i - 1], stretches[i]].map((one) => one?.defined && one.sign === wanted)
    const isIn = holds(point)
    if (before && !(after && isIn)) parts.push(`${start};${point.latex}${isIn ? ']' : ')'}`)
    if (after && !(before && isIn)) start = `${isIn ? '[' : '('}${point.latex}`
    if (isIn && !before && !after) parts.push(`\\{${point.latex}\\}`)
  })
  if (!parts.length) return '\\text{Bất phương trình vô nghiệm}'
  return `S = ${parts.join('\\cup ').replace('(-\\infty;+\\infty)', '\\mathbb{R}')}`
}

/** The way that school goes with a quadratic equation. */
function discriminant(difference: Expr): string[] {
  const algebra = new Algebra()
  const polynomial = polynomialOf(algebra.read(difference))
  if (polynomial?.length !== 3 || children(difference).some(hasFraction)) return []
  const [c, b, a] = polynomial
  const delta = subtract(multiply(b, b), multiply(rational(4), multiply(a, c)))
  const [A, B, C, D] = [a, b, c, delta].map((one) => rationalLatex(one))
  return [
    `a = ${A},\\quad b = ${B},\\quad c = ${C}`,
    `\\Delta = b^2 - 4ac = ${D} ${signOf(delta) > 0 ? '> 0' : signOf(delta) < 0 ? '< 0' : ''}`,
  ]
}

const hasFraction = (expr: Expr): boolean =>
  (expr.type === 'binary' && expr.op === '/' && namesIn(expr.right).includes('x')) ||
  children(expr).some(hasFraction)
