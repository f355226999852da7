import { escapeHtml } from '../../common/html'
import { typesetLatex } from '../../editor/math/typeset'
import { renderFigure } from './figures'
import { lineHtml } from './flow'
import { KNOWN_MACROS } from './known'
import { expandFormula } from './macros'
import type { PreviewHtml } from './preview'
import type { RenderState } from './state'
import { withUnits } from './units'

/** Longer ones are a brace that was left open somewhere. */
const LONGEST = 20_000

/** What only TeX can set within a formula. */
const DRAWN = /\\(?:chemfig|tikz|schemestart)(?![a-zA-Z])|\\begin\{(?:tikzpicture|circuitikz)\}/
const ONE_FIGURE = /^\s*\\begin\{(\w+)\}(?:(?!\\end\{\1\}).)*\\end\{\1\}\s*$/s

export function typesetFormula(state: RenderState, latex: string, display = false): PreviewHtml {
  if (DRAWN.test(latex)) {
    const style = display ? '\\displaystyle ' : ''
    return lineHtml(renderFigure(state, ONE_FIGURE.test(latex) ? latex.trim() : `$${style}${latex}$`))
  }
  state.stats.math++
  const formula = withUnits(expandFormula(withUnits(latex), state.macros, KNOWN_MACROS)).trim()
  if (formula.length > LONGEST)
    return `<span class="tx-err" title="Công thức quá dài">${escapeHtml(formula.slice(0, 200))}…</span>`
  return typesetLatex(formula, display)
}
