import { CHAPTER_INDEX, chapterSubject, SUBJECT_NAME } from '../../bank/curriculum/curriculum'
import { subjectNamedIn } from '../../bank/curriculum/subjectNames'
import type { BankQuestion } from '../../bank/record'
import { type PointSubject, USUAL_WORTH } from '../../bank/worth'
import { textOf } from '../../editor/document/nodes'
import type { QuestionType } from '../../editor/questions/questionType'
import { questionsOf } from '../../editor/reading/paper'
import { getRole } from '../../shell/roles'
import { type QuestionPoints, USUAL_POINTS } from '../dossier/dossier'
import { agreedPoints, examKeys, pointsInHeadings, recordKeys } from '../dossier/givenPoints'
import type { ParsedExam } from './types'

/** What an exam's answers are worth, wherever it is marked: on paper, on a screen, in a game. */
export interface ExamWorth {
  subject: PointSubject
  points: QuestionPoints
}

/** An exam of mathematics has no more multiple-choice questions. */
const MOST_IN_MATHS = 12

const isOtherByLook = (questions: readonly { type: QuestionType }[]): boolean =>
  getRole() === 'khtn' || questions.filter(({ type }) => type === 'tn').length > MOST_IN_MATHS

function subjectOf(exam: ParsedExam): PointSubject {
  const named = subjectNamedIn(textOf(exam.header))
  const isOther = named ? named !== SUBJECT_NAME.toan : isOtherByLook(questionsOf(exam))
  return isOther ? 'khac' : 'toan'
}

const worth = (subject: PointSubject, told: Partial<QuestionPoints>): ExamWorth => ({
  subject,
  points: { ...USUAL_POINTS, ...USUAL_WORTH[subject], ...told },
})

/** As its teacher has given them, else as its headings say, else as usual in its subject. */
export function worthOfExam(exam: ParsedExam): ExamWorth {
  const questions = questionsOf(exam)
  return worth(subjectOf(exam), agreedPoints(questions, examKeys(questions)) ?? pointsInHeadings(exam))
}

/** The same of questions that were chosen in the bank. */
export function worthOfRecords(records: readonly BankQuestion[]): ExamWorth {
  const known = records.flatMap(({ chapterId }) => CHAPTER_INDEX.get(chapterId ?? '') ?? [])
  const others = known.filter((chapter) => chapterSubject(chapter) !== 'toan').length
  const isOther = known.length ? others * 2 > known.length : isOtherByLook(records)
  return worth(isOther ? 'khac' : 'toan', agreedPoints(records, recordKeys(records)) ?? {})
}
