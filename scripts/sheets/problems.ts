import { drawBuilt, suggestFigure } from '../../ui/figures/patterns/suggest'
import { FUNCTION_PROBLEMS, PLANE_PROBLEMS, SOLID_PROBLEMS } from '../../ui/figures/testing/problems'

const { KIND = '', FROM = 0, TO } = process.env
const LISTS: Record<string, [string, string][]> = {
  functions: FUNCTION_PROBLEMS,
  plane: PLANE_PROBLEMS,
  solids: SOLID_PROBLEMS,
}

/** Questions with the figure that they are offered; KIND, FROM and TO choose some of them. */
export default (LISTS[KIND] ?? Object.values(LISTS).flat())
  .slice(Number(FROM), TO ? Number(TO) : undefined)
  .map(([caption]) => {
    const figure = suggestFigure(caption)
    return { caption, drawings: figure ? [drawBuilt(figure)] : ['—'] }
  })
