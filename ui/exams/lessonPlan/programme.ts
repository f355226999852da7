import { CURRICULUM, type CurriculumTopic, chapterSubject } from '../../bank/curriculum/curriculum'
import { foldVietnamese } from '../../common/vietnamese'
import { MATRIX_LEVELS, subjectName } from '../dossier/dossier'
import { outcomeText } from '../dossier/outcomes'

/** What the programme teaches in a subject and grade; "12A1" is grade 12. */
export const topicsOfGrade = (subject: string, grade: string): CurriculumTopic[] =>
  CURRICULUM.filter(
    (chapter) =>
      chapter.grade === Number.parseInt(grade, 10) && subjectName(chapterSubject(chapter)) === subject,
  ).flatMap(({ topics }) => topics)

/** What pupils are to reach in a lesson that bears a topic's name. */
export function aimsOf(title: string, subject: string, grade: string): string[] {
  const name = foldVietnamese(title.trim())
  const topic = topicsOfGrade(subject, grade).find((each) => foldVietnamese(each.name) === name)
  return topic ? MATRIX_LEVELS.map((level) => outcomeText(topic.id, level)) : []
}
