import { useStore } from '../../common/store'
import type { LiveBoardData } from '../ink/boardData'
import { useUndo } from '../undo'
import type { TaughtDocument } from './taughtDocument'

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
  const { change, undo, redo } = useUndo(
    () => state.get().live,
    (live) => state.set({ live, changed: true }),
    opened,
  )
  return { data, change: (next, gesture) => change(() => next, gesture), undo, redo }
}
