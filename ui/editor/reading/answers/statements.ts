import type { ReadQuestion, Tell } from '../reading'
import { type Line, type Span, textAt } from '../text/lines'
import { isCool, isRed } from '../text/looks'
import { isKnownMark, mayBeName, oppositesOf, saysTrue } from '../words/meanings'
import { bitsOf, isWeakLook, type Marked, told } from './traits'
import { LEADS_ON } from './valueNotes'

/*
 * Which statements are true: any number of them can be, so only the whole paper tells what a mark means. What parts the
 * statements of most questions in two is one; its opposite, its own meaning or the paper's key say which part is true.
 */

/** Which statements have a trait: a number for each question, a bit for each statement. */
interface Row {
  name: string
  bits: number[]
}

/** Random formatting is at one choice of half the questions now and then, never of two thirds. */
const SHARE = 0.65

/** What a text ends with anyway: brackets and quotes, then a point. ":)" is a sign. */
const CLOSING = '[)\\]}”"\'’%°]*[.,;:…]*$'
const POINT = new RegExp(`^end ${CLOSING}`, 'u')
/** Words, numbers and typed LaTeX come again in neighbouring questions, and points are set or forgotten. */
const WORD = new RegExp(`^(?:start|end) (?:.*[\\p{L}\\d\\\\]|${CLOSING})`, 'u')
const isWord = (name: string): boolean => WORD.test(name)
/** "y" and "n", "1" and "0" are marks, "mét" and "giây" units. */
const isShort = (name: string): boolean => /^\S+ (?:[^\p{L}]*\p{L}{1,2}[^\p{L}]*|\d)$/u.test(name)
/** "(Đ)", "→ Sai" and "Đúng." say it for each statement, also where all of a question are alike. */
const isVerdict = (name: string): boolean =>
  saysTrue(name) !== undefined && (isKnownMark(name) || /^start \p{L}{2,} ?[.:]$/u.test(name))

const QUANTITY = /^(?:end [([]?\s*s\s*[)\]]?\.?|start [stf])$/u
/** "5 (s)", "S = 2": alone, or beside "m/s" and "V", they are no verdict, but beside "đ" or a "d" that was meant so. */
const isQuantity = (name: string, other: string | undefined): boolean =>
  QUANTITY.test(name) &&
  (!other || (isWord(other) && saysTrue(other) === undefined && !/^\S+ [^\p{L}]*d[^\p{L}]*$/u.test(other)))
const PRICE = /^end [([]?\s*đ\s*[)\]]?\.?$/u

