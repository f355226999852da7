import { foldVietnamese } from '../../common/vietnamese'
import { BODY } from './biology/body'
import { CELLS } from './biology/cells'
import { ECOLOGY } from './biology/ecology'
import { GENETICS } from './biology/genetics'
import { MICROBES } from './biology/microbes'
import { PLANTS } from './biology/plants'
import { SENSES } from './biology/senses'
import { GASES } from './chemistry/gases'
import { GLASSWARE } from './chemistry/glassware'
import { MODELS } from './chemistry/models'
import { REACTIONS } from './chemistry/reactions'
import { SEPARATING } from './chemistry/separating'
import { TOOLS } from './chemistry/tools'
import { CIRCUIT_PARTS } from './physics/circuitParts'
import { CIRCUITS } from './physics/circuits'
import { FORCES_AT_REST } from './physics/forces'
import { HEAT } from './physics/heat'
import { MAGNETS } from './physics/magnets'
import { MEASURING } from './physics/measuring'
import { MOTION } from './physics/motion'
import { OPTICS } from './physics/optics'
import { SIMPLE_BODIES } from './physics/simpleBodies'
import { WAVES } from './physics/waves'
import type { LabPictureRow } from './picture'

export const LAB_SUBJECT_NAMES = { ly: 'Vật lí', hoa: 'Hóa học', sinh: 'Sinh học' } as const

/** `kw` holds all words that it is found by, without marks. */
export type LabPicture = LabPictureRow & { kw: string }

export const LAB_PICTURES: readonly LabPicture[] = [
  ...GLASSWARE,
  ...TOOLS,
  ...GASES,
  ...SEPARATING,
  ...REACTIONS,
  ...MODELS,
  ...MEASURING,
  ...FORCES_AT_REST,
  ...MOTION,
  ...HEAT,
  ...OPTICS,
  ...CIRCUITS,
  ...MAGNETS,
  ...WAVES,
  ...CELLS,
  ...GENETICS,
  ...PLANTS,
  ...BODY,
  ...SENSES,
  ...ECOLOGY,
  ...MICROBES,
  ...CIRCUIT_PARTS,
  ...SIMPLE_BODIES,
].map((row) => ({
  ...row,
  kw: foldVietnamese(`${row.name} ${row.cat} ${row.kw ?? ''}`),
}))

export const LAB_SUBJECTS = Object.keys(LAB_SUBJECT_NAMES) as LabPicture['s'][]

/** Those that have all typed words, with or without marks; the last word may still be unfinished. */
export function findPictures(search: string, subject?: LabPicture['s']): LabPicture[] {
  const words = foldVietnamese(search).match(/[a-z\d]+/g) ?? []
  const pictures = LAB_PICTURES.filter(({ s }) => !subject || s === subject)
  const having = (last: (word: string) => boolean) =>
    pictures.filter(({ kw }) => {
      const known = kw.match(/[a-z\d]+/g)!
      return words.every((word, i) => (i < words.length - 1 ? known.includes(word) : known.some(last)))
    })
  const end = words.at(-1)
  if (!end) return search.trim() ? [] : pictures
  const whole = having((word) => word === end)
  return whole.length ? whole : having((word) => word.startsWith(end))
}

/** The categories of a subject, in the order of the catalogue. */
export const labCategories = (subject: LabPicture['s']): string[] => [
  ...new Set(LAB_PICTURES.filter(({ s }) => s === subject).map(({ cat }) => cat)),
]

/** Whether "6-9" or "8-10, 12" holds a grade. */
export const gradeInRange = (range: string, grade: number): boolean =>
  range.split(',').some((part) => {
    const [from, to = from] = part.split('-').map(Number)
    return from <= grade && grade <= to
  })
