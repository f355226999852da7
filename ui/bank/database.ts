import type { DBSchema, IDBPObjectStore } from 'idb'
import { openDatabase } from '../common/database'
import { cleanQuestionHtml } from '../word/read/answerMarks'
import { fixMathTypeBaseline } from '../word/read/equationBaselines'
import { type LightPack, repack } from './lightCopies'
import { type BankQuestion, type BankQuestionMeta, questionHash, toMeta } from './record'

/** A Word file whose questions are in the bank, as it was when they were read. */
export interface StoredFile {
  path: string
  /** What its questions name as their source. */
  name?: string
  /** Its size and time: a file that has others has changed. */
  seen: string
  /** Tells files of the same content. */
  sig: string
  /** How it was read; whoever wants more of it reads it again. */
  how: ReadingOptions
  /** The questions that came into the bank with it and stand in it, and those that were there before. */
  own: string[]
  shared: string[]
}

export interface ReadingOptions {
  /** Questions without an answer were left out. */
  onlyAnswered: boolean
  /** The topic set that the questions were put into. */
  set?: string
  /** What `seen` is for the file that gave the answers. */
  answers?: string
}

/** `m` holds a light copy of every record of `q`; each transaction changes both. */
interface BankSchema extends DBSchema {
  q: { key: string; value: BankQuestion; indexes: { hash: string } }
  m: { key: number; value: LightPack }
  sources: { key: string; value: StoredFile; indexes: { sig: string; shared: string } }
}

type StoreName = 'q' | 'm' | 'sources'
type Mode = 'readonly' | 'readwrite' | 'versionchange'
export type Store<Name extends StoreName, M extends Mode> = IDBPObjectStore<BankSchema, StoreName[], Name, M>

const database = openDatabase<BankSchema>('qor-bank', 6, {
  title: 'Kho đề',
  async upgrade(db, transaction, before) {
    const records = db.objectStoreNames.contains('q')
      ? transaction.objectStore('q')
      : db.createObjectStore('q', { keyPath: 'id' })
    if (!records.indexNames.contains('hash')) records.createIndex('hash', 'hash')
    if (!db.objectStoreNames.contains('sources')) {
      const files = db.createObjectStore('sources', { keyPath: 'path' })
      files.createIndex('sig', 'sig')
      files.createIndex('shared', 'shared', { multiEntry: true })
    }

    // Before version 6 the hash depended on how a file had been read: its questions would have come in twice.
    if (before && before < 6)
      for await (const cursor of records) {
        const hash = questionHash(cursor.value.html)
        if (hash !== cursor.value.hash) await cursor.update({ ...cursor.value, hash })
      }

    // Before version 3 the light copies lay singly, or there were none.
    if (db.objectStoreNames.contains('m')) {
      if (transaction.objectStore('m').autoIncrement) return
      db.deleteObjectStore('m')
    }
    const packs = db.createObjectStore('m', { autoIncrement: true })
    const copies: BankQuestionMeta[] = []
    for await (const { value } of records) copies.push(toMeta(value))
    for (const pack of repack(copies)) packs.add(pack)
  },
})

export const transact = <M extends 'readonly' | 'readwrite', Result>(
  mode: M,
  work: (records: Store<'q', M>, packs: Store<'m', M>, files: Store<'sources', M>) => Promise<Result>,
): Promise<Result> =>
  database.transact(['q', 'm', 'sources'], mode, (transaction) =>
    work(transaction.objectStore('q'), transaction.objectStore('m'), transaction.objectStore('sources')),
  )

export async function readRecord<M extends Mode>(
  records: Store<'q', M>,
  id: string,
): Promise<BankQuestion | undefined> {
  const record = await records.get(id)
  if (!record) return undefined
  record.html = cleanQuestionHtml(record.html)
  if (record.solution) record.solution = fixMathTypeBaseline(record.solution)
  return record
}

export async function write(
  records: Store<'q', 'readwrite'>,
  packs: Store<'m', 'readwrite'>,
  list: readonly BankQuestion[],
): Promise<void> {
  if (!list.length) return
  const pack = async () => packs.add({ copies: list.map(toMeta) })
  await Promise.all([...list.map(async (record) => records.put(record)), pack()])
}

export async function remove(
  records: Store<'q', 'readwrite'>,
  packs: Store<'m', 'readwrite'>,
  ids: readonly string[],
): Promise<void> {
  if (!ids.length) return
  await Promise.all([...ids.map((id) => records.delete(id)), packs.add({ copies: [], deleted: [...ids] })])
}
