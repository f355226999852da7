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
  { sign: /^(?!.*oxyz).*oxy/, chapters: ['12-2', '12-5'] },
  { sign: /có điều kiện|co dieu kien|toàn phần|bayes/, chapters: ['10-9', '11-8'] },
]

/** Nothing else in mathematics has three axes. */
const IN_SPACE: readonly ChapterId[] = ['12-2', '12-5']

/** Whoever asks for the set of all such numbers asks nothing about sets. */
const SET_OF_VALUES = /tập hợp (?=t[ấâ]t cả|(?:các|những) (?:giá trị|điểm))/g

/** Words that hint at a topic decide nothing against an exam's grade; those that name one do. */
const NAMES_A_TOPIC = 3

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
  const normalized = normalize(text).replace(SET_OF_VALUES, '')
  let best: TopicMatch = { topicId: null, chapterId: null, grade, score: 0 }
  if (NO_LONGER_TAUGHT.test(normalized)) return best

  const { topics, forms } = topicPoints(normalized)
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

  /** Fractions and brackets stand in the exams of all grades; only in their own one they are what is asked. */
  const hasForms = (chapter: CurriculumChapter): boolean =>
    chapter.grade >= 10 || (grade ? chapter.grade === grade : levelGrades?.[0] === 6)
  const isInSpace = normalized.includes('oxyz')
  let isBestSure = false
  /** The grade tells most, but exams of grade 12 ask for all three years. */
  const isSure = (chapter: CurriculumChapter, points: number) =>
    chapter.grade === grade && grade < 12 && points >= NAMES_A_TOPIC

  for (const chapter of CURRICULUM) {
    if (!subjects.includes(chapterSubject(chapter))) continue
    if (isInSpace && chapterSubject(chapter) === 'toan' && !IN_SPACE.includes(chapter.id)) continue
    if (strictGrade && grade && chapter.grade !== grade) continue
    // "Tìm giá trị nhỏ nhất" needs no derivative in grade 9.
    if (grade && grade < 10 && chapter.grade >= 10) continue
    for (const topic of chapter.topics) {
      const points = (topics.get(topic) ?? 0) + (hasForms(chapter) ? (forms.get(topic) ?? 0) : 0)
      const score = points ? points + chapterPoints(chapter) : 0
      const sure = isSure(chapter, points)
      if (score >= 2 && (sure === isBestSure ? score > best.score : sure)) {
        isBestSure = sure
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

/**
 * The topics of a paper's questions. When nothing tells the paper's grade, that of most questions does. A paper whose
 * subject isn't named has none if most of its questions have none: history has a few words of physics too.
 */
export function classifyPaper(
  questions: readonly Pick<BankQuestion, 'text' | 'solution'>[],
  grade: number | null,
  named?: readonly SubjectCode[],
): TopicMatch[] {
  const texts = questions.map(topicText)
  const possible = named ? texts.map(() => named) : subjectsInPaper(texts, subjectsForRole(getRole()))
  const matches = classifyAll(texts, grade, possible)
  const known = matches.filter(({ topicId }) => topicId).length
  return named || matches.length < 4 || known * 2 >= matches.length
    ? matches
    : matches.map(() => ({ topicId: null, chapterId: null, grade, score: 0 }))
}

function classifyAll(
  texts: readonly string[],
  grade: number | null,
  possible: readonly (readonly SubjectCode[])[],
): TopicMatch[] {
  const classify = (grade: number | null) => texts.map((text, i) => classifyTopic(text, grade, possible[i]))
  const matches = classify(grade)
  if (grade || texts.length < 4) return matches

  const counts = new Map<number, number>()
  for (const match of matches) if (match.grade) counts.set(match.grade, (counts.get(match.grade) ?? 0) + 1)
  const [most, count] = [...counts].reduce((a, b) => (b[1] > a[1] ? b : a), [0, 0])
  const known = matches.filter((match) => match.grade).length
  return count >= Math.max(2, known / 2) ? classify(most) : matches
}

const NAMED_GRADE =
  /(?:lop|khoi|toan|grade|class|english|l|(?<![a-z])(?:van|anh|hoa|ly|li|su|dia|tin|cong nghe|khtn|gdcd|sinh hoc))\s*(?:[-_]\s*)?(1[0-2]|[6-9](?!\d))/
const LONE_GRADE = /(?<!\d)1[0-2](?!\d)/
const FINAL_EXAM = /tot nghiep|thpt quoc gia|thpt qg|thi thu|minh hoa/

/** The grade that a file's name or a document's title tells. */
export function guessGradeFromName(name: string): number | null {
  const text = foldVietnamese(name)
  const grade = NAMED_GRADE.exec(text)?.[1] ?? LONE_GRADE.exec(text)?.[0]
  if (grade) return Number(grade)
  return FINAL_EXAM.test(text) ? 12 : null
}
