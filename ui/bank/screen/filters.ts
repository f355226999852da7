import { compareNames } from '../../common/vietnamese'
import type { QuestionType } from '../../editor/questions/questionType'
import { isAnswerComplete } from '../answer'
import { CHAPTER_INDEX, CURRICULUM, chapterSubject, type SubjectCode } from '../curriculum/curriculum'
import { type MathStrand, mathStrandOf } from '../curriculum/strands'
import { type BankQuestion, type CognitiveLevel, hasAnswer, keyOfAi } from '../record'
import { searchTest } from './searchTest'

export type Origin = 'word' | 'pembra' | 'ai'

export const originOf = ({ origin }: BankQuestion): Origin => origin ?? 'word'

/** What the teacher looks for; all of it must hold. Empty values ask for nothing. */
export interface Filters {
  search: string
  origin: Origin | ''
  source: string
  /** The id of a topic set, or a subject of the school programme as "vn:toan". */
  set: string
  /** A group of the topic set, and a topic of it as questions name it. */
  group: string
  setTopic: string
  types: readonly QuestionType[]
  grade: number
  strand: MathStrand | ''
  chapter: string
  topic: string
  levels: readonly CognitiveLevel[]
  solved: boolean
  unanswered: boolean
  /** An AI found the answer, or another one. */
  unconfirmed: boolean
  /** Questions with a fault are hidden otherwise. */
  faulty: boolean
}

export const NO_FILTERS: Filters = {
  search: '',
  origin: '',
  source: '',
  set: '',
  group: '',
  setTopic: '',
  types: [],
  grade: 0,
  strand: '',
  chapter: '',
  topic: '',
  levels: [],
  solved: false,
  unanswered: false,
  unconfirmed: false,
  faulty: false,
}

/** In place of a chapter, or of a topic of a set: the questions that have none. */
export const NO_TOPIC = '-'

export const lacksTopic = ({ set, topicId }: BankQuestion): boolean => !set && !topicId

const PROGRAMME = 'vn:'
export const subjectFilter = (subject: SubjectCode): string => PROGRAMME + subject
/** Null when a topic set is chosen, or nothing. */
export const filteredSubject = ({ set }: Filters): SubjectCode | null =>
  set.startsWith(PROGRAMME) ? (set.slice(PROGRAMME.length) as SubjectCode) : null
const isInTopicSet = ({ set }: Filters): boolean => set !== '' && !set.startsWith(PROGRAMME)

/** Choices that only make sense within another one go with it. */
const WITHIN: Partial<Record<keyof Filters, (keyof Filters)[]>> = {
  origin: ['source'],
  set: ['group', 'setTopic', 'chapter', 'topic'],
  group: ['setTopic'],
  grade: ['chapter', 'topic'],
  strand: ['chapter', 'topic'],
  chapter: ['topic'],
}

export function changeFilters(filters: Filters, change: Partial<Filters>): Filters {
  const gone = Object.keys(change).flatMap((name) => WITHIN[name as keyof Filters] ?? [])
  const cleared = Object.fromEntries(gone.map((name) => [name, NO_FILTERS[name]]))
  const next = { ...filters, ...cleared, ...change }
  return isInTopicSet(next) ? { ...next, grade: 0, strand: '' } : next
}

const STRANDS = new Map(CURRICULUM.map((chapter) => [chapter.id, mathStrandOf(chapter)]))

export const strandOf = ({ chapterId }: BankQuestion): MathStrand | null =>
  STRANDS.get(chapterId ?? '') ?? null

/** The part of the school programme that a question belongs to; questions without a chapter count as mathematics. */
const programmeOf = ({ chapterId }: BankQuestion): string =>
  subjectFilter(chapterSubject(CHAPTER_INDEX.get(chapterId ?? '')))

export const setOf = (question: BankQuestion): string => question.set ?? programmeOf(question)

/** No question has more. */
const MOST_CHOICES = 6

/**
 * An essay may do without a result when it has a solution. What was found complete may have five choices or three
 * statements; a letter is no answer any more once the question became true/false.
 */
export const lacksAnswer = (question: BankQuestion): boolean => {
  const { type, answer = '', answerOk } = question
  if (type === 'tl') return !hasAnswer(question)
  const count = type === 'ds' ? answer.length : MOST_CHOICES
  return !isAnswerComplete(type, answer) && !(answer && answerOk && isAnswerComplete(type, answer, count))
}

/** What an AI found of a question's answer, where the teacher has yet to confirm one. Essays have no key. */
export const doubtOf = (question: BankQuestion): string | undefined =>
  question.type === 'tl' || !question.answer || lacksAnswer(question) ? undefined : keyOfAi(question)

type Test = (question: BankQuestion) => boolean

/** Tells which questions pass; asks each of them only what is filtered by. */
export function filterTest(filters: Filters): Test {
  const { origin, source, set, group, setTopic, types, grade, strand, chapter, topic, levels } = filters
  const isFound = filters.search.trim() && searchTest(filters.search)
  const tests: (Test | false | '' | 0)[] = [
    filters.faulty ? ({ bad }) => !!bad : ({ bad }) => !bad,
    origin && ((question) => originOf(question) === origin),
    source && ((question) => question.source === source),
    set && ((question) => setOf(question) === set),
    group && ((question) => !!question.setTopic?.startsWith(`${group} › `)),
    setTopic && ((question) => (question.setTopic || NO_TOPIC) === setTopic),
    types.length > 0 && (({ type }) => types.includes(type)),
    grade && ((question) => question.grade === grade),
    strand && ((question) => strandOf(question) === strand),
    chapter && (chapter === NO_TOPIC ? lacksTopic : (question) => question.chapterId === chapter),
    topic && ((question) => question.topicId === topic),
    levels.length > 0 && (({ level }) => !!level && levels.includes(level)),
    filters.solved && (({ solution }) => !!solution),
    filters.unanswered && lacksAnswer,
    filters.unconfirmed && ((question) => !!doubtOf(question)),
    isFound && (({ text = '' }) => isFound(text)),
  ]
  const asked = tests.filter((test) => !!test)
  return (question) => asked.every((test) => test(question))
}

/** By their sources' names, those of one source as they stand in it. */
export function sortQuestions<Question extends BankQuestion>(questions: readonly Question[]): Question[] {
  const names = [...new Set(questions.map(({ source = '' }) => source))]
  const places = new Map(names.sort(compareNames).map((name, i) => [name, i]))
  const place = ({ source = '' }: Question) => places.get(source)!
  return [...questions].sort(
    (a, b) => place(a) - place(b) || (a.addedAt ?? 0) - (b.addedAt ?? 0) || (a.num ?? 0) - (b.num ?? 0),
  )
}
