import { buildBody } from './solids/build'
import type { Vector } from './solids/vector'
import type { SolidModel } from './types'

export { defaultSolidModel, SOLID_PRESETS } from './solids/presets'
export { parseSolidProblem, readSolid } from './solids/readSolid'

/** Where the named points of a solid stand. */
export const solidPlaces = (solid: SolidModel): Map<string, Vector> => buildBody(solid)?.points ?? new Map()

export const solidPoints = (solid: SolidModel): string[] => [...solidPlaces(solid).keys()]
