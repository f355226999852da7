import {
  type ChapterId,
  CURRICULUM,
  chapterSubject,
  type SubjectCode,
  type TopicId,
} from '../../bank/curriculum/curriculum'
import { MATH_STRAND_NAMES, type MathStrand, mathStrandOf } from '../../bank/curriculum/strands'
import { chaptersOfTerm, type Term } from '../../bank/curriculum/terms'
import { type CognitiveLevel, LEVEL_NAME } from '../../bank/record'
import { NATIONAL_PAPER } from '../../bank/screen/quickPaper'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import {
  findPhrase,
  hasPhrase,
  isSame,
  isSearch,
  phrase,
  readWords,
  type Word,
  withoutPhrases,
} from '../wording'
import { type CurriculumMatch, chaptersNaming, matchCurriculum } from './matchCurriculum'
import { withDigits } from './spokenNumbers'

/** Questions of the bank that a teacher asks for in a sentence. */
export interface BankAsk {
  /** By type, in the order in which they were named; empty when any type will do. */
  counts: Partial<Record<QuestionType, number>>
  /** Absent when no number was named. */
  total?: number
  topicIds: readonly TopicId[]
  chapterIds: readonly ChapterId[]
  grade: number | null
  levels: readonly CognitiveLevel[]
  /** What the question has to speak of, when the programme doesn't know it. */
  text?: string
  /** What they are about, as a title says it; empty for anything. */
  subject: string
  /** Several topics, each with its own number of questions: then these are drawn, one after the other. */
  parts?: readonly BankAsk[]
  title: string
  target: 'insert' | 'online' | 'new'
  solutions: boolean
  /** The request in short, as it's told to the teacher. */
  what: string
}

const TYPE_PHRASES: readonly [QuestionType, readonly string[]][] = [
  ['tn', ['trắc nghiệm', 'nhiều lựa chọn', '4 phương án', 'abcd']],
  ['ds', ['đúng sai', 'đ s', 'd s']],
  ['tln', ['trả lời ngắn', 'điền đáp số', 'đáp số ngắn']],
  ['tl', ['tự luận']],
]

/** "Đúng sai" is a type, and no part of the topic "Số gần đúng, sai số". */
const NO_TOPIC = [...TYPE_PHRASES.flatMap(([, names]) => names), 'kho đề']

const LEVEL_PHRASES: readonly [CognitiveLevel, readonly string[]][] = [
  ['NB', ['nhận biết', 'mức dễ', 'câu dễ', 'dễ', 'cơ bản']],
  ['TH', ['thông hiểu', 'th', 'mức trung bình', 'câu trung bình']],
  ['VD', ['vận dụng', 'mức khá', 'câu khá']],
  ['VDC', ['vận dụng cao', 'câu khó', 'mức khó', 'khó', 'nâng cao', 'học sinh giỏi']],
]

const NUMBERS = phrase('không một hai ba bốn năm sáu bảy tám chín mười')
const MOST = 200

const numberAt = (typed: readonly Word[], i: number): number => {
  const word = typed[i]
  if (!word) return 0
  if (/^\d{1,4}$/.test(word.plain)) return Number(word.plain)
  return Math.max(
    0,
    NUMBERS.findIndex((number) => isSame(word, number)),
  )
}

const QUESTION = phrase('câu')[0]

const beginsWith = (typed: readonly Word[], name: string) =>
  findPhrase(typed.slice(0, phrase(name).length), name) === 0

/** "12 câu trắc nghiệm", "mười câu", "4 đúng sai": each number, with the type named behind it. */
export function countedIn(typed: readonly Word[]): { count: number; type?: QuestionType; start: number }[] {
  return typed.flatMap((word, i) => {
    const short = TYPE_PHRASES.find(([, names]) => names.some((name) => beginsWith(typed.slice(i), name)))
    const before = typed[i - 2]
    if (short && numberAt(typed, i - 1) && !(before && GRADE.some((one) => isSame(before, one))))
      return [{ count: Math.min(MOST, numberAt(typed, i - 1)), type: short[0], start: i - 1 }]
    // In "câu 5 câu 6" nothing is counted.
    const isCounted = isSame(word, QUESTION) && !(before && isSame(before, QUESTION))
    const count = isCounted ? numberAt(typed, i - 1) : 0
    if (!count) return []
    const behind = typed.slice(i + 1, i + 6)
    const next = behind.findIndex((_, k) => numberAt(behind, k) && isSame(behind[k + 1] ?? word, QUESTION))
    const own = next < 0 ? behind : behind.slice(0, next)
    const type = TYPE_PHRASES.find(([, names]) => hasPhrase(own, ...names))?.[0]
    return [{ count: Math.min(MOST, count), type, start: i - 1 }]
  })
}

