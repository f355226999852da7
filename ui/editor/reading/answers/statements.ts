import type { ReadQuestion, Tell } from '../reading'
import { isCool, isRed } from '../text/looks'
import { bitsOf, isWeakLook, type Marked, told } from './traits'
import { verdictsOf } from './verdicts'

/** Which statements have a trait: a number for each question, a bit for each statement. */
interface Row {
  name: string
  bits: number[]
}

const COLOUR = /^(?:letter|text) colour (.*)$/
const isGreen = (colour: string) => {
  const [red, green, blue] = (/^#(..)(..)(..)/.exec(colour) ?? [])
    .slice(1)
    .map((hex) => Number.parseInt(hex, 16))
  return green > red + 48 && green > blue + 48
}

/** What a look says of the statements that have it, beside its opposite; undefined where only the teacher knows. */
function senseOfLook(
  name: string,
  other: string | undefined,
  plain: string,
  known: ReadonlySet<string>,
): boolean | undefined {
  const [colour, opposite] = [name, other ?? ''].map((own) => COLOUR.exec(own)?.[1])
  if (!colour || known.has(name)) return true
  if (other && known.has(other)) return false
  // Only green beside red is clear: blue is many a paper's look.
  if (opposite) return opposite !== plain && isRed(opposite) && isGreen(colour) ? true : undefined
  return !isRed(colour) && isCool(colour) ? true : undefined
}

/** "(S)" in a sentence judges nothing: where such letters are verdicts, each statement has one. */
const IS_LETTER = /^(?:start|end) [([]?\s?[sđtf+−-]\s?[)\]]?$/u

/**
 * Which statements are true: any number of them can be, so only the whole paper tells what a mark means. `known` are the
 * looks of right choices, `plain` is the colour of the paper's labels, and `served` what its key says.
 */
export function settleStatements(
  all: readonly Marked[],
  known: ReadonlySet<string>,
  plain: string,
  served: ReadonlyMap<ReadQuestion, string>,
): [ReadQuestion, Tell][] {
  const names = new Set(all.flatMap(({ traits }) => traits.flatMap((own) => [...own.keys()])))
  const rows = [...names].map((name): Row => ({ name, bits: all.map(({ traits }) => bitsOf(traits, name)) }))
  const wholes = all.map(({ traits }) => (1 << traits.length) - 1)
  const marksOf = ({ bits }: Row, q: number, isTrue: boolean) =>
    all[q].traits.map((_, i) => (Boolean(bits[q] & (1 << i)) === isTrue ? 'Đ' : 'S')).join('')
  const isOpposite = (a: Row, b: Row) =>
    a.name !== b.name &&
    a.name.split(' ')[0] === b.name.split(' ')[0] &&
    a.bits.every((bits, q) => !(bits & b.bits[q])) &&
    a.bits.filter((bits, q) => (bits | b.bits[q]) === wholes[q]).length * 2 >= all.length
  /** What a look means where the key agrees with it. */
  const senseByKey = (row: Row) => {
    const [right, wrong] = [true, false].map(
      (isTrue) => all.filter(({ question }, q) => marksOf(row, q, isTrue) === served.get(question)).length,
    )
    return right === wrong ? undefined : right > wrong
  }
  const verdicts = verdictsOf(
    all.map(({ traits }) => traits),
    all.map(({ question }) => served.get(question)),
  )

  return rows.flatMap((row): [ReadQuestion, Tell][] => {
    const { name, bits } = row
    // Behind an arrow nothing else can be meant, however the other questions are marked.
    const isArrow = name.startsWith('verdict → ')
    const isTrue = name.endsWith('đúng')
    const parted = bits.filter((own, q) => own && own !== wholes[q]).length
    const isLook = /^(?:letter|text) /.test(name)
    // The boxes of statements hold words of their own.
    if (COLOUR.exec(name)?.[1] === plain || name === 'letter box') return []
    // What a capital label means only the teacher knows.
    if (name === 'label X)' && parted * 2 >= all.length)
      return all.map(({ question }, q) => [
        question,
        { ...told(name, '', []), ifTrue: marksOf(row, q, true) },
      ])
    // Texts have such a look for no reason, but pupils needn't see which.
    if (isWeakLook(name))
      return isLook && parted * 2 >= all.length ? [[all[0].question, told(name, '', [])]] : []
    // Some questions may have no mark yet.
    const isMark = parted > 0 && (parted * 2 >= all.length || /^letter (?:underline|highlight) /.test(name))
    if (isLook ? !isMark : !isArrow && !verdicts.has(name)) return []
    const other = isArrow
      ? rows.find((own) => own.name === `verdict → ${isTrue ? 'sai' : 'đúng'}`)
      : rows.find((own) => isOpposite(own, row))
    // Letters in a sentence judge nothing, unless each statement has one.
    if (IS_LETTER.test(name) && !(all.length > 2 && verdicts.has(other?.name ?? ''))) return []
    const sense = isLook
      ? (senseByKey(row) ?? senseOfLook(name, other?.name, plain, known))
      : isArrow
        ? isTrue
        : (verdicts.get(name) ?? undefined)
    // Where nearly all others have marks, none says that all are false.
    const isUsual = !isArrow && parted > 2 && parted * 4 >= all.length * 3
    return all.flatMap(({ question, traits }, q) => {
      const spans = traits.flatMap((own) => own.get(name) ?? [])
      const both = bits[q] | (other?.bits[q] ?? 0)
      const isAnswered = isUsual || (isArrow ? both === wholes[q] : both > 0)
      const answer = sense !== undefined && isAnswered ? marksOf(row, q, sense) : ''
      const open = sense === undefined && { ifTrue: marksOf(row, q, true) }
      return answer || spans.length || bits[q] ? [[question, { ...told(name, answer, spans), ...open }]] : []
    })
  })
}
