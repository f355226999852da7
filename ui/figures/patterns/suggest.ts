import { LONGEST_WORDING } from '../wording'
import { type BuiltFigure, buildFrom } from './buildFrom'
import { allPatterns } from './packs'
import { applyPattern, type FigurePattern } from './pattern'

export { drawBuilt } from './buildFrom'

/** The sign of a triangle, which patterns know by its word. */
const TRIANGLE = /(?:\\(?:Delta|triangle)(?![a-zA-Z])|[Δ∆△])(?=[\s{]*[A-Z])/g

/** The figure that a question is worded for; null for most questions. */
export function suggestFigure(
  text: string,
  patterns: readonly FigurePattern[] = allPatterns(),
): BuiltFigure | null {
  const question = text
    .slice(0, LONGEST_WORDING)
    .replace(TRIANGLE, 'tam giác ')
    .replace(/\\left\s*\(\s*/g, '(')
  const tried = new Set<string>()
  let isSolid = false
  for (const pattern of patterns) {
    const source = applyPattern(pattern, question)
    const key = `${pattern.kind} ${source}`
    // The base alone is no figure of a solid.
    if (!source || tried.has(key) || (isSolid && pattern.kind === 'plane')) continue
    tried.add(key)
    isSolid ||= pattern.kind === 'solid'
    const figure = buildFrom(pattern.kind, source, question)
    if (figure) return figure
  }
  return null
}
