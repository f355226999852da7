import { foldVietnamese } from '../../common/vietnamese'
import { GRADES_BY_LEVEL, getLevel, getRole } from '../../shell/roles'
import type { BankQuestion } from '../record'
import {
  type ChapterId,
  CURRICULUM,
  type CurriculumChapter,
  chapterSubject,
  type SubjectCode,
  subjectsForRole,
  type TopicId,
} from './curriculum'
import { normalize, topicPoints } from './topicPoints'

export interface TopicMatch {
  /** Null when the text names no topic. */
  topicId: TopicId | null
  chapterId: ChapterId | null
  /** The chapter's grade, or the one that was believed in. */
  grade: number | null
  score: number
}

/** Chapters that share their words with a later one, and what tells that the later one is meant. */
const MISTAKABLE: readonly { sign: RegExp; chapters: readonly ChapterId[] }[] = [
  { sign: /oxyz|không gian|khong gian/, chapters: ['10-4', '10-7'] },
  { sign: /ghép nhóm|ghep nhom|nhóm \[|nhóm chứa|giá trị đại diện/, chapters: ['10-5'] },
  { sign: /oxy(?!z)/, chapters: ['12-2', '12-5'] },
  { sign: /có điều kiện|co dieu kien|toàn phần|bayes/, chapters: ['10-9', '11-8'] },
]

/** Older papers ask for what the programme no longer has. */
const NO_LONGER_TAUGHT =
  /số phức(?! chất)|nghiệm phức|đơn vị ảo|(?:hiện tượng|giới hạn) quang (?:điện|dẫn)|phôtôn|lượng tử ánh sáng|quỹ đạo dừng/

/** The topic whose words a text has most of; of equal ones the first in the programme's order. */
export function classifyTopic(
  text: string,
  grade: number | null = null,
  subjects: readonly SubjectCode[] = ['toan'],
  strictGrade = false,
): TopicMatch {
  const normalized = normalize(text)
  let best: TopicMatch = { topicId: null, chapterId: null, grade, score: 0 }
  if (NO_LONGER_TAUGHT.test(normalized)) return best

  const { topics } = topicPoints(normalized)
  const mistakable = MISTAKABLE.flatMap(({ sign, chapters }) => (sign.test(normalized) ? chapters : []))
  const role = getRole() ?? 'toan'
  const levelGrades = role === 'toan' && subjects.includes('toan') ? GRADES_BY_LEVEL[getLevel()] : null
  const chapterPoints = (chapter: CurriculumChapter): number => {
    let points = 0
    if (grade) points += chapter.grade === grade ? 4 : -1
    if (levelGrades) points += levelGrades.includes(chapter.grade) ? 2 : -1.5
    if (mistakable.includes(chapter.id)) points -= 4
    return points
  }

  for (const chapter of CURRICULUM) {
    if (!subjects.includes(chapterSubject(chapter))) continue
    if (strictGrade && grade && chapter.grade !== grade) continue
    // "Tìm giá trị nhỏ nhất" needs no derivative in grade 9.
    if (grade && grade < 10 && chapter.grade >= 10) continue
    for (const topic of chapter.topics) {
      const points = topics.get(topic)
      const score = points ? points + chapterPoints(chapter) : 0
      if (score >= 2 && score > best.score) {
        best = { topicId: topic.id, chapterId: chapter.id, grade: chapter.grade, score }
      }
    }
  }
  return best
}

/**
 * Which of these subjects each question of a paper can be of: history has words of mathematics too. A paper that is
 * nearly all mathematics, or hardly any, settles its doubtful questions.
 */
export function subjectsInPaper(
  texts: readonly string[],
  subjects: readonly SubjectCode[],
): (readonly SubjectCode[])[] {
  if (!subjects.includes('toan')) return texts.map(() => subjects)
  const others = subjects.filter((subject) => subject !== 'toan')
  const isMathematics = texts.map((text) => topicPoints(normalize(text)).isMathematics)
  const share = isMathematics.filter(Boolean).length / texts.length
  return isMathematics.map((is) => (share > 0.8 || (is && share > 0.2) ? subjects : others))
}

/** What tells a question's topic: its text, and how its solution begins. */
const topicText = ({ text = '', solution = '' }: Pick<BankQuestion, 'text' | 'solution'>): string =>
  `${text} ${solution.replace(/<[^>]*>|&nbsp;/g, ' ').slice(0, 400)}`

/** The topics of a paper's questions. When nothing tells the paper's grade, that of most questions does. */
export function classifyPaper(
  questions: readonly Pick<BankQuestion, 'text' | 'solution'>[],
  grade: number | null,
  subjects: readonly SubjectCode[] = subjectsForRole(getRole()),
): TopicMatch[] {
  const texts = questions.map(topicText)
  const possible = subjectsInPaper(texts, subjects)
  const classify = (grade: number | null) => texts.map((text, i) => classifyTopic(text, grade, possible[i]))
  const matches = classify(grade)
  if (grade || questions.length < 4) return matches

  const counts = new Map<number, number>()
  for (const match of matches) if (match.grade) counts.set(match.grade, (counts.get(match.grade) ?? 0) + 1)
  const [most, count] = [...counts].reduce((a, b) => (b[1] > a[1] ? b : a), [0, 0])
  const known = matches.filter((match) => match.grade).length
  return count >= Math.max(2, known / 2) ? classify(most) : matches
}

const GRADE = '\\s*[-–_:]?\\s*(?:lop|khoi)?\\s*(?:1[0-2]|[6-9])(?!\\d)'
interface NamedSubject {
  name: string
  /** Its full names, and short ones that only count before a grade. */
  full: string
  short: string
  /** Whose chapters its papers may be of. */
  subjects: readonly SubjectCode[]
}
const OTHERS = [
  ['Ngữ văn', 'ngu van', 'van'],
  ['Tiếng Anh', 'tieng anh', 'anh'],
  ['Lịch sử', 'lich su', 'su'],
  ['Địa lí', 'dia l[iy]', 'dia'],
  ['Giáo dục kinh tế và pháp luật', 'gdktpl|giao duc kinh te va phap luat', 'ktpl'],
  ['Giáo dục công dân', 'gdcd|giao duc cong dan', 'gdcd'],
  ['Tin học', 'tin hoc', 'tin'],
  ['Công nghệ', 'cong nghe', 'cn'],
]
const NAMED_SUBJECTS: readonly NamedSubject[] = [
  { name: 'Toán', full: 'toan', short: 'toan', subjects: ['toan'] },
  { name: 'Vật lí', full: 'vat l[iy]', short: 'l[iy]', subjects: ['ly', 'khtn'] },
  { name: 'Hóa học', full: 'hoa hoc', short: 'hoa', subjects: ['hoa', 'khtn'] },
  { name: 'Sinh học', full: 'sinh hoc', short: 'sinh', subjects: ['sinh', 'khtn'] },
  {
    name: 'Khoa học tự nhiên',
    full: 'khtn|khoa hoc tu nhien',
    short: 'khtn',
    subjects: ['ly', 'hoa', 'sinh', 'khtn'],
  },
  ...OTHERS.map(([name, full, short]) => ({ name, full, short, subjects: [] })),
]
/** "Học sinh 10A", "toàn trường" name no subject. */
const OTHER_WORDS = /toàn|(?:học|thí) sinh|thông tin|quản l[íý]/giu

const plainTitle = (text: string): string => foldVietnamese(text.normalize().replace(OTHER_WORDS, ' '))

/** "Môn: Ngữ văn", "Văn 11". */
const isTitled = (title: string, { full, short }: NamedSubject): boolean =>
  new RegExp(
    `(?<![a-z])(?:(?:${full}|${short})${GRADE}|mon(?: thi| hoc)?\\s*[:–-]?\\s*(?:${full})(?![a-z]))`,
  ).test(title)

/** The subject that an exam's title names. */
export const subjectNamedIn = (title: string): string | undefined =>
  NAMED_SUBJECTS.find((subject) => isTitled(plainTitle(title), subject))?.name

/** Those of the subjects that a file's name, or the title in it, leaves possible: for literature none. */
export function subjectsFromName(
  name: string,
  title: string,
  subjects: readonly SubjectCode[],
): readonly SubjectCode[] {
  const [file, head] = [name, title].map(plainTitle)
  const named = NAMED_SUBJECTS.filter(
    (subject) =>
      new RegExp(`(?<![a-z])(?:${subject.full})(?![a-z])`).test(file) ||
      isTitled(`${file}\n${head}`, subject),
  )
  return named.length
    ? subjects.filter((code) => named.some((subject) => subject.subjects.includes(code)))
    : subjects
}

const NAMED_GRADE =
  /(?:lop|khoi|toan|grade|l|(?<![a-z])(?:van|anh|hoa|ly|li|su|dia|tin|khtn|gdcd|sinh hoc))\s*(?:[-_]\s*)?(1[0-2]|[6-9](?!\d))/
const LONE_GRADE = /(?<!\d)1[0-2](?!\d)/
const FINAL_EXAM = /tot nghiep|thpt quoc gia|thpt qg|thi thu|minh hoa/

/** The grade that a file's name or a document's title tells. */
export function guessGradeFromName(name: string): number | null {
  const text = foldVietnamese(name)
  const grade = NAMED_GRADE.exec(text)?.[1] ?? LONE_GRADE.exec(text)?.[0]
  if (grade) return Number(grade)
  return FINAL_EXAM.test(text) ? 12 : null
}
