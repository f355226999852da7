/*
 * Runs the real exchange with the phone against a pretended service that numbers its pairings,
 * holds back unacknowledged messages and can lose a request or its reply. Timers are faked, while
 * storage, animation frames and browser locks answer in real time, so the tests move the clock in
 * small steps and let the browser work in between. Before a test a stage is connected and paired;
 * afterwards both are undone, so no exchange runs on into the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { RemoteMessage } from '../../service/remoteActions'
import { platformApi } from '../../shell/platformApi'
import { whenPhoneOpens } from './opening'
import { connectStage, pairPhone, unpairPhone } from './remote'
import { TURN } from './turn'

type Body = Record<string, unknown>
/**
 * Only what reached the service: a request whose reply was lost is in here, one sent without a
 * network is not.
 */
const sent: { action: string; body: Body }[] = []
const syncs = () => sent.filter(({ action }) => action === 'live-sync').map(({ body }) => body)

/** The service keeps what wasn't acknowledged; without a network nothing arrives, or its reply is lost. */
let waiting: RemoteMessage[] = []
let network: 'on' | 'off' | 'reply lost' = 'on'
/**
 * Not reset between tests, so a pairing left over from an earlier one is answered as closed.
 */
let pairings = 0

const obeyed: string[] = []
let disconnect = () => {}

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  // Emptied in place, because the mock and syncs hold on to this very array.
  Object.assign(sent, { length: 0 })
  obeyed.length = 0
  waiting = []
  network = 'on'
  vi.spyOn(platformApi, 'examApi').mockImplementation(async (action, body) => {
    if (network === 'off') return { ok: false, offline: true, error: 'Không kết nối được mạng.' }
    sent.push({ action, body })
    if (action === 'live-open') return { ok: true, s: `s${++pairings}`, url: 'https://x.example/p' }
    if (action === 'live-close') return { ok: true }
    if (body.s !== `s${pairings}`) return { ok: false, error: 'Phiên này đã đóng.' }
    // The acknowledgement counts even if the reply is then lost, so this comes before that check.
    waiting = waiting.filter(({ id }) => id > Number(body.ack))
    if (network === 'reply lost') return { ok: false, offline: true, error: 'Hết thời gian chờ.' }
    // Seen 10 seconds ago, which is within the 20 that count as an open phone.
    return { ok: true, msgs: waiting, phone: 100, now: 110 }
  })
  disconnect = connectStage({ snapshot: () => ({ phase: 'speak' }), obey: ({ text }) => obeyed.push(text) })
  await pairPhone()
})
// Unpairing needs the mock for its last call, so the mocks are restored at the end.
afterEach(async () => {
  disconnect()
  await unpairPhone()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** The disk answers in its own time. */
async function pass(seconds: number): Promise<void> {
  for (let i = 0; i < 10 * seconds; i++) {
    await vi.advanceTimersByTimeAsync(100)
    await new Promise((resolve) => requestAnimationFrame(resolve))
  }
}

/** However long the disk takes on a busy computer. */
async function passUntilObeyed(count: number): Promise<void> {
  // Has no limit of its own; if a message never comes, the test runner's timeout ends it.
  while (obeyed.length < count) await pass(0.1)
}

const say = (id: number, text: string): RemoteMessage => ({ id, kind: 'cmd', text })

test('what the phone asks for is done once, also when the network was lost on the way', async () => {
  waiting = [say(1, 'pause')]
  await passUntilObeyed(1)
  // The service has message 2 but its reply doesn't arrive, so the acknowledgement stays at 1.
  // Once the network is back, 2 and 3 come together and are obeyed in order.
  network = 'reply lost'
  waiting.push(say(2, 'next'))
  await pass(2)
  network = 'off'
  waiting.push(say(3, 'skip'))
  await pass(10)
  expect(obeyed).toEqual(['pause'])
  network = 'on'
  await passUntilObeyed(3)
  await pass(3)
  expect(obeyed).toEqual(['pause', 'next', 'skip'])
  expect(syncs().at(-1)).toMatchObject({ ack: 3, state: { stage: true, phase: 'speak' } })
})

test('a lesson is opened from afar; without a stage its commands are dropped', async () => {
  const opened = vi.fn()
  whenPhoneOpens(opened)
  disconnect()
  waiting = [say(1, 'next'), { id: 2, kind: 'open', text: 'bai-1' }]
  await pass(4)
  expect(opened.mock.calls).toEqual([['bai-1']])
  expect(obeyed).toEqual([])
})

test('of two open windows one alone hears the phone: the one that shows a lesson', async () => {
  await pass(1)
  // Another window begins a lesson.
  let close = () => {}
  const other = new Promise<void>((resolve) => {
    close = resolve
  })
  // Stealing the lock takes the turn from this page, as another window would. Waiting for it to be
  // granted makes sure the count below starts after the loss.
  const had = new Promise((resolve) => {
    navigator.locks.request(TURN, { steal: true }, () => {
      resolve(null)
      return other
    })
  })
  await had
  // Lets an exchange already on its way finish before counting.
  await pass(2)
  const count = syncs().length
  await pass(3)
  expect(syncs()).toHaveLength(count)
  close()
  await pass(2)
  expect(syncs().length).toBeGreaterThan(count)
})

test('a new code closes the old pairing, and nothing is sent after leaving', async () => {
  const [{ body }] = sent.filter(({ action }) => action === 'live-open')
  expect(body).toEqual({ title: '', who: 'thay' })
  const before = pairings
  await pairPhone()
  expect(sent.find(({ action }) => action === 'live-close')?.body).toEqual({ s: `s${before}` })
  await pass(1)
  await unpairPhone()
  const count = sent.length
  // Longer than the pause between two exchanges, with or without a stage, so a timer left running
  // would show.
  await pass(5)
  expect(sent.length).toBe(count)
})
