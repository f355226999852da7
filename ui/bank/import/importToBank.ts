import { breather } from '../../common/breathe'
import type { DocxFileEntry } from '../../shell/pickDocxFiles'
import type { TopicSet } from '../topicSets/topicSets'
import { closeImporters, type Importer, openImporters } from './importerPool'
import { createFileImporter, type FileResult, type ImportJob, readingOptions, seenKey } from './importFile'
import { pairAnswers } from './pairAnswers'
import type { FileImportReport, ImportReport } from './report'
import { knownFiles, sourceNames } from './storeFiles'

export interface ImportOptions {
  /** Where the questions belong; null for the school programme. */
  set: TopicSet | null
  /** Takes keys and solutions from the answer files among the chosen ones. */
  pairAnswers: boolean
  /** Leaves out questions without an answer. */
  onlyAnswered: boolean
  /** Passes over files that were imported before and haven't changed, and over copies of them. */
  skipSeen: boolean
}

/** Fewer files are read before the windows would be open. */
const WORTH_WINDOWS = 3
const MOST_WINDOWS = 8
/** Each window is given so many files ahead. */
const FILES_AHEAD = 6
const TELL_EVERY_MS = 160
/** A bank that refuses so many files in a row takes no others either. */
const MOST_REFUSED = 3

const emptyReport = (): ImportReport => ({
  files: 0,
  added: 0,
  dup: 0,
  failed: [],
  found: 0,
  byType: { tn: 0, ds: 0, tln: 0, tl: 0 },
  withSol: 0,
  withAns: 0,
  ms: 0,
  sameFile: 0,
  skipped: 0,
  noAns: 0,
  workers: 1,
})

/** Those that aren't in the bank as they are now. */
async function withoutKnown(jobs: readonly ImportJob[]): Promise<ImportJob[]> {
  const left: ImportJob[] = []
  const breathe = breather()
  const SLICE = 200
  for (let from = 0; from < jobs.length; from += SLICE) {
    const slice = jobs.slice(from, from + SLICE)
    const known = await knownFiles(
      slice.map((job) => ({
        path: job.file.path ?? '',
        seen: seenKey(job.file) ?? '',
        how: readingOptions(job),
      })),
    )
    left.push(...slice.filter((_, i) => !known[i]))
    await breathe()
  }
  return left
}

/**
 * Brings the questions of Word files into the bank. A file's questions are stored together, and its former ones go in
 * that moment; whatever ends an import, the next one goes on where it ended. `onProgress` and `onFileReport` are
 * called a few times a second at most. A file that fails is named in the report; only an unreadable bank rejects.
 */
export async function importToBank(
  files: readonly DocxFileEntry[],
  onProgress: (done: number, total: number, name: string, report: ImportReport) => void,
  shouldStop: () => boolean,
  onFileReport: (report: FileImportReport) => void,
  options: ImportOptions,
): Promise<ImportReport> {
  const begun = performance.now()
  const report = emptyReport()
  const { set, onlyAnswered, skipSeen } = options
  const all = (options.pairAnswers ? pairAnswers(files) : files.map((file) => ({ file }))).map(
    (pair): ImportJob => ({ ...pair, set, onlyAnswered, skipCopies: skipSeen }),
  )
  const waiting = skipSeen ? await withoutKnown(all) : [...all]
  report.skipped = all.length - waiting.length
  const names = await sourceNames(waiting.flatMap(({ file }) => file.path ?? []))
  for (const job of waiting) job.name = names.get(job.file.path ?? '')

  let total = waiting.length
  let done = 0
  let refused = 0
  let current = ''
  let told = Number.NEGATIVE_INFINITY
  let untold: FileImportReport[] = []
  const isOver = () => refused >= MOST_REFUSED || shouldStop()

  const tell = (name = current) => {
    told = performance.now()
    report.ms = told - begun
    for (const file of untold) onFileReport(file)
    untold = []
    onProgress(done, total, name, {
      ...report,
      byType: { ...report.byType },
      failed: [...report.failed],
    })
  }

  /** What only their names made answer files. */
  const papers = new Set<DocxFileEntry>()

  const count = (job: ImportJob, result: FileResult) => {
    const { file, answers } = job
    done++
    const { error, answersError, hasNoAnswerFile, same, added, dup, found, ms } = result
    refused = result.isRefused ? refused + 1 : 0
    report.files++
    for (const name of ['added', 'dup', 'found', 'withSol', 'withAns', 'noAns'] as const)
      report[name] += result[name]
    for (const type of ['tn', 'ds', 'tln', 'tl'] as const) report.byType[type] += result.byType[type]
    if (same) report.sameFile++
    if (answers && hasNoAnswerFile && !papers.has(answers)) {
      papers.add(answers)
      waiting.push({ ...job, file: answers, name: answers.name, answers: undefined })
      total++
    }
    if (answers && answersError) report.failed.push(`${answers.name} (${answersError})`)
    if (error) report.failed.push(`${file.name} (${error})`)
    untold.push({ name: file.name, added, dup, found, ms, ...(same && { same }), ...(error && { error }) })
  }

  async function work(read: Importer): Promise<void> {
    while (!isOver()) {
      const job = waiting.shift()
      if (!job) return
      current = job.file.name
      const result = await read(job)
      if (result) count(job, result)
      // Another file has silenced the window.
      else waiting.push(job)
      if (performance.now() - told > TELL_EVERY_MS) tell()
      if (!result) return
    }
  }

  const cores = navigator.hardwareConcurrency || 2
  let hasWindows = total >= WORTH_WINDOWS && cores > 1
  try {
    while (!isOver() && waiting.length) {
      const before = done
      const importers = hasWindows ? await openImporters(Math.min(MOST_WINDOWS, cores, waiting.length)) : []
      report.workers = Math.max(1, importers.length)
      const readers = importers.length ? importers : [createFileImporter()]
      await Promise.all(readers.flatMap((read) => Array.from({ length: FILES_AHEAD }, () => work(read))))
      // Windows that do nothing are not opened again.
      hasWindows &&= done > before
    }
  } finally {
    await closeImporters()
  }
  if (refused >= MOST_REFUSED && waiting.length) report.failed.push(`và ${waiting.length} file chưa đọc đến`)
  tell('')
  return report
}
