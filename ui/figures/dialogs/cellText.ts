const ROOT = '(?:√|căn )'
/** "3", "√3", "2√3" */
const TERM = `(?:\\d*${ROOT})?\\d+`
const FRACTION = new RegExp(`(?<![\\w}])(${TERM})/(${TERM})(?![\\w{])`, 'g')
const LATEX_TERM = '((?:\\d|\\\\sqrt\\{\\d+\\})+)'
const LATEX_FRACTION = new RegExp(`\\\\d?frac\\{${LATEX_TERM}\\}\\{${LATEX_TERM}\\}`, 'g')

/** How a cell's LaTeX is shown in a field, and how a teacher's short form becomes LaTeX: ∞ (or "vc"), 3/4, √2, √3/2. */
export const cellToText = (latex: string): string =>
  latex
    .replace(/\\infty\b ?/g, '∞')
    .replace(LATEX_FRACTION, '$1/$2')
    .replace(/\\sqrt\{(\d+)\}/g, '√$1')

export const textToCell = (text: string): string =>
  text
    .replace(/∞|(?<![\p{L}\\])(?:vc|oo)(?!\p{L})/gu, '\\infty')
    .replace(FRACTION, '\\dfrac{$1}{$2}')
    .replace(new RegExp(`${ROOT}(\\d+)`, 'g'), '\\sqrt{$1}')
