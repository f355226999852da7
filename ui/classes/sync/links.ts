import { storeBeforeClosing } from '../../common/closing'
import { fnv32 } from '../../common/fnv'
import { NO_SERVICE } from '../../common/serviceReply'
import { createStore } from '../../common/store'
import { callExamApi } from '../../service/callExamApi'
import type { ClassPage, LinkedPhone, PhoneExam, PhoneOperation, SentSheet } from '../../service/classActions'
import { addOnlineExam, loadOnlineExams, type OnlineExamEntry } from '../../service/onlineExams'
import { readSetting, writeSetting } from '../../shell/settings'
import { changeBook, onBookChange, openBook, storeBook } from '../book/classBook'
import { thisYear } from '../book/thisYear'
import type { ClassBook, OperationSource } from '../book/types'
import { classPage } from './classPage'
import { createLink, inTurn, type Outcome } from './link'
import { lastTaken, newOperations, type Taken, takeOperations } from './operations'
import { phoneSnapshot } from './phoneSnapshot'

const PAGE_URL = 'qor.tc.url'
/** A mark of what the service has, so that also the next start knows whether anything is newer. */
const PAGE_SENT = 'qor.tc.sent'

export const parentsPage = createLink({
  name: 'qor.tc',
  delayMs: 15_000,
  async send() {
    const page = classPage(thisYear(await openBook()))
    return markOf(page) === readSetting(PAGE_SENT) ? { ok: true } : publish(page)
  },
  async leave() {
    const reply = await callExamApi('tc-off', {})
    if (!reply.ok && !isNowhere(reply)) return reply
    forgetPage()
    return { ok: true }
  },
})

/** A program without a service has nobody to tell, and no page that a lost reply could have opened. */
const isNowhere = (reply: Outcome) => !reply.ok && reply.error === NO_SERVICE && !pageUrl()

const forgetPage = () => {
  for (const key of [PAGE_URL, PAGE_SENT, 'qor.tc.last']) writeSetting(key, null)
}

const markOf = (page: ClassPage) => String(fnv32(JSON.stringify(page)))

async function publish(page: ClassPage): Promise<Outcome> {
  const reply = await callExamApi('tc-publish', { data: page })
  if (reply.ok) {
    writeSetting(PAGE_URL, String(reply.url))
    writeSetting(PAGE_SENT, markOf(page))
    parentsPage.heard()
  } else if (isNowhere(reply)) parentsPage.follow(false)
  return reply
}

/**
 * Puts the page on the web, or renews it whatever the service has. A lost reply may mean that it is there: it counts
 * as on, and is sent again, until the teacher switches it off.
 */
export function publishPage(): Promise<Outcome> {
  writeSetting(PAGE_SENT, null)
  parentsPage.switchOn()
  return parentsPage.sendNow()
}

/** Adds practice to the page of each pupil. Another computer may keep it, and this one know nothing of it. */
export const sendPractice = (sheets: SentSheet[]) => inTurn(() => callExamApi('tc-ws-push', { sheets }))

export const pageUrl = (): string => readSetting(PAGE_URL) ?? ''

/** The phones that the service knows. */
export const linkedPhones = createStore<{ phones: readonly LinkedPhone[] }>({ phones: [] })

export const teachersPhone = createLink({
  name: 'qor.gv',
  delayMs: 4000,
  send: () =>
    exchange('phone', async (book, ack) => {
      if (!teachersPhone.isOn()) return { ok: true }
      const reply = await callExamApi('gv-sync', {
        data: phoneSnapshot(thisYear(book), loadOnlineExams()),
        ack,
      })
      if (!reply.ok) return reply
      if (Array.isArray(reply.devices)) linkedPhones.set({ phones: reply.devices })
      if (reply.tc !== undefined) followPage(reply.tc?.url)
      teachersPhone.heard()
      return reply
    }),
  async leave() {
    const reply = await callExamApi('gv-unlink', {})
    if (!reply.ok) return reply
    writeSetting('qor.gv.last', null)
    linkedPhones.set({ phones: [] })
    return reply
  },
})

/** The teacher may open and close the page on the phone too. */
function followPage(url: string | undefined): void {
  // One that is only being opened isn't known there yet.
  if (!url && !pageUrl()) return
  if (url) writeSetting(PAGE_URL, url)
  else forgetPage()
  parentsPage.follow(!!url)
}

