import { reasonOf } from '../../common/reason'
import { createStore, type Store } from '../../common/store'
import { readSetting, writeSetting } from '../../shell/settings'

/** `leaving`: switched off here, though the service hasn't heard of it yet. */
export type LinkState = 'off' | 'on' | 'leaving'

export interface LinkView {
  state: LinkState
  /** Something was changed since the service heard of the book. */
  isWaiting: boolean
  isBusy: boolean
  /** Why the last try failed; empty otherwise. */
  error: string
  /** When the service heard of the book last; 0 for never. */
  last: number
}

export type Outcome = { ok: true } | { ok: false; error: string }

interface LinkOptions {
  /** Its state lies in the settings under this name and ".on". */
  name: string
  /** After a change, so that several go together. */
  delayMs: number
  /** Tells the service how the book is now. */
  send(): Promise<Outcome>
  /** Tells it to forget the book. */
  leave(): Promise<Outcome>
}

/** A place on the web that hears of every change of the class book, as long as the teacher wants. */
export interface Link {
  view: Store<LinkView>
  isOn(): boolean
  /** Says that something has changed. */
  change(): void
  /** Sends what waits, soon. */
  hurry(): void
  sendNow(): Promise<Outcome>
  /** Switched on, it is told to the service until that has heard it. */
  switchOn(): void
  /** Switches on when the request succeeds. */
  open<Reply extends Outcome>(request: () => Promise<Reply>): Promise<Reply | Outcome>
  /** From now on nothing is sent, whether the service can be told at once or only later. */
  close(): Promise<Outcome>
  /** The service has the book as it is now. */
  heard(): void
  /** The service says that it was switched on or off elsewhere. */
  follow(isOn: boolean): void
}

const FIRST_RETRY_MS = 10_000
const LONGEST_RETRY_MS = 60_000
const SOON_MS = 800

/** One request at a time, in all windows: nothing that was sent earlier can arrive after "off". */
export const inTurn = <Result>(work: () => Promise<Result>): Promise<Result> =>
  navigator.locks.request('qor-hocsinh-web', work) as Promise<Result>

const STORED: Record<LinkState, string | null> = { on: '1', leaving: '0', off: null }

export function createLink({ name, delayMs, send, leave }: LinkOptions): Link {
  const state = (): LinkState => {
    const stored = readSetting(`${name}.on`)
    return stored === '1' ? 'on' : stored ? 'leaving' : 'off'
  }
  const view = createStore<LinkView>({
    state: state(),
    isWaiting: false,
    isBusy: false,
    error: '',
    last: Number(readSetting(`${name}.last`) ?? 0),
  })
  const become = (next: LinkState) => {
    writeSetting(`${name}.on`, STORED[next])
    view.set({ state: next })
  }

  let timer = 0
  let due = Number.POSITIVE_INFINITY
  let failures = 0
  let changes = 0

  /** The earliest wish counts. */
  function within(ms: number): void {
    const at = performance.now() + ms
    if (at >= due || state() === 'off') return
    clearTimeout(timer)
    due = at
    // Writing down a whole centre takes a moment, which no key is to wait for.
    timer = window.setTimeout(() => requestIdleCallback(sendNow, { timeout: 2000 }), ms)
  }

  const talk = <Reply extends Outcome>(request: () => Promise<Reply>): Promise<Reply | Outcome> =>
    inTurn(async () => {
      clearTimeout(timer)
      due = Number.POSITIVE_INFINITY
      const heard = changes
      view.set({ isBusy: true })
      const reply = await request().catch((error): Outcome => {
        return { ok: false, error: reasonOf(error, 'Thầy/cô hãy thử lại.') }
      })
      view.set({ isBusy: false, state: state() })
      if (!reply.ok) {
        view.set({ error: reply.error || 'Máy chủ chưa nhận.', isWaiting: state() !== 'off' })
        within(Math.min(LONGEST_RETRY_MS, FIRST_RETRY_MS * 2 ** failures++))
        return reply
      }
      failures = 0
      view.set({ error: '', isWaiting: state() === 'on' && heard !== changes })
      if (heard !== changes) within(delayMs)
      return reply
    })

  const sendNow = () =>
    talk(async (): Promise<Outcome> => {
      const before = state()
      if (before === 'off') return { ok: true }
      if (before === 'on') return send()
      const reply = await leave()
      if (reply.ok) become('off')
      return reply
    })

  return {
    view,
    isOn: () => state() === 'on',
    change() {
      // Also while the first request is on its way.
      changes++
      if (state() !== 'on') return
      view.set({ isWaiting: true })
      within(delayMs)
    },
    hurry: () => within(SOON_MS),
    sendNow,
    switchOn: () => become('on'),
    open: (request) =>
      talk(async () => {
        view.set({ error: '' })
        const before = state()
        const reply = await request()
        // Unless it was switched off meanwhile.
        if (reply.ok && state() === before) become('on')
        return reply
      }),
    heard() {
      const last = Date.now()
      writeSetting(`${name}.last`, String(last))
      view.set({ last })
    },
    close() {
      become('leaving')
      view.set({ isWaiting: false })
      return sendNow()
    },
    follow(isOn) {
      if (state() !== 'leaving') become(isOn ? 'on' : 'off')
    },
  }
}
