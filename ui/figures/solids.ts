import { buildBody } from './solids/build'
import type { SolidModel } from './types'

export { defaultSolidModel, SOLID_PRESETS } from './solids/presets'
export { parseSolidProblem, readSolid } from './solids/readSolid'

export const solidPoints = (solid: SolidModel): string[] => [...(buildBody(solid)?.points.keys() ?? [])]
