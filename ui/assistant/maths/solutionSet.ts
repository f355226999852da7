import type { Interval } from '../../figures/functions/interval'
import type { Study, StudyPoint } from '../../figures/functions/study'
import { type Shown, shownNumber } from './numbers'

export type Relation = '=' | '<' | '>' | '≤' | '≥'

/** A number with its formula, as a study gives it. */
export type End = Pick<StudyPoint, 'x' | 'latex'>

/** A stretch of the number line; both ends are one for a single number. */
export interface Piece {
  from: End
  to: End
  hasFrom: boolean
  hasTo: boolean
}

const HOLDS: Record<Relation, (sign: number) => boolean> = {
  '=': (sign) => sign === 0,
  '<': (sign) => sign < 0,
  '>': (sign) => sign > 0,
  '≤': (sign) => sign <= 0,
  '≥': (sign) => sign >= 0,
}

export const holds = (relation: Relation, value: number): boolean => HOLDS[relation](Math.sign(value))

/** Where a function that was studied for its signs has the wanted one. */
export function piecesOf({ points, stretches }: Study, relation: Relation): Piece[] {
  const isIn = ({ value }: StudyPoint) => value !== null && holds(relation, value.value)
  const isAll = (i: number) => Boolean(stretches[i]?.defined && holds(relation, stretches[i].sign))
  const pieces: Piece[] = []
  points.forEach((point, i) => {
    const [before, after, here] = [isAll(i - 1), isAll(i), isIn(point)]
    if (before) Object.assign(pieces.at(-1)!, { to: point, hasTo: here })
    if (before && after && here) return
    if (after || (here && !before)) pieces.push({ from: point, to: point, hasFrom: here, hasTo: here })
  })
  return pieces
}

export const isSingle = ({ from, to }: Piece): boolean => from.x === to.x

/** A period is a circle: what reaches over its end goes on at its start. */
export function aroundPeriod(pieces: readonly Piece[], { from, to }: Interval): Piece[] {
  const [first, last] = [pieces[0], pieces.at(-1)]
  if (!first || !last || first === last || first.from.x !== from.x || last.to.x !== to.x || !last.hasTo)
    return [...pieces]
  if (isSingle(last)) return pieces.slice(0, -1)
  const end = first.to.x + to.x - from.x
  return [
    { ...last, to: { x: end, latex: shownNumber(end).latex }, hasTo: first.hasTo },
    ...pieces.slice(1, -1),
  ]
}

/** Only computed numbers have decimals or a power of ten: they are written anew, with more digits. */
export const shownEnd = ({ x, latex }: End): Shown =>
  /\{,\}|e\+/.test(latex) ? shownNumber(x) : { latex, isExact: true }

/** "S = (−∞; 1] ∪ {3}" */
export function setLatex(pieces: readonly Piece[]): string {
  const isExact = pieces.every(({ from, to }) => shownEnd(from).isExact && shownEnd(to).isExact)
  return `S${isExact ? '=' : '\\approx '}${pieces.map(pieceLatex).join('\\cup ')}`
}

function pieceLatex(piece: Piece): string {
  const [from, to] = [shownEnd(piece.from).latex, shownEnd(piece.to).latex]
  if (isSingle(piece)) return `\\left\\{${from}\\right\\}`
  if (piece.from.x === Number.NEGATIVE_INFINITY && piece.to.x === Number.POSITIVE_INFINITY)
    return '\\mathbb{R}'
  return `\\left${piece.hasFrom ? '[' : '('}${from};${to}\\right${piece.hasTo ? ']' : ')'}`
}
