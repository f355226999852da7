import type { ReactNode } from 'react'
import type { Place } from '../ink/boardData'
import type { Ink } from '../ink/gestures'

/** The drawing surface of a place, with what is written on inside it. */
export type SurfaceAt = (
  place: Place,
  look: { className: string; ink?: Ink },
  children?: ReactNode,
) => ReactNode
