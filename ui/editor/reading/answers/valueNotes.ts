import { isEndMark } from '../words/endMarks'
import { answersHeading } from '../words/headings'
import { ANSWER, ASKS } from '../words/keys'
import { startsSolution } from '../words/solution'

/*
 * A number in a question may be its answer, or what it is about. Where most questions of a part have one at the same
 * place, with the same signs around it, they are answers.
 */

/** An answer, and the text of a line that says it. */
export interface SaidAt {
  line: number
  from: number
  to: number
  answer: string
}

export const QUESTION = /^\s*(?:(?:câu|bài|question)\s*\d+\s*[.:)]?|\d{1,3}\s*[.)])/iu

/** Most questions have it; of two both. */
export const isMost = (some: number, all: number): boolean => some * 2 > all || (some > 2 && some * 2 === all)

/** "PHẦN II", "B. TỰ LUẬN", "III. Trả lời ngắn" */
const PART =
  /^\s*(?:(?:phần|part)\s|(?:(?:[A-D1-4]|I{1,3}|IV)\s*[.):/–-]\s*)?(?:(?:câu|bài tập)\s+)?(?:trắc nghiệm|tự luận|trả lời ngắn|đúng\s*(?:[-–/]\s*)?sai)(?!\p{L}))/iu
/** "PHẦN II" */
const NUMBERED_PART = /^\s*(?:phần|part)\s+[IVX\d]+(?!\w)/iu
/** Essays end with what they are about. */
const ESSAYS = /tự luận|^\s*(?:phần|part)\s+(?:iv|4)(?!\w)/iu
/** Any of them, as some may be marked at their letters. */
const ITEM = /^[^\p{L}\d]*[A-Da-d]\s*[.):]/u
const LABELS = [...'abcd'].map((letter) => new RegExp(`(?<![\\p{L}\\d])${letter}\\s?[.):]`, 'giu'))

/** Whether a line begins with a choice or statement, or has three of them behind each other. */
function offers(text: string): boolean {
  const isChain = (labels: readonly RegExp[]) => {
    let at = 0
    return labels.every((label) => {
      label.lastIndex = at
      at = label.exec(text)?.index ?? -1
      return at >= 0
    })
  }
  // One of them may have a mark in its label.
  return ITEM.test(text) || isChain(LABELS.slice(0, 3)) || isChain(LABELS.slice(1))
}

interface Wording {
  texts: readonly string[]
  /** The same with the formulas. */
  whole: readonly string[]
}

interface AskedQuestion extends Wording {
  start: number
  texts: string[]
  whole: string[]
}

const CALLED = /^\s*(?:câu|bài|question)\s*\d/iu

/** The questions of each part but essays, up to their solutions. */
function askedQuestions(lines: readonly string[], whole: readonly string[]): AskedQuestion[][] {
  const parts: AskedQuestion[][] = [[]]
  let question: AskedQuestion | null = null
  let number = 0
  let isAnswered = false
  let isEssay = false
  const headings = new Set<string>()
  // "5." is an answer below "Câu 3".
  const labels = lines.filter((text) => QUESTION.test(text))
  const isCalled = labels.filter((text) => CALLED.test(text)).length * 2 >= labels.length
  for (const [start, text] of lines.entries()) {
    const label = isCalled && !CALLED.test(text) ? undefined : QUESTION.exec(text)?.[0]
    const next = Number(/\d+/.exec(label ?? '')?.[0])
    const isPart = PART.test(text)
    const heading = NUMBERED_PART.exec(text)?.[0].trim().toUpperCase() ?? ''
    // Below all answers the numbers begin again, and so do the parts.
    if (isAnswered && (next <= number || headings.has(heading))) break
    if (heading) headings.add(heading)
    if (isPart || next <= number) parts.push([])
    if (isPart) isEssay = ESSAYS.test(text)
    if (next) {
      question = { start, texts: [text], whole: [whole[start]] }
      if (!isEssay) parts.at(-1)!.push(question)
      isAnswered = false
    } else if (answersHeading(text) || startsSolution(text)) isAnswered = true
    if (isPart || isAnswered || isEndMark(text)) question = null
    else if (!next && question) {
      question.texts.push(text)
      question.whole.push(whole[start])
    }
    number = next || (isPart ? 0 : number)
  }
  return parts
}

