import '../../editor/page/fonts.css'
import { expect, test } from 'vitest'
import { busyFirm } from '../books/testFirm'
import { journalReport, ledgerReport, stockReport } from '../reports/books'
import { trialBalanceReport } from '../reports/statements'
import { vatReport } from '../reports/vat'
import { reportDocument } from './reports'

test('on paper no date and no amount breaks, and no table is wider than the page', async () => {
  for (const weight of ['', 'bold ']) await document.fonts.load(`${weight}10pt "Times New Roman"`)
  const book = busyFirm(5, 300)
  const year = { from: '2025-01-01', to: '2025-12-31' }
  const pen = new OffscreenCanvas(1, 1).getContext('2d')!
  for (const report of [
    journalReport(book, year),
    ledgerReport(book, { account: '112' }, year),
    stockReport(book, year),
    trialBalanceReport(book, year),
    vatReport(book, year),
  ]) {
    const { html, page } = reportDocument(book, report)
    const table = new DOMParser().parseFromString(html, 'text/html').querySelector('table:not(.plain)')!
    const cells = [...table.querySelectorAll('td, th')]
    const widthOf = (cell: Element) => Number(cell.getAttribute('colwidth'))
    const total = cells.slice(0, report.cols.length).reduce((sum, cell) => sum + widthOf(cell), 0)
    expect(total).toBeLessThanOrEqual(710)
    const broken = cells.filter((cell) => {
      pen.font = `${cell.querySelector('strong') ? 'bold ' : ''}${page.fontPt}pt "Times New Roman"`
      const words = cell.textContent!.split(' ').map((word) => pen.measureText(word).width)
      return Math.max(...words) > widthOf(cell) - 11.4
    })
    expect(broken.map((cell) => `${report.id}: ${cell.textContent}`)).toEqual([])
  }
})
