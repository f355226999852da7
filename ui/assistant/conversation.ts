import { reasonOf } from '../common/reason'
import { createStore } from '../common/store'
import { readJsonSetting, writeJsonSetting } from '../shell/settings'
import type { AssistantAction, AssistantCard } from './card'

/** A question with its answer, and what came of its last deed. */
export interface Exchange {
  id: number
  question: string
  /** Missing while it's being worked out. */
  card?: AssistantCard
  isBusy?: boolean
  done?: { text: string; isFailed: boolean }
}

/** What was said since the program was opened; it's there again with the panel. */
export const conversation = createStore<{ exchanges: readonly Exchange[] }>({ exchanges: [] })

const MOST_EXCHANGES = 20
let last = 0

function change(id: number, patch: Partial<Exchange>): void {
  const exchanges = conversation.get().exchanges.map((one) => (one.id === id ? { ...one, ...patch } : one))
  conversation.set({ exchanges })
}

/** Answers a question; what the card does at once is left to the caller. */
export async function askAssistant(
  question: string,
  answer: (question: string) => Promise<AssistantCard>,
): Promise<Exchange> {
  const asked: Exchange = { id: ++last, question }
  conversation.set({ exchanges: [...conversation.get().exchanges.slice(1 - MOST_EXCHANGES), asked] })
  const card = await answer(question)
  change(asked.id, { card })
  return { ...asked, card }
}

/** Does something for a question, and tells there and here what came of it. */
export async function doFor(
  id: number,
  action: AssistantAction,
  run: (action: AssistantAction) => Promise<string>,
): Promise<NonNullable<Exchange['done']>> {
  change(id, { isBusy: true, done: undefined })
  const done = await run(action).then(
    (text) => ({ text, isFailed: false }),
    (error) => ({ text: reasonOf(error, 'Chưa làm được việc này. Thầy/cô thử lại sau.'), isFailed: true }),
  )
  change(id, { isBusy: false, done })
  return done
}

const HISTORY = 'qor.brainHist'
const MOST_QUESTIONS = 30

/** The last questions, the newest first, also of earlier days. */
export const askedBefore = (): string[] =>
  readJsonSetting(HISTORY, (stored) =>
    Array.isArray(stored) ? stored.filter((one) => typeof one === 'string').slice(0, MOST_QUESTIONS) : [],
  )

export const rememberQuestion = (question: string): boolean =>
  writeJsonSetting(
    HISTORY,
    [question, ...askedBefore().filter((one) => one !== question)].slice(0, MOST_QUESTIONS),
  )
