export { defaultSolidModel, SOLID_PRESETS } from './solids/presets'
export { parseSolidProblem, readSolid } from './solids/readSolid'
