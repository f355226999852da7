import { type RefObject, useLayoutEffect } from 'react'
import { type Frame, LETTERS_HEIGHT, NUMBERS_WIDTH } from './geometry'
import type { SheetSelection } from './selection'

/** Scrolls to the cell that the selection has moved to, and no more than it needs. */
export function useKeptInView(
  grid: RefObject<HTMLDivElement | null>,
  { left, top, width, height }: Frame,
  selection: SheetSelection,
  /** The rows that stay in view cover so much. */
  covered: number,
): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new selection scrolls, not a new width
  useLayoutEffect(() => {
    const frame = grid.current!
    // A whole column or row is seen where it was clicked.
    const isTall =
      selection.r1 - selection.r0 > 0 && height > 0 && selection.r0 === 0 && selection.c0 === selection.c1
    const roomAcross = frame.clientWidth - NUMBERS_WIDTH
    const roomDown = frame.clientHeight - LETTERS_HEIGHT
    if (left < frame.scrollLeft) frame.scrollLeft = left
    else if (left + width > frame.scrollLeft + roomAcross)
      frame.scrollLeft = Math.min(left, left + width - roomAcross)
    if (isTall || top < covered) return
    if (top - covered < frame.scrollTop) frame.scrollTop = top - covered
    else if (top + height > frame.scrollTop + roomDown)
      frame.scrollTop = Math.min(top - covered, top + height - roomDown)
  }, [selection])
}
