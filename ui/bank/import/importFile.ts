import { cleanHtml } from '../../common/cleanHtml'
import { reasonOf } from '../../common/reason'
import type { QuestionType } from '../../editor/questions/questionType'
import type { DocxFileEntry } from '../../shell/pickDocxFiles'
import { importDocx } from '../../word/read/importDocx'
import { type FoundAnswer, parseAnswerFile } from '../answerFiles'
import type { ReadingOptions } from '../database'
import { fileSig, hasAnswer } from '../record'
import { splitQuestions } from '../splitQuestions'
import type { TopicSet } from '../topicSets/topicSets'
import { prepareQuestions } from './prepareQuestions'
import { hasCopy, type StoredQuestions, storeFile } from './storeFile'

/** One file of an import, and how it is wanted. */
export interface ImportJob {
  file: DocxFileEntry
  /** Holds its keys and solutions. */
  answers?: DocxFileEntry
  set: TopicSet | null
  onlyAnswered: boolean
  /** Passes over a file whose content the bank has from another one. */
  skipCopies: boolean
}

/** What became of a file. */
export interface FileResult extends StoredQuestions {
  found: number
  byType: Record<QuestionType, number>
  withSol: number
  withAns: number
  noAns: number
  /** Why nothing of it is in the bank. */
  error?: string
  /** The bank refused its questions. */
  isRefused?: true
  /** Why its answer file gave nothing. */
  answersError?: string
}

const UNREADABLE = 'không đọc được file – nếu đang mở trong Word, thầy/cô hãy đóng lại rồi nạp lại'
const BROKEN = 'lỗi đọc file'
export const NO_QUESTIONS = 'không tìm thấy "Câu 1., Câu 2…"'

export const emptyResult = (more?: Partial<FileResult>): FileResult => ({
  added: 0,
  dup: 0,
  same: false,
  found: 0,
  byType: { tn: 0, ds: 0, tln: 0, tl: 0 },
  withSol: 0,
  withAns: 0,
  noAns: 0,
  ...more,
})

/** Changes whenever the file does; nothing where a browser tells neither its place nor its time. */
export const seenKey = ({ path, size, mtime }: DocxFileEntry): string | undefined =>
  path && size !== undefined && mtime !== undefined ? `${size}:${Math.round(mtime)}` : undefined

export const readingOptions = ({ answers, set, onlyAnswered }: ImportJob): ReadingOptions => ({
  onlyAnswered,
  set: set?.id,
  answers: answers && seenKey(answers),
})

async function readBytes({ data, load }: DocxFileEntry): Promise<Uint8Array<ArrayBuffer>> {
  const bytes = data ?? (await load?.())
  if (!bytes) throw new Error(UNREADABLE)
  return bytes
}

const toHtml = async (bytes: Uint8Array<ArrayBuffer>) => cleanHtml((await importDocx(bytes)).html)

async function readAnswers(file: DocxFileEntry): Promise<{ answers: FoundAnswer[]; error?: string }> {
  try {
    return { answers: parseAnswerFile(await toHtml(await readBytes(file))) }
  } catch (error) {
    return { answers: [], error: reasonOf(error, BROKEN) }
  }
}

/** Reads a Word file and stores its questions. Never rejects: the result says what went wrong. */
export async function importFile(job: ImportJob): Promise<FileResult> {
  const { file, set, onlyAnswered, skipCopies } = job
  try {
    const bytes = await readBytes(file)
    const seen = seenKey(file)
    const how = readingOptions(job)
    const source = file.path && seen ? { path: file.path, seen, sig: fileSig(bytes), how } : null
    if (source && skipCopies && (await hasCopy(source))) {
      const stored = await storeFile([], [], source, true)
      if (stored.same) return emptyResult(stored)
    }

    const read = splitQuestions(await toHtml(bytes), file.name)
    const { answers, error: answersError } = job.answers ? await readAnswers(job.answers) : { answers: [] }
    const all = prepareQuestions(read, answers, set)
    const questions = onlyAnswered ? all.filter((question) => hasAnswer({ ...question, id: '' })) : all
    const result = emptyResult({
      found: questions.length,
      withSol: questions.filter(({ solution }) => solution).length,
      withAns: questions.filter(({ answer }) => answer).length,
      noAns: all.length - questions.length,
      answersError,
    })
    for (const { type } of questions) result.byType[type]++

    const leftOut = all.filter((question) => !questions.includes(question)).flatMap(({ hash }) => hash ?? [])
    // Without its answers the file isn't done: the next import tries again.
    const known = source && { ...source, how: answersError ? { ...how, answers: undefined } : how }
    let stored: StoredQuestions
    try {
      stored = await storeFile(questions, leftOut, known, skipCopies)
    } catch (error) {
      return emptyResult({ error: reasonOf(error, BROKEN), isRefused: true })
    }
    if (stored.same) return emptyResult(stored)
    return { ...result, ...stored, error: all.length ? undefined : NO_QUESTIONS }
  } catch (error) {
    return emptyResult({ error: reasonOf(error, BROKEN) })
  }
}
