import type { DBSchema } from 'idb'
import { storeBeforeClosing } from '../../common/closing'
import { openDatabase } from '../../common/database'
import { reasonOf } from '../../common/reason'
import { createStore, useStore } from '../../common/store'
import { isRecord } from '../../common/stored'
import { readSetting } from '../../shell/settings'
import { EMPTY_FIELDS, FIELD_NAMES } from './pupilFields'
import type { BookSettings, BookStudent, ClassBook } from './types'
import { beginStep, isSame, remember, takeStep } from './undo'

/** The one class book of the program, as everybody sees and changes it. */
interface LiveBook {
  /** Null until it was read. A book that can't be read is never taken for an empty one. */
  book: ClassBook | null
  /** Why it couldn't be read; empty otherwise. */
  unreadable: string
  /** Why the last changes aren't stored yet; empty otherwise. */
  unstored: string
}

/**
 * Gives the changed book. It runs at once, and again on a newer book when another window has changed that meanwhile:
 * it names what changes, and keeps everything else as it finds it.
 */
export type BookChange = (book: ClassBook) => ClassBook

interface BookDatabase extends DBSchema {
  /** Under `data` the whole book, under `rev` how often it was stored. */
  kv: { key: string; value: unknown }
}

const database = openDatabase<BookDatabase>('qor-hocsinh', 1, {
  title: 'Sổ lớp',
  upgrade(db) {
    db.createObjectStore('kv')
  },
})

export const emptyClassBook = (): ClassBook => ({
  v: 1,
  classes: [],
  students: [],
  lessons: [],
  tests: [],
  settings: { school: readSetting('qor.exam.school') ?? '', teacher: '', phone: '' },
  links: {},
})

const hasAllFields = (pupil: BookStudent) => FIELD_NAMES.every((field) => field in pupil)

/** Fills in what a book of an older version lacks. */
function readBook(stored: unknown): ClassBook {
  const empty = emptyClassBook()
  if (stored === undefined) return empty
  const { settings, links, ...others } = stored as Partial<ClassBook>
  const book = { ...empty, ...others, settings: { ...empty.settings, ...settings }, links: links ?? {} }
  const { classes, students, lessons, tests } = book
  const all = [classes, students, lessons, tests]
  if (!all.every(Array.isArray)) throw new Error('Dữ liệu của sổ lớp không còn nguyên vẹn.')
  const sound = <T>(records: T[]) => (records.every(isRecord) ? records : records.filter(isRecord))
  return {
    ...book,
    classes: sound(classes),
    students: sound(students).map((pupil) => (hasAllFields(pupil) ? pupil : { ...EMPTY_FIELDS, ...pupil })),
    lessons: sound(lessons),
    tests: sound(tests),
  }
}

const live = createStore<LiveBook>({ book: null, unreadable: '', unstored: '' })

/** How often the book had been stored when it was read or stored here. */
let revision = 0
/** What was changed since then, in order. */
let waiting: BookChange[] = []

const redo = (book: ClassBook, changes: readonly BookChange[]) =>
  changes.reduce((changed, change) => {
    try {
      return change(changed)
    } catch (error) {
      // What it was about is gone: the others go on.
      console.error('class book', error)
      return changed
    }
  }, book)

async function read(): Promise<{ book: ClassBook; rev: number }> {
  const [stored, rev] = await database.transact(['kv'], 'readonly', (transaction) => {
    const kv = transaction.objectStore('kv')
    return Promise.all([kv.get('data'), kv.get('rev')])
  })
  return { book: readBook(stored), rev: Number(rev ?? 0) }
}

let opening: Promise<ClassBook> | null = null

/** The book, read when somebody first asks for it. Throws a Vietnamese text when it can't be read. */
export function openBook(): Promise<ClassBook> {
  const { book } = live.get()
  if (book) return Promise.resolve(book)
  opening ??= read()
    .then(({ book, rev }) => {
      revision = rev
      live.set({ book, unreadable: '' })
      // A browser that refuses databases may refuse this too.
      otherWindows ??= listenToOtherWindows()
      return book
    })
    .catch((error) => {
      live.set({ unreadable: reasonOf(error, 'Thầy/cô hãy thử lại.') })
      throw error
    })
    .finally(() => {
      opening = null
    })
  return opening
}

