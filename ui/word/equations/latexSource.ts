import { FNV_START, fnvStep } from '../../common/fnv'

/*
 * Our own equation objects carry the LaTeX that they were made from, in a stream that other programs leave alone: a
 * formula comes back from Word exactly as it was typed.
 */

export const SOURCE_STREAM = 'LaTeX'

/** Tells whether the equation is still the one that was made from the source. */
const checksum = (equation: Uint8Array): Uint8Array =>
  new Uint8Array(Uint32Array.of(equation.reduce(fnvStep, FNV_START)).buffer)

export function sourceStream(latex: string, equation: Uint8Array): Uint8Array {
  const text = new TextEncoder().encode(latex)
  const stream = new Uint8Array(4 + text.length)
  stream.set(checksum(equation))
  stream.set(text, 4)
  return stream
}

/** Undefined when somebody has changed the equation since. */
export function readSource(stream: Uint8Array, equation: Uint8Array): string | undefined {
  const isTrue = checksum(equation).every((byte, i) => byte === stream[i])
  return isTrue ? new TextDecoder().decode(stream.subarray(4)) : undefined
}
