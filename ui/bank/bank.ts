import { readRecord, remove, transact, write } from './database'
import { needsRepacking, openPacks, repack } from './lightCopies'
import { type BankQuestion, type BankQuestionMeta, isLite, LITE_SOL } from './record'

/** Every full record. */
export const bankAll = (): Promise<BankQuestion[]> => transact('readonly', (records) => records.getAll())

/** Every light record. */
export async function bankMeta(): Promise<BankQuestionMeta[]> {
  const packs = await transact('readonly', (_records, packs) => packs.getAll())
  const copies = openPacks(packs)
  // The list needn't wait for it, and if it fails the next reading tries again.
  if (needsRepacking(packs, copies)) repackAll().catch(() => {})
  return copies
}

const repackAll = () =>
  transact('readwrite', async (_records, packs) => {
    const copies = openPacks(await packs.getAll())
    await packs.clear()
    await Promise.all(repack(copies).map((pack) => packs.add(pack)))
  })

/** The full records of these ids; unknown ones are missing. */
export async function bankGet(ids: readonly string[]): Promise<Map<string, BankQuestion>> {
  if (!ids.length) return new Map()
  const found = await transact('readonly', (records) => Promise.all(ids.map((id) => readRecord(records, id))))
  return new Map(found.flatMap((record) => (record ? [[record.id, record] as const] : [])))
}

/** A light record made whole; what was changed in it wins. */
function complete({ lite, sz, ...light }: BankQuestionMeta, full?: BankQuestion): BankQuestion {
  const solution = light.solution === LITE_SOL ? full?.solution : light.solution
  const record: BankQuestion = { ...full, ...light, html: light.html || full?.html || '', solution }
  if (!solution) delete record.solution
  return record
}

const SLICE = 500

/** The same list with every light record made whole. */
export async function bankHydrate(records: BankQuestion[]): Promise<BankQuestion[]> {
  const ids = records.filter(isLite).map(({ id }) => id)
  if (!ids.length) return records
  const full = new Map<string, BankQuestion>()
  for (let from = 0; from < ids.length; from += SLICE)
    for (const [id, record] of await bankGet(ids.slice(from, from + SLICE))) full.set(id, record)
  return records.map((record) => (isLite(record) ? complete(record, full.get(record.id)) : record))
}

/** Stores records. A light one changes its question, and doesn't bring it back when it was deleted meanwhile. */
export async function bankPut(list: readonly BankQuestion[]): Promise<void> {
  if (!list.length) return
  await transact('readwrite', async (records, packs) => {
    const whole = await Promise.all(
      list.map(async (record) => {
        if (!isLite(record)) return record
        const full = await readRecord(records, record.id)
        return full && complete(record, full)
      }),
    )
    await write(
      records,
      packs,
      whole.filter((record) => record !== undefined),
    )
  })
}

/**
 * Changes records as they are at that moment, whatever was done to them since the caller read them. `change` gives
 * the new record, or null to leave it as it is. Many records are stored slice by slice, so that the window answers
 * meanwhile; `onStored` hears how many of the ids are done.
 */
export async function bankUpdate(
  ids: readonly string[],
  change: (record: BankQuestion) => BankQuestion | null,
  onStored?: (done: number) => void,
): Promise<void> {
  for (let from = 0; from < ids.length; from += SLICE) {
    const slice = ids.slice(from, from + SLICE)
    await transact('readwrite', async (records, packs) => {
      const found = await Promise.all(slice.map((id) => readRecord(records, id)))
      await write(
        records,
        packs,
        found.flatMap((record) => (record && change(record)) ?? []),
      )
    })
    onStored?.(from + slice.length)
  }
}

/**
 * Brings the questions of a source up to date: `fresh` ones are stored, `gone` ones deleted. What the teacher has
 * edited stays as it is, also when that happened a moment ago.
 */
export const bankRenew = (fresh: readonly BankQuestion[], gone: readonly string[] = []): Promise<void> =>
  transact('readwrite', async (records, packs) => {
    const isFree = async (id: string) => !(await records.get(id))?.manual
    const free = await Promise.all([...fresh.map(({ id }) => id), ...gone].map(isFree))
    const deleted = gone.filter((_, i) => free[fresh.length + i])
    await write(
      records,
      packs,
      fresh.filter((_, i) => free[i]),
    )
    await remove(records, packs, deleted)
  })

/** Stores answers that the teacher has confirmed; the rest of the records stays as it is by now. */
export function bankPutAnswers(answered: readonly Pick<BankQuestion, 'id' | 'answer'>[]): Promise<void> {
  const answers = new Map(answered.map(({ id, answer }) => [id, answer]))
  return bankUpdate([...answers.keys()], (record) => ({
    ...record,
    answer: answers.get(record.id),
    answerOk: true,
  }))
}

export const bankDelete = (ids: readonly string[]): Promise<void> =>
  transact('readwrite', (records, packs) => remove(records, packs, ids))

export const bankClear = (): Promise<void> =>
  transact('readwrite', async (...stores) => {
    await Promise.all(stores.map((store) => store.clear()))
  })
