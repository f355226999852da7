import { useRef } from 'react'

const STEPS = 60

interface Step<T> {
  was: T
  /** What was seen when it was changed. */
  at: number
}

interface Steps<T> {
  /** What they belong to, such as the open document. */
  owner: unknown
  past: readonly Step<T>[]
  future: readonly T[]
  /** Names the gesture or typed text that made the last change, while it goes on. */
  gesture?: string
}

export interface Undo<T> {
  /** With the name of a gesture, changes that follow each other are one step. */
  change: (change: (now: T) => T, gesture?: string) => void
  /** What comes next is a step of its own. */
  settle: () => void
  /** Answers what was seen when the change was made. */
  undo?: () => number
  redo?: () => void
}

/**
 * The way back through what a value was. It is read when it is changed: others may change it too. `place` tells what
 * of it is seen.
 */
export function useUndo<T>(
  read: () => T,
  write: (next: T) => void,
  owner: unknown,
  place = () => 0,
): Undo<T> {
  const steps = useRef<Steps<T>>({ owner, past: [], future: [] })
  if (steps.current.owner !== owner) steps.current = { owner, past: [], future: [] }
  const { past, future } = steps.current
  const go = (next: T, from: readonly Step<T>[], to: readonly T[], gesture?: string) => {
    steps.current = { owner, past: from, future: to, gesture }
    write(next)
  }
  return {
    change(change, gesture) {
      const now = read()
      const next = change(now)
      if (next === now) return
      const { past: before, gesture: going } = steps.current
      const goesOn = gesture !== undefined && gesture === going
      go(next, goesOn ? before : [...before.slice(1 - STEPS), { was: now, at: place() }], [], gesture)
    },
    settle() {
      steps.current.gesture = undefined
    },
    undo: past.length
      ? () => {
          const { was, at } = past.at(-1)!
          go(was, past.slice(0, -1), [read(), ...future])
          return at
        }
      : undefined,
    redo: future.length
      ? () => go(future[0], [...past, { was: read(), at: place() }], future.slice(1))
      : undefined,
  }
}
