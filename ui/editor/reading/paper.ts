import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import type { PaperHabits } from './habits'

/** What an exam says, for whoever asks: rooms read `Paper`s and never a question's text again. */
export interface Paper<Q extends Question = Question> {
  /** What stands above the first part or question. */
  header: EditorNode[]
  parts: Part<Q>[]
  /** Numbers start at 1 in every part. */
  resetPerPart: boolean
  count: number
  /** Numbered in English. */
  en: boolean
  /** How its teacher marks answers: what pupils get is taken off by it. */
  habits: PaperHabits
  /** What belongs to no question and gives the answers of several: tables, lists, solutions at the end. */
  answers: ReadonlySet<EditorNode>
}

/** Questions below one heading: they are of a kind, and change places with each other alone. */
export interface Part<Q extends Question = Question> {
  /** What its heading says; empty when only the numbers begin anew. */
  title: string
  /** The heading and what stands between it and the first question. */
  head: EditorNode[]
  type: QuestionType | null
  qs: Q[]
  /** Module or section of an English paper. */
  module?: number
  /** Blank lines, page breaks and end marks after the last question. */
  tail?: EditorNode[]
}

/** A question with all that belongs to it, wherever its document says it. */
export interface Question {
  /** As pupils get it, the numbered paragraph first: nothing tells the answer. */
  nodes: EditorNode[]
  /** As the document has it, with all that tells the answer; `places` are those of `nodes` in it. */
  written: readonly EditorNode[]
  places: readonly number[]
  /** What stands below it and explains the answer. */
  solution: EditorNode[]
  type: QuestionType
  /** A letter for `tn`, marks like "ĐSĐS" for `ds`, a value for `tln`; empty when none was found. */
  answer: string
  /** Where the answer was found; absent without one. */
  from?: AnswerSource
  /** The answers that the exam seems to give when they don't agree, or aren't clearly marked. */
  unclear?: readonly string[]
  /** As printed. */
  number: number
}

/**
 * What gave an answer, the surest first: a mark at the choices, a line or a solution below the question, a key for all
 * questions, or the number that ends an English one.
 */
export type AnswerSource = 'mark' | 'line' | 'solution' | 'key' | 'end'

/** Many ask for all questions in their order, whatever part they stand in. */
export const questionsOf = <Q extends Question>({ parts }: Pick<Paper<Q>, 'parts'>): Q[] =>
  parts.flatMap(({ qs }) => qs)

/** A question as it is found, before anything is known of it. */
export const newQuestion = (nodes: EditorNode[], type: QuestionType, number: number): Question => ({
  nodes,
  written: nodes,
  places: [],
  solution: [],
  type,
  answer: '',
  number,
})
