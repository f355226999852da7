import { ORGANIC_COMPOUNDS } from '../../compounds'
import { namePattern } from '../names'
import { MODELLED } from './modelled'
import { MOLECULE_CHOICES, type MoleculeId } from './molecules'

/**
 * Neither part of a longer formula, as in Cu(NH3)4 and CuSO4.5H2O, nor followed by one, as in C2H4(OH)2. A number may
 * stand before it.
 */
const formulaPattern = (formula: string): RegExp => {
  const written = formula.normalize('NFKC').replace(/[()]/g, '\\$&')
  return new RegExp(
    String.raw`(?<![\p{L}\d)\]][.·•(]?|[-=≡])\d*${written}(?![\p{L}\d]|\([A-Z]|[-=≡][A-Z])`,
    'gu',
  )
}

interface Named {
  /** None for a compound that has no model; its name may hold that of another. */
  id?: MoleculeId
  patterns: RegExp[]
}

let known: Named[] | undefined

const knownNames = (): Named[] => [
  // A polymer is something else.
  { patterns: [/pol[iy]\s*\([^)]{1,60}\)/giu] },
  ...MOLECULE_CHOICES.map(({ id, formula }) => {
    const own = id === 'nacl' ? { names: ['muối ăn', 'natri clorua', 'sodium chloride'] } : MODELLED[id]
    return {
      id,
      patterns: [
        ...(own.names.length ? [namePattern(own.names)] : []),
        ...('hasSharedFormula' in own ? [] : [formulaPattern(formula)]),
      ],
    }
  }),
  ...ORGANIC_COMPOUNDS.map(({ name, words }) => ({
    patterns: [namePattern([name, ...words.split(', ')].filter((each) => /^[\p{L}\d ,-]+$/u.test(each)))],
  })),
]

/** The molecules that a text names, in the order in which it does. Of names within each other the longest counts. */
export function findMoleculesInText(text: string): MoleculeId[] {
  known ??= knownNames()
  const found = known.flatMap(({ id, patterns }) =>
    patterns.flatMap((pattern) =>
      [...text.matchAll(pattern)].map(({ 0: { length }, index }) => ({
        id,
        from: index,
        to: index + length,
      })),
    ),
  )
  const whole = found.filter(
    ({ from, to }) =>
      !found.some((other) => other.from <= from && other.to >= to && other.to - other.from > to - from),
  )
  return [...new Set(whole.sort((a, b) => a.from - b.from).flatMap(({ id }) => id ?? []))]
}
