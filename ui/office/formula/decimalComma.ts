/** Functions that nobody gives two plain numbers, the first one alone in front. */
const OF_ONE_NUMBER = /\b(?:SUM|AVERAGE|ROUND|ROUNDUP|ROUNDDOWN|TRUNC|INT|ABS|SQRT)\(\s*$/i

/**
 * A number in a function that was surely meant as "0,29", though the comma parts it in two: another factor follows it, or
 * multiplying by 0 or 1 comes before it. `=ROUND(A1/3,1)` means what it says.
 */
export function decimalWithComma(formula: string): string | undefined {
  if (formula[0] !== '=') return undefined
  const plain = formula.replace(/"(?:[^"]|"")*"/g, '""')
  // With ";" between the arguments a comma is decimal.
  if (plain.includes(';')) return undefined
  for (const found of plain.matchAll(/(?<![\p{L}\d_$.,:])(\d+),(\d+)(?![\d.:\p{L}])/gu)) {
    const [written, whole] = found
    const before = plain.slice(0, found.index)
    const isInFunction = before.split('(').length > before.split(')').length
    const after = plain.slice(found.index + written.length)
    const isFactor = /^\s*[*/^%]/.test(after)
    const isAlone = OF_ONE_NUMBER.test(before) && !after.startsWith(',')
    const isMultiplied = /[*/]\s*$/.test(before) && Number(whole) < 2
    if (isInFunction && (isFactor || isMultiplied || isAlone)) return written
  }
  return undefined
}
