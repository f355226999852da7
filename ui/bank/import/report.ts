import type { QuestionType } from '../../editor/questions/questionType'

/** What an import has done so far. */
export interface ImportReport {
  /** Files that were read. */
  files: number
  /** Questions that are new in the bank. */
  added: number
  /** Questions that it held already. */
  dup: number
  /** For each file that failed, its name and in brackets why. */
  failed: string[]
  /** Questions read, those that the bank held already included. */
  found: number
  byType: Record<QuestionType, number>
  withSol: number
  withAns: number
  /** Since the import began. */
  ms: number
  /** Files with the content of another one. */
  sameFile: number
  /** Files that were imported before and haven't changed. */
  skipped: number
  /** Questions left out because they have no answer. */
  noAns: number
  /** Windows that read beside this one; 1 when this one reads itself. */
  workers: number
}

export interface FileImportReport {
  name: string
  added: number
  dup: number
  found: number
  ms: number
  /** It has the content of another file. */
  same?: true
  /** Why nothing of it is in the bank. */
  error?: string
}
