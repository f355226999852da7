/** An answer sheet is known by its numbers of questions: multiple choice, true or false, short answer. */
export interface OmrLayout {
  n1: number
  n2: number
  n3: number
}

export const LAYOUT_LIMITS: OmrLayout = { n1: 40, n2: 8, n3: 6 }
export const DEFAULT_LAYOUT: OmrLayout = LAYOUT_LIMITS

export const SHEET_PRESETS: readonly { id: string; name: string; cfg: OmrLayout }[] = [
  { id: 'tn-toan', name: 'Thi tốt nghiệp – Toán (12 · 4 · 6)', cfg: { n1: 12, n2: 4, n3: 6 } },
  { id: 'tn-khtn', name: 'Thi tốt nghiệp – Lý, Hóa, Sinh (18 · 4 · 6)', cfg: { n1: 18, n2: 4, n3: 6 } },
  {
    id: 'tn-khac',
    name: 'Thi tốt nghiệp – Sử, Địa, KTPL, Tin, CN (24 · 4 · 0)',
    cfg: { n1: 24, n2: 4, n3: 0 },
  },
  { id: 'full', name: 'Phiếu đầy đủ của Bộ (40 · 8 · 6)', cfg: DEFAULT_LAYOUT },
]

const clamp = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max)

/** A valid layout from any record. */
export function clampLayout(layout: Partial<Record<keyof OmrLayout, unknown>>): OmrLayout {
  const count = (key: keyof OmrLayout) => clamp(Number(layout[key]) | 0, 0, LAYOUT_LIMITS[key])
  return { n1: count('n1'), n2: count('n2'), n3: count('n3') }
}

// Everything below is in millimetres on an A4 page. Printed sheets are read by these places, so they never change.

export interface Point {
  x: number
  y: number
}

export interface Box extends Point {
  w: number
  h: number
}

/** Black squares by which a photographed sheet is straightened, by their centres. */
export const CORNER_MARKS = {
  tl: { x: 14, y: 14 },
  tr: { x: 196, y: 14 },
  bl: { x: 14, y: 283 },
  br: { x: 196, y: 283 },
  ml: { x: 14, y: 148.5 },
  mr: { x: 196, y: 148.5 },
} satisfies Record<string, Point>
export const CORNER_SIZE = 7

/** Tells the top left corner from the others. */
export const ORIENTATION_MARK: Point = { x: 25.5, y: 14 }
export const ORIENTATION_SIZE = 4

/** Around the handwritten name. */
export const NAME_BOX: Box = { x: 22, y: 31, w: 98, h: 9 }

export const STRIP_Y = 283
export const STRIP_SIZE = 3.6
export const stripCellX = (i: number): number => 32 + 6 * i

const STRIP_FIELDS = [1, 2, 6, 4, 4, 4, 1]
const STRIP_VERSION = 1
const layoutCheck = ({ n1, n2, n3 }: OmrLayout) => (n1 + 3 * n2 + 7 * n3 + 5) % 16

/** The layout as the 22 cells of the strip at the foot of the sheet, 1 for black. */
export function encodeLayoutCode(layout: OmrLayout): number[] {
  const { n1, n2, n3 } = clampLayout(layout)
  const values = [1, STRIP_VERSION, n1, n2, n3, layoutCheck({ n1, n2, n3 }), 1]
  return values.flatMap((value, i) => [...value.toString(2).padStart(STRIP_FIELDS[i], '0')].map(Number))
}

/** The layout that a strip names; null when it was misread. */
export function decodeLayoutCode(cells: readonly number[]): OmrLayout | null {
  if (cells.length !== 22) return null
  let at = 0
  const [start, version, n1, n2, n3, check, stop] = STRIP_FIELDS.map((bits) => {
    at += bits
    return Number.parseInt(cells.slice(at - bits, at).join(''), 2)
  })
  const layout = { n1, n2, n3 }
  const isValid =
    start === 1 &&
    stop === 1 &&
    version === STRIP_VERSION &&
    n1 <= LAYOUT_LIMITS.n1 &&
    n2 <= LAYOUT_LIMITS.n2 &&
    n3 <= LAYOUT_LIMITS.n3 &&
    check === layoutCheck(layout) &&
    n1 + n2 + n3 > 0
  return isValid ? layout : null
}
