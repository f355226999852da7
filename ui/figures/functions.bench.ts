import type { Bench } from '../common/bench'
import { buildVariation, compileFunction } from './functionModel'
import { renderVariationTableSvg } from './render'

const TEXTS = ['x^3-3x+1', '(x^2-x+1)/(x-1)', 'x*sqrt(4-x^2)', '(x^2-2x)e^x', 'x+2cos x trên [0;2pi]']

export default (async ({ row, median }) => {
  const times: number[] = []
  for (const text of TEXTS)
    times.push(await median(() => renderVariationTableSvg(buildVariation(compileFunction(text)))))
  row('a variation table from its text, the slowest of five', Math.max(...times), 50)
}) satisfies Bench