/** Changes the book for everybody and stores it a moment later. Whoever calls has waited for `openBook`. */
export function changeBook(change: BookChange): void {
  const { book } = live.get()
  if (!book) throw new Error('Sổ lớp chưa mở.')
  const changed = change(book)
  if (changed === book) return
  waiting.push(change)
  live.set({ book: changed })
  storeSoon()
}

/** The same for what the teacher does, who may take it back. */
export function editBook(change: BookChange): void {
  const { book: before } = live.get()
  changeBook(change)
  const { book } = live.get()
  if (before && book && book !== before) remember(before, book)
}

/** The same as a step of its own, also between letters that are typed into one cell. */
export function editInOneStep(change: BookChange): void {
  beginStep()
  editBook(change)
  beginStep()
}

/** Takes the teacher's last step back, or brings it back; false when there is none. */
export function takeBack(direction: 'back' | 'forth'): boolean {
  // Steps of which nothing is left are passed over.
  for (let change = takeStep(direction); change; change = takeStep(direction)) {
    const { book } = live.get()
    if (!book || isSame(change(book), book)) continue
    changeBook(change)
    return true
  }
  return false
}

export const editSettings = (patch: Partial<BookSettings>): void =>
  editBook((book) => ({ ...book, settings: { ...book.settings, ...patch } }))

/** After a pause in the typing, though not for long. */
const PAUSE_MS = 250
const LONGEST_MS = 700
/** Until the next try, when the disk was full. */
const AGAIN_MS = 5000

let timer = 0
let since = 0
let storing: Promise<void> | null = null

function storeAfter(ms: number): void {
  clearTimeout(timer)
  // What fails stands in the live book, and is tried again.
  timer = window.setTimeout(() => storeBook().catch(() => {}), ms)
}

function storeSoon(): void {
  const now = performance.now()
  if (!timer) since = now
  storeAfter(Math.max(0, Math.min(PAUSE_MS, since + LONGEST_MS - now)))
}

const isWaiting = () => waiting.length > 0

storeBeforeClosing({ isWaiting, store: storeBook })

// A hidden window's clock may stand still for a minute.
document.addEventListener('visibilitychange', () => {
  if (document.hidden && isWaiting()) storeAfter(0)
})

/** Stores all that was changed up to now; throws a Vietnamese text when that fails. */
export async function storeBook(): Promise<void> {
  clearTimeout(timer)
  timer = 0
  while (storing) await storing.catch(() => {})
  if (!waiting.length) return
  storing = write()
  try {
    await storing
    live.set({ unstored: '' })
  } catch (error) {
    live.set({ unstored: reasonOf(error, 'Thầy/cô hãy thử lại.') })
    storeAfter(AGAIN_MS)
    throw error
  } finally {
    storing = null
  }
}

async function write(): Promise<void> {
  const changes = waiting.slice()
  const mine = live.get().book!
  const base = revision
  const stored = await database.transact(['kv'], 'readwrite', async (transaction) => {
    const kv = transaction.objectStore('kv')
    const rev = Number((await kv.get('rev')) ?? 0)
    // A database that the engine had to begin anew knows less than this window.
    const book = rev > base ? redo(readBook(await kv.get('data')), changes) : mine
    const next = Math.max(rev, base) + 1
    const written = Promise.all([kv.put(book, 'data'), kv.put(next, 'rev')])
    // A browser's tab may be gone before it would hear of them.
    transaction.commit()
    await written
    return { book, rev: next }
  })
  waiting = waiting.slice(changes.length)
  revision = stored.rev
  if (stored.book !== mine) live.set({ book: redo(stored.book, waiting) })
  otherWindows?.postMessage(revision)
}

let otherWindows: BroadcastChannel | undefined

function listenToOtherWindows(): BroadcastChannel {
  const channel = new BroadcastChannel('qor-hocsinh')
  channel.onmessage = async () => {
    // Without it the next change meets the newer book when it is stored.
    const { book, rev } = await read().catch(() => ({ book: null, rev: 0 }))
    if (!book || rev <= revision) return
    revision = rev
    live.set({ book: redo(book, waiting) })
  }
  return channel
}

/** Calls the listener after every change, whoever made it. */
export const onBookChange = (listener: () => void): (() => void) => {
  let before = live.get().book
  return live.subscribe(() => {
    const { book } = live.get()
    if (book === before) return
    before = book
    listener()
  })
}

export const useLiveBook = <S>(select: (state: Readonly<LiveBook>) => S): S => useStore(live, select)
