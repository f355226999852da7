/** Short answers are worth more in mathematics than in other subjects. */
export type PointSubject = 'toan' | 'khac'

/** What a whole right answer is worth, as in the national exam since 2025. */
export const USUAL_WORTH: Record<PointSubject, { tn: number; ds: number; tln: number }> = {
  toan: { tn: 0.25, ds: 1, tln: 0.5 },
  khac: { tn: 0.25, ds: 1, tln: 0.25 },
}

const SHARES = [0, 0.1, 0.25, 0.5, 1]

/** What a true/false question is worth by the number of its right statements, from none to all four. */
export const statementPoints = (whole = 1): number[] =>
  SHARES.map((share) => Number((share * whole).toFixed(4)))
