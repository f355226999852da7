import { compileFunction, type FunctionMode, figureOf } from '../functionModel'
import { boundedArea, curvesTogether, tellsOfArea, tellsOfTwoCurves } from '../functions/boundedArea'
import { typedExpression } from '../functions/expression'
import { functionText } from '../functions/functionText'
import { holds } from '../holds'
import { buildFigure, planePlaces, planePoints } from '../plane'
import type { SceneModel } from '../plane/scene'
import { renderFigureSvg, renderGraphSvg, renderSolidSvg, renderVariationTableSvg } from '../render'
import { readSolid, solidPlaces, solidPoints } from '../solids'
import type { FigureModel, FigureNodeType, GraphModel, SolidModel, VariationTableModel } from '../types'
import { missingPoints, plainWording } from '../wording'
import { readPoints } from '../wordingPoints'
import type { PatternKind } from './pattern'

/** A figure as a document takes it in. */
export interface BuiltFigure {
  type: FigureNodeType
  data: object
  /** The text it is built from, on which its dialog opens again. */
  source: string
}

function twoCurves(question: string, read: (question: string) => GraphModel | null): BuiltFigure | null {
  try {
    const data = read(question)
    return data && { type: 'graph', data: { ...data, widthMm: 75 }, source: typedExpression(data.expr) }
  } catch {
    return null
  }
}

function functionFigure(mode: FunctionMode, source: string): BuiltFigure | null {
  try {
    const data = figureOf(compileFunction(source), mode)
    return { type: mode === 'graph' ? 'graph' : 'variationTable', data, source }
  } catch {
    // "f(x)" in a question is often no function that is told.
    return null
  }
}

/**
 * Two names in one place: the text was taken for something else. Centres and midpoints may meet, as they do in an
 * equilateral triangle.
 */
const isCollapsed = ({ points }: SceneModel, text: string): boolean => {
  const made = readPoints(plainWording(text)).map(({ name }) => name)
  const named = points.filter(({ name, hidden }) => !hidden && /^[A-Z]/.test(name) && !made.includes(name))
  return named.some(({ x, y }, i) =>
    named.slice(i + 1).some((other) => Math.hypot(other.x - x, other.y - y) < 1e-4),
  )
}

/** "đường thẳng a cách O một khoảng 4 cm" */
const TELLS_OF_DISTANCE = /duong thang [a-z]\)? cach (?:tam )?[A-Z]/

const isTrueScene = (scene: SceneModel, text: string): boolean =>
  !TELLS_OF_DISTANCE.test(plainWording(text)) &&
  !isCollapsed(scene, text) &&
  !missingPoints(text, planePoints(scene)).length &&
  holds(text, planePlaces(scene))

/**
 * The figure of a kind that a text, taken from a question, describes; null when it describes none. A figure that lacks
 * a point of its question, or contradicts it, would be worse than none.
 */
export function buildFrom(kind: PatternKind, text: string, question = text): BuiltFigure | null {
  // One of its curves alone would be another figure.
  if (kind === 'graph' && tellsOfArea(question)) return twoCurves(question, boundedArea)
  if (kind === 'graph' && tellsOfTwoCurves(question)) return twoCurves(question, curvesTogether)
  if (kind === 'variationTable' || kind === 'sign' || kind === 'graph')
    return functionFigure(kind, functionText(text, question))
  if (kind === 'solid') {
    const solid = readSolid(text)
    const isTrue =
      solid?.agrees &&
      !missingPoints(text, solidPoints(solid.model)).length &&
      holds(text, solidPlaces(solid.model))
    return isTrue ? { type: 'solid', data: solid.model, source: text } : null
  }
  const data = buildFigure(kind, text)
  if (!data || (kind === 'plane' && !isTrueScene(data as SceneModel, text))) return null
  return { type: 'figure', data, source: text }
}

/** The figure as it will stand in the document. */
export function drawBuilt({ type, data }: BuiltFigure): string {
  if (type === 'solid') return renderSolidSvg(data as SolidModel)
  if (type === 'figure') return renderFigureSvg(data as FigureModel)
  return type === 'graph'
    ? renderGraphSvg(data as GraphModel)
    : renderVariationTableSvg(data as VariationTableModel).svg
}
