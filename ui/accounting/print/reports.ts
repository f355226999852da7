import { centred, escapeHtml } from '../../common/html'
import { formatNumber } from '../../common/numbers'
import { buildXlsx, type Cell, type Sheet } from '../../common/workbook/buildXlsx'
import { FORMAT } from '../../common/workbook/look'
import type { EditorHtml, PageSetup } from '../../editor/document/types'
import {
  atRight,
  besideEachOther,
  bold,
  formTitle,
  italic,
  linedTable,
  paragraph,
} from '../../office/forms/blocks'
import { blank } from '../../office/forms/lines'
import { WIDE_PAGE } from '../../office/forms/template'
import { money } from '../books/actions'
import type { AcctBook } from '../books/types'
import type { AcctReport, ReportCell, ReportColumn } from '../reports/report'
import { firmHead } from './unit'

const widthOf = ({ w, kind }: ReportColumn): number => w ?? (kind ? 14 : 12)

const PAGE_WIDTH = 703

/** Wide books have small letters, so that amounts stay in one line. */
export function reportPage({ cols }: AcctReport): Partial<PageSetup> {
  const width = cols.reduce((sum, column) => sum + widthOf(column), 0)
  return { ...WIDE_PAGE, fontPt: width > 135 ? 8 : width > 115 ? 9 : width > 95 ? 10 : 11 }
}

/** Statements show losses in brackets. */
const isStatement = ({ form }: AcctReport) => /B0/.test(form ?? '')

function cellHtml(report: AcctReport, cell: ReportCell, { kind }: ReportColumn): EditorHtml {
  if (cell === undefined || cell === '') return ''
  if (typeof cell === 'string') return escapeHtml(cell)
  if (kind === 'qty') return formatNumber(cell, 2)
  return cell < 0 && isStatement(report) ? `(${money(-cell)})` : money(cell)
}

const signature = (title: string, note: string, name: string): EditorHtml =>
  `${centred(bold(title)) + centred(italic(note))}<p></p><p></p>${centred(escapeHtml(name))}`

export function reportHtml(book: AcctBook, report: AcctReport): EditorHtml {
  const { form = '', title, sub, cols, rows, note } = report
  const { preparer, chief, director, startDate } = book.company
  const total = cols.reduce((sum, column) => sum + widthOf(column), 0)
  const columns = cols.map((column) => ({
    title: column.h,
    align: column.kind ? ('right' as const) : undefined,
    share: Math.round((widthOf(column) / total) * PAGE_WIDTH),
  }))
  const isBook = /S\d/.test(form)
  const [year, month, day] = startDate.split('-')
  return [
    form ? firmHead(book, form) : firmHead(book, '', 'Phần mềm Tesselo Editor'),
    formTitle(title),
    centred(italic(sub)),
    atRight(italic('Đơn vị tính: đồng')),
    linedTable(
      columns,
      rows.map(({ c, b }) =>
        cols.map((column, i) => {
          const html = cellHtml(report, c[i], column)
          return b && html ? `<strong>${html}</strong>` : html
        }),
      ),
    ),
    note ? paragraph(italic(note)) : '',
    isBook
      ? paragraph(`- Sổ này có ${blank(2)} trang, đánh số từ trang 01 đến trang ${blank(2)}`) +
        paragraph(`- Ngày mở sổ: ${day}/${month}/${year}`)
      : '',
    atRight(italic(`${blank(2)}, ngày ${blank(2)} tháng ${blank(2)} năm 20${blank(2)}`)),
    besideEachOther([
      signature('Người lập biểu', '(Ký, họ tên)', preparer),
      signature('Kế toán trưởng', '(Ký, họ tên)', chief),
      signature('Người đại diện theo pháp luật', '(Ký, họ tên, đóng dấu)', director),
    ]),
  ].join('')
}

const TITLE_ROWS = 4

function sheetOf(book: AcctBook, { title, sub, cols, rows, note }: AcctReport): Sheet {
  const cell = (value: ReportCell, column: ReportColumn, bold?: boolean): Cell =>
    typeof value === 'number'
      ? { value, look: { bold, format: column.kind === 'qty' ? FORMAT.decimal : FORMAT.whole } }
      : { value: value ?? '', look: bold ? { bold } : undefined }
  return {
    name: title,
    head: TITLE_ROWS + 1,
    widths: cols.map(({ w, kind }) => w ?? (kind ? 16 : 14)),
    rows: [
      [book.company.name],
      [{ value: title, look: { bold: true } }],
      [sub],
      [],
      cols.map(({ h }) => h),
      ...rows.map(({ c, b }) => cols.map((column, i) => cell(c[i], column, b))),
      ...(note ? [[], [note]] : []),
    ],
  }
}

/** One sheet for each report. */
export const reportsToXlsx = (
  book: AcctBook,
  reports: readonly AcctReport[],
): Promise<Uint8Array<ArrayBuffer>> => buildXlsx(reports.map((report) => sheetOf(book, report)))
