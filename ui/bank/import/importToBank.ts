import type { DocxFileEntry } from '../../shell/pickDocxFiles'
import type { TopicSet } from '../topicSets/topicSets'
import type { FileImportReport, ImportReport } from './report'

export interface ImportOptions {
  /** Where the questions belong; null for the school programme. */
  set: TopicSet | null
  /** Takes keys and solutions from the answer files among the chosen ones. */
  pairAnswers: boolean
  /** Leaves out questions without an answer. */
  onlyAnswered: boolean
  /** Passes over files that were imported before and haven't changed. */
  skipSeen: boolean
}

/**
 * Brings the questions of Word files into the bank. A file's questions are stored together, and its former ones go in
 * that moment; whatever ends an import, the next one goes on where it ended. `onProgress` and `onFiles` are called a
 * few times a second at most. A file that fails is named in the report; this never rejects for one.
 */
export function importToBank(
  _files: readonly DocxFileEntry[],
  _onProgress: (done: number, total: number, name: string, report: ImportReport) => void,
  _shouldStop: () => boolean,
  _onFileReport: (report: FileImportReport) => void,
  _options: ImportOptions,
): Promise<ImportReport> {
  throw new Error('Not built yet')
}