/** "12-4-6": multiple choice, true or false, short answers. */
const STRUCTURE = /(?<![\d-])(\d{1,2})\s*[-–]\s*(\d{1,2})\s*[-–]\s*(\d{1,2})(?![\d-])/

const MAKING = [
  'soạn',
  'tạo',
  'ra',
  'lấy',
  'bốc',
  'làm',
  'xuất',
  'cho',
  'trộn',
  'gom',
  'ghép',
  'chèn',
  'thêm',
  'tìm',
]

const hasNationalForm = (typed: readonly Word[]) => hasPhrase(typed, 'cấu trúc 2025', 'cấu trúc mới')

/** Whether a sentence asks for questions or a paper of the bank. */
export function isBankAsk(text: string): boolean {
  const typed = readWords(withDigits(text))
  // "Tìm 2 câu giống nhau", "tìm một câu bị sai": they stand in the text already.
  if (isSearch(text) && hasPhrase(typed, 'giống nhau', 'trùng nhau', 'bị')) return false
  if (countedIn(typed).length) return hasPhrase(typed, ...MAKING) || isSame(typed[1], QUESTION)
  // "Đề 12-4-6 lớp 12"; "đề ngày 12-4-25" is dated.
  if (findPhrase(typed, 'đề') === 0 && numberAt(typed, 1) && STRUCTURE.test(text) && gradeIn(typed))
    return true
  if (!hasPhrase(typed, ...MAKING.slice(0, 6))) return false
  if (hasPhrase(typed, 'đề', 'phiếu') && (STRUCTURE.test(text) || hasNationalForm(typed))) return true
  return (
    hasPhrase(typed, 'đề', 'phiếu', 'tài liệu', 'bài tập') &&
    hasPhrase(typed, 'từ kho', 'trong kho') &&
    hasPhrase(typed, 'lớp', 'chương', 'chuyên đề', 'về')
  )
}

function countsIn(text: string, typed: readonly Word[]): Pick<BankAsk, 'counts' | 'total'> {
  const counts: BankAsk['counts'] = {}
  const counted = countedIn(typed)
  for (const { count, type } of counted) if (type) counts[type] = (counts[type] ?? 0) + count
  const total = counted.reduce((sum, { count }) => sum + count, 0)
  const sum = total ? { total } : {}
  if (Object.keys(counts).length) return { counts, ...sum }
  const only = TYPE_PHRASES.find(([, names]) => hasPhrase(typed, ...names))?.[0]
  if (only) return { counts: { [only]: total || 10 }, total: total || 10 }
  const [, tn, ds, tln] = STRUCTURE.exec(text)?.map(Number) ?? []
  if (tn !== undefined) return { counts: { tn, ds, tln }, total: tn + ds + tln }
  if (total || !(hasNationalForm(typed) || hasPhrase(typed, 'đề thi tốt nghiệp', 'thi thử')))
    return { counts, ...sum }
  const { tl: _, ...national } = NATIONAL_PAPER
  return { counts: national, total: national.tn + national.ds + national.tln }
}

const GRADE = phrase('lớp khối toán')

/** "lớp 12", "khối 9", "toán 10" */
export function gradeIn(typed: readonly Word[]): number | null {
  for (const [i, word] of typed.entries()) {
    const grade = Number(typed[i + 1]?.plain)
    if (GRADE.some((one) => isSame(word, one)) && grade >= 6 && grade <= 12) return grade
  }
  return null
}

/** Without marks "cau de on tap" is no easy question but one to practise with. */
const FOR_SOMETHING = phrase('ôn luyện làm kiểm giao cho thi phát in dạy học')

