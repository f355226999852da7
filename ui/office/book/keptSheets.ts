import type { DBSchema, IDBPTransaction } from 'idb'
import { openDatabase } from '../../common/database'
import { readSetting, writeSetting } from '../../shell/settings'
import type { SheetModel, SheetRow } from '../values/sheet'
import { readFrame, readOldSheets, readRows, type SheetFrame } from './readSheet'

/** A changed cell costs the writing of so many rows. */
const BLOCK = 200

interface KeptFrame extends SheetFrame {
  /** How many blocks of rows belong to it. */
  blocks: number
}

interface SheetSchema extends DBSchema {
  /** Under `all` the ids of all sheets, in order, and how often they were stored. */
  order: { key: 'all'; value: { ids: string[]; revision: number } }
  frames: { key: string; value: KeptFrame }
  rows: { key: [sheet: string, block: number]; value: (SheetRow | undefined)[] }
}

const database = openDatabase<SheetSchema>('tesselo-spreadsheet', 1, {
  title: 'Bảng tính',
  upgrade(db) {
    db.createObjectStore('order')
    db.createObjectStore('frames')
    db.createObjectStore('rows')
  },
})

const STORES = ['order', 'frames', 'rows'] as const

const OLD_KEY = 'qor.sheets'

/** Counts what was stored, here or in another window. */
let revision = 0
/** What the database holds. */
let kept: ReadonlyMap<string, SheetModel> = new Map()
/** Sheets that couldn't be read: they stay where they are. */
const damaged = new Set<string>()

export interface LoadedSheets {
  sheets: SheetModel[]
  damaged: number
}

type Stores = IDBPTransaction<SheetSchema, [...typeof STORES], IDBTransactionMode>

const blocksOf = (rows: readonly unknown[]) => Math.ceil(rows.length / BLOCK)

async function readSheet(transaction: Stores, id: string): Promise<SheetModel> {
  const frame = await transaction.objectStore('frames').get(id)
  const cells: (SheetRow | undefined)[] = []
  for (let block = 0; block < (frame?.blocks ?? 0); block++)
    for (const row of readRows(await transaction.objectStore('rows').get([id, block]))) cells.push(row)
  return { ...readFrame(frame), id, cells }
}

/** Whether no other window has stored anything since. */
export const isStillKept = (): Promise<boolean> =>
  database.transact(['order'], 'readonly', async (transaction) => {
    const order = await transaction.objectStore('order').get('all')
    return (order?.revision ?? 0) === revision
  })

/** All sheets of the program. Throws a Vietnamese text when they can't be read. */
export async function loadSheets(): Promise<LoadedSheets> {
  const sheets: SheetModel[] = []
  damaged.clear()
  await database.transact([...STORES], 'readonly', async (transaction) => {
    const order = await transaction.objectStore('order').get('all')
    revision = order?.revision ?? 0
    for (const id of order?.ids ?? []) {
      try {
        sheets.push(await readSheet(transaction, id))
      } catch (error) {
        // It costs itself alone.
        console.error('sheet', id, error)
        damaged.add(id)
      }
    }
  })
  kept = new Map(sheets.map((sheet) => [sheet.id, sheet]))
  const old = readSetting(OLD_KEY)
  if (!old) return { sheets, damaged: damaged.size }
  try {
    const all = [...sheets, ...readOldSheets(old)]
    await storeSheets(all)
    writeSetting(OLD_KEY, null)
    return { sheets: all, damaged: damaged.size }
  } catch (error) {
    // It stays where it is, and nothing takes its place.
    console.error(OLD_KEY, error)
    return { sheets, damaged: damaged.size + 1 }
  }
}

/** Stores whatever differs from what was stored before. */
export async function storeSheets(sheets: readonly SheetModel[]): Promise<void> {
  await database.transact([...STORES], 'readwrite', async (transaction) => {
    const [frames, rows] = [transaction.objectStore('frames'), transaction.objectStore('rows')]
    for (const sheet of sheets) {
      const before = kept.get(sheet.id)
      if (before === sheet) continue
      const { cells, ...frame } = sheet
      const blocks = blocksOf(cells)
      for (let block = 0; block < blocks; block++) {
        const own = cells.slice(block * BLOCK, (block + 1) * BLOCK)
        const old = before?.cells.slice(block * BLOCK, (block + 1) * BLOCK)
        if (old?.length !== own.length || own.some((row, i) => row !== old[i]))
          await rows.put(own, [sheet.id, block])
      }
      for (let block = blocks; block < blocksOf(before?.cells ?? []); block++)
        await rows.delete([sheet.id, block])
      await frames.put({ ...frame, blocks }, sheet.id)
    }
    const ids = sheets.map(({ id }) => id)
    for (const [id, { cells }] of kept) {
      if (ids.includes(id)) continue
      await frames.delete(id)
      for (let block = 0; block < blocksOf(cells); block++) await rows.delete([id, block])
    }
    const order = { ids: [...ids, ...damaged], revision: revision + 1 }
    await transaction.objectStore('order').put(order, 'all')
  })
  revision++
  kept = new Map(sheets.map((sheet) => [sheet.id, sheet]))
}
