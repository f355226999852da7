import { withUnits } from './units'

const FORMULA = /\\ce\s*\{((?:[^{}]|\{[^{}]*\})*)\}/g
const ARROWS: Record<string, string> = {
  '->': '\\rightarrow ',
  '<-': '\\leftarrow ',
  '<=>': '\\rightleftharpoons ',
  '^': '\\uparrow ',
  v: '\\downarrow ',
}
/** What is raised, what is counted, and a charge at the end. */
const SMALL = /\^\{([^}]*)\}|\^(\d*[+-]?)|(?<=[A-Za-z)\]])\d+|(?<=[A-Za-z)\]\d])[+-]$/g

const substance = (word: string): string =>
  word.replace(SMALL, (found, group, plain) =>
    group || plain || /[+-]/.test(found) ? `^{${group || plain || found}}` : `_{${found}}`,
  )

const chemicalLatex = (source: string): string =>
  `\\mathrm{${source
    .trim()
    .split(/\s+/)
    .map((word) => ARROWS[word] ?? substance(word))
    .join('\\,')}}`

const inFigure = (formula: string): string => `\\ensuremath{${formula}}`

/** Units and chemical formulas as plain ones: figures are drawn by a TeX that is too small for their packages. */
export const forFigures = (source: string): string =>
  withUnits(
    source.replace(FORMULA, (_, formula) => inFigure(chemicalLatex(formula))),
    inFigure,
  )
