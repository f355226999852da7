import { textOf } from '../../editor/document/nodes'
import type { EditorDoc } from '../../editor/document/types'
import { printedCode } from '../../editor/reading/answerTables'
import { questionsOf } from '../../editor/reading/paper'
import type { OpenExam } from '../../sheets/keySets'
import { getRole } from '../../shell/roles'
import { rememberedAnswers } from './answerMemo'
import { bankForExam } from './examBank'
import { withAnswers } from './givenAnswers'
import { parseExam } from './parseExam'
import type { ParsedExam } from './types'

const MATHS = /môn\s*toán|(?<!\p{L})toán\s*\d{1,2}(?!\d)/iu
const OTHERS = '(?:hóa|hoá|vật\\s*l|sinh|khoa học|lịch|địa|tin|công nghệ|gdkt)'
const OTHER = new RegExp(`môn\\s*${OTHERS}|(?<!\\p{L})${OTHERS}[\\p{L}\\s]{0,12}\\d{1,2}(?!\\d)`, 'iu')
/** An exam of mathematics has no more multiple-choice questions. */
const MOST_IN_MATHS = 12

/** Short answers have other points in mathematics than in other subjects. */
export function subjectOf(exam: ParsedExam): OpenExam['subject'] {
  const heading = textOf(exam.header)
  if (MATHS.test(heading)) return 'toan'
  const choices = questionsOf(exam).filter(({ type }) => type === 'tn').length
  return OTHER.test(heading) || getRole() === 'khtn' || choices > MOST_IN_MATHS ? 'khac' : 'toan'
}

/** The answers of the exam in the editor, for its answer sheets; null when it asks nothing. */
export async function readOpenExam(doc: EditorDoc): Promise<OpenExam | null> {
  const exam = parseExam(doc, await bankForExam(doc))
  const answered = withAnswers(exam, rememberedAnswers(questionsOf(exam)))
  const answers = questionsOf(answered).map(({ type, answer }) => ({ type, ans: answer }))
  if (!answers.length) return null
  return {
    code: printedCode([...exam.header, ...(exam.parts.at(-1)?.tail ?? [])]),
    answers,
    subject: subjectOf(exam),
  }
}
