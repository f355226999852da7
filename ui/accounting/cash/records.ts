import type { DBSchema } from 'idb'
import { openDatabase } from '../../common/database'
import { type CashBookData, type CashEntry, type CashFund, nextCashVoucherNo } from './cashBook'

interface CashSchema extends DBSchema {
  funds: { key: string; value: CashFund }
  entries: { key: string; value: CashEntry; indexes: { date: string } }
}

const database = openDatabase<CashSchema>('qor.cashbook', 1, {
  title: 'Sổ thu chi',
  upgrade(db) {
    db.createObjectStore('funds', { keyPath: 'id' }).put({ id: 'quy', name: 'Quỹ tiền mặt', opening: 0 })
    db.createObjectStore('entries', { keyPath: 'id' }).createIndex('date', 'date')
  },
})

/** Its funds in the order in which they were made. */
export const readCashBook = (): Promise<CashBookData> =>
  database.transact(['funds', 'entries'], 'readonly', async (transaction) => {
    const [funds, entries] = await Promise.all([
      transaction.objectStore('funds').getAll(),
      transaction.objectStore('entries').getAll(),
    ])
    return {
      funds: funds.sort((a, b) => (a.id === 'quy' ? -1 : b.id === 'quy' ? 1 : a.id < b.id ? -1 : 1)),
      entries,
    }
  })

export const keepFund = (fund: CashFund): Promise<string> =>
  database.transact(['funds'], 'readwrite', (transaction) => transaction.objectStore('funds').put(fund))

/** Stored when it resolves. An entry without a number gets the next one here, so that two windows never give the same. */
export const keepEntry = (entry: CashEntry): Promise<CashEntry> =>
  database.transact(['entries'], 'readwrite', async (transaction) => {
    const entries = transaction.objectStore('entries')
    const year = entry.date.slice(0, 4)
    const ofYear = () => entries.index('date').getAll(IDBKeyRange.bound(year, `${year}-99`))
    const kept = entry.doc ? entry : { ...entry, doc: nextCashVoucherNo(await ofYear(), entry) }
    await entries.put(kept)
    return kept
  })

/** Answers that it's gone. */
export const removeEntry = (id: string): Promise<true> =>
  database.transact(['entries'], 'readwrite', async (transaction) => {
    await transaction.objectStore('entries').delete(id)
    return true as const
  })
