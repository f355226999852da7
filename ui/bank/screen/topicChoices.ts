import {
  CURRICULUM,
  chapterSubject,
  SUBJECT_NAME,
  type SubjectCode,
  TOPIC_INDEX,
} from '../curriculum/curriculum'
import type { BankQuestion } from '../record'
import { type TopicSet, topicPath } from '../topicSets/topicSets'

/** A chapter or group with the topics to choose from. */
export interface TopicChoices {
  name: string
  topics: { value: string; name: string }[]
}

export const topicsOfSet = (set: TopicSet): TopicChoices[] =>
  set.groups.map((group) => ({
    name: group.name || set.name,
    topics: group.topics.map((name) => ({ value: topicPath(group.name, name), name })),
  }))

/** The school programme of some subjects; a question of another one has its own chapter first. */
export function topicsOfProgramme(
  subjects: readonly SubjectCode[],
  chapterId?: string | null,
): TopicChoices[] {
  const isOwn = (subject: SubjectCode) => subjects.includes(subject)
  const chapters = CURRICULUM.filter((chapter) => isOwn(chapterSubject(chapter)) || chapter.id === chapterId)
  const foreign = chapters.filter((chapter) => !isOwn(chapterSubject(chapter)))
  return [...foreign, ...chapters.filter((chapter) => !foreign.includes(chapter))].map((chapter) => {
    const subject =
      subjects.length > 1 || foreign.includes(chapter) ? `${SUBJECT_NAME[chapterSubject(chapter)]} ` : ''
    return {
      name: `${subject}Lớp ${chapter.grade} – ${chapter.name}`,
      topics: chapter.topics.map(({ id, name }) => ({ value: id, name })),
    }
  })
}

/** What changes in a question that gets a topic of the programme; without one it has no chapter either. */
export function inTopic(topicId: string): Partial<BankQuestion> {
  const chapter = TOPIC_INDEX.get(topicId)?.chapter
  return chapter
    ? { topicId, chapterId: chapter.id, grade: chapter.grade }
    : { topicId: null, chapterId: null }
}
