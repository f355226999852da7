import { renderGraphSvg as drawGraph } from './graphSvg'
import { renderFigureSvg as drawFigure } from './plane/figureSvg'
import { renderSolidSvg as drawSolid, renderSolidView as drawSolidView } from './solids/solidSvg'
import { renderVariationTableSvg as drawTable } from './variationTableSvg'

/** Several times what any figure of a school book needs; a circle with more angles takes the window seconds. */
const LONGEST_MODEL = 50_000

/** Raises an error for a model that nobody made by hand, as for any other that can't be drawn. */
const within =
  <Args extends [unknown, ...unknown[]], Drawn>(draw: (...args: Args) => Drawn) =>
  (...args: Args): Drawn => {
    if (JSON.stringify(args[0]).length > LONGEST_MODEL) throw new RangeError('The figure has too many parts')
    return draw(...args)
  }

export const renderGraphSvg = within(drawGraph)
export const renderFigureSvg = within(drawFigure)
export const renderSolidSvg = within(drawSolid)
export const renderSolidView = within(drawSolidView)
export const renderVariationTableSvg = within(drawTable)
