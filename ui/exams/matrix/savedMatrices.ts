import type { ChapterId } from '../../bank/curriculum/curriculum'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'
import type { QuestionPoints } from '../dossier/dossier'
import type { MatrixCounts } from './matrix'

export interface SavedMatrix {
  name: string
  grade: number
  chaps: readonly ChapterId[]
  cnt: MatrixCounts
  pts: QuestionPoints
}

const SETTING = 'qor.matrix.saved'
const MOST = 30

const isMatrix = (stored: unknown): stored is SavedMatrix => {
  const { name, chaps, cnt, pts } = (stored ?? {}) as Partial<SavedMatrix>
  return typeof name === 'string' && Array.isArray(chaps) && cnt instanceof Object && pts instanceof Object
}

/** The newest first. */
export const savedMatrices = (): SavedMatrix[] =>
  readJsonSetting(SETTING, (stored) => (Array.isArray(stored) ? stored.filter(isMatrix) : []))

/** One of the same name gives way; false when it couldn't be stored. */
export const saveMatrix = (matrix: SavedMatrix): boolean =>
  writeJsonSetting(
    SETTING,
    [matrix, ...savedMatrices().filter(({ name }) => name !== matrix.name)].slice(0, MOST),
  )