/** Answers the address that the phone opens. */
export async function linkPhone(label: string) {
  const reply = await teachersPhone.open(async () => {
    await openBook()
    // The service numbers a new link's operations from the beginning.
    if (teachersPhone.view.get().state === 'off') {
      changeBook((book) => ({ ...book, taken: { ...book.taken, phone: 0 } }))
      await storeBook()
    }
    return callExamApi('gv-link', { label })
  })
  teachersPhone.hurry()
  return reply
}

const MOST_EXCHANGES = 3

/** Takes over what waits on the service. It is acknowledged by the next request, once the book is stored. */
async function exchange(
  source: OperationSource,
  request: (book: ClassBook, ack: number) => Promise<Outcome & { ops?: PhoneOperation[] }>,
): Promise<Outcome> {
  for (let i = 1; ; i++) {
    await openBook()
    await storeBook()
    const book = await openBook()
    const reply = await request(book, lastTaken(book, source))
    if (!reply.ok || !(await receive(reply.ops, source)) || i === MOST_EXCHANGES) return reply
  }
}

async function receive(operations: PhoneOperation[] | undefined, source: OperationSource): Promise<number> {
  const fresh = newOperations(await openBook(), operations, source)
  if (!fresh.length) return 0
  const full = fresh.findIndex((one) => one.type === 'exam' && !keepExam(one.exam))
  const ready = full < 0 ? fresh : fresh.slice(0, full)
  let taken: Taken = { count: 0, paid: 0, stray: 0 }
  changeBook((book) => {
    const next = takeOperations(book, ready, source)
    taken = next.taken
    return next.book
  })
  await storeBook()
  const exams = ready.filter(({ type }) => type === 'exam').length
  window.dispatchEvent(new CustomEvent<Arrival>(ARRIVED, { detail: { ...taken, exams, source } }))
  // Who has paid wants to see it.
  parentsPage.hurry()
  if (full >= 0)
    throw new Error(
      'Máy hết chỗ nên chưa nhận được đề thi tạo trên điện thoại. Thầy/cô xóa bớt đề online cũ.',
    )
  return ready.length
}

/** Fired on the window when something came from the phone or the bank, and is stored. */
export const ARRIVED = 'qor-gv-applied'

export interface Arrival extends Taken {
  exams: number
  source: OperationSource
}

/** An exam that the phone has made of one of ours. False when there was no room for it. */
function keepExam(exam: Partial<PhoneExam> & { src?: string }): boolean {
  const { src, game: _, ...made } = exam ?? {}
  const known = loadOnlineExams()
  if (!made.code || !made.token || !made.title || known.some(({ code }) => code === made.code)) return true
  const source = known.find(({ code }) => code === src)
  const entry = { url: '', created: Date.now(), count: 0, ...made, qmap: source?.qmap ?? [] }
  return addOnlineExam({ ...entry, ...(source?.game && { game: source.game }) } as OnlineExamEntry)
}

/** Fees that parents have paid by bank transfer. */
const pullFees = () =>
  inTurn(async () => {
    const { settings } = await openBook()
    if (!parentsPage.isOn() || !settings.hp?.on) return
    await exchange('bank', async (_book, ack) =>
      parentsPage.isOn() ? callExamApi('hp-pull', { ack }) : { ok: true },
    )
  }).catch(() => {})

const LINKS = [parentsPage, teachersPhone]
const LOOK_EVERY_MS = 2 * 60_000

/** Sends soon what waits, since the teacher has saved. */
export const hurryLinks = () => {
  for (const link of LINKS) link.hurry()
}

const areWaiting = () => LINKS.filter(({ view }) => view.get().isWaiting && !view.get().error)
const PATIENCE_MS = 3000

/** What was typed last goes out before the window closes, if that can be done quickly; else at the next start. */
const sendWhatIsLeft = () =>
  Promise.race([
    Promise.all(areWaiting().map(({ sendNow }) => sendNow())),
    new Promise((resolve) => setTimeout(resolve, PATIENCE_MS)),
  ]).then(() => {})

/** From now on page and phone follow the class book, and what they bring comes into it. */
export function keepInTouch(): void {
  const look = () => {
    if (LINKS.every(({ view }) => view.get().state === 'off')) return
    hurryLinks()
    pullFees()
  }
  storeBeforeClosing({ isWaiting: () => areWaiting().length > 0, store: sendWhatIsLeft })
  onBookChange(() => {
    for (const link of LINKS) link.change()
  })
  setInterval(look, LOOK_EVERY_MS)
  window.addEventListener('online', look)
  document.addEventListener('visibilitychange', () => document.hidden || look())
  look()
}
