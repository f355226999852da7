import {
  CURRICULUM,
  type CurriculumChapter,
  type CurriculumTopic,
  chapterSubject,
  type SubjectCode,
} from '../../bank/curriculum/curriculum'
import { findPhrase, isSame, phrase, type Word } from '../wording'

export interface CurriculumMatch {
  topics: readonly CurriculumTopic[]
  /** Never both. */
  chapters: readonly CurriculumChapter[]
  /** "Tích phân (lớp 12)"; empty when the text names nothing of the programme. */
  label: string
}

const COMMON = phrase('và của các trong một số hàm với thứ từ có để làm quen dạng bài toán cho phần')

const telling = (name: string) =>
  phrase(name).filter((word) => word.plain.length > 2 && !COMMON.some((common) => isSame(word, common)))

/** How well a text names a chapter or topic; 0 when it doesn't. */
function scoreOf(name: string, typed: readonly Word[]): number {
  const words = telling(name)
  if (!words.length) return 0
  if (findPhrase(typed, name) >= 0) return 10 + words.length
  const hits = words.filter((word) => typed.some((one) => isSame(one, word))).length
  if (hits === words.length) return 6 + hits
  return hits >= 2 && hits / words.length >= 0.6 ? 1.5 * hits : 0
}

/** Signs of formulas are no words. */
const isSpoken = (keyword: string) => /^[\p{L}\s]{4,}$/u.test(keyword)

function topicScore({ name, strong }: CurriculumTopic, typed: readonly Word[]): number {
  const named = strong
    .filter((keyword) => isSpoken(keyword) && findPhrase(typed, keyword) >= 0)
    .map((keyword) => 8 + keyword.length / 6)
  return Math.max(scoreOf(name, typed), ...named)
}

/** What part of the programme a text speaks of. */
export function matchCurriculum(
  typed: readonly Word[],
  grade: number | null,
  subjects: readonly SubjectCode[],
): CurriculumMatch {
  const taught = CURRICULUM.filter(
    (chapter) => subjects.includes(chapterSubject(chapter)) && (!grade || chapter.grade === grade),
  )
  const chapters = taught.map((chapter) => ({ chapter, score: scoreOf(chapter.name, typed) }))
  const topics = taught.flatMap((chapter) =>
    chapter.topics.map((topic) => ({ topic, chapter, score: topicScore(topic, typed) })),
  )
  const best = (scored: readonly { score: number }[]) => Math.max(0, ...scored.map(({ score }) => score))
  const [chapterBest, topicBest] = [best(chapters), best(topics)]
  const label = (named: readonly { name: string; grade: number }[]) =>
    named.map((one) => `${one.name} (lớp ${one.grade})`).join(', ')
  if (chapterBest && (chapterBest >= topicBest || findPhrase(typed, 'chương') >= 0)) {
    const found = chapters.filter(({ score }) => score > chapterBest - 0.01).map(({ chapter }) => chapter)
    return { topics: [], chapters: found, label: label(found) }
  }
  const found = topicBest ? topics.filter(({ score }) => score > topicBest - 0.01) : []
  return {
    topics: found.map(({ topic }) => topic),
    chapters: [],
    label: label(found.map(({ topic, chapter }) => ({ name: topic.name, grade: chapter.grade }))),
  }
}
