import { Algebra } from '../../figures/functions/algebra'
import { compile } from '../../figures/functions/evaluate'
import { binary, children, type Expr, namesIn } from '../../figures/functions/expression'
import { type Interval, naturalInterval } from '../../figures/functions/interval'
import { limit } from '../../figures/functions/limits'
import { quotientOf } from '../../figures/functions/polynomial'
import { lonePoints, NowhereDefined, studySign } from '../../figures/functions/study'
import { isDefinedAt } from './defined'
import { shownNumber } from './numbers'
import { holds, type Piece, piecesOf, type Relation } from './solutionSet'

export interface Solutions {
  pieces: readonly Piece[]
  /** The period that they repeat in, else the whole line. */
  interval: Interval
}

/** Where an expression has the wanted sign, or is zero. Throws when that can't be told for sure. */
export function solutionsOf(difference: Expr, relation: Relation): Solutions {
  const interval = naturalInterval(difference)
  let pieces: Piece[] = []
  try {
    pieces = piecesOf(studySign(difference, interval), relation)
  } catch (error) {
    if (!(error instanceof NowhereDefined)) throw error
  }
  const all = withLonePoints(pieces, difference, interval, relation)
  return { pieces: all.flatMap((piece) => whereDefined(piece, difference)), interval }
}

/** Each end is put into what was typed: a root of what was reckoned with needn't be one of that. */
function whereDefined(piece: Piece, difference: Expr): Piece[] {
  const { from, to } = piece
  const isIn = ({ x }: Piece['from']) => !Number.isFinite(x) || isDefinedAt(difference, x)
  if (from.x === to.x) return isIn(from) ? [piece] : []
  return [{ ...piece, hasFrom: piece.hasFrom && isIn(from), hasTo: piece.hasTo && isIn(to) }]
}

/** At the edge of what two roots allow there may be a single x that school loves to ask for. */
function withLonePoints(pieces: Piece[], difference: Expr, interval: Interval, relation: Relation): Piece[] {
  const lone = lonePoints(difference, interval).flatMap(({ x }) => {
    const value = limit(difference, x, 'at')
    const end = { x, latex: shownNumber(x).latex }
    return holds(relation, Math.abs(value) < 1e-9 ? 0 : value)
      ? [{ from: end, to: end, hasFrom: true, hasTo: true }]
      : []
  })
  const isNew = ({ from }: Piece) => !pieces.some((piece) => Math.abs(piece.from.x - from.x) < 1e-9)
  return [...pieces, ...lone.filter(isNew)].sort((a, b) => a.from.x - b.from.x)
}

/** Both sides are one, whatever x is: 2(x+1) and 2x+2, sin²x + cos²x and 1. */
export function isSame(difference: Expr): boolean {
  const algebra = new Algebra()
  if (algebra.isZero(algebra.read(difference))) return true
  // Of these the algebra knows for sure, however small their numbers are.
  if (quotientOf(difference)) return false
  const [f, size] = [compile(difference), compile(withoutMinus(difference))]
  const values = [-7.31, -2.3, -1.1, -0.213, 0.37, 0.871, 1.7, 3.1, 5.83, 23.7].filter((x) =>
    Number.isFinite(f(x)),
  )
  return values.length > 2 && values.every((x) => Math.abs(f(x)) <= 1e-14 * (1 + Math.abs(size(x))))
}

/** The sum of both sides, to measure their difference by. */
const withoutMinus = (difference: Expr): Expr =>
  difference.type === 'binary' ? binary('+', difference.left, difference.right) : difference

/** Whether some x leave it without a value. */
export const canFail = (expr: Expr): boolean =>
  (expr.type === 'binary' && expr.op === '/' && namesIn(expr.right).includes('x')) ||
  (expr.type === 'call' && /^(?:sqrt|log|log10|tan|cot)$/.test(expr.name) && namesIn(expr).includes('x')) ||
  children(expr).some(canFail)
