import type { LessonCalculation } from '../../script/types'
import { mapCalcToken } from './keys'

export interface Press {
  /** Absent when text appears without a key. */
  key?: string
  token: string
  /** What the display gets by it. */
  text: string
  /** Milliseconds after the beginning. */
  at: number
}

const FIRST_MS = 350
const LAST_MS = 200

const pauseAfter = (key: string | undefined) =>
  key === 'SHIFT' || key === 'ALPHA' ? 300 : key && /^\d$/.test(key) ? 230 : 330

/** All presses of a calculation, which ends with its result in any case, and how long they take. */
export function pressesOf({ keys }: Pick<LessonCalculation, 'keys'>): { presses: Press[]; length: number } {
  const tokens = keys.map((token) => token.trim())
  const presses: Press[] = []
  let at = FIRST_MS
  for (const token of tokens.includes('=') ? tokens : [...tokens, '=']) {
    const { keys: own, text } = mapCalcToken(token)
    for (const [i, key] of own.length ? own.entries() : [[0, undefined] as const]) {
      presses.push({ key, token, text: i >= own.length - 1 ? text : '', at })
      at += pauseAfter(key)
    }
  }
  return { presses, length: at + LAST_MS }
}

export interface Display {
  typed: string
  /** LaTeX in place of what was typed. */
  expr: string
  result: string
  pending: '' | 'S' | 'A'
}

const BLANK: Display = { typed: '', expr: '', result: '', pending: '' }

type Shown = Omit<LessonCalculation, 'keys'>

function press(display: Display, { key, token, text }: Press, { expr = '', result }: Shown): Display {
  if (key === 'SHIFT' || key === 'ALPHA') return { ...display, pending: key === 'SHIFT' ? 'S' : 'A' }
  const next = { ...display, pending: '' as const }
  if (key === 'AC') return BLANK
  if (key === 'DEL') return { ...next, typed: next.typed.slice(0, -1) }
  if (token === '=') return { ...next, expr, result }
  if (token === 'SOLVE') return { ...next, result: 'Solve for X' }
  return { ...next, typed: next.typed + text }
}

/** What the display shows after some presses. */
export const displayAfter = (presses: readonly Press[], shown: Shown): Display =>
  presses.reduce((display, one) => press(display, one, shown), BLANK)
