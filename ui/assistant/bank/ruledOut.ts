import type { ChapterId, SubjectCode, TopicId } from '../../bank/curriculum/curriculum'
import { type BankQuestionMeta, type CognitiveLevel, LEVEL_NAME } from '../../bank/record'
import { phrasePattern } from '../../common/vietnamese'
import { QTYPE_NAME, type QuestionType } from '../../editor/questions/questionType'
import { hasPhrase, readWords } from '../wording'
import { typeNamed } from './askedCounts'
import { levelsIn } from './askedLevels'
import { topicIn } from './askedTopic'

/** What no drawn question may be. */
export interface RuledOut {
  types: readonly QuestionType[]
  levels: readonly CognitiveLevel[]
  topicIds: readonly TopicId[]
  chapterIds: readonly ChapterId[]
  texts: readonly string[]
}

/** What a teacher does without: questions, and what would be printed below them. */
export interface Unwanted {
  questions: RuledOut
  solutions: boolean
  answers: boolean
  /** "tự luận, mức vận dụng cao" */
  what: string
}

const isSolution = (text: string) => hasPhrase(readWords(text), 'lời giải', 'hướng dẫn giải', 'giải chi tiết')
const isAnswer = (text: string) => hasPhrase(readWords(text), 'đáp án')

export function readUnwanted(
  unwanted: readonly string[],
  grade: number | null,
  subjects: readonly SubjectCode[],
): Unwanted {
  const all = unwanted.flatMap((text) => text.split(/\s+(?:và|hoặc|hay|lẫn|va|hoac)\s+/iu))
  const questions = all.filter((text) => !isSolution(text) && !isAnswer(text))
  const read = questions.map((text) => {
    const typed = readWords(text)
    const type = typeNamed(typed)
    const levels = type ? [] : levelsIn(typed)
    const isTopic = !type && !levels.length
    const { topics, chapters, words, name } = topicIn(grade ? `${text} lớp ${grade}` : text, typed, subjects)
    return {
      types: type ? [type] : [],
      levels,
      topicIds: isTopic ? topics.map(({ id }) => id) : [],
      chapterIds: isTopic ? chapters.map(({ id }) => id) : [],
      texts: isTopic && words ? [words] : [],
      what: type
        ? QTYPE_NAME[type].toLowerCase()
        : levels.length
          ? `mức ${levels.map((level) => LEVEL_NAME[level].toLowerCase()).join(', ')}`
          : name.toLowerCase(),
    }
  })
  return {
    questions: {
      types: read.flatMap(({ types }) => types),
      levels: read.flatMap(({ levels }) => levels),
      topicIds: read.flatMap(({ topicIds }) => topicIds),
      chapterIds: read.flatMap(({ chapterIds }) => chapterIds),
      texts: read.flatMap(({ texts }) => texts),
    },
    solutions: all.some(isSolution),
    answers: all.some(isAnswer),
    what: read.flatMap(({ what }) => what || []).join(', '),
  }
}

/** Whether a question is one that the teacher does without. */
export function ruleOut({
  types,
  levels,
  topicIds,
  chapterIds,
  texts,
}: RuledOut): (question: BankQuestionMeta) => boolean {
  const patterns = texts.map(phrasePattern)
  return ({ type, level, topicId, chapterId, text = '' }) =>
    types.includes(type) ||
    (level != null && levels.includes(level)) ||
    (topicId != null && topicIds.includes(topicId)) ||
    (chapterId != null && chapterIds.includes(chapterId)) ||
    patterns.some((pattern) => pattern.test(text))
}
