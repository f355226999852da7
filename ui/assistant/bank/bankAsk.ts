import type { ChapterId, SubjectCode, TopicId } from '../../bank/curriculum/curriculum'
import { type CognitiveLevel, LEVEL_NAME } from '../../bank/record'
import { findPhrase, hasPhrase, isSame, isSearch, phrase, readWords, type Word } from '../wording'
import { type AskedCounts, countedIn, countsIn, countsText, hasNationalForm, STRUCTURE } from './askedCounts'
import { DRAWING, MAKING, topicIn } from './askedTopic'
import { gradeIn, numberAt, QUESTION, withDigits } from './spokenNumbers'

/** Questions of the bank that a teacher asks for in a sentence. */
export interface BankAsk extends AskedCounts {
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

const LEVEL_PHRASES: readonly [CognitiveLevel, readonly string[]][] = [
  ['NB', ['nhận biết', 'mức dễ', 'câu dễ', 'dễ', 'cơ bản']],
  ['TH', ['thông hiểu', 'th', 'mức trung bình', 'câu trung bình']],
  ['VD', ['vận dụng', 'mức khá', 'câu khá']],
  ['VDC', ['vận dụng cao', 'câu khó', 'mức khó', 'khó', 'nâng cao', 'học sinh giỏi']],
]

/** Whether a sentence asks for questions or a paper of the bank. */
export function isBankAsk(text: string): boolean {
  const typed = readWords(withDigits(text))
  // "Tìm 2 câu giống nhau", "tìm một câu bị sai": they stand in the text already.
  if (isSearch(text) && hasPhrase(typed, 'giống nhau', 'trùng nhau', 'bị')) return false
  if (countedIn(typed).length) return hasPhrase(typed, ...MAKING) || isSame(typed[1], QUESTION)
  // "Đề 12-4-6 lớp 12"; "đề ngày 12-4-25" is dated.
  if (findPhrase(typed, 'đề') === 0 && numberAt(typed, 1) && STRUCTURE.test(text) && gradeIn(typed))
    return true
  if (!hasPhrase(typed, ...DRAWING)) return false
  if (hasPhrase(typed, 'đề', 'phiếu') && (STRUCTURE.test(text) || hasNationalForm(typed))) return true
  return (
    hasPhrase(typed, 'đề', 'phiếu', 'tài liệu', 'bài tập') &&
    hasPhrase(typed, 'từ kho', 'trong kho') &&
    hasPhrase(typed, 'lớp', 'chương', 'chuyên đề', 'về')
  )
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

export const titleOf = (subject: string, grade: number | null): string =>
  (subject ? `Bài tập ${subject}` : 'Tài liệu từ Kho đề') + (grade ? ` – Lớp ${grade}` : '')

export function parseBankAsk(written: string, subjects: readonly SubjectCode[]): BankAsk {
  const text = withDigits(written)
  const typed = readWords(text)
  const counted = countsIn(text, typed)
  const levels = levelsIn(typed)
  const { topics, chapters, label, name, grade, words } = topicIn(text, typed, subjects)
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
