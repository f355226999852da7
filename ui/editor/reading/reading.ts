import type { EditorNode } from '../document/types'
import type { QuestionType } from '../questions/questionType'
import type { AnswerSource } from './paper'
import type { Change, Line, Span } from './text/lines'

/** A choice or a statement. */
export interface Item {
  letter: string
  /** Its label; before `at` stands a mark. */
  label: Span & { at: number }
  /** Its text, line by line. */
  body: Span[]
}

/** What gives an answer, and the text that must go so that pupils don't see it. */
export interface Tell {
  answer: string
  spans: Change[]
  /** What the teacher is told: "(ĐA C)", "gạch chân" */
  as: string
  /** Which statements are true if that is what it means: only the teacher knows. */
  ifTrue?: string
  /** Several choices that are marked: one of them, or a slip. */
  among?: string[]
}

export interface ReadQuestion {
  number: number
  label: Span & { family: string }
  /** Its lines are those from `from` up to `items` or `rest`, to `rest`, and to `to`. */
  from: number
  /** Where pupils' text ends: behind it stand a solution, or what leads to the next question. */
  rest: number
  to: number
  type: QuestionType
  items: Item[]
  answer: string
  source?: AnswerSource
  unclear: string[]
  /** Lines that explain the answer. */
  solution: [number, number]
  /** The same where it stands behind all questions. */
  told: EditorNode[]
}

export interface ReadPart {
  title: string
  from: number
  type: QuestionType | null
  rank: number
  /** Module of an English paper. */
  module?: number
  qs: ReadQuestion[]
}

export interface Reading {
  /** Its language is English: many Vietnamese papers have plain numbers too. */
  english: boolean
  lines: Line[]
  parts: ReadPart[]
  /** What ends the paper: "HẾT", and notes below it. */
  tail: [number, number]
  /** Lines that give the answers of several questions. */
  keys: Set<number>
  /** Lines above the questions that the teacher wrote for nobody else. */
  ownNotes: number[]
  /** All that is taken off for pupils, with the question it belongs to. */
  taken: { question: ReadQuestion; tell: Tell }[]
  /** Looks that single out an answer: they are levelled wherever an item has them. */
  looks: Set<string>
  /** Choices that belong to no question. */
  stray: Span[]
}

export const questionsOf = ({ parts }: Pick<Reading, 'parts'>): ReadQuestion[] =>
  parts.flatMap(({ qs }) => qs)

/** Whether two claims want the same text. */
export const overlap = (one: Tell, other: Tell): boolean =>
  one.spans.some((a) => other.spans.some((b) => a.line === b.line && a.from < b.to && b.from < a.to))
