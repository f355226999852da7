import { escapeHtml } from '../../common/html'
import { typesetLatex } from '../../editor/math/typeset'
import type { PreviewHtml } from './preview'
import type { RenderState } from './state'

/** Longer ones are a brace that was left open somewhere. */
const LONGEST = 20_000

export function typesetFormula(state: RenderState, latex: string, display = false): PreviewHtml {
  state.stats.math++
  const formula = latex.trim()
  if (formula.length > LONGEST)
    return `<span class="tx-err" title="Công thức quá dài">${escapeHtml(formula.slice(0, 200))}…</span>`
  return typesetLatex(formula, display)
}
