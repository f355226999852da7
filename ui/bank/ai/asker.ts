import type { AiTextRequest } from '../../../bridge/ai'
import { reasonOf } from '../../common/reason'
import { createStore, type Store } from '../../common/store'
import { platformApi } from '../../shell/platformApi'

export interface Asking {
  isRunning: boolean
  error: string
  needsKey: boolean
}

/** Asks an AI with the teacher's own key, and has it read files. */
export interface Asker {
  store: Store<Asking>
  /** Asks for one part after another until `read` wants no more. */
  run(files: readonly Blob[], prompt: () => string, read: ReadReply): Promise<void>
  /** Takes away whatever answer is still to come. */
  stop(): void
}

/** Answers whether more is to come, or why the reply is of no use. */
type ReadReply = (reply: string, model: string) => boolean | { error: string }

/** What an AI takes along with a question. */
const MAX_BYTES = 14_000_000
const MOST_PARTS = 30

export function createAsker(how: () => Partial<AiTextRequest> = () => ({ pro: true, temp: 0.1 })): Asker {
  const quiet: Asking = { isRunning: false, error: '', needsKey: false }
  const store = createStore(quiet)
  let round = 0

  async function readParts(
    files: readonly Blob[],
    prompt: () => string,
    read: ReadReply,
    isStopped: () => boolean,
  ): Promise<Partial<Asking>> {
    if (files.reduce((sum, { size }) => sum + size, 0) > MAX_BYTES)
      return {
        error:
          'Các file nặng quá 14 MB, AI không nhận. Thầy/cô chọn ít trang hơn mỗi lần, hoặc tự gửi file cho AI như bên cạnh.',
      }
    const content = await Promise.all(
      files.map(async (file) => ({ mime: file.type, data: new Uint8Array(await file.arrayBuffer()) })),
    )
    for (let part = 0; part < MOST_PARTS; part++) {
      const reply = await platformApi.aiText!({ prompt: prompt(), files: content, ...how() })
      if (isStopped()) break
      if (!reply.ok) return { error: reply.error, needsKey: reply.needKey }
      const more = read(reply.text, reply.model)
      if (more instanceof Object) return more
      if (!more) break
    }
    return {}
  }

  return {
    store,
    async run(files, prompt, read) {
      const mine = ++round
      store.set({ ...quiet, isRunning: true })
      const outcome = await readParts(files, prompt, read, () => mine !== round).catch((error) => ({
        error: reasonOf(error, 'AI không trả lời. Thầy/cô thử lại sau ít phút.'),
      }))
      if (mine === round) store.set({ ...quiet, ...outcome })
    },
    stop() {
      round++
      store.set(quiet)
    },
  }
}
