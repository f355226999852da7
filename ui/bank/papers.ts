import type { EditorHtml } from '../editor/document/types'
import type { BankQuestion } from './record'

export interface BuildDocOptions {
  title?: string
  /** That of the questions when left out. */
  lang?: 'en' | 'vi'
  /** In the four parts of an exam. */
  groupByType?: boolean
  /** The number of the first question of each part; 1 when left out. */
  startAt?: number
  /** Marks the answers in the questions. */
  markAnswer?: boolean
  solutions?: boolean
  /** Adds the table of the multiple-choice answers. */
  answerKey?: boolean
}

/** A paper of whole records (`bankHydrate`), in their order. */
export function buildDocument(_records: readonly BankQuestion[], _options: BuildDocOptions): EditorHtml {
  throw new Error('Not built yet')
}

/** The answers of that paper, as a document of their own. */
export function buildAnswerDocument(
  _records: readonly BankQuestion[],
  _options: BuildDocOptions,
): EditorHtml {
  throw new Error('Not built yet')
}
