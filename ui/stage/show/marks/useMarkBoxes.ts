import { type RefObject, useLayoutEffect, useState } from 'react'
import type { StageMark } from '../board'
import { findText } from './findText'
import type { Box } from './markerPath'

/** A mark with the place of its text on the question or the board. */
export interface PlacedMark extends StageMark {
  box: Box
  on: 'question' | 'board'
  /** To the right of it on its sheet. */
  room: number
}

/** Where the text lies on its sheet; of a text that breaks, its first line. */
export function boxOf(
  ranges: readonly Range[],
  sheet: Element,
  scale: number,
): { box: Box; room: number } | null {
  const pieces = ranges.flatMap((range) => {
    // The parts of a fraction stand in one line.
    const formula = range.startContainer.parentElement!.closest('.katex-base')?.getBoundingClientRect()
    return [...range.getClientRects()]
      .filter(({ width }) => width > 0)
      .map((rect) => ({ rect, line: formula ?? rect }))
  })
  if (!pieces.length) return null
  const { top, bottom, height } = pieces[0].line
  const rects = pieces
    .filter(
      ({ line }) =>
        Math.min(line.bottom, bottom) - Math.max(line.top, top) > 0.4 * Math.min(line.height, height),
    )
    .map(({ rect }) => rect)
  const origin = sheet.getBoundingClientRect()
  const [x, y] = [Math.min(...rects.map(({ left }) => left)), Math.min(...rects.map(({ top }) => top))]
  const end = Math.max(...rects.map(({ right }) => right))
  const box = {
    x: (x - origin.left) / scale,
    y: (y - origin.top) / scale,
    w: (end - x) / scale,
    h: (Math.max(...rects.map(({ bottom }) => bottom)) - y) / scale,
  }
  return { box, room: (origin.right - end) / scale }
}

function lastLine(board: Element): Range[] {
  const line = [...board.querySelectorAll('.stage-line > span')].at(-1)
  const range = document.createRange()
  if (line) range.selectNodeContents(line)
  return line ? [range] : []
}

function place(
  mark: StageMark,
  question: Element | null,
  board: Element | null,
  scale: number,
): PlacedMark[] {
  const { t, w } = mark
  const sheets = [
    w !== 'de' && ([board, 'board'] as const),
    w !== 'bang' && ([question, 'question'] as const),
  ]
  for (const [sheet, on] of sheets.filter((one) => one !== false)) {
    const found = sheet && findText(sheet, t, w !== 'de')
    const place = found && boxOf(found, sheet, scale)
    if (place) return [{ ...mark, ...place, on }]
  }
  const place = board && w !== 'de' && boxOf(lastLine(board), board, scale)
  return place ? [{ ...mark, ...place, on: 'board' }] : []
}

type Sheet = RefObject<HTMLElement | null>

/** The marks with their places, which follow whenever letters change their size. */
export function useMarkBoxes(
  marks: readonly StageMark[],
  question: Sheet,
  board: Sheet,
  scale: number,
): PlacedMark[] {
  const [placed, setPlaced] = useState<PlacedMark[]>([])
  useLayoutEffect(() => {
    const measure = () =>
      setPlaced(marks.flatMap((mark) => place(mark, question.current, board.current, scale)))
    measure()
    if (!marks.length) return
    let frame = 0
    const observer = new ResizeObserver(() => {
      cancelAnimationFrame(frame)
      frame = requestAnimationFrame(measure)
    })
    const sheets = [question.current, board.current].filter((sheet) => sheet !== null)
    for (const sheet of sheets)
      for (const text of [sheet, ...sheet.querySelectorAll('.question-html')]) observer.observe(text)
    return () => {
      observer.disconnect()
      cancelAnimationFrame(frame)
    }
  }, [marks, question, board, scale])
  return placed
}
