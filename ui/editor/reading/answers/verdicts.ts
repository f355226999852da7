import { isCool, isRed } from '../text/looks'
import { isKnownMark, saysTrue } from '../words/meanings'

/** What a statement has, by name. */
type Traits = ReadonlyMap<string, unknown>

/** Traits of true statements, and (false) those of false ones; null where only the teacher can say which of the two. */
export type Verdicts = ReadonlyMap<string, boolean | null>

/** Random formatting is at one choice of half the questions now and then, never of two thirds. */
const SHARE = 0.65
const LEAST = 3

/** By trait, which choices have it: a number for each question, a bit for each choice. */
function holdersOf(questions: readonly Traits[][]): Map<string, number[]> {
  const holders = new Map<string, number[]>()
  for (const [q, traits] of questions.entries())
    for (const [i, own] of traits.entries())
      for (const name of own.keys()) {
        const found = holders.get(name) ?? new Array<number>(questions.length).fill(0)
        found[q] |= 1 << i
        holders.set(name, found)
      }
  return holders
}

/** What a text ends with anyway: brackets and quotes, then a point. ":)" is a sign. */
const CLOSING = '[)\\]}”"\'’%°]*[.,;:…]*$'

/** Words, numbers and typed LaTeX come again in the choices of neighbouring questions, and points are set or forgotten. */
const WORD = new RegExp(`^(?:start|end) (?:.*[\\p{L}\\d\\\\]|${CLOSING})`, 'u')
const isWord = (name: string): boolean => WORD.test(name)

/** Looks that many texts have for no reason at all. */
const isUsualLook = (name: string): boolean => /^(?:letter|text) (?:bold|italic|font)/.test(name)

const POINT = new RegExp(`^end ${CLOSING}`, 'u')

const COLOUR = /^\S+ colour /u
const isOf = (hue: (colour: string) => boolean, name: string) =>
  COLOUR.test(name) && hue(name.replace(COLOUR, ''))

/**
 * What a trait says, beside its opposite or alone: a tick or "Đúng" is true, what is struck out is false. Undefined for a
 * lone red, and for two signs or colours without a meaning.
 */
function senseOf(name: string, other: string | undefined): boolean | undefined {
  if (/^(?:letter|text) /.test(name)) {
    if (/^\S+ (?:strike|grey) /.test(name)) return false
    if (!other || !/ colour /.test(name + other)) return isOf(isRed, name) ? undefined : true
    const [isTrue, isFalse] = [
      isOf(isCool, name) && isOf(isRed, other),
      isOf(isRed, name) && isOf(isCool, other),
    ]
    return isTrue || isFalse ? isTrue : undefined
  }
  // Beside "0" a lone "1" says as much as "(1)".
  const [said, opposite] = [name, other ?? ''].map((own) =>
    saysTrue(other ? own.replace(/ (?=\d$)/, ' (') : own),
  )
  if (said !== undefined) return said
  if (opposite !== undefined) return !opposite
  return other ? undefined : true
}

const QUANTITY = /^(?:end [([]?\s*s\s*[)\]]?\.?|start [stf])$/u

/** "5 (s)", "S = 2": alone, or beside "m/s" and "V", they are no verdict, but beside "đ" or a "d" that was meant so. */
const isQuantity = (name: string, other: string | undefined): boolean =>
  QUANTITY.test(name) &&
  (!other || (isWord(other) && saysTrue(other) === undefined && !/^\S+ [^\p{L}]*d[^\p{L}]*$/u.test(other)))

const PRICE = /^end [([]?\s*đ\s*[)\]]?\.?$/u

/** "(Đ)", "→ Sai" and "Đúng." say it for each statement, also where all of a question are alike. */
const isVerdict = (name: string): boolean =>
  saysTrue(name) !== undefined && (isKnownMark(name) || /^start \p{L}{2,} ?[.:]$/u.test(name))

