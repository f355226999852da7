import { BRACED_COMMA } from './numbers'
import { construct } from './plane/construct'
import { readOxyz } from './plane/data/oxyz'
import { readChart } from './plane/data/readChart'
import { readRegion } from './plane/data/region'
import { readTree } from './plane/data/tree'
import { readUnitCircle } from './plane/data/unitCircle'
import { readGeo } from './plane/geo'
import { type SceneModel, sceneOf } from './plane/scene'
import type { Sketch } from './plane/sketch'
import { readPlane } from './plane/wording/readPlane'
import type { Vector } from './solids/vector'
import type { FigureKind, FigureModel } from './types'
import { LONGEST_WORDING } from './wording'

function buildScene(kind: SceneModel['kind'], sketch: Sketch | null, widthMm: number): SceneModel | null {
  const construction = sketch && construct(sketch)
  const scene = construction && sceneOf(kind, sketch, construction, widthMm)
  // Neither points alone nor a single line are a figure.
  const names = scene?.points.filter(({ hidden }) => !hidden) ?? []
  return scene && (scene.circles.length || (scene.lines.length && names.length !== 1)) ? scene : null
}

const BUILDERS: Record<FigureKind, (text: string, widthMm: number) => FigureModel | null> = {
  plane: (text, widthMm) => buildScene('plane', readPlane(text), widthMm),
  geo: (text, widthMm) => buildScene('geo', readGeo(text), widthMm),
  oxyz: readOxyz,
  unitCircle: readUnitCircle,
  region: readRegion,
  tree: readTree,
  chart: readChart,
}

/** The figure of a kind that a text describes; null when it describes none. */
export const buildFigure = (kind: FigureKind, text: string, widthMm = 70): FigureModel | null =>
  BUILDERS[kind]?.(text.slice(0, LONGEST_WORDING).replace(...BRACED_COMMA), widthMm) ?? null

/** Where the named points of a plane figure stand. */
export const planePlaces = (figure: FigureModel): Map<string, Vector> =>
  new Map(
    figure.kind === 'plane' ? (figure as SceneModel).points.map(({ name, x, y }) => [name, [x, y, 0]]) : [],
  )

export const planePoints = (figure: FigureModel): string[] => [...planePlaces(figure).keys()]

/** Whether a text tells of a figure that can't be, such as a triangle with the sides 1, 2 and 5. */
export function isContradictory(text: string): boolean {
  const sketch = readPlane(text)
  return sketch !== null && construct(sketch) === null
}
