/** A rectangle of cells, counted from 0, its ends included. */
export interface Box {
  r0: number
  c0: number
  r1: number
  c1: number
}

/** No spreadsheet program has rows below. */
export const LAST_ROW = 2 ** 20 - 1

/** A for 0, Z for 25, AA for 26. */
export const columnLetters = (column: number): string =>
  column < 0 ? '' : columnLetters(Math.floor(column / 26) - 1) + String.fromCharCode(65 + (column % 26))

export function columnIndex(letters: string): number {
  let index = 0
  for (let i = 0; i < letters.length; i++) index = index * 26 + letters.charCodeAt(i) - 64
  return index - 1
}

/** C5 for row 4, column 2. */
export const cellAddress = (row: number, column: number): string => columnLetters(column) + (row + 1)

/** [4, 2] for C5, c5 and $C$5. */
export function parseCellAddress(address: string): [row: number, column: number] | null {
  const [, letters, digits] = /^\$?([A-Z]+)\$?(\d+)$/.exec(address.toUpperCase()) ?? []
  return letters ? [Number(digits) - 1, columnIndex(letters)] : null
}

export const rangeText = ({ r0, c0, r1, c1 }: Box): string => `${cellAddress(r0, c0)}:${cellAddress(r1, c1)}`

/** The box of "A1:K1", whichever corners are named; of "A1" too. */
export function parseRange(text: string): Box | null {
  const [from, to = from] = text.split(':').map(parseCellAddress)
  return (
    (from &&
      to && {
        r0: Math.min(from[0], to[0]),
        c0: Math.min(from[1], to[1]),
        r1: Math.max(from[0], to[0]),
        c1: Math.max(from[1], to[1]),
      }) ??
    null
  )
}

export const holds = (box: Box, row: number, column: number): boolean =>
  row >= box.r0 && row <= box.r1 && column >= box.c0 && column <= box.c1

export const overlap = (a: Box, b: Box): boolean =>
  a.r0 <= b.r1 && b.r0 <= a.r1 && a.c0 <= b.c1 && b.c0 <= a.c1

export const isSingle = ({ r0, c0, r1, c1 }: Box): boolean => r0 === r1 && c0 === c1
