import type { ReactNode } from 'react'
import type { Place } from '../ink/boardData'

/** The drawing surface of a place, with what is written on inside it. `share` is its part of the board's width: ink and letters are as large on it as beside it. */
export type SurfaceAt = (
  place: Place,
  look: { className: string; share?: number },
  children?: ReactNode,
) => ReactNode
