import { createStore, useStore } from '../../common/store'
import { aiProvider } from '../../shell/AiKeyDialog'
import { platformApi } from '../../shell/platformApi'
import { readWrittenSolution, solutionPrompt, withSolution } from '../ai/solutionPrompt'
import { bankGet } from '../bank'
import type { BankQuestion } from '../record'
import { type BankScreen, isEnglish } from './bankScreen'

interface AiWriter {
  /** The questions whose solutions are being written. */
  writing: ReadonlySet<string>
  /** What the teacher reads about it; empty when there is nothing to say. */
  message: string
  needsKey: boolean
  /** A list of questions is worked through. */
  isBatch: boolean
  isStopping: boolean
}

const writer = createStore<AiWriter>({
  writing: new Set(),
  message: '',
  needsKey: false,
  isBatch: false,
  isStopping: false,
})

export const useAiWriter = <Value>(select: (state: Readonly<AiWriter>) => Value): Value =>
  useStore(writer, select)

export const stopWriting = (): void => writer.set({ isStopping: true })
export const closeAiMessage = (): void => writer.set({ message: '', needsKey: false })

type Outcome = { ok: true } | { ok: false; error: string; needKey?: boolean }

const NO_KEY = 'Chưa có khóa AI. Thầy/cô cần một khóa Gemini (miễn phí) hoặc Claude.'

async function askAi(question: BankQuestion, english: boolean) {
  const reply = await platformApi.aiText!({
    prompt: solutionPrompt(question, english),
    provider: aiProvider(),
    temp: 0.3,
  })
  if (!reply.ok) return { ...reply, error: reply.needKey ? NO_KEY : reply.error || 'AI không trả lời.' }
  const solution = readWrittenSolution(reply.text, question)
  return solution.html ? { ok: true as const, solution } : { ok: false as const, error: 'AI trả về rỗng.' }
}

async function write(bank: BankScreen, id: string): Promise<Outcome> {
  writer.set({ writing: new Set([...writer.get().writing, id]) })
  try {
    const question = (await bankGet([id])).get(id)
    if (!question) return { ok: false, error: 'Câu này không còn trong kho.' }
    const reply = await askAi(question, isEnglish(question, bank.store.get().sets))
    if (!reply.ok) return reply
    const isSaved = await bank.save([id], (now) => withSolution(now, reply.solution))
    if (isSaved) bank.unfold(id, true)
    return isSaved ? { ok: true } : { ok: false, error: 'Chưa lưu được vào Kho đề.' }
  } catch (error) {
    return { ok: false, error: error instanceof Error ? error.message : String(error) }
  } finally {
    const writing = new Set(writer.get().writing)
    writing.delete(id)
    writer.set({ writing })
  }
}

export async function writeSolution(bank: BankScreen, { id }: BankQuestion): Promise<void> {
  const outcome = await write(bank, id)
  writer.set({ message: outcome.ok ? '' : outcome.error, needsKey: !outcome.ok && !!outcome.needKey })
}

/** One after the other; without a key it ends at the first one. */
export async function writeSolutions(bank: BankScreen, questions: readonly BankQuestion[]): Promise<void> {
  writer.set({ isBatch: true, isStopping: false, needsKey: false })
  let done = 0
  let error = ''
  for (const [i, { id }] of questions.entries()) {
    if (writer.get().isStopping) break
    writer.set({ message: `AI đang viết lời giải ${i + 1}/${questions.length}…` })
    const outcome = await write(bank, id)
    if (outcome.ok) done++
    else error = ` Lỗi: ${outcome.error}`
    if (!outcome.ok && outcome.needKey) {
      writer.set({ needsKey: true })
      break
    }
  }
  const review = done ? ' Thầy/cô xem lại lời giải AI viết trước khi phát cho học sinh.' : ''
  writer.set({
    isBatch: false,
    message: `AI đã viết lời giải cho ${done}/${questions.length} câu.${error}${review}`,
  })
}
