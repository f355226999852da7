import type { FormulaFormat } from './page'

const span = (name: string, html: string): string => `<span class="em-${name}">${html}</span>`

/** The library's markup of formulas, for when no downloaded pack brings its own. */
export const format: FormulaFormat = {
  m: (html) => span('math', html),
  frac: (top, bottom) => span('frac', span('frac-num', top) + span('frac-den', bottom)),
  sqrt: (inside) => span('sqrt', span('sqrt-sign', '√') + span('sqrt-body', inside)),
  sys: (first, second) => span('sys', span('sys-row', first) + span('sys-row', second)),
}
