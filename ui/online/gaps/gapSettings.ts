import { useState } from 'react'
import { list, oneOf, or } from '../../common/readValue'
import type { QuestionType } from '../../editor/questions/questionType'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'

const KEY = 'qor.km'

/** How the teacher reads the map, and what stands on practice sheets; under its stored names. */
export interface GapSettings {
  /** Per cent below which a topic is weak. */
  weak: number
  /** Questions on a sheet, of so many topics at most. */
  per: number
  maxT: number
  types: QuestionType[]
  /** With a page of answers for the teacher. */
  ans: boolean
}

const readTypes = list(oneOf<QuestionType>('tn', 'ds', 'tln', 'tl'))
const USUAL: GapSettings = { weak: 60, per: 6, maxT: 3, types: ['tn', 'tln'], ans: true }
export const GAP_LIMITS = {
  weak: { least: 10, most: 100 },
  per: { least: 2, most: 30 },
  maxT: { least: 1, most: 6 },
}

/** A number that was stored; the usual one for none. */
function within(name: keyof typeof GAP_LIMITS, value: unknown): number {
  const { least, most } = GAP_LIMITS[name]
  return Math.min(most, Math.max(least, Math.round(Number(value)) || USUAL[name]))
}

function read(stored: unknown): GapSettings {
  const { weak, per, maxT, types, ans } = (stored ?? {}) as Partial<GapSettings>
  return {
    weak: within('weak', weak),
    per: within('per', per),
    maxT: within('maxT', maxT),
    types: or(readTypes, USUAL.types)(types),
    ans: ans !== false,
  }
}

export function useGapSettings(): [GapSettings, (change: Partial<GapSettings>) => void] {
  const [settings, setSettings] = useState(() => readJsonSetting(KEY, read))
  return [
    settings,
    (change) => {
      const next = { ...settings, ...change }
      writeJsonSetting(KEY, next)
      setSettings(next)
    },
  ]
}
