import type { Schema } from '@tiptap/pm/model'
import type { EditorDoc } from '../../editor/document/types'
import type { QuestionPoints } from '../dossier/dossier'
import { type DocQuestion, docQuestions, statedMinutes } from './docQuestions'
import { bankForExam } from './examBank'
import { parseExam } from './parseExam'
import { worthOfExam } from './worth'

/** What an exam on a screen takes of the document that it is made of. */
export interface ExamToAsk {
  questions: DocQuestion[]
  minutes?: number
  points: QuestionPoints
}

export async function examToAsk(doc: EditorDoc, schema: Schema): Promise<ExamToAsk> {
  const bank = await bankForExam(doc)
  return {
    questions: docQuestions(doc, bank, schema),
    minutes: statedMinutes(doc),
    points: worthOfExam(parseExam(doc, bank)).points,
  }
}