/** "[S] x" beside "[S]" and "5 ✗" beside "✗": the text would go with the mark. */
function takesText(name: string, mark: string): boolean {
  if (name.startsWith(`${mark} `)) return /[\p{L}\d]/u.test(name.slice(mark.length))
  const [family, sign] = [mark.slice(0, 4), mark.slice(4)]
  return (
    family === 'end ' &&
    name.startsWith(family) &&
    name !== mark &&
    name.endsWith(sign) &&
    /[\p{L}\d.,;%‰°”’"')\]]\s*$/u.test(name.slice(4, -sign.length))
  )
}

/** What parts the statements of most questions in two, and which part is true. */
export function verdictsOf(questions: readonly Traits[][], told: readonly (string | undefined)[]): Verdicts {
  const verdicts = new Map<string, boolean | null>()
  const whole = (q: number) => (1 << questions[q].length) - 1
  const isOpposite = (a: readonly number[], b: readonly number[]) =>
    a.every((bits, q) => !(bits & b[q])) &&
    a.filter((bits, q) => (bits | b[q]) === whole(q)).length >= questions.length * SHARE
  const all = [...holdersOf(questions)]
  /** "Đúng" at some statements, and "Sai" at all others; or "- Đúng" at all there are. */
  const isAnswered = (name: string, holders: readonly number[]) => {
    const said = saysTrue(name)
    return (
      said !== undefined &&
      ((/^(?:end [-–—] ?\p{L}|verdict )/u.test(name) && holders.every((bits, q) => bits === whole(q))) ||
        all.some(([other, others]) => saysTrue(other) === !said && isOpposite(holders, others)))
    )
  }
  const uneven = all.filter(([name, holders]) => {
    if (isAnswered(name, holders)) return true
    const parted = holders.flatMap((bits, q) => (bits && bits !== whole(q) ? [q] : []))
    // What is always at the same places is a matter of style, and so are many looks of a single question.
    const isVaried = new Set(parted.map((q) => holders[q])).size > 1
    // A first "A)" is often the typing program's, and "a." a slip: where both come at any place they are meant.
    const isStyle = isUsualLook(name) || /^label /.test(name)
    if (isStyle && !isVaried) return false
    // A sign at all statements of a question says that all are true; a look may be that of the exam.
    const isSign = !/^(?:letter|text|label) /.test(name) && (!isWord(name) || isVerdict(name))
    const having = isSign ? holders.filter(Boolean) : parted
    return (
      (parted.length > 0 || isVerdict(name)) && having.length >= questions.length * (isSign ? 0.5 : SHARE)
    )
  })
  /** One that says something before a word that happens to stand there. */
  const besides = (holders: readonly number[]) => {
    const found = uneven.filter(([, others]) => isOpposite(holders, others))
    return found.find(([name]) => saysTrue(name) !== undefined) ?? found[0]
  }
  const oppositeOf = (holders: readonly number[]) => besides(holders)?.[0]
  // "y" and "n", "1" and "0" are marks, "mét" and "giây" units.
  const isShort = (name: string) => /^\S+ (?:[^\p{L}]*\p{L}{1,2}[^\p{L}]*|\d)$/u.test(name)
  /** "dung" is a word like others, but a verdict where all other statements end with "sai". */
  const isBesideMark = (name: string, holders: readonly number[]) => {
    const [other, others] = besides(holders) ?? []
    if (!other || !others || POINT.test(other)) return false
    // Beside "Sai" there is "Đúng" already.
    const isAnsweredElse = () => saysTrue(oppositeOf(others) ?? '') !== undefined
    return saysTrue(other) === undefined ? isShort(name) : !isAnsweredElse()
  }
  /** Two questions have an odd sign, each at statements of its own. */
  const isInBoth = (name: string, holders: readonly number[]) =>
    questions.length === 2 &&
    !isWord(name) &&
    !/^(?:letter|text|label) /.test(name) &&
    holders.every((bits, q) => bits && bits !== whole(q)) &&
    holders[0] !== holders[1]
  const telling = uneven.filter(([name, holders]) =>
    questions.length < LEAST
      ? isKnownMark(name) || isVerdict(name) || isAnswered(name, holders) || isInBoth(name, holders)
      : !isWord(name) || saysTrue(name) !== undefined || isBesideMark(name, holders),
  )
  const parting = telling.filter(
    ([name]) => !telling.some(([other]) => saysTrue(other) !== undefined && takesText(name, other)),
  )
  const marksBy = (holders: readonly number[], isTrue: boolean) =>
    holders.map((bits, q) =>
      questions[q].map((_, i) => (Boolean(bits & (1 << i)) === isTrue ? 'Đ' : 'S')).join(''),
    )
  /** Where every statement has its own sign, others beside them say no more. */
  const isPaired = parting.some(([, holders]) => oppositeOf(holders))
  const senses = parting.map(([name, holders]) => {
    // Pupils don't see such a look, but it says too little for a key.
    if (isUsualLook(name) || (isPaired && !oppositeOf(holders))) return undefined
    const agreeing = [true, false].map(
      (isTrue) => marksBy(holders, isTrue).filter((marks, q) => marks === told[q]).length,
    )
    if (agreeing[0] !== agreeing[1]) return agreeing[0] > agreeing[1]
    const other = oppositeOf(holders)
    return senseOf(name, other)
  })
  const isUnit = (name: string, holders: readonly number[]) => {
    const other = oppositeOf(holders)
    if (isQuantity(name, other) || (other && isQuantity(other, name))) return true
    return !other && questions.length < LEAST && PRICE.test(name)
  }
  for (const [i, [name, holders]] of parting.entries())
    if (!isUnit(name, holders)) verdicts.set(name, senses[i] ?? null)
  return verdicts
}
