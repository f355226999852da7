import { createStore, useStore } from '../../common/store'
import { recordingNow } from '../../recorder/now'
import { callExamApi, type ServiceReply } from '../../service/callExamApi'
import type { RemoteMessage } from '../../service/remoteActions'
import { readSetting, writeSetting } from '../../shell/settings'
import { teacherSettings } from '../compose/teacherSettings'
import { listSavedLessons, type SavedLesson } from '../lessons/lessonStore'
import { openFromPhone, PAIRING } from './opening'
import { readStreamKeys, takeStreamKey } from './streamKeys'
import { isOurTurn, takeTurn } from './turn'

/** The last message that was taken. Messages count as taken before anything is done: none is done twice. */
const TAKEN = 'qor.remote.ack'

interface RemoteState {
  isPaired: boolean
  isPhoneOn: boolean
}

const remote = createStore<RemoteState>({ isPaired: !!readSetting(PAIRING), isPhoneOn: false })
export const useRemote = (): RemoteState => useStore(remote, (all) => all)

/** The stage as the phone sees and steers it. */
export interface StageLink {
  snapshot: () => object
  obey: (message: RemoteMessage) => unknown
}

let stage: StageLink | null = null

const AT_ONCE_MS = 300
const ON_STAGE_MS = 1000
const RESTING_MS = 3000
const PHONE_ON_S = 20
const MOST_LESSONS = 40
const LESSONS_MS = 20_000

let timer = 0
let isAsking = false

function syncIn(ms: number): void {
  clearTimeout(timer)
  timer = window.setTimeout(sync, ms)
}

let lessons: object[] = []
let lessonsRead = Number.NEGATIVE_INFINITY

const summaryOf = ({ id, title, at, who, mode, lesson, chunks }: SavedLesson) => ({
  id,
  title,
  at,
  who: who ?? 'thay',
  nq: lesson.qs.length,
  ready: mode === 'windows' || chunks.length > 0,
})

/** While a lesson is given nobody waits for the disk. */
async function readLessons(): Promise<void> {
  if (performance.now() < lessonsRead + LESSONS_MS || (stage && lessons.length)) return
  lessonsRead = performance.now()
  const saved = await listSavedLessons().catch(() => null)
  if (saved) lessons = saved.slice(0, MOST_LESSONS).map(summaryOf)
}

function take(messages: readonly RemoteMessage[], taken: number): void {
  const fresh = messages.filter(({ id }) => id > taken)
  if (!fresh.length) return
  writeSetting(TAKEN, String(Math.max(...fresh.map(({ id }) => id))))
  for (const message of fresh)
    try {
      if (message.kind === 'open') openFromPhone(message.text)
      else if (message.kind === 'livekey') takeStreamKey(message.text).catch(console.error)
      else stage?.obey(message)
    } catch (error) {
      console.error(error)
    }
}

function forget(): void {
  clearTimeout(timer)
  writeSetting(PAIRING, null)
  writeSetting(TAKEN, null)
  remote.set({ isPaired: false, isPhoneOn: false })
}

/** Tells the phone how it stands, and hears what it wants; one exchange at a time. */
async function sync(): Promise<void> {
  const s = readSetting(PAIRING)
  if (!s || isAsking) return
  if (!isOurTurn()) {
    remote.set({ isPhoneOn: false })
    return takeTurn(false, () => syncIn(0))
  }
  isAsking = true
  await readLessons()
  const taken = Number(readSetting(TAKEN) ?? 0)
  const state = {
    pc: true,
    who: teacherSettings().who,
    lessons,
    stage: stage !== null,
    rec: recordingNow.get(),
    keys: await readStreamKeys(),
    ...stage?.snapshot(),
  }
  const reply = await callExamApi('live-sync', { s, state, ack: taken }).catch(
    (): ServiceReply<'live-sync'> => ({ ok: false, error: '' }),
  )
  isAsking = false
  // It may have been paired anew or not at all meanwhile.
  if (readSetting(PAIRING) !== s) return syncIn(AT_ONCE_MS)
  if (reply.ok) {
    const { phone, now, msgs } = reply
    remote.set({ isPaired: true, isPhoneOn: phone > 0 && now - phone < PHONE_ON_S })
    take(msgs, taken)
  } else if (reply.error.includes('đã đóng')) return forget()
  syncIn(stage ? ON_STAGE_MS : RESTING_MS)
}

// The phone shows at once what it has asked for.
recordingNow.subscribe(() => syncIn(AT_ONCE_MS))

/** Goes on with the pairing of another day. */
export const startRemote = (): void => syncIn(0)

/** The phone steers this stage until the answer is called. */
export function connectStage(link: StageLink): () => void {
  stage = link
  // The window that shows a lesson is the one to steer.
  takeTurn(true, () => syncIn(0))
  syncIn(AT_ONCE_MS)
  return () => {
    if (stage !== link) return
    stage = null
    syncIn(AT_ONCE_MS)
  }
}

/** A new code; whoever had the old one steers nothing any more. */
export async function pairPhone(): Promise<{ url: string } | { error: string }> {
  const before = readSetting(PAIRING)
  const reply = await callExamApi('live-open', { title: '', who: teacherSettings().who })
  if (!reply.ok) return { error: reply.error || 'Không tạo được mã điều khiển.' }
  writeSetting(PAIRING, reply.s)
  writeSetting(TAKEN, '0')
  remote.set({ isPaired: true, isPhoneOn: false })
  lessonsRead = Number.NEGATIVE_INFINITY
  takeTurn(true, () => syncIn(0))
  syncIn(0)
  if (before) void callExamApi('live-close', { s: before })
  return { url: reply.url }
}

/** This computer stops at once, whether or not the service can be told. */
export async function unpairPhone(): Promise<void> {
  const s = readSetting(PAIRING)
  forget()
  if (s) await callExamApi('live-close', { s })
}
