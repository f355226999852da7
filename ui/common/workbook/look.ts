/** How a cell of a workbook looks. Writing and reading share it, so that a sheet comes back as it went out. */
export interface CellLook {
  bold?: boolean
  italic?: boolean
  underline?: boolean
  /** As "#b91c1c". */
  color?: string
  fill?: string
  align?: 'left' | 'center' | 'right'
  /** A thin line on all four sides. */
  border?: boolean
  /** Long text goes on in a second line. */
  wrap?: boolean
  /** As spreadsheet programs write it, such as "#,##0". */
  format?: string
}

/** Colours the cells of a range by what stands in them; of two that fit, the later one counts. */
export interface ColourRule extends Pick<CellLook, 'fill' | 'color'> {
  range: string
  /** As files name it: `expression`, `cellIs`, `duplicateValues`, `containsText`, `containsBlanks`. */
  type: string
  /** About the first cell of the range. */
  formula?: string
  /** Of `cellIs`. */
  operator?: string
  /** Of `containsText`. */
  text?: string
}

/** The formats of amounts and days, for whoever writes a workbook. */
export const FORMAT = {
  whole: '#,##0',
  decimal: '#,##0.00',
  /** Dots between thousands where nobody chose a format; read back, the number shows itself. */
  grouped: '#,##0;-#,##0',
  groupedDecimal: '#,##0.####',
  money: '#,##0" đ"',
  percent: '0.0%',
  day: 'dd/mm/yyyy',
  /** Keeps the 0 at the front of a phone number. */
  text: '@',
} as const
