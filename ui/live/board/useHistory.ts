import { useRef } from 'react'
import { useStore } from '../../common/store'
import type { LiveBoardData } from '../ink/boardData'
import type { TaughtDocument } from './taughtDocument'

const STEPS = 60

interface Steps {
  /** The document that they belong to. */
  opened: number
  past: LiveBoardData[]
  future: LiveBoardData[]
  /** The gesture that made the last change, while it goes on. */
  gesture?: string
}

export interface BoardHistory {
  data: LiveBoardData
  /** With the name of a gesture, changes that follow each other are one step. */
  change: (data: LiveBoardData, gesture?: string) => void
  undo?: () => void
  redo?: () => void
}

/** What is on the board, and the way back. */
export function useHistory({ state }: TaughtDocument): BoardHistory {
  const data = useStore(state, ({ live }) => live)
  const opened = useStore(state, (now) => now.opened)
  const steps = useRef<Steps>({ opened, past: [], future: [] })
  if (steps.current.opened !== opened) steps.current = { opened, past: [], future: [] }
  const { past, future, gesture: going } = steps.current

  const go = (next: LiveBoardData, way: Partial<Steps>) => {
    steps.current = { opened, past, future, ...way }
    state.set({ live: next, changed: true })
  }
  return {
    data,
    change(next, gesture) {
      const isSame = gesture !== undefined && gesture === going
      go(next, { past: isSame ? past : [...past.slice(-STEPS), data], future: [], gesture })
    },
    undo: past.length
      ? () => go(past.at(-1)!, { past: past.slice(0, -1), future: [data, ...future] })
      : undefined,
    redo: future.length ? () => go(future[0], { past: [...past, data], future: future.slice(1) }) : undefined,
  }
}
