import type { BankQuestion } from '../../bank/record'
import type { EditorDoc } from '../../editor/document/types'
import type { AnsweredRecord } from './givenAnswers'
import { recordKey } from './identity'
import { parseExam } from './parseExam'

const loadBank = () => import('../../bank/bank')

/**
 * The bank as far as reading an exam needs it: light copies, and whole those records that may be its questions.
 * All records with their pictures would be too much for every save. Empty when the bank can't be read.
 */
export async function bankForExam(doc: EditorDoc): Promise<BankQuestion[]> {
  try {
    const { bankMeta, bankHydrate } = await loadBank()
    const records: BankQuestion[] = await bankMeta()
    const found = parseExam(doc, records).parts.flatMap(({ qs }) => qs.flatMap(({ bank }) => bank ?? []))
    const keys = new Set(found.map(recordKey))
    const whole = await bankHydrate(records.filter((record) => keys.has(recordKey(record))))
    const byId = new Map(whole.map((record) => [record.id, record]))
    return records.map((record) => byId.get(record.id) ?? record)
  } catch {
    return []
  }
}

/** Every whole record, for other questions of the same kind. */
export const wholeBank = (): Promise<BankQuestion[]> =>
  loadBank()
    .then(({ bankAll }) => bankAll())
    .catch(() => [])

/** Stores the answers that records lacked; a bank that refuses them doesn't keep the exam from being saved. */
export const storeAnswers = (answered: AnsweredRecord[]): Promise<void> =>
  loadBank()
    .then(({ bankPutAnswers }) => bankPutAnswers(answered))
    .catch(() => {})
