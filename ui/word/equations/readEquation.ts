import { readStream } from './compoundFile'
import { readEquationRecords } from './equationRecords'
import { tidyLatex } from './latexTables'
import { recordsToLatex } from './recordsToLatex'

export const EQUATION_STREAM = 'Equation Native'

/** The equation of an object as LaTeX. Throws when it is damaged or holds what no formula can say. */
export function readEquation(object: Uint8Array): string {
  const equation = readStream(object, EQUATION_STREAM)
  if (!equation) throw new Error('no equation')
  return tidyLatex(recordsToLatex(readEquationRecords(equation)))
}
