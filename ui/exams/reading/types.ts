import type { BankQuestion } from '../../bank/record'
import type { Paper, Part, Question } from '../../editor/reading/paper'

export interface ParsedQuestion extends Question {
  bank: BankQuestion | null
  /** The identity of its wording, see `questionKey`. */
  key: string
}

export type ExamPart = Part<ParsedQuestion>
export type ParsedExam = Paper<ParsedQuestion>
