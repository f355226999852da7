import type { EditorHtml } from '../../editor/document/types'
import type { QuestionType } from '../../editor/questions/questionType'
import type { SubjectCode } from '../curriculum/curriculum'
import type { BankQuestion, CognitiveLevel } from '../record'
import type { TopicSet } from '../topicSets/topicSets'

/** What the questions of a document are classified by, and what the AI is told of it. */
export interface AiImportContext {
  /** The school programme, or a topic set of the teacher's own. */
  mode: 'vn' | 'set'
  grades?: readonly number[]
  subjects?: readonly SubjectCode[]
  set?: TopicSet | null
  /** Of the whole document, when it is known. */
  grade?: number | null
  /** The document's name. */
  source?: string
  /** Questions and answers come as two files. */
  pairFiles?: boolean
}

/** Where a question's figure stands in the document. */
export interface AiFigure {
  file?: string
  page?: number
  /** Left, top, right and bottom in percent of the page. */
  box?: number[]
  note?: string
}

/** A question as the AI gives it, before the teacher has looked at it. */
export interface AiReviewItem {
  key: string
  no: string
  type: QuestionType
  /** Whole paragraphs. */
  stemHtml: EditorHtml
  /** Without their letters. */
  options: EditorHtml[]
  statements: EditorHtml[]
  answer: string
  /** The AI has worked the answer out itself. */
  answerSolved: boolean
  solution: EditorHtml
  /** A topic of the programme, or a path in the topic set. */
  topic: string | null
  level: CognitiveLevel | null
  /** The document itself names the level. */
  levelOriginal: boolean
  figure: AiFigure | null
  /** The figure, cut out, as a data address. */
  img: string | null
  /** What the teacher should look at. */
  issues: string[]
}

export interface AiReply {
  questions: unknown[]
  source: string
  /** The number of the question that the AI would go on with. */
  next: number | null
  /** For the teacher. */
  errors: string[]
}

export function parseAiReply(_text: string): AiReply {
  throw new Error('Not built yet')
}

/** `start` is the number of items read before. */
export function normalizeAiQuestions(
  _questions: readonly unknown[],
  _context: AiImportContext,
  _start = 0,
): AiReviewItem[] {
  throw new Error('Not built yet')
}

/** What the teacher should look at, also after an edit. */
export function issuesOf(_item: Omit<AiReviewItem, 'issues'>): string[] {
  throw new Error('Not built yet')
}

export function aiQuestionToRecord(
  _item: AiReviewItem,
  _context: AiImportContext,
  _source: string,
  _lang: 'en' | 'vi',
  _now = Date.now(),
): BankQuestion {
  throw new Error('Not built yet')
}
