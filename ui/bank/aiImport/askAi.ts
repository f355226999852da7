import { reasonOf } from '../../common/reason'
import { createStore } from '../../common/store'
import { platformApi } from '../../shell/platformApi'
import { buildAiImportPrompt } from '../ai/aiPrompt'
import { elementText, parseHtml } from '../reading/text'
import type { TopicSet } from '../topicSets/topicSets'
import { addReply, aiImport, contextOf } from './aiImport'
import { attachFigures } from './attachFigures'

interface Asking {
  isRunning: boolean
  error: string
  needsKey: boolean
}

const QUIET: Asking = { isRunning: false, error: '', needsKey: false }
export const asking = createStore<Asking>(QUIET)

/** Takes away whatever answer is still to come. */
let round = 0
export function stopAsking(): void {
  round++
  asking.set(QUIET)
}

/** What an AI takes along with a question. */
const MAX_BYTES = 14_000_000
const MOST_PARTS = 30

/** The AI reads the document with the teacher's own key, part after part. */
export async function askAi(sets: readonly TopicSet[]): Promise<void> {
  const mine = ++round
  asking.set({ ...QUIET, isRunning: true })
  const outcome = await readParts(sets, () => mine !== round).catch((error) => ({
    error: reasonOf(error, 'AI không trả lời. Thầy/cô thử lại sau ít phút.'),
  }))
  if (mine === round) asking.set({ ...QUIET, ...outcome })
}

async function readParts(
  sets: readonly TopicSet[],
  isStopped: () => boolean,
): Promise<Partial<Asking> | undefined> {
  const { sources } = aiImport.get()
  if (sources.reduce((sum, { content }) => sum + content.size, 0) > MAX_BYTES)
    return {
      error:
        'Các file nặng quá 14 MB, AI không nhận. Thầy/cô chọn ít trang hơn mỗi lần, hoặc tự gửi file cho AI như bên cạnh.',
    }
  const files = await Promise.all(
    sources.map(async ({ kind, content }) => ({
      mime: kind === 'pdf' ? 'application/pdf' : content.type,
      data: new Uint8Array(await content.arrayBuffer()),
    })),
  )
  for (let part = 0; part < MOST_PARTS; part++) {
    const context = contextOf(aiImport.get(), sets)
    const last = aiImport.get().items.at(-1)
    const after = last && { no: last.no, text: elementText(parseHtml(last.stemHtml)).slice(0, 120) }
    const reply = await platformApi.aiText!({
      prompt: buildAiImportPrompt({ ...context, after }),
      files,
      pro: true,
      temp: 0.1,
    })
    if (isStopped()) return
    if (!reply.ok) return { error: reply.error, needsKey: reply.needKey }
    const { added, next } = addReply(reply.text, context)
    void attachFigures()
    if (!added || !next) return
  }
}
