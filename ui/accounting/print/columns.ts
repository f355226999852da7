import type { ReportColumn } from '../reports/report'

/** Between the margins of a wide page, in pixels. */
export const PAGE_WIDTH = 703
/** What a cell has at its sides, with its line. */
const PADDING = 12
/** In points: the largest that fits is taken. */
const SIZES = [11, 10, 9, 8, 7]
/** Names and descriptions have room for some words, in sizes of their letters. */
const WORDS = 13

/** How wide a word is, in sizes of its letters. */
function breadth(word: string): number {
  let width = 0
  for (const sign of word) width += /[.,/:()-]/.test(sign) ? 0.3 : /\p{Lu}/u.test(sign) ? 0.82 : 0.5
  return width
}

const wishOf = ({ w, kind }: ReportColumn): number => w ?? (kind ? 14 : 12)

export interface PrintedColumns {
  fontPt: number
  /** In pixels. */
  widths: readonly number[]
}

/** Dates and amounts never break; beyond that each column has its share of the page. */
export function printedColumns(
  cols: readonly ReportColumn[],
  rows: readonly (readonly string[])[],
): PrintedColumns {
  const sum = (values: readonly number[]) => values.reduce((all, value) => all + value, 0)
  const longest = cols.map((column, i) => {
    let width = wishOf(column) > 25 ? WORDS : 0
    for (const text of [column.h, ...rows.map((cells) => cells[i])])
      for (const word of text.split(' ')) width = Math.max(width, breadth(word))
    return width
  })
  const leastIn = (points: number) => longest.map((width) => (width * points * 4) / 3 + PADDING)
  const fontPt = SIZES.find((points) => sum(leastIn(points)) <= PAGE_WIDTH) ?? SIZES.at(-1)!
  const least = leastIn(fontPt)
  const share = PAGE_WIDTH / sum(cols.map(wishOf))
  const lacking = cols.map((column, i) => Math.max(0, wishOf(column) * share - least[i]))
  const part = Math.max(0, PAGE_WIDTH - sum(least)) / (sum(lacking) || 1)
  return { fontPt, widths: least.map((width, i) => Math.floor(width + lacking[i] * part)) }
}
