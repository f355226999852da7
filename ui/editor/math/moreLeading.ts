/** A page full of signs. Longer ones no person wrote, and they would keep the window busy for minutes. */
export const LONGEST_FORMULA = 10_000

/** What makes a line higher in Word, and by how much of its letters' size. */
const HIGHER: [RegExp, number][] = [
  [/[\^']/, 0.1],
  [/_/, 0.1],
  // Scripts of scripts.
  [/_\{(?:[^{}]|\{[^{}]*\})*[_^]/, 0.09],
  // An open one that nothing closes is a letter.
  [/[([|].*[)\]|]/, 0.075],
  // Brackets around others, or around scripts.
  [/\\right.\s*\\right|\\left\((?:(?!\\left|\\right).)*[_^](?:(?!\\left|\\right).)*\\right/, 0.07],
]

/** The sign of a degree or a positive charge is as high as letters, but not where another sign is lowered. */
const LOW_SIGN = /\^(?:\{(?:\\circ|\+)\}|\\circ|\+)/g

/** How much further the lines around a formula are apart, in parts of the letters' size. */
export function moreLeading(latex: string): number {
  if (latex.length > LONGEST_FORMULA) return 0
  const signs = latex.includes('_') ? latex : latex.replace(LOW_SIGN, '')
  return HIGHER.reduce((sum, [sign, more]) => (sign.test(signs) ? sum + more : sum), 0)
}
