import { toBase64 } from '../../common/bytes'
import { centred } from '../../common/html'
import { notify } from '../../common/notice'
import type { PageSetup } from '../../editor/document/types'
import { selectionToHtml } from '../exchange/documentTable'
import type { FormulaEngine } from '../formula/engine'
import { isOneCell } from '../grid/selection'
import { rowsOf } from '../operations/visible'
import type { Box } from '../values/addresses'
import { usedRange } from '../values/sheet'
import { focusSheet } from './desk'
import { work } from './work'

/** The open document behind the screen takes tables and charts, between the margins of its pages. */
let openDocument: { insert: (html: string) => void; page?: PageSetup } = { insert() {} }
export const setDocument = (document: typeof openDocument): void => {
  openDocument = document
}

function insertHtml(html: string): void {
  openDocument.insert(html)
  // The text took the focus with it.
  focusSheet()
}

export function insertChart(svg: string): void {
  const source = `data:image/svg+xml;base64,${toBase64(new TextEncoder().encode(svg))}`
  insertHtml(centred(`<img src="${source}">`))
  notify('Đã chèn biểu đồ vào tài liệu')
}

/** A larger table would keep the document busy for minutes. */
const MOST_CELLS = 6000

const isTooLarge = (rows: readonly number[], { c0, c1 }: Box) => rows.length * (c1 - c0 + 1) > MOST_CELLS

/** What is pasted into documents, here or in Word; a single cell is a word in their text. */
export const copiedTable = (engine: FormulaEngine, rows: readonly number[], box: Box): string | null =>
  isOneCell(engine.sheet, box) || isTooLarge(rows, box)
    ? null
    : selectionToHtml(engine, rows, box, openDocument.page)

/** The selected block, or the whole sheet when one cell is selected. */
export function insertTable(): void {
  const { engine, sheet, box, hidden } = work()
  const used = usedRange(sheet)
  const whole = { r0: 0, c0: 0, r1: Math.max(0, used.rows - 1), c1: Math.max(0, used.cols - 1) }
  const block = isOneCell(sheet, box) ? whole : box
  const rows = rowsOf(block, hidden)
  if (isTooLarge(rows, block)) {
    notify('Vùng này quá lớn cho một tài liệu. Thầy/cô chọn một vùng nhỏ hơn rồi bấm lại.')
    return
  }
  insertHtml(selectionToHtml(engine, rows, block, openDocument.page))
  notify('Đã chèn bảng vào tài liệu')
}
