import { createStore, type Store } from '../common/store'
import type { SimResult } from './simulation'
import { latexToSpokenVietnamese } from './spoken'

export interface GameState {
  phase: 'load' | 'ask' | 'guess' | 'run' | 'end'
  /** Seconds that the class still has to guess. */
  left: number
}

interface Playing {
  question: string
  /** Seconds to guess in. */
  sec: number
  speak: (text: string) => Promise<unknown>
  run: () => void
  /** Called once, however the game ends. */
  onDone: () => void
}

export interface GuessGame {
  state: Store<GameState>
  /** The page is there. */
  begin(): void
  /** The run has shown the answer. */
  tell(result: SimResult | undefined, nearest: string): void
  /** The page has failed: the lesson goes on without it. */
  fail(): void
  runNow(): void
  finish(): void
  /** Nothing comes afterwards. */
  close(): void
}

const SHORTEST_SEC = 5
const BEFORE_RUN_MS = 300
const RESULT_MS = 900
const LAST_MS = 1000
const FAULT_MS = 2500

/** The co-teacher asks, the class guesses, the simulation answers. Whatever comes late finds the game over. */
export function createGuessGame({ question, sec, speak, run, onDone }: Playing): GuessGame {
  const state = createStore<GameState>({ phase: 'load', left: 0 })
  let timer = 0
  let isOver = false
  const say = (text: string) => speak(latexToSpokenVietnamese(text))
  const is = (phase: GameState['phase']) => !isOver && state.get().phase === phase
  const after = (ms: number, act: () => void) => {
    clearTimeout(timer)
    timer = window.setTimeout(act, ms)
  }

  function finish(): void {
    if (isOver) return
    isOver = true
    clearTimeout(timer)
    onDone()
  }

  function runNow(): void {
    if (!is('ask') && !is('guess')) return
    state.set({ phase: 'run', left: 0 })
    after(BEFORE_RUN_MS, run)
  }

  function countDown(): void {
    const ends = performance.now() + 1000 * Math.max(SHORTEST_SEC, sec)
    const tick = () => {
      const left = Math.ceil((ends - performance.now()) / 1000)
      if (left <= 0) return runNow()
      state.set({ phase: 'guess', left })
      after(ends - performance.now() - 1000 * (left - 1), tick)
    }
    tick()
  }

  return {
    state,
    async begin() {
      if (!is('load')) return
      state.set({ phase: 'ask' })
      if (question) await say(`Cả nhà xem mô phỏng và đoán thử nhé. ${question} Bình luận con số của em đi!`)
      if (is('ask')) countDown()
    },
    tell(result, nearest) {
      if (!is('run')) return
      state.set({ phase: 'end' })
      const praise = nearest && `Chúc mừng ${nearest} đã đoán gần đúng nhất! `
      const words = `${result?.text ? `${result.text}. ` : ''}${praise}Giờ mình cùng giải bằng toán nhé.`
      after(RESULT_MS, () => say(words).finally(() => after(LAST_MS, finish)))
    },
    fail() {
      if (isOver || is('end')) return
      state.set({ phase: 'end' })
      after(FAULT_MS, finish)
    },
    runNow,
    finish,
    close() {
      isOver = true
      clearTimeout(timer)
    },
  }
}
