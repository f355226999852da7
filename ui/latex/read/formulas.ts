import { escapeHtml } from '../../common/html'
import { typesetLatex } from '../../editor/math/typeset'
import { renderFigure } from './figures'
import { lineHtml } from './flow'
import { KNOWN_MACROS } from './known'
import { expandFormula } from './macros'
import type { PreviewHtml } from './preview'
import type { RenderState } from './state'
import { angleLatex, numberLatex, quantityLatex, unitLatex } from './units'

const GROUP = String.raw`\s*\{((?:[^{}]|\{[^{}]*\})*)\}`
const OPTION = String.raw`\s*(?:\[[^\]]*\])?`
const QUANTITY = new RegExp(String.raw`\\(?:SI|qty)${OPTION}${GROUP}${GROUP}`, 'g')
const RANGE = new RegExp(String.raw`\\(?:SIrange|qtyrange)${OPTION}${GROUP}${GROUP}${GROUP}`, 'g')
const ONE = new RegExp(String.raw`\\(si|unit|num|ang)(?![a-zA-Z])${OPTION}${GROUP}`, 'g')
const OF_ONE: Record<string, (source: string) => string> = {
  si: unitLatex,
  unit: unitLatex,
  num: numberLatex,
  ang: angleLatex,
}

/** Numbers with their units as plain formulas. */
const withUnits = (latex: string): string =>
  /\\(?:SI|si|qty|unit|num|ang)/.test(latex)
    ? latex
        .replace(RANGE, (_, from, to, unit) => `${numberLatex(from)}\\text{ đến }${quantityLatex(to, unit)}`)
        .replace(QUANTITY, (_, number, unit) => quantityLatex(number, unit))
        .replace(ONE, (_, command, value) => OF_ONE[command](value))
    : latex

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
