/** A submission's score on 10, to two decimals. */
export const scoreOn10 = ({ score, max }: { score: number; max: number }): number =>
  max > 0 ? Math.round((score / max) * 1000) / 100 : 0

/** With a decimal comma, in its shortest form. */
export const formatDecimal = (value: number, digits = 2): string =>
  String(Number(value.toFixed(digits))).replace('.', ',')

/** Minutes and seconds, as "2:05". */
export function formatDuration(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds))
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`
}
