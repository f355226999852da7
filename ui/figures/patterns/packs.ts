import { readJsonSetting, writeJsonSetting, writeSetting } from '../../shell/settings'
import { BUILT_IN_PACK } from './builtInPack'
import { FIGURE_KINDS, type FigurePattern } from './pattern'

const MOST_PATTERNS = 1000
const LONGEST_TEXT = 1000

const isText = (value: unknown): value is string =>
  typeof value === 'string' && value.trim() !== '' && value.length <= LONGEST_TEXT

/**
 * The patterns of a pack from outside, `[{"pattern", "kind", "template", "example"}]`, without those that nothing
 * can be made of; empty for anything else.
 */
export function readPack(pack: unknown): FigurePattern[] {
  if (!Array.isArray(pack)) return []
  return pack.slice(0, MOST_PATTERNS).flatMap((entry): FigurePattern[] => {
    const { pattern, kind, template = '{đề}', example = '' } = entry ?? {}
    const known = FIGURE_KINDS.find((name) => name === kind)
    // Without a single word a pattern would fit every question.
    if (!known || !isText(pattern) || !isText(template) || !/\p{L}/u.test(pattern.replace(/\{[^{}]*\}/g, '')))
      return []
    return [{ pattern, kind: known, template, example: isText(example) ? example : '' }]
  })
}

/** Where packs are kept: the one of the maker's service, and what the teacher has pasted. */
const STORES = { feed: 'qor.patternFeed', pasted: 'qor.patternPack' }

export const storedPack = (store: keyof typeof STORES): FigurePattern[] =>
  readJsonSetting(STORES[store], readPack)

export const storePack = (store: keyof typeof STORES, pack: FigurePattern[]): boolean =>
  pack.length ? writeJsonSetting(STORES[store], pack) : writeSetting(STORES[store], null)

/** Every pattern in use; the teacher's own come first. */
export function allPatterns(): FigurePattern[] {
  const patterns = [...storedPack('pasted'), ...storedPack('feed'), ...BUILT_IN_PACK]
  return [...new Map(patterns.map((entry) => [`${entry.kind} ${entry.pattern}`, entry])).values()]
}