/** "[S] x" beside "[S]" and "5 ✗" beside "✗": the text would go with the mark. */
function takesText(name: string, mark: string): boolean {
  if (name.startsWith(`${mark} `)) return /[\p{L}\d]/u.test(name.slice(mark.length))
  const sign = mark.slice(4)
  const isBehind = mark.startsWith('end ') && name.startsWith('end ') && name !== mark && name.endsWith(sign)
  return isBehind && /[\p{L}\d.,;%‰°”’"')\]]\s*$/u.test(name.slice(4, -sign.length))
}

/** What a sign says, beside its opposite or alone; undefined for two signs without a meaning. */
function senseOfSign(name: string, other: string | undefined): boolean | undefined {
  // Beside "0" a lone "1" says as much as "(1)".
  const [said, opposite] = [name, other ?? ''].map((own) =>
    saysTrue(other ? own.replace(/ (?=\d$)/, ' (') : own),
  )
  // "[v]" and "[x]" both say "true", but not beside each other.
  if (said !== undefined && said === opposite) return undefined
  if (said !== undefined) return said
  if (opposite !== undefined) return !opposite
  return other ? undefined : true
}

/** "→ +" and "- Đ": no word goes on so. */
const APART = /^end (?:[-–=]+>|[→⇒:/–-])./u

/** "cực (+)", "mặt cầu (S)", "bằng 1": a word that has such signs again and again, or leads on to a number. */
function areNamed(lines: readonly Line[], all: readonly Marked[], signs: readonly string[]): boolean {
  const [sign] = signs
  if (!sign.startsWith('end ')) return false
  const isNumber = /\d/.test(sign)
  return all.some(({ traits }) => {
    const before = traits.flatMap((own) =>
      signs
        .flatMap((name) => own.get(name) ?? [])
        .map(({ line, from }) => lines[line].text.slice(0, from).replace(/[\s([{]+$/, '')),
    )
    if (isNumber && before.some((text) => /(?:[\d=<>≤≥≠≈]|(?<!\p{L})\p{L})$/u.test(text))) return true
    if (APART.test(sign)) return false
    const words = before.flatMap((text) => /\p{L}+$/u.exec(text)?.[0].toLowerCase() ?? [])
    const leading = isNumber ? words.filter((word) => LEADS_ON.test(word)) : []
    return new Set(words).size < words.length || leading.length > 1
  })
}

/** "+" and "-", "T" and "F": two opposite signs, of which each of all statements has one, also in a single question. */
function signsOfAll(
  lines: readonly Line[],
  all: readonly Marked[],
  rows: readonly Row[],
  wholes: readonly number[],
): Map<Row, Row> {
  const byName = new Map(rows.map((row) => [row.name, row]))
  const found = new Map<Row, Row>()
  for (const row of rows)
    for (const name of oppositesOf(row.name)) {
      const other = byName.get(name)
      const isWhole = other?.bits.every(
        (bits, q) => !(bits & row.bits[q]) && (bits | row.bits[q]) === wholes[q] && wholes[q] > 3,
      )
      if (other && isWhole && !areNamed(lines, all, [row.name, name])) found.set(row, other).set(other, row)
    }
  return found
}

/** Numbers, quantities and charges also end a text: two questions are too few to be sure. */
const isDoubtful = (name: string, count: number): boolean =>
  count < 3 && /^end (?:[\dtfvx]|[([]?[+−–-][)\]]?)$/.test(name)

/** The signs and words that judge, each with its opposite if it has one. */
function judgingSigns(
  rows: readonly Row[],
  wholes: readonly number[],
  ofAll: ReadonlyMap<Row, Row>,
): Map<Row, Row | undefined> {
  const count = wholes.length
  const isOpposite = (a: Row, b: Row) =>
    a.bits.every((bits, q) => !(bits & b.bits[q])) &&
    a.bits.filter((bits, q) => (bits | b.bits[q]) === wholes[q]).length >= count * SHARE
  /** "Đúng" at some statements, and "Sai" at all others; or "- Đúng" at all there are. */
  const isAnswered = (row: Row) => {
    const said = saysTrue(row.name)
    const isEverywhere = () =>
      /^(?:end [-–—] ?\p{L}|verdict )/u.test(row.name) && row.bits.every((bits, q) => bits === wholes[q])
    return (
      said !== undefined &&
      (isEverywhere() || rows.some((other) => saysTrue(other.name) === !said && isOpposite(row, other)))
    )
  }
  const names = rows.map(({ name }) => name)
  const named = rows.filter(
    ({ name, bits }) =>
      mayBeName(name, names) &&
      // Whoever marks the false ones alone does so in most questions.
      (count < 3 || bits.filter((own, q) => own && own !== wholes[q]).length < count * SHARE),
  )
  /** The letters of names, also where they were taken for verdicts. */
  const isNamed = (row: Row) =>
    named.includes(row) ||
    (row.name.startsWith('verdict ') && named.some(({ bits }) => bits.every((own, q) => own === row.bits[q])))
  const uneven = rows.filter((row) => {
    if (isNamed(row)) return false
    const { name, bits } = row
    const parted = bits.filter((own, q) => own && own !== wholes[q]).length
    // A sign at all statements of a question says that all are true.
    const isSign = !isWord(name) || isVerdict(name)
    const having = isSign ? bits.filter(Boolean).length : parted
    return (
      ofAll.has(row) ||
      isAnswered(row) ||
      ((parted || isVerdict(name)) && having >= count * (isSign ? 0.5 : SHARE))
    )
  })
  /** One that says something before a word that happens to stand there. */
  const oppositeOf = (row: Row): Row | undefined => {
    const own = ofAll.get(row)
    if (own) return own
    const found = uneven.filter((other) => isOpposite(row, other))
    return found.find(({ name }) => saysTrue(name) !== undefined) ?? found[0]
  }
  /** "dung" is a word like others, but a verdict where all other statements end with "sai". */
  const isBesideMark = (row: Row) => {
    const other = oppositeOf(row)
    if (!other || POINT.test(other.name)) return false
    // Beside "Sai" there is "Đúng" already.
    return saysTrue(other.name) === undefined
      ? isShort(row.name)
      : saysTrue(oppositeOf(other)?.name ?? '') === undefined
  }
  /** Two questions have an odd sign, each at statements of its own. */
  const isInBoth = ({ name, bits: [first, second] }: Row) =>
    count === 2 &&
    !isWord(name) &&
    first !== second &&
    ![0, wholes[0]].includes(first) &&
    ![0, wholes[1]].includes(second)
  /** "*" in "*Đúng*" and "*Sai*" stands around what judges. */
  const isAround = ({ name, bits }: Row) =>
    bits.every((own, q) => own === wholes[q]) &&
    rows.some(
      (other) => other.name !== name && other.name.startsWith(name) && other.name.endsWith(name.slice(4)),
    )
  const telling = uneven.filter((row) => {
    const { name } = row
    if (isAround(row)) return false
    if (ofAll.has(row)) return true
    if (count < 3) return isKnownMark(name) || isVerdict(name) || isAnswered(row) || isInBoth(row)
    return !isWord(name) || saysTrue(name) !== undefined || isBesideMark(row)
  })
  const isUnit = ({ name }: Row, other: Row | undefined) =>
    isQuantity(name, other?.name) || (other ? isQuantity(other.name, name) : count < 3 && PRICE.test(name))
  const judging = telling
    .filter(
      ({ name }) => !telling.some((mark) => saysTrue(mark.name) !== undefined && takesText(name, mark.name)),
    )
    .map((row) => [row, oppositeOf(row)] as const)
  return new Map(judging.filter(([row, other]) => !isUnit(row, other)))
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

/** "Cho mặt cầu (S)": where all statements end with a name that the question gave, nobody knows whether it judges. */
function areGivenNames(
  lines: readonly Line[],
  { from, items }: ReadQuestion,
  spans: readonly Span[],
): boolean {
  const [sign, ...others] = new Set(spans.map((span) => textAt(lines, span).replace(/[\s.,;]/g, '')))
  const stem = lines.slice(from, items[0].label.line)
  return !others.length && /^\(\p{L}\)$/u.test(sign) && stem.some(({ text }) => text.includes(sign))
}

/** `known` are the looks of right choices, `plain` is the colour of the paper's labels, and `served` what its key says. */
export function settleStatements(
  lines: readonly Line[],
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
  /** What a mark means where the key agrees with it. */
  const senseByKey = (row: Row) => {
    const [right, wrong] = [true, false].map(
      (isTrue) => all.filter(({ question }, q) => marksOf(row, q, isTrue) === served.get(question)).length,
    )
    return right === wrong ? undefined : right > wrong
  }
  const signs = rows.filter(({ name }) => !/^(?:letter|text|label) /.test(name))
  const ofAll = signsOfAll(lines, all, signs, wholes)
  const judging = judgingSigns(signs, wholes, ofAll)
  /** Where every statement has its own sign, others beside them say no more. */
  const isPaired = [...judging.values()].some(Boolean)
  const isBeside = (a: Row, b: Row) =>
    a !== b &&
    a.name.split(' ')[0] === b.name.split(' ')[0] &&
    a.bits.every((bits, q) => !(bits & b.bits[q])) &&
    a.bits.filter((bits, q) => (bits | b.bits[q]) === wholes[q]).length * 2 >= all.length

  return rows.flatMap((row): [ReadQuestion, Tell][] => {
    const { name, bits } = row
    // Behind an arrow nothing else can be meant, however the other questions are marked.
    const isArrow = name.startsWith('verdict → ')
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
    if (isLook ? !isMark : !isArrow && !judging.has(row)) return []
    const other = isArrow
      ? rows.find((own) => own !== row && own.name.startsWith('verdict → '))
      : rows.find((own) => isBeside(own, row))
    // Letters in a sentence judge nothing, unless each statement has one.
    const isPair = all.length > 2 && other && judging.has(other)
    if (IS_LETTER.test(name) && !isPair && !ofAll.has(row)) return []
    const opposite = judging.get(row)
    const sense = isArrow
      ? name.endsWith('đúng')
      : isLook
        ? (senseByKey(row) ?? senseOfLook(name, other?.name, plain, known))
        : (isPaired && !opposite) || isDoubtful(name, all.length)
          ? undefined
          : (senseByKey(row) ?? senseOfSign(name, opposite?.name))
    // Where nearly all others have marks, none says that all are false.
    const isUsual = !isArrow && parted > 2 && parted * 4 >= all.length * 3
    return all.flatMap(({ question, traits }, q) => {
      const spans = traits.flatMap((own) => own.get(name) ?? [])
      const both = bits[q] | (other?.bits[q] ?? 0)
      const isAnswered = isUsual || (isArrow ? both === wholes[q] : both > 0)
      const answer = sense !== undefined && isAnswered ? marksOf(row, q, sense) : ''
      if (answer && spans.length >= traits.length && areGivenNames(lines, question, spans))
        return [[question, { ...told(name, '', spans), among: [answer] }]]
      const open = sense === undefined && { ifTrue: marksOf(row, q, true) }
      return answer || spans.length || bits[q] ? [[question, { ...told(name, answer, spans), ...open }]] : []
    })
  })
}
