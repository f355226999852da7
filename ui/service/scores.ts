/** A submission's score on 10, to two decimals. */
export const scoreOn10 = ({ score, max }: { score: number; max: number }): number =>
  max > 0 ? Math.round((score / max) * 1000) / 100 : 0
