import { saysTrue } from '../words/meanings'
import { isMost, QUESTION, type SaidAt } from './valueNotes'

/*
 * "aĐ bS cS dĐ", "TFFT", "1001" or "a, d đúng" behind a true/false question: one sign for each statement, of two kinds in
 * the whole paper.
 */

const labelled = (letter: string) => new RegExp(`^[^\\p{L}\\d]*${letter}\\s*[.)]`, 'iu')
const LABELS = [...'abcd'].map(labelled)

const START = '(?<=^|[\\s.?!:;])[([{]?\\s*'
const END = '\\s*[)\\]}]?\\s*\\.?\\s*$'
const SIGN = '([\\p{L}\\d+✓✗×–-])'
const GAP = '\\s?[,;./–-]?\\s?'
/** The same gap between all of them: "T-F-F-T", "+--+" */
const IN_A_ROW = new RegExp(`${START}${SIGN}(${GAP})${SIGN}\\2${SIGN}\\2${SIGN}${END}`, 'u')
const BY_LETTER = new RegExp(
  `${START}${[...'abcd'].map((letter) => `${letter}\\s?[-–:.)=]?\\s?${SIGN}`).join('[\\s,;./–-]{0,3}')}${END}`,
  'u',
)
const NAMED = new RegExp(
  `${START}([a-d](?:(?:\\s?[,;]\\s?|\\s(?:và\\s)?)[a-d]){0,3})\\s(đúng|sai)${END}`,
  'iu',
)

/** "a, c" alone; behind such words letters are names: "hai số a, b". */
const LETTERS = new RegExp(`${START}([a-d](?:(?:\\s?[,;]\\s?|\\s(?:và\\s)?)[a-d]){0,3})${END}`, 'u')
const NAMES_ABOVE =
  /(?<!\p{L})(?:số|thẳng|cạnh|điểm|góc|kính|đoạn|đường|cao|dài|tích|tập|vectơ|biến|với|và|là|bằng|theo|bởi|cho|của|có)\s*$/iu

const LONGEST = 50

interface Note {
  line: number
  from: number
  to: number
  signs: string[]
  /** Letters without a verdict: they say so only where every question has them. */
  isBare?: boolean
}

function noteIn(text: string, line: number, start: number): Note | null {
  const end = text.trimEnd().length
  const from = Math.max(start, end - LONGEST)
  const own = text.slice(from, end)
  const named = NAMED.exec(own)
  const row = BY_LETTER.exec(own) ?? IN_A_ROW.exec(own)
  const [, first = '', ...others] = row ?? []
  const bare = named || row ? null : LETTERS.exec(own)
  const found = named ?? row ?? bare
  const above = own.slice(0, found?.index)
  // "Câu 1. a" says nothing else.
  const isName = bare && (NAMES_ABOVE.test(above) || (start > 0 && !above.trim()))
  if (!found || isName) return null
  const letters = named ?? bare
  const isTrue = !/^s/i.test(named?.[2] ?? '')
  const signs = letters
    ? [...'abcd'].map((letter) => (letters[1].toLowerCase().includes(letter) === isTrue ? 'đ' : 's'))
    : [first, ...others.slice(-3)].map((sign) => sign.toLowerCase())
  return { line, from: from + found.index, to: text.length, signs, isBare: bare !== null }
}

/** The notes above the statements of each question that has four; null for one without a note. */
function notesIn(lines: readonly string[]): (Note | null)[] {
  const starts = lines.flatMap((text, i) => (QUESTION.test(text) ? i : []))
  return starts.flatMap((start, i) => {
    const own = lines.slice(start, starts[i + 1])
    const items = LABELS.map((label) => own.findIndex((text, k) => k > 0 && label.test(text)))
    if (items.some((at, k) => at <= (items[k - 1] ?? 0))) return []
    const last = own.findLastIndex((text, k) => k < items[0] && text.trim())
    return [noteIn(own[last], start + last, last ? 0 : QUESTION.exec(own[0])![0].length)]
  })
}

/** What such notes say of their questions: "ĐSSĐ". */
export function findStatementNotes(lines: readonly string[]): SaidAt[] {
  const found = notesIn(lines)
  const isAll = found.length > 1 && found.every((note) => note !== null)
  const asked = found.map((note) => (note?.isBare && !isAll ? null : note))
  const notes = asked.filter((note) => note !== null)
  const signs = new Set(notes.flatMap((note) => note.signs))
  const senses = new Map([...signs].map((sign) => [sign, sign === 'd' || saysTrue(`end (${sign})`)]))
  const isClear =
    signs.size === 2 && new Set(senses.values()).size === 2 && ![...senses.values()].includes(undefined)
  // "1010" may be a year, unless all questions end so.
  const isYear = ({ line, from }: Note) => signs.has('1') && !/[([{]/.test(lines[line][from])
  const isSure = asked.length > 2 && notes.length === asked.length
  if (!isClear || !isMost(notes.length, asked.length) || (!isSure && notes.some(isYear))) return []
  return notes.map(({ line, from, to, signs }) => ({
    line,
    from,
    to,
    answer: signs.map((sign) => (senses.get(sign) ? 'Đ' : 'S')).join(''),
  }))
}