const isOpen = ({ texts }: Wording): boolean => !texts.some(offers)

const NUMBER = '[-−–]?\\d(?:[\\d.,/]*\\d)?'
/** As few as possible: a minus belongs to its number. */
const SIGNS = '[^\\p{L}\\d\\s]{0,4}?'
const UNIT = '(?:[kcdm]?m|[km]?g|[hslAVWJN%]|ml|Hz|mol|lít|giờ|phút|giây|đồng|°C)[²³]?(?!\\p{L})'
const SAID = `(?:(?:vậy\\s+)?${ANSWER}(?!\\p{L})\\s*(?:là(?!\\p{L})\\s*)?|vậy\\s+)?`

/** "…? 5", "… {5}", "… ĐS 5", "**5**", "5 cm" */
const AT_END = new RegExp(
  `(?<=^|\\s|\\?)(?<before>${SAID}${SIGNS}\\s?)(?<value>${NUMBER})(?<after>\\s?${SIGNS}|\\s${UNIT}\\.?)\\s*$`,
  'iu',
)
/** "Câu 1. (5) Tính x" */
const AT_START = new RegExp(
  `^\\s*(?<before>${SAID}${SIGNS}\\s?)(?<value>${NUMBER})(?<after>\\s?${SIGNS}(?:\\s${UNIT})?)\\s+`,
  'iu',
)
/** "cạnh bằng 5 cm", "x + 2 = 5", "lớn hơn 5?": the sentence may go on with its number. */
const isOrdinary = (before: string): boolean => /^[=+×·:*/–.<>≤≥≈√^|([{-]?\s*$/.test(before)

/** "Tính x 5": behind a name hardly any sentence goes on with a number; "vitamin B 12" does. */
const NAME = /(?<![\p{L}\d])(?:[a-z]|[A-Z]{2,3})$/u

/** Words that a number follows: "cạnh 5 cm", "năm 1945", "gấp 3". */
const LEADS_ON = new RegExp(
  `(?<!\\p{L})(?:${[
    'dài|cao|rộng|sâu|dày|nặng|cạnh|kính|tích|vi|góc|độ|số|lượng|tốc|gian|thế|trở|suất|điện|giá|trị',
    'năm|tháng|ngày|thứ|lần|cấp|bậc|loại|lớp|bài|câu|trang|hình|bảng|điểm|giai đoạn',
    'bằng|là|hơn|kém|gấp|chia|cộng|trừ|nhân|đến|tới|từ|trên|dưới|khoảng|gần',
    'của|với|và|hoặc|hay|có|được|còn|cho|mỗi|cả|trong|sau|trước|đầu|người',
  ].join('|')})$`,
  'iu',
)
/** "Tính AB = 5" and "tính chu vi 5" ask for it; of "cạnh AB = 5" and "x + 2 = 5" the number is known. */
const ASKED_FOR =
  /(?<!\p{L})(?:tính|tìm)\s+(?:giá trị\s+)?(?:của\s+)?(?:biểu thức\s+)?\p{L}+(?:\s+\p{L}+)?$/iu

/** A number, a formula, or a word that asks. */
const HAS_DATA = /[\d\\=]|(?<!\p{L})(?:bao nhiêu|mấy|nào|gì)(?!\p{L})/iu

/** Whether a question is complete without the number behind its words: it has its data, and no word leads on to it. */
function isComplete(asked: string, before: string): boolean {
  const words = asked.replace(QUESTION, '').trimEnd()
  // "Số nghiệm là 1" asks nothing: the number completes it.
  if (/(?<!\p{L})(?:là|bằng)$/iu.test(words)) return before.includes('=') || !ASKS.test(words)
  if (/[^=\s]/.test(before) || !HAS_DATA.test(words)) return false
  if (ASKED_FOR.test(words)) return true
  return !LEADS_ON.test(words) && (!before.trim() || /(?<!\p{L})\p{Ll}{2,}$/u.test(words))
}

interface Found {
  line: number
  from: number
  to: number
  value: string
  /** What stands around the number, and where; empty for the usual places, which count together. */
  form: string
  /** Only where nearly all others have theirs there too. */
  isWeak?: boolean
  /** The sentence could go on with it, and nothing says that it doesn't. */
  isDoubtful?: boolean
}

/** "đi qua M(5;" */
const hasOpenBracket = (text: string): boolean => text.split(/[([{]/).length > text.split(/[)\]}]/).length

/** The number that ends a question: behind "…?", on a line of its own, or between signs. */
function atEnd({ texts, whole }: Wording): Found | null {
  const line = texts.findLastIndex((text) => text.trim())
  const text = texts[line] ?? ''
  const found = AT_END.exec(text.slice(-60))
  if (!found) return null
  const from = Math.max(0, text.length - 60) + found.index
  const { before, value, after } = found.groups!
  const rest = text.slice(0, from).trimEnd()
  const above = texts.slice(0, line).findLast((other) => other.trim())
  if (/^\s?[)\]}]/.test(after) && !/[([{]/.test(before) && hasOpenBracket(rest)) return null
  const isEnclosed = /^[([{/–-]\s?$/.test(before) && /^\s?[)\]}/–-]$/.test(after)
  const isApart = !rest || /[?.!]$/.test(rest)
  // "Tìm căn bậc hai của số sau:" goes on with its number.
  if (!rest && (!above || /:\s*$/.test(above))) return null
  const isBare = !(before + after).replace('.', '').trim()
  const isWeak = !isApart && !isEnclosed && isOrdinary(before)
  // "… lớn hơn 5?"
  if (isWeak && after.includes('?')) return null
  const own = whole[line].trimEnd()
  const said = text.slice(from).trim()
  const asked = own.endsWith(said) ? [...whole.slice(0, line), own.slice(0, -said.length)].join(' ') : ''
  const isDoubtful = isWeak && !(isBare && NAME.test(rest)) && !isComplete(asked, before)
  const isUsual = isEnclosed || isBare
  const form = isUsual ? '' : `${rest ? '' : 'line '}${before}X${after.replace(/\p{L}+/u, 'u')}`.toLowerCase()
  return { line, from, to: text.length, value, form, isWeak, isDoubtful }
}

/** A bare number that ends a question, behind "…?" or on a line of its own: its answer, or what it is about. */
export function valueAtEnd(texts: readonly string[]): string {
  const found = atEnd({ texts, whole: texts })
  return found?.form === '' && !found.isWeak ? found.value : ''
}

function atStart({ texts: [text] }: Wording): Found | null {
  const label = QUESTION.exec(text)![0].length
  const found = AT_START.exec(text.slice(label))
  // "5 con gà có mấy chân?" begins with its number.
  if (!found || !/^\p{Lu}/u.test(text.slice(label + found[0].length))) return null
  const { before, value, after } = found.groups!
  return { line: 0, from: label, to: label + found[0].length, value, form: `start ${before}X${after}` }
}

/** Whether questions with choices begin with such a number too: it tells how hard they are. */
function isLevel(form: string, parts: readonly AskedQuestion[][]): boolean {
  const offering = parts.flat().filter((question) => !isOpen(question))
  return isMost(offering.filter((question) => atStart(question)?.form === form).length, offering.length)
}

/** The numbers that most questions of a part have at the same place. */
export function findValues(lines: readonly string[], whole: readonly string[]): SaidAt[] {
  const parts = askedQuestions(lines, whole)
  return parts.flatMap((part) => {
    const questions = part.filter(isOpen)
    for (const find of [atEnd, atStart]) {
      const all = questions.flatMap((question) => {
        const found = find(question)
        return found ? [{ ...found, line: question.start + found.line }] : []
      })
      for (const form of new Set(all.map((found) => found.form))) {
        const alike = all.filter((found) => found.form === form)
        const isVaried = !form || new Set(alike.map(({ value }) => value)).size > 1
        const doubtful = alike.filter(({ isDoubtful }) => isDoubtful).length
        const isSure =
          alike.length > 2 && alike.length * 5 >= questions.length * 4 && doubtful * 3 <= alike.length
        const told = isSure ? alike : alike.filter(({ isWeak }) => !isWeak)
        if (!isVaried || !isMost(told.length, questions.length)) continue
        if (find === atStart && isLevel(form, parts)) continue
        return told.map(({ line, from, to, value }) => ({ line, from, to, answer: value }))
      }
    }
    return []
  })
}
