import { type DBSchema, type IDBPDatabase, type IDBPTransaction, openDB, type StoreNames } from 'idb'
import { finishBeforeClosing } from './making'

interface DatabaseOptions<Schema extends DBSchema> {
  /** What the user calls it, as in "Kho đề chưa lưu được". */
  title: string
  /** Brings a new database, or one of an older version, to this version's form. */
  upgrade(
    db: IDBPDatabase<Schema>,
    transaction: IDBPTransaction<Schema, StoreNames<Schema>[], 'versionchange'>,
    /** The version that was there; 0 for a new one. */
    before: number,
  ): void | Promise<void>
}

export interface Database<Schema extends DBSchema> {
  /** All that the work writes is stored, or nothing; what fails says so in Vietnamese. */
  transact<const Names extends StoreNames<Schema>[], Mode extends 'readonly' | 'readwrite', Result>(
    stores: Names,
    mode: Mode,
    work: (transaction: IDBPTransaction<Schema, Names, Mode>) => Promise<Result>,
  ): Promise<Result>
}

/** Browsers can be told to keep nothing of a page. */
function isRefused(): boolean {
  try {
    return !localStorage
  } catch {
    return true
  }
}

const ASK_EVERY_MS = 1000

let hasRoom = async () => true

/** The shell knows how full the disk is; what it answers counts for a moment. */
export function askForRoom(ask: () => Promise<boolean>): void {
  let asked = Number.NEGATIVE_INFINITY
  let answer = Promise.resolve(true)
  hasRoom = () => {
    if (performance.now() - asked > ASK_EVERY_MS) {
      asked = performance.now()
      answer = ask().catch(() => true)
    }
    return answer
  }
}

/** A database of the browser, opened when it's first needed and again whenever the engine has closed it. */
export function openDatabase<Schema extends DBSchema>(
  name: string,
  version: number,
  { title, upgrade }: DatabaseOptions<Schema>,
): Database<Schema> {
  let connection: Promise<IDBPDatabase<Schema>> | null = null

  function connect(): Promise<IDBPDatabase<Schema>> {
    if (connection) return connection
    const drop = () => {
      if (connection === opening) connection = null
    }
    const opening = new Promise<IDBPDatabase<Schema>>((resolve, reject) => {
      openDB<Schema>(name, version, {
        upgrade: (db, before, _newVersion, transaction) => upgrade(db, transaction, before),
        blocked: () => reject(new DOMException('', 'BlockedError')),
        blocking(_currentVersion, _blockedVersion, event) {
          // A newer version of the program waits in another window.
          drop()
          ;(event.target as IDBDatabase).close()
        },
        terminated: drop,
      }).then(resolve, reject)
    })
    connection = opening
    opening.catch(drop)
    return opening
  }

  const failures: Record<string, string> = {
    QuotaExceededError: `Ổ đĩa đã đầy nên ${title} chưa lưu được. Thầy/cô hãy dọn bớt ổ đĩa hoặc xóa bớt dữ liệu trong ${title} rồi thử lại.`,
    NoRoomError: `Ổ đĩa sắp đầy nên ${title} chưa lưu được. Thầy/cô hãy dọn bớt ổ đĩa rồi thử lại.`,
    VersionError: `${title} đã được một bản mới hơn của chương trình nâng cấp. Thầy/cô hãy đóng chương trình rồi mở lại.`,
    BlockedError: `${title} đang mở trong một cửa sổ cũ của chương trình. Thầy/cô hãy đóng cửa sổ đó rồi thử lại.`,
  }

  function toFailure(error: unknown): Error {
    const { name = '', message = String(error) } = (error ?? {}) as Partial<Error>
    // The first write that finds the disk full fails with the engine's own words.
    const kind = /NO_SPACE/.test(message) ? 'QuotaExceededError' : name
    const refused = `Trình duyệt đang chặn lưu dữ liệu nên ${title} chưa dùng được. Thầy/cô cho phép trang này lưu dữ liệu (cookie) trong cài đặt của trình duyệt rồi tải lại trang.`
    const text = isRefused()
      ? refused
      : (failures[kind] ?? `${title} chưa đọc ghi được (${message || name}). Thầy/cô hãy thử lại.`)
    return new Error(text, { cause: error })
  }

  const transact: Database<Schema>['transact'] = async (stores, mode, work) => {
    if (mode === 'readwrite' && !(await hasRoom())) throw toFailure(new DOMException('', 'NoRoomError'))
    // What is told as stored is on the disk, also when the power fails.
    const begin = async () => (await connect()).transaction(stores, mode, { durability: 'strict' })
    try {
      const transaction = await begin().catch((error) => {
        // The engine may close a database without a word, after sleep or when its files were cleared.
        if ((error as Error).name !== 'InvalidStateError') throw error
        connection = null
        return begin()
      })
      try {
        return (await Promise.all([work(transaction), transaction.done]))[0]
      } catch (error) {
        const cause = transaction.error ?? error
        try {
          transaction.abort()
        } catch {
          // It has ended by itself.
        }
        throw cause
      }
    } catch (error) {
      throw toFailure(error)
    }
  }

  return {
    // The window closes only when what it has written is there.
    transact: (stores, mode, work) =>
      mode === 'readwrite' ? finishBeforeClosing(transact(stores, mode, work)) : transact(stores, mode, work),
  }
}