export function levelsIn(typed: readonly Word[]): CognitiveLevel[] {
  const names = (text: string) => {
    const at = findPhrase(typed, text)
    const next = typed[at + phrase(text).length]
    // "de" alone is "đề" more often than "dễ".
    if (text === 'dễ' || text === 'khó') return at >= 0 && typed[at].marks !== ''
    if (at < 0 || !next) return at >= 0
    if (text === 'vận dụng') return !isSame(next, phrase('cao')[0])
    if (text === 'câu dễ')
      return typed[at + 1].marks !== '' || !FOR_SOMETHING.some((one) => isSame(next, one))
    return text !== 'câu khó' || typed[at + 1].marks !== '' || next.plain !== 'de'
  }
  return LEVEL_PHRASES.filter(([, phrases]) => phrases.some(names)).map(([level]) => level)
}

/** Words of a request that say nothing of what the questions are about. */
const KNOWN_WORDS = phrase(
  `${MAKING.join(' ')} câu hỏi bài tập đề thi kiểm tra ôn luyện để từ trong kho vào đang soạn học sinh lớp khối toán môn
  giúp hãy mình em tôi thầy cô các những một ít vài về chủ đề dạng phần chương chuyên nội dung và có kèm lời giải chi tiết
  hướng dẫn đáp án mức độ độ nhé ạ với cần muốn xin nhờ làm ơn mười nhận biết dễ cơ bản th trung bình vận dụng cao khá khó nâng giỏi rồi online lên phiếu tài liệu mới
  cấu trúc tốt nghiệp thử trên máy thpt thcs học kì kỳ giữa đầu cuối năm gồm này cho được không tờ giấy bộ ngẫu nhiên bất kì nào nữa`,
)

/** What is left of a request: the programme has no chapter of that name, but questions may hold the words. */
function otherWords(text: string, typed: readonly Word[]): string {
  // "Phân" isn't "phần".
  const isKnown = (word: Word) =>
    KNOWN_WORDS.some((one) => isSame(word, one) && (!word.marks || word.marks === one.marks))
  const others = withoutPhrases(typed, [...NO_TOPIC, 'thông hiểu']).filter(
    (word) => !/^\d+$/.test(word.plain) && !isKnown(word),
  )
  const isOther = (word: Word) => others.some((one) => isSame(word, one))
  const words = text.normalize().match(/[\p{L}\p{N}]+/gu) ?? []
  const places = words.flatMap((word, i) => (readWords(word).some(isOther) ? [i] : []))
  return words.slice(places[0], places.at(-1)! + 1).join(' ')
}

export const termNamed = (typed: readonly Word[]): Term | undefined =>
  ([1, 2] as const).find((one) => {
    const numeral = 'i'.repeat(one)
    return hasPhrase(typed, `học kì ${one}`, `học kỳ ${one}`, `kì ${one}`, `học kì ${numeral}`)
  })

/** The chapters of "học kì 1 lớp 12". */
function termIn(typed: readonly Word[], grade: number | null, subject: SubjectCode): CurriculumMatch | null {
  const term = termNamed(typed)
  if (!term || !grade) return null
  const chapters = CURRICULUM.filter(
    (chapter) => chapter.grade === grade && chapterSubject(chapter) === subject,
  )
  return {
    topics: [],
    chapters: chaptersOfTerm({ id: `${subject}-${grade}`, chapters }, term),
    label: `học kì ${term} lớp ${grade}`,
  }
}

const STRANDS: readonly [MathStrand, readonly string[]][] = [
  ['sd', ['đại số', 'số', 'số học']],
  ['hh', ['hình', 'hình học', 'hình phẳng']],
  ['tk', ['thống kê', 'xác suất thống kê', 'thống kê xác suất']],
]

/** "Hình học lớp 9" is all geometry of that year. */
function strandIn(
  about: readonly Word[],
  grade: number | null,
  subject: SubjectCode,
): (CurriculumMatch & { name: string }) | null {
  const isWhole = (name: string) => about.length === phrase(name).length && findPhrase(about, name) === 0
  const strand = STRANDS.find(([, names]) => names.some(isWhole))?.[0]
  if (!strand || !grade || subject !== 'toan') return null
  const chapters = CURRICULUM.filter((one) => one.grade === grade && mathStrandOf(one) === strand)
  const name = MATH_STRAND_NAMES[strand]
  return { topics: [], chapters, name: name.toLowerCase(), label: `${name} (lớp ${grade})` }
}

