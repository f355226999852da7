import { storeBeforeClosing, storeNow } from '../../common/closing'
import { notify } from '../../common/notice'
import { oneWindow } from '../../common/oneWindow'
import { createStore, useStore } from '../../common/store'
import type { AcctBook, AcctVaultData, OpenForm } from '../books/types'
import type { AcctVault } from '../vault/vault'

interface Desk {
  /** Null while the books are locked. */
  session: AcctVault | null
  data: AcctVaultData | null
  /** What the disk has. */
  stored: AcctVaultData | null
}

const LOCKED: Desk = { session: null, data: null, stored: null }
const desk = createStore<Desk>(LOCKED)

export const useDesk = <T>(select: (state: Readonly<Desk>) => T): T => useStore(desk, select)

const SAVE_AFTER_MS = 250
/** A voucher that is being typed: all books are written for each of its pauses. */
const SAVE_FORM_AFTER_MS = 3000
const timers = new Map<number, number>()
let writing: Promise<unknown> = Promise.resolve()

const work = {
  isWaiting: () => desk.get().data !== desk.get().stored,
  store(): Promise<void> {
    for (const timer of timers.values()) clearTimeout(timer)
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

/** A question that is answered after the books have locked themselves changes nothing. */
function openData(): AcctVaultData {
  const { data } = desk.get()
  if (!data) throw new Error('Sổ kế toán đã khóa.')
  return data
}

export function changeData(patch: Partial<AcctVaultData>, saveAfter = SAVE_AFTER_MS): void {
  desk.set({ data: { ...openData(), ...patch } })
  clearTimeout(timers.get(saveAfter))
  timers.set(
    saveAfter,
    window.setTimeout(() => storeNow(work), saveAfter),
  )
}

export const currentBook = ({ books, cur }: AcctVaultData): AcctBook =>
  books.find(({ company }) => company.id === cur) ?? books[0]

/** Changes the book as it is at this moment. */
export function changeBook(change: (book: AcctBook) => AcctBook): void {
  const data = openData()
  const book = currentBook(data)
  changeData({ books: data.books.map((each) => (each === book ? change(book) : each)) })
}

/** The voucher that is being written waits when one looks elsewhere, when the books lock and when the program ends. */
export function setForm(company: string, form: OpenForm | null): void {
  const { [company]: _, ...others } = openData().forms ?? {}
  changeData({ forms: form ? { ...others, [company]: form } : others }, SAVE_FORM_AFTER_MS)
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

const turn = oneWindow('qor-ketoan')

/** A step that makes, opens or replaces the books: no other window has them meanwhile, nor while they are open here. */
export async function withBooks(step: () => Promise<void>): Promise<void> {
  if (!(await turn.take()))
    throw new Error('Sổ kế toán đang mở ở một cửa sổ khác. Thầy/cô khóa sổ ở đó trước.')
  try {
    await step()
  } finally {
    if (!desk.get().session) turn.leave()
  }
}

export function openDesk(session: AcctVault, data: AcctVaultData): void {
  desk.set({ session, data, stored: data })
  touch()
  for (const use of USES) window.addEventListener(use, touch, { capture: true, passive: true })
  watch = window.setInterval(lockWhenIdle, LOOK_EVERY_MS)
}

/** Everything is stored first; books that can't be stored stay open, and say so. */
export async function lockDesk(): Promise<boolean> {
  if (!desk.get().data) return true
  try {
    await work.store()
  } catch (error) {
    notify(`Lỗi lưu dữ liệu: ${(error as Error).message} Sổ vẫn đang mở.`)
    return false
  }
  clearInterval(watch)
  for (const use of USES) window.removeEventListener(use, touch, { capture: true })
  desk.set(LOCKED)
  turn.leave()
  return true
}

/** The last change is on the disk when it resolves. */
export const storeDesk = (): Promise<void> => work.store()
