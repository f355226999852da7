/**
 * Reads what the wording of a geometry problem says about its points, in the plane and in space.
 * All readers take a text made by `plainWording`.
 */

const SYMBOLS: [RegExp, string][] = [
  [/\\(?:left|right|displaystyle|limits|[bB]igg?[lr]?)(?![a-zA-Z])/g, ''],
  [/\{,\}/g, ','],
  [/\\prime|[’′´`]/g, "'"],
  [/″/g, "''"],
  [/[−–]/g, '-'],
  [/\^\s*\{((?:\s*')+\s*)\}|\^\s*('+)/g, '$1$2'],
  [/\^\s*\{?\s*(?:\\circ|\\degree|∘|[oO0](?!\d))\s*\}?|º/g, '°'],
  [/_\s*\{?\s*(\d)\s*\}?/g, '$1'],
  [/\\(?:widehat|hat|angle|measuredangle)(?![a-zA-Z])|[∠∡]/g, ' góc '],
  [/(?:\\(?:Delta|triangle)(?![a-zA-Z])|[Δ∆△])(?=[\s{]*[A-Z])/g, ' tam giác '],
  [/\\(?:perp|bot)(?![a-zA-Z])|⊥/g, ' vuông góc với '],
  [/\\parallel(?![a-zA-Z])|∥|\/\s*\//g, ' song song với '],
  [/\\cap(?![a-zA-Z])/g, '∩'],
  [/\\in(?![a-zA-Z])|∈/g, ' thuộc '],
  [/\s*(?:\\cdot(?![a-zA-Z])|[·∙⋅])\s*/g, '.'],
  [/\\sqrt\s*\{?\s*(\d+|[a-z])\s*\}?/g, '√$1'],
  [/\\sqrt(?![a-zA-Z])/g, '√'],
  [/\\[dtc]?frac\s*\{\s*(\w+)\s*\}\s*\{\s*(\w+)\s*\}/g, '$1/$2 '],
  [/\\[dtc]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g, '($1)/($2)'],
  [/\\[dtc]?frac\s*(\d)\s*(\d)/g, '$1/$2'],
  [/\\[a-zA-Z]+|\\./g, ' '],
  [/[{}]/g, ''],
]

const plainSymbols = (text: string): string =>
  SYMBOLS.reduce((plain, [symbol, word]) => plain.replace(symbol, word), text)

/** In a formula blanks mean nothing: "S . A B C D" is S.ABCD. */
const joinNames = (formula: string): string => formula.replace(/([A-Z]['\d]*|\.)\s+(?=[A-Z.])/g, '$1')

/** "cạnh AB dài 5 cm", "dây AB có độ dài bằng 6 cm" */
const SAID_LENGTH =
  /(?<=(?:\b(?:canh|doan|thang|day|cung|ben|cao|cheo|kinh|co|cho|biet|va|thang) |, )[A-Z]['\d]?[A-Z]['\d]?)(?<!giua [^.]*) (?:co )?(?:(?:do )?dai (?:la |bang )?|bang )(?=[\d√]|a\b)/g

/** No problem is longer; whatever else is pasted must not keep the reader busy. */
const LONGEST = 3000

/**
 * A problem text in the form in which it is read: formulas as plain text, words without tone marks and in lower
 * case, so that every capital letter left belongs to a name. "SA ⊥ (ABCD)" becomes "SA vuong goc voi (ABCD)".
 */
export function plainWording(text: string): string {
  return plainSymbols(
    text
      .slice(0, LONGEST)
      .normalize('NFC')
      .replace(/[₀-₉]/g, (digit) => digit.normalize('NFKC'))
      .replace(/\$+([^$]*)\$+/g, (_, formula) => ` ${joinNames(plainSymbols(formula))} `),
  )
    .replace(/[\u0080-\uffff]/g, (char) => char.toLowerCase())
    .normalize('NFD')
    .replace(/[\u0300-\u0323]/g, '')
    .replace(/đ/g, 'd')
    .replace(/(?<![A-Za-z])[A-Z](?=[a-z])/g, (first) => first.toLowerCase())
    .replace(/\s+/g, ' ')
    .replace(/ (?=[,;:?)]|\.(?: |$))|(?<=\() /g, '')
    .replace(/(?<=[A-Z]') (?=[A-Z])/g, '')
    .replace(SAID_LENGTH, ' = ')
    .replace(/(?<![A-Za-z'])[A-Z](?: [A-Z]){2,}(?![A-Za-z'])/g, (names) => names.replaceAll(' ', ''))
    .trim()
}

/** What is asked follows from the figure and mustn't shape it. */
export const ASKED =
  /\b(?:chung minh|chung to|tinh|tim|hoi|so sanh|c\/m|cmr|xac dinh|khang dinh|menh de|bang bao nhieu)\b/

/** "Tính BC, biết AB = 3 cm" gives something again behind what it asks. */
const GIVEN_AGAIN = new RegExp(`(${ASKED.source}[^.;]*?),? biet (?:rang )?`, 'g')

/** Sentences; a semicolon inside of brackets parts nothing. */
export const sentencesOf = (wording: string): string[] =>
  wording
    .replace(GIVEN_AGAIN, '$1. ')
    .split(/[.:?!](?= |$)|;(?![^()]*\))/)
    .filter((part) => part.trim())

/** What a text gives, without what it asks. */
export const givenIn = (wording: string): string =>
  sentencesOf(wording)
    .map((sentence) => sentence.split(ASKED)[0])
    .join('. ')

export const POINT = "[A-Z](?:'+|\\d)?"
/** Two points and no more. */
export const SEGMENT = `(?<![A-Z']|[A-Z]\\d)${POINT}${POINT}(?![A-Za-z'\\d])`
const POINTS = `(?:${POINT})+(?![a-z])`
const listOf = (item: string) => `${item}(?:(?:\\s*[,;]\\s*(?:va )?| va )${item})*`
const LIST = listOf(POINTS)
/** The words between a construction and the names it is made from, as in "trung diem cua cac canh AB". */
const BETWEEN =
  '(?:(?:cua|tren|len|xuong|den|voi|cac|hai|ba|bon|canh|ben|day|cung|doan|duong|thang|cheo|tam|tu|luc|giac|dien|hinh|vuong|chu|nhat|thoi|binh|hanh|mat|phang|mp|deu) )*[( ]*'

/** Segments, triangles and the like: "SA, SB", "tam giac ABC va tam giac ABD". */
const SIDE = `(?:${POINT}){2,}(?![a-z])`
const SIDES = `${SIDE}(?:\\)?(?:\\s*[,;]\\s*(?:va )?| va )${BETWEEN}${SIDE})*`

/** "ABCD.A'B'C'D'" and "M, N va P" as single names. */
export const pointNames = (run: string): string[] => run.match(new RegExp(POINT, 'g')) ?? []

export type PointRule =
  /** Midpoint of two points. */
  | 'mid'
  /** On the line of two points, at `ratio` of the way from the first to the second. */
  | 'on'
  /** Centroid of three points or more. */
  | 'centroid'
  /** Centre of a quadrilateral or a regular polygon; of the figure's own base when `of` is empty. */
  | 'centre'
  | 'orthocentre'
  | 'circumcentre'
  | 'incentre'
  /** Foot of the perpendicular from the first point on the line of the two others, or the plane of the three others. */
  | 'foot'
  /** Where the line of the first two points meets the line, or the plane, of the others. */
  | 'meet'

export interface PlacedPoint {
  name: string
  rule: PointRule
  of: string[]
  ratio?: number
}

const ONE = `(${POINT})(?![A-Za-z'\\d])`

const matches = (pattern: string, wording: string): RegExpMatchArray[] => [
  ...wording.matchAll(new RegExp(pattern, 'g')),
]

interface Kind {
  words: string
  rule: PointRule
  /** How many points the construction needs. */
  size: number
}

const KINDS: Kind[] = [
  { words: 'trung diem', rule: 'mid', size: 2 },
  { words: 'trong tam', rule: 'centroid', size: 3 },
  { words: 'truc tam', rule: 'orthocentre', size: 3 },
  { words: 'tam (?:cua )?(?:duong tron )?ngoai tiep', rule: 'circumcentre', size: 3 },
  { words: 'tam (?:cua )?(?:duong tron )?noi tiep', rule: 'incentre', size: 3 },
  {
    words: '(?<!cau |tron )tam(?! (?:cua )?(?:duong tron|mat cau|ngoai|noi|giac|doi))',
    rule: 'centre',
    size: 4,
  },
  {
    words: `(?:hinh chieu(?: vuong goc)?|chan duong (?:vuong goc|cao)) (?:cua|ke tu|ha tu|tu) (?<from>${POINT})`,
    rule: 'foot',
    size: 2,
  },
]

const sides = (run: string): string[][] => run.split(/[,;]| va /).map(pointNames)

/** Midpoints, centres, feet and the like, one or several at a time. */
function readConstructed(wording: string): PlacedPoint[] {
  return KINDS.flatMap(({ words, rule, size }) => {
    const kind = `(?<!trong |truc |trung )\\b${words}`
    const found = [
      `(?<names>${LIST}) (?:lan luot |tuong ung |theo thu tu )*la (?:cac )?(?:diem )?${kind} ?${BETWEEN}(?<of>${SIDES})?`,
      `${kind} (?<names>${ONE}) ?${BETWEEN}(?<of>${SIDES})?`,
      `${kind} ${BETWEEN}(?<of>${SIDES})\\)? la (?:diem )?(?<names>${ONE})`,
    ].flatMap((form) => matches(form, wording))
    return found.flatMap(({ 0: whole, groups }): PlacedPoint[] => {
      const { names, of = '', from } = groups!
      const given = sides(of).filter(({ length }) => (rule === 'mid' ? length === size : length >= size))
      if (!given.length) return rule === 'centre' ? [{ name: pointNames(names).at(-1)!, rule, of: [] }] : []
      // "M, N lần lượt là": what N is made from could not be read.
      if (given.length === 1 && / lan luot /.test(whole)) return []
      // In "vuông tại A, M là trung điểm của BC" only the last name is meant.
      return pointNames(names)
        .slice(-given.length)
        .map((name, i) => ({ name, rule, of: [...(from ? [from] : []), ...given[i]] }))
    })
  })
}

/** "O là giao điểm của AC và BD", "mặt phẳng (AMN) cắt SC tại P", "O = AC ∩ BD". */
function readMeetings(wording: string): PlacedPoint[] {
  const [first, second] = [`${BETWEEN}(?<a>${POINTS})\\)?`, `${BETWEEN}(?<b>${POINTS})\\)?`]
  return [
    `(?<name>${ONE}) (?:la|=) ?(?:giao diem cua )?${first} ?(?:va|voi|∩) ?${second}`,
    `giao diem (?<name>${ONE}) cua ${first} (?:va|voi) ${second}`,
    `${first} (?:cat|giao) ${second} (?:tai|o) (?:diem )?(?<name>${ONE})`,
    `${first} va ${second} cat nhau (?:tai|o) (?:diem )?(?<name>${ONE})`,
  ]
    .flatMap((form) => matches(form, wording))
    .map(({ groups }) => {
      const [a, b] = [pointNames(groups!.a), pointNames(groups!.b)].sort((x, y) => x.length - y.length)
      return { name: groups!.name, rule: 'meet' as const, of: [...a, ...b] }
    })
    .filter(({ of }) => of.length >= 4)
}

/** "AH ⊥ BC", "đường cao AH": the second point is new, and stands where the line is perpendicular. */
function readHeights(wording: string): PlacedPoint[] {
  return matches(
    `(?:duong cao|ke|ve|dung|ha) (${POINT})(${POINT}) vuong goc (?:voi )?${BETWEEN}(${POINTS})`,
    wording,
  )
    .map(([, from, name, line]) => ({ name, rule: 'foot' as const, of: [from, ...pointNames(line)] }))
    .filter(({ name, of }) => of.length >= 3 && !of.includes(name))
}

/** "AH ⊥ SB, AK ⊥ SC", where H and K are new. */
export const readFeet = (wording: string): PlacedPoint[] =>
  readRelations(wording).flatMap(({ how, sides: [[from, name], line] }): PlacedPoint[] =>
    how === 'perpendicular' && !line.includes(from) ? [{ name, rule: 'foot', of: [from, ...line] }] : [],
  )

/** "M là điểm thuộc cạnh SC", "trên cạnh SB, SC lần lượt lấy các điểm M, N": anywhere on their sides. */
export function readPointsOnSides(wording: string): PlacedPoint[] {
  const free =
    '(?:la |mot |diem |bat ki |bat ky |di dong |lan luot |theo thu tu |cac |hai |nam |lay |chon |cho )*'
  const sides = `(?:cac |hai |ba |canh |doan |thang )+(?<of>${listOf(SEGMENT)})`
  return [
    `(?<names>${listOf(ONE)}) ${free}(?:thuoc|tren) ${sides}`,
    `tren ${sides},? ${free}(?<names>${listOf(ONE)})`,
  ]
    .flatMap((form) => matches(form, wording))
    .flatMap(({ groups }) => {
      const of = groups!.of.match(new RegExp(SEGMENT, 'g'))!.map(pointNames)
      const names = pointNames(groups!.names)
      return names.map((name, i): PlacedPoint => {
        // Two points on one side stand apart.
        const ratio = of.length > 1 ? 0.4 + 0.1 * i : (i + 1) / (names.length + 1.4)
        return { name, rule: 'on', of: of[Math.min(i, of.length - 1)], ratio }
      })
    })
}

const VALUE = '(?:\\d+(?:[.,/]\\d+)?)?'

/** "M thuộc cạnh SC sao cho SM = 2MC", "trên cạnh SC lấy điểm M sao cho …": how far along its side a point lies. */
function readDivisions(wording: string): PlacedPoint[] {
  const places = [
    `(?<name>${ONE})(?: la diem)? (?:thuoc|nam tren|tren|nam giua) ${BETWEEN}(?<side>${POINTS})`,
    `tren ${BETWEEN}(?<side>${POINTS}),? (?:lay |co |cho |chon |ta )+(?:mot )?(?:diem )?(?<name>${ONE})`,
  ]
  const ratio = `(?:sao cho|thoa man|voi|thoa|,)[ :]*(?<m>${VALUE}) ?(?<a>${POINTS}) ?= ?(?<n>${VALUE}) ?(?<b>${POINTS})`
  const found = places.flatMap((place) => matches(`${place}[^.]{0,20}?${ratio}`, wording))
  return found.flatMap(({ groups }): PlacedPoint[] => {
    const { name, side, m, a, n, b } = groups!
    const ends = pointNames(side)
    // Each length is a part of the side: `start` + `slope` · t, where t is the ratio looked for.
    const part = (segment: string) => {
      const points = pointNames(segment)
      if (!points.includes(name)) return { start: 1, slope: 0 }
      return points.includes(ends[0]) ? { start: 0, slope: 1 } : { start: 1, slope: -1 }
    }
    const [p, q, left, right] = [readNumber(m), readNumber(n), part(a), part(b)]
    const t = (q * right.start - p * left.start) / (p * left.slope - q * right.slope)
    return ends.length === 2 && t > 0 && t < 1 ? [{ name, rule: 'on', of: ends, ratio: t }] : []
  })
}

function readNumber(text: string): number {
  const [top, bottom = '1'] = (text || '1').replace(',', '.').split('/')
  return Number(top) / Number(bottom)
}

/** The points that a text constructs, each once, in the order in which they can be placed. */
export function readPoints(wording: string, ...more: ((wording: string) => PlacedPoint[])[]): PlacedPoint[] {
  const found = new Map<string, PlacedPoint>()
  for (const read of [readDivisions, readConstructed, readMeetings, readHeights, ...more])
    for (const point of read(wording)) if (!found.has(point.name)) found.set(point.name, point)
  return inOrder([...found.values()])
}

/** A point comes after those it is made from. */
function inOrder(points: PlacedPoint[]): PlacedPoint[] {
  const placed: PlacedPoint[] = []
  const waiting = [...points]
  while (waiting.length) {
    const ready = waiting.findIndex(({ of }) => !waiting.some(({ name }) => of.includes(name)))
    // Two points made from each other can't be placed at all.
    if (ready < 0) break
    placed.push(...waiting.splice(ready, 1))
  }
  return placed
}

export interface NamedLength {
  /** The ends of the segment. */
  of: [string, string]
  /** With 1 for a letter such as a. */
  value: number
  /** As it is written: "2a", "3 cm". */
  text: string
}

const FACTOR = '(?:√?\\d+(?:[.,]\\d+)?(?!\\d)|√?[a-z](?![a-z])|√\\([^()]*\\))'
const PRODUCT = `${FACTOR}(?: ?[.*]? ?${FACTOR}){0,3}`
const AMOUNT = `(?:\\(${PRODUCT}\\)|${PRODUCT})(?: ?/ ?(?:\\(${PRODUCT}\\)|${FACTOR}))?(?: ?(?:cm|dm|mm|km|m)\\b)?`

function lengthOf(amount: string): number {
  const [top, bottom] = amount.replace(/ ?(?:cm|dm|mm|km|m)$/, '').split('/')
  const product = (text = '') =>
    (text.match(/√?(?:\d+(?:[.,]\d+)?|[a-z])/g) ?? []).reduce((value, factor) => {
      const number = Number(factor.replace('√', '').replace(',', '.')) || 1
      return value * (factor.startsWith('√') ? Math.sqrt(number) : number)
    }, 1)
  return product(top) / product(bottom)
}

/** Not a part of a sum or a product, as in "AB + BC = 7". */
const ALONE = '(?<![-+*/] ?|\\w\\.)'

/** "AB = 3 cm", "AD = DC = CB = a". */
export function readLengths(wording: string): NamedLength[] {
  return matches(
    `(?<![A-Z'\\d])${ALONE}((?:${POINT}${POINT} ?= ?)+)(?!${AMOUNT} ?(?:[A-Z]{2}|°|do\\b))(${AMOUNT})`,
    wording,
  ).flatMap(([, segments, amount]) =>
    segments
      .split('=')
      .map(pointNames)
      .filter((ends) => ends.length === 2)
      .map((ends) => ({ of: ends as [string, string], value: lengthOf(amount), text: amount.trim() })),
  )
}

export interface NamedAngle {
  /** The vertex stands in the middle; a single name is the vertex alone. */
  of: string[]
  degrees: number
}

/** "góc BAC bằng 60°", "góc SAB = góc SCB = 90°". */
export function readAngles(wording: string): NamedAngle[] {
  const angle = `(?:(?:${POINT}){3}|${POINT})(?![A-Za-z])`
  const form = `\\bgoc (?<angles>${angle}(?:(?: ?=| va|,) (?:goc )?${angle})*) ?(?:deu |cung )*(?:=|bang) ?(?<size>\\d+(?:[.,]\\d+)?) ?(?:°|do\\b)`
  return matches(form, wording).flatMap(({ groups }) =>
    groups!.angles.split(/=|,| va /).map((of) => ({ of: pointNames(of), degrees: readNumber(groups!.size) })),
  )
}

type Ends = [string, string]

/** What is told of two segments; in a ratio the first is `times` as long as the second. */
export interface Relation {
  how: 'ratio' | 'parallel' | 'perpendicular'
  sides: [Ends, Ends]
  times: number
}

/** "CD = 2AB", "AB = BC = CA", "AB // CD", "AC và BD vuông góc với nhau". */
export function readRelations(wording: string): Relation[] {
  const [a, b, c] = ['a', 'b', 'c'].map((name) => `(?<${name}>${SEGMENT})`)
  const times = (name: string) => `(?<${name}>(?:√?\\d+(?:[.,/]\\d+)?)?)`
  return [
    `(?<![\\d√])${times('m')} ?${ALONE}${a} ?= ?${times('n')} ?(?=${b}(?! ?[-+*/]|\\.[A-Z\\d]))`,
    `${a}(?:,| va) ${b} (?:co do dai )?(?<how>bang nhau)`,
    `${a}(?: va ${b})? (?<how>song song|vuong goc)(?: voi ${c}|(?! voi (?!nhau)))`,
  ]
    .flatMap((form) => matches(form, wording))
    .flatMap(({ groups }): Relation[] => {
      const { a, b, c = b, how, m = '', n = '' } = groups!
      if (!c) return []
      const sides = [pointNames(a), pointNames(c)] as [Ends, Ends]
      if (how === 'song song') return [{ how: 'parallel', sides, times: 1 }]
      if (how === 'vuong goc') return [{ how: 'perpendicular', sides, times: 1 }]
      return [{ how: 'ratio', sides, times: lengthOf(n || '1') / lengthOf(m || '1') }]
    })
}

/** The points that a text gives and a figure lacks. */
export function missingPoints(text: string, drawn: Iterable<string>): string[] {
  const runs = matches(
    `(?<![A-Za-z'])(?:${POINT}){2,}(?![a-z])|(?<=\\b(?:diem|dinh|tai|goi|lay) )${ONE}`,
    givenIn(plainWording(text)),
  )
  const known = new Set(drawn)
  return [...new Set(runs.flatMap(([run]) => pointNames(run)))].filter((name) => !known.has(name))
}