const NUMERALS = ['i', 'ii', 'iii', 'iv', 'v', 'vi', 'vii', 'viii', 'ix', 'x']

/** "Chương 2 lớp 12" */
function chapterIn(
  typed: readonly Word[],
  grade: number | null,
  subject: SubjectCode,
): CurriculumMatch | null {
  const at = findPhrase(typed, 'chương') + 1
  const number = at ? numberAt(typed, at) || NUMERALS.indexOf(typed[at]?.plain) + 1 : 0
  const chapter = CURRICULUM.find(
    (one) => one.grade === grade && chapterSubject(one) === subject && one.id.endsWith(`-${number}`),
  )
  return chapter
    ? { topics: [], chapters: [chapter], label: `chương ${number}: ${chapter.name} (lớp ${grade})` }
    : null
}

/** "12 câu trắc nghiệm, 4 câu đúng – sai" */
const countsText = ({ counts, total = 10 }: Pick<BankAsk, 'counts' | 'total'>): string =>
  Object.entries(counts)
    .map(([type, count]) => `${count} câu ${QTYPE_NAME[type as QuestionType].toLowerCase()}`)
    .join(', ') || `${total} câu`

/** "tích phân lớp 11": a whole name tells its grade better than a slip does, and the reply names it. */
function withoutGrade(about: readonly Word[], subjects: readonly SubjectCode[]): CurriculumMatch | null {
  const found = matchCurriculum(about, null, subjects)
  const isNamed = [...found.topics, ...found.chapters].some(({ name }) => findPhrase(about, name) >= 0)
  return isNamed ? found : null
}

export const titleOf = (subject: string, grade: number | null): string =>
  (subject ? `Bài tập ${subject}` : 'Tài liệu từ Kho đề') + (grade ? ` – Lớp ${grade}` : '')

export function parseBankAsk(written: string, subjects: readonly SubjectCode[]): BankAsk {
  const text = withDigits(written)
  const typed = readWords(text)
  const counted = countsIn(text, typed)
  const named = gradeIn(typed)
  const levels = levelsIn(typed)
  // "10 câu hình học" has no "hình cầu" in it.
  const isCounted = (word: Word, i: number) => isSame(word, QUESTION) && numberAt(typed, i - 1) > 0
  const about = withoutPhrases(
    typed.filter((word, i) => !isCounted(word, i)),
    NO_TOPIC,
  )
  const others = otherWords(text, typed)
  const asked = readWords(others)
  const ofGrade = matchCurriculum(about, named, subjects, asked)
  const strand = strandIn(asked, named, subjects[0])
  const inGrade =
    strand ??
    (ofGrade.label ? ofGrade : null) ??
    chaptersNaming(asked, named, subjects[0]) ??
    chapterIn(typed, named, subjects[0]) ??
    termIn(typed, named, subjects[0])
  const elsewhere = inGrade || !named ? null : withoutGrade(about, subjects)
  const { topics, chapters, label } = inGrade ?? elsewhere ?? ofGrade
  const grade = elsewhere ? null : named
  const words = label ? '' : others
  const name = strand?.name ?? topics[0]?.name ?? chapters[0]?.name ?? words
  const subject = name && `${name[0].toLowerCase()}${name.slice(1)}`
  return {
    ...counted,
    topicIds: topics.map(({ id }) => id),
    chapterIds: chapters.map(({ id }) => id),
    grade,
    levels,
    ...(words && { text: words }),
    subject,
    title: titleOf(subject, grade),
    target: targetOf(typed),
    solutions: hasPhrase(typed, 'lời giải', 'hướng dẫn giải', 'kèm giải'),
    what: [
      countsText(counted),
      label || (words && `“${words}”`),
      !label && grade && `lớp ${grade}`,
      levels.length && `mức ${levels.map((level) => LEVEL_NAME[level].toLowerCase()).join(', ')}`,
    ]
      .filter(Boolean)
      .join(' – '),
  }
}

function targetOf(typed: readonly Word[]): BankAsk['target'] {
  if (hasPhrase(typed, 'vào bài', 'chèn vào', 'thêm vào') || findPhrase(typed, 'chèn') === 0) return 'insert'
  if (findPhrase(typed, 'thêm') === 0) return 'insert'
  return hasPhrase(typed, 'thi online', 'cho học sinh thi', 'lên thi') ? 'online' : 'new'
}
