import type { BankQuestion } from '../../bank/record'
import type { EditorNode } from '../../editor/document/types'
import type { QuestionType } from '../../editor/questions/questionType'

export interface ParsedQuestion {
  /** The numbered paragraph first; a solution written below the question is among them, answer lines are not. */
  nodes: EditorNode[]
  type: QuestionType
  /** A letter for `tn`, marks like "ĐSĐS" for `ds`, a value for `tln`; empty when none was found. */
  answer: string
  /** The answers that the exam seems to give when they don't agree, or aren't clearly marked. */
  unclear?: readonly string[]
  bank: BankQuestion | null
  /** The identity of its wording, see `questionKey`. */
  key: string
  /** As printed. */
  number: number
}

export interface ExamPart {
  /** The heading and what stands between it and the first question. */
  head: EditorNode[]
  type: QuestionType | null
  qs: ParsedQuestion[]
  /** Module or section of an English paper. */
  module?: number
  /** Blank lines, page breaks and end marks after the last question. */
  tail?: EditorNode[]
}

export interface ParsedExam {
  header: EditorNode[]
  parts: ExamPart[]
  /** Numbers start at 1 in every part. */
  resetPerPart: boolean
  count: number
  /** Numbered in English. */
  en: boolean
}
