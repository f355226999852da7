import { storeBeforeClosing, storeNow } from '../../common/closing'
import { notify } from '../../common/notice'
import { createStore, useStore } from '../../common/store'
import type { AcctBook, AcctVaultData, OpenForm } from '../books/types'
import type { AcctVault } from '../vault/vault'

interface Desk {
  /** Null while the books are locked. */
  session: AcctVault | null
  data: AcctVaultData | null
  /** What the disk has. */
  stored: AcctVaultData | null
  /** Vouchers that are being written, by company: they wait when one looks elsewhere or the books lock themselves. */
  forms: Readonly<Record<string, OpenForm>>
}

const LOCKED: Desk = { session: null, data: null, stored: null, forms: {} }
const desk = createStore<Desk>(LOCKED)

export const useDesk = <T>(select: (state: Readonly<Desk>) => T): T => useStore(desk, select)

const SAVE_AFTER_MS = 250
let timer = 0
let writing: Promise<unknown> = Promise.resolve()

const work = {
  isWaiting: () => desk.get().data !== desk.get().stored,
  store(): Promise<void> {
    clearTimeout(timer)
    const write = async () => {
      const { session, data, stored } = desk.get()
      if (!session || !data || data === stored) return
      await session.save(data)
      if (desk.get().session === session) desk.set({ stored: data })
    }
    const done = writing.then(write, write)
    writing = done
    return done
  },
}
storeBeforeClosing(work)

export function changeData(patch: Partial<AcctVaultData>): void {
  desk.set({ data: { ...desk.get().data!, ...patch } })
  clearTimeout(timer)
  timer = window.setTimeout(() => storeNow(work), SAVE_AFTER_MS)
}

export const currentBook = ({ books, cur }: AcctVaultData): AcctBook =>
  books.find(({ company }) => company.id === cur) ?? books[0]

/** Changes the book as it is at this moment. */
export function changeBook(change: (book: AcctBook) => AcctBook): void {
  const data = desk.get().data!
  const book = currentBook(data)
  changeData({ books: data.books.map((each) => (each === book ? change(book) : each)) })
}

export function setForm(company: string, form: OpenForm | null): void {
  const { [company]: _, ...others } = desk.get().forms
  desk.set({ forms: form ? { ...others, [company]: form } : others })
}

let lastUsed = { clock: 0, timer: 0 }
const touch = () => {
  lastUsed = { clock: Date.now(), timer: performance.now() }
}
const USES = ['pointermove', 'pointerdown', 'keydown', 'wheel', 'touchstart'] as const
const LOOK_EVERY_MS = 15_000
let watch = 0

/** By whichever clock says more: one may have been set back, the other stops while the computer sleeps. */
const idleMs = () => Math.max(Date.now() - lastUsed.clock, performance.now() - lastUsed.timer)

async function lockWhenIdle(): Promise<void> {
  const minutes = desk.get().data?.autoLockMin ?? 0
  if (minutes && idleMs() > minutes * 60_000 && (await lockDesk()))
    notify('Sổ kế toán đã tự khóa vì lâu không thao tác')
}

export function openDesk(session: AcctVault, data: AcctVaultData): void {
  const { forms = {}, ...rest } = data
  desk.set({ session, data: rest, stored: rest, forms })
  touch()
  for (const use of USES) window.addEventListener(use, touch, { capture: true, passive: true })
  watch = window.setInterval(lockWhenIdle, LOOK_EVERY_MS)
}

/** Everything is stored first; books that can't be stored stay open, and say so. */
export async function lockDesk(): Promise<boolean> {
  const { data, forms } = desk.get()
  if (!data) return true
  if (Object.keys(forms).length || data.forms) desk.set({ data: { ...data, forms } })
  try {
    await work.store()
  } catch (error) {
    notify(`Lỗi lưu dữ liệu: ${(error as Error).message} Sổ vẫn đang mở.`)
    return false
  }
  clearInterval(watch)
  for (const use of USES) window.removeEventListener(use, touch, { capture: true })
  desk.set(LOCKED)
  return true
}

/** The last change is on the disk when it resolves. */
export const storeDesk = (): Promise<void> => work.store()
