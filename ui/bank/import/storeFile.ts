import {
  type ReadingOptions,
  readRecord,
  remove,
  type Store,
  type StoredFile,
  transact,
  write,
} from '../database'
import { newQuestionId } from '../newQuestionId'
import type { BankQuestion } from '../record'
import type { ReadQuestion } from '../splitQuestions'

type Mode = 'readonly' | 'readwrite'

/** A file as it is being read. */
export type FileSource = Omit<StoredFile, 'ids' | 'own'>

/** Whether a file was read in a way that already took what is wanted now. */
const covers = (how: ReadingOptions, wanted: ReadingOptions): boolean =>
  (!how.onlyAnswered || wanted.onlyAnswered) &&
  how.set === wanted.set &&
  (!wanted.answers || how.answers === wanted.answers)

/** Someone who has emptied the bank, or deleted a paper, wants to read it again. */
async function isInBank<M extends Mode>(records: Store<'q', M>, { ids }: StoredFile): Promise<boolean> {
  for (const id of ids) if ((await records.getKey(id)) !== undefined) return true
  return !ids.length
}

/** Which of these files are in the bank as they are now. */
export const knownFiles = (sources: readonly Omit<FileSource, 'sig'>[]): Promise<boolean[]> =>
  transact('readonly', (records, _packs, files) =>
    Promise.all(
      sources.map(async ({ path, seen, how }) => {
        const stored = await files.get(path)
        return stored?.seen === seen && covers(stored.how, how) && isInBank(records, stored)
      }),
    ),
  )

async function findCopy<M extends Mode>(
  records: Store<'q', M>,
  files: Store<'files', M>,
  { path, sig, how }: FileSource,
): Promise<StoredFile | undefined> {
  for (const other of await files.index('sig').getAll(sig))
    if (other.path !== path && covers(other.how, how) && (await isInBank(records, other))) return other
  return undefined
}

/** Whether the bank has another file with this content. */
export const hasCopy = (source: FileSource): Promise<boolean> =>
  transact('readonly', async (records, _packs, files) => !!(await findCopy(records, files, source)))

/**
 * The record of a question that a file brings again; null when it stays as it is. What the teacher did to it stays;
 * apart from that its own file knows better than the bank, and another file fills in what the bank lacks.
 */
function renew(stored: BankQuestion, read: ReadQuestion, isOwn: boolean): BankQuestion | null {
  const joinsSet = read.set !== undefined && stored.set === undefined
  if (stored.manual && !joinsSet) return null
  const [first, second] = isOwn && !stored.manual ? [read, stored] : [stored, read]
  const renewed: BankQuestion = {
    ...stored,
    answer: (stored.answerOk && stored.answer) || first.answer || second.answer,
    solution: (stored.solTyped && stored.solution) || first.solution || second.solution,
    level: first.level ?? second.level,
    ...(joinsSet && {
      set: read.set,
      setTopic: read.setTopic,
      chapterId: null,
      topicId: null,
      lang: read.lang ?? stored.lang,
    }),
  }
  const isSame = (['answer', 'solution', 'level'] as const).every((name) => renewed[name] === stored[name])
  return isSame && !joinsSet ? null : renewed
}

const hasTeachersWork = ({ manual, solTyped, answerOk }: BankQuestion) => manual || solTyped || answerOk

export interface StoredQuestions {
  added: number
  dup: number
  /** Another file with this content is in the bank: nothing had to be stored. */
  same: boolean
}

/**
 * Stores the questions of a file and what is known of the file itself, all or nothing. The questions that it brought
 * before and no longer has go in the same moment, unless another file has them too or the teacher has worked on them.
 * `leftOut` are the hashes of questions that stand in the file but weren't wanted. Without a source, as in a browser,
 * nothing is known of former questions.
 */
export const storeFile = (
  questions: readonly ReadQuestion[],
  leftOut: readonly string[],
  source: FileSource | null,
  skipCopies: boolean,
): Promise<StoredQuestions> =>
  transact('readwrite', async (records, packs, files) => {
    const former = source ? await files.get(source.path) : undefined
    const formerOwn = new Set(former?.own)
    const findId = (hash: string) => records.index('hash').getKey(hash)

    const copy = source && skipCopies ? await findCopy(records, files, source) : undefined
    const ids = new Set(copy?.ids)
    const own = new Set<string>()
    const changed: BankQuestion[] = []
    const counts = { added: 0, dup: 0, same: !!copy }
    if (!copy) {
      const known = await Promise.all(questions.map(({ hash }) => hash && findId(hash)))
      const fresh = new Map<string | undefined, string>()
      const now = Date.now()
      for (const [i, question] of questions.entries()) {
        const id = known[i] || fresh.get(question.hash)
        if (id) {
          counts.dup++
          const stored = known[i] && !ids.has(id) && (await readRecord(records, id))
          const renewed = stored && renew(stored, question, formerOwn.has(id))
          if (renewed) changed.push(renewed)
          if (formerOwn.has(id)) own.add(id)
          ids.add(id)
        } else {
          counts.added++
          const record = { ...question, id: newQuestionId(), addedAt: now }
          changed.push(record)
          fresh.set(question.hash, record.id)
          own.add(record.id)
          ids.add(record.id)
        }
      }
      for (const id of await Promise.all(leftOut.map(findId))) {
        if (id === undefined) continue
        ids.add(id)
        if (formerOwn.has(id)) own.add(id)
      }
    }

    // A file that shows nothing may be damaged: what it gave before stays.
    if (former && !ids.size) {
      for (const id of former.ids) ids.add(id)
      for (const id of former.own) own.add(id)
    }
    const gone: string[] = []
    for (const id of formerOwn) {
      if (ids.has(id)) continue
      const holders = await files.index('ids').getAllKeys(id)
      const record = await records.get(id)
      if (holders.length < 2 && record && !hasTeachersWork(record)) gone.push(id)
    }
    await write(records, packs, changed)
    await remove(records, packs, gone)
    if (source) await files.put({ ...source, ids: [...ids], own: [...own] })
    return counts
  })
