import '../../editor/page/fonts.css'
import { expect, test } from 'vitest'
import { newItem } from '../books/actions'
import { type CashEntry, cashStatement } from '../cash/cashBook'
import { cashReportHtml } from '../cash/slips'
import { journalReport, ledgerReport, stockReport } from '../reports/books'
import { trialBalanceReport } from '../reports/statements'
import { vatReport } from '../reports/vat'
import { busyFirm, enter, firm } from '../testing/firm'
import { reportDocument } from './reports'
import { voucherHtml } from './voucherHtml'

const pen = new OffscreenCanvas(1, 1).getContext('2d')!

/** The texts that don't fit between the lines of a table, and how wide it is. */
function measure(table: Element, fontPt: number): { broken: string[]; width: number } {
  const cells = [...table.querySelectorAll('td, th')]
  const widthOf = (cell: Element) => Number(cell.getAttribute('colwidth'))
  const broken = cells.filter((cell) => {
    pen.font = `${cell.querySelector('strong') ? 'bold ' : ''}${fontPt}pt "Times New Roman"`
    const words = cell.textContent!.split(' ').map((word) => pen.measureText(word).width)
    return Math.max(...words) > widthOf(cell) - 11.4
  })
  const row = [...table.querySelector('tr')!.children]
  return {
    broken: broken.map((cell) => cell.textContent!),
    width: row.reduce((sum, cell) => sum + widthOf(cell), 0),
  }
}
const tablesOf = (html: string) => [
  ...new DOMParser().parseFromString(html, 'text/html').querySelectorAll('table:not(.plain)'),
]

test('on paper no date and no amount breaks, and no table is wider than the page', async () => {
  for (const weight of ['', 'bold ']) await document.fonts.load(`${weight}10pt "Times New Roman"`)
  const book = busyFirm(5, 300)
  const year = { from: '2025-01-01', to: '2025-12-31' }
  for (const report of [
    journalReport(book, year),
    ledgerReport(book, { account: '112' }, year),
    stockReport(book, year),
    trialBalanceReport(book, year),
    vatReport(book, year),
  ]) {
    const { html, page } = reportDocument(book, report)
    const { broken, width } = measure(tablesOf(html)[0], page.fontPt!)
    expect(broken, report.id).toEqual([])
    expect(width).toBeLessThanOrEqual(710)
  }

  const printers = newItem(book, 'Máy in laser đa chức năng')
  const items = [{ itemId: printers.id, qty: 1200, price: 11_500_000, vat: 10 }]
  const bought = enter({ ...book, items: [printers] }, 'mua-hang', '2025-03-05', { items })
  const [goods] = tablesOf(voucherHtml(bought, bought.vouchers.at(-1)!))
  expect(measure(goods, 13).broken).toEqual([])

  const fund = { id: 'quy', name: 'Quỹ', opening: -1_234_567_890 }
  const paid: CashEntry = {
    id: 'a',
    date: '2025-03-05',
    type: 'chi',
    cat: 'Chi khác',
    desc: 'Nghiêng ngả',
    amount: 987_654_321,
    person: '',
    doc: 'PC001',
    fund: 'quy',
  }
  const statement = cashStatement(fund, [paid], { kind: 'nam', month: '2025-03' })
  const dayBook = tablesOf(cashReportHtml(statement, { org: '' })).at(-1)!
  const fontPt = Number.parseInt(dayBook.querySelector('span')!.style.fontSize, 10)
  const { broken, width } = measure(dayBook, fontPt)
  expect(broken).toEqual([])
  expect(width).toBeLessThanOrEqual(624)
})

test('goods that come back are received on paper, and those that go back are issued', () => {
  const line = { itemId: 'i0', price: 200_000, vat: 10 }
  let book = enter(firm(), 'ban-hang', '2025-03-05', { items: [{ ...line, qty: 10 }] })
  for (const [template, title, accounts, amounts] of [
    ['ban-hang', 'PHIẾU NHẬP KHO', 'Nợ: 156 \u00a0 Có: 632', ['2', '', '100.000', '200.000']],
    ['mua-hang', 'PHIẾU XUẤT KHO', 'Nợ: 331 \u00a0 Có: 156, 1331', ['2', '', '200.000', '400.000']],
  ] as const) {
    book = enter(book, template, '2025-03-06', { items: [{ ...line, qty: -2 }] })
    const html = voucherHtml(book, book.vouchers.at(-1)!)
    expect(html).toContain(title)
    expect(html).toContain(accounts)
    const goods = tablesOf(html)[0].querySelectorAll('tr')[2]
    expect([...goods.children].slice(4).map((cell) => cell.textContent)).toEqual(amounts)
  }
})
