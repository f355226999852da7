import { readRoman } from '../../common/numbers'
import { parsePoints } from './essayExam'

/** Labels and points as teachers write them at the edges of a line; formulas stand between dollar signs. */

const NUMBER = '(\\d{1,2}|[IVX]{1,4})'
const POINTS = '(?:[([]\\s*(\\d+(?:[.,]\\d+)?)\\s*(?:điểm|đ)\\s*[)\\]]\\s*[.:]?)?'
const QUESTION = new RegExp(
  `^\\s*(?:Câu|Bài|CÂU|BÀI)\\s*${NUMBER}(?:(?![\\p{L}\\d])|(?=[a-h]\\s*[).:/]))\\s*[.:)/]?\\s*${POINTS}\\s*[.:]?\\s*`,
  'u',
)
const PART = new RegExp(
  `^\\s*(?:Ý\\s+|ý\\s+)?(?:(\\d{1,2})(?:\\s*\\)|\\.(?!\\d)|(?=[a-h]\\s*[).]))|([a-hA-E])\\s*(?:\\)|[.:/](?=\\s|$)))\\s*${POINTS}\\s*`,
  'u',
)

const toNumber = (written: string): number => Number(written) || readRoman(written)

interface QuestionLabel {
  number: number
  /** 0 without any. */
  want: number
  rest: string
}

/** "Câu 3 (1,5 điểm)." or "Bài II." */
export function questionLabel(text: string): QuestionLabel | null {
  const match = QUESTION.exec(text)
  const number = match ? toNumber(match[1]) : 0
  return match && number
    ? { number, want: parsePoints(match[2] ?? ''), rest: text.slice(match[0].length) }
    : null
}

interface PartLabel {
  /** A digit, or a small letter. */
  sign: string
  want: number
  rest: string
}

/** "a)", "1." or "b) (0,75 điểm)" */
export function partLabel(text: string): PartLabel | null {
  const match = PART.exec(text)
  if (!match) return null
  const sign = match[1] ?? match[2].toLowerCase()
  return { sign, want: parsePoints(match[3] ?? ''), rest: text.slice(match[0].length) }
}

/** The signs in a cell that holds nothing but labels: "Câu 1\n(2,0đ)", "I.1a". */
export function cellSigns(text: string): { signs: string[]; want: number } {
  const want = /(\d+(?:[.,]\d+)?)\s*(?:điểm|đ)(?!\p{L})|\((\d+[.,]\d+)\)/iu.exec(text)
  const plain = (want ? text.replace(want[0], ' ') : text).replace(/câu|bài|phần|ý|điểm/giu, ' ')
  return {
    signs: (plain.match(/\d{1,2}|[IVX]+(?!\p{L})|[a-hA-E](?!\p{L})/gu) ?? []).map((sign) =>
      /^[IVX]+$/.test(sign) ? String(toNumber(sign)) : sign.toLowerCase(),
    ),
    want: parsePoints(want?.[1] ?? want?.[2] ?? ''),
  }
}

const VALUE = '(\\d+(?:[.,]\\d{1,2})?)'
/** Behind these a number is a value: "x = 0,75", "bằng 0,5". */
const BEFORE_VALUE =
  /(?:[=<>≤≥≈≠+\-−*/:(×]\s*\$?|(?<!\p{L})(?:là|bằng|khoảng|được|còn|với|hay|hoặc|và|từ|đến|gần|giá|số))\s*$/iu
const ENDINGS: readonly RegExp[] = [
  // "(0,25 điểm)", "0,25đ", "…… 1đ"
  new RegExp(
    `(?:\\.{2,}|…|[([]\\s*)?(?<!\\d|,|\\d\\.)${VALUE}\\s*(?:điểm|đ|Đ)(?:\\s*[)\\]])?(?:\\s*[.;])?$`,
    'u',
  ),
  // "…… 0,25"
  new RegExp(`(?:\\.\\.|…|\\. \\. )[.…\\s]*[([]?${VALUE}[)\\]]?$`, 'u'),
  // "(0,25)"; a whole number is the name of an equation
  /[([]\s*(\d+[.,]\d{1,2})\s*[)\]]$/u,
  // "x = 1   0,25"
  /(?:^|\s)(0[.,](?:25|50?|75)|[1-3][.,](?:00?|25|50?|75))$/u,
]

const isQuarter = (points: number) =>
  points > 0 && points <= 4 && Math.abs(points * 4 - Math.round(points * 4)) < 1e-6

/** The points at the end of a line of a scheme, and the line without them. */
export function endingPoints(text: string): { points: number; rest: string } | null {
  const line = text.trimEnd()
  for (const ending of ENDINGS) {
    const match = ending.exec(line)
    if (!match) continue
    const points = parsePoints(match[1])
    const rest = line.slice(0, match.index)
    // "Nhân tế bào: 1,0": nobody writes a value so.
    const isRated = /\p{L}\s*:\s*$/u.test(rest) && /[.,]\d?0$/.test(match[1])
    const isValue = BEFORE_VALUE.test(rest) && !isRated && !/^\s*(?:\.{2,}|…|[([])/.test(match[0])
    if (isQuarter(points) && !isValue) return { points, rest: rest.trimEnd() }
  }
  return null
}

/** What a cell of the points' column says, line by line; null when it says anything else. */
export function cellPoints(text: string): number | null {
  const match =
    /^(?:[([]\s*)?(\d+(?:[.,]\d{1,2})?)(?:\s*(?:điểm|đ))?(?:\s*[x×*]\s*(\d))?(?:\s*[)\]])?$/iu.exec(
      text.trim(),
    )
  const points = match && parsePoints(match[1]) * Number(match[2] ?? 1)
  return points && points <= 10 ? points : null
}
