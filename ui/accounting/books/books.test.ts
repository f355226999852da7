import { describe, expect, test } from 'vitest'
import { ledgerReport } from '../reports/books'
import { incomeReport, positionReport, trialBalanceReport } from '../reports/statements'
import { vatReport } from '../reports/vat'
import { busyFirm, enter, firm } from '../testing/firm'
import { repeatedBy, setOpening, setOpeningStock } from './actions'
import { trialBalance } from './balances'
import { newBook, nextVoucherNo } from './book'
import { closePeriod, closingLines, isClosingOld, longerClosed } from './closing'
import { periodOf, previousPeriod } from './period'
import { postBook } from './posting'
import { balanceSheet, incomeStatement } from './statements'
import type { AcctBook } from './types'

const YEAR = { from: '2025-01-01', to: '2025-12-31' }
const lastRow = ({ rows }: { rows: readonly { c: readonly unknown[] }[] }) => rows.at(-1)!.c

/** A second reckoning of every account, entry by entry, that shares nothing with the reports. */
function plainBalances({ opening, vouchers }: AcctBook, book: AcctBook): Map<string, number> {
  const sums = new Map<string, number>()
  const add = (no: string, amt: number) => sums.set(no, (sums.get(no) ?? 0) + amt)
  for (const [no, amt] of Object.entries(opening.acc)) add(no, amt)
  for (const own of Object.values(opening.partner)) for (const [no, amt] of Object.entries(own)) add(no, amt)
  for (const { lines } of vouchers)
    for (const { dr, cr, amt } of lines) {
      add(dr, amt)
      add(cr, -amt)
    }
  for (const { auto, dr, cr, amt } of postBook(book).entries)
    if (auto) {
      add(dr, amt)
      add(cr, -amt)
    }
  return sums
}

function checkBooks(book: AcctBook): void {
  const posted = postBook(book)
  for (const date of ['2025-02-15', '2025-06-30', '2025-12-31']) {
    const lines = balanceSheet(book, posted, date)
    const valueAt = (code: string) => lines.find((line) => line.code === code)!.val
    expect(valueAt('200')).toBe(valueAt('500'))
  }
  const { own } = trialBalance(book, posted, YEAR)
  const plain = plainBalances(book, book)
  for (const [no, { cd, cc }] of own) expect([no, cd - cc]).toEqual([no, plain.get(no)])
  const stock = [...posted.stock.values()].reduce((sum, { val }) => sum + val, 0)
  const onAccounts = [...own]
    .filter(([no]) => /^15[256]/.test(no))
    .reduce((sum, [, { cd, cc }]) => sum + cd - cc, 0)
  expect(stock).toBe(onAccounts)
  expect([...posted.stock.values()].filter(({ val }) => val < 0)).toEqual([])
}

/** What is open towards the tax office on the accounts of input and of output tax. */
function openTaxes(book: AcctBook, date: string): [input: number, output: number] {
  const { own } = trialBalance(book, postBook(book), { from: date, to: date })
  const under = (account: string) =>
    [...own].reduce((sum, [no, { cd, cc }]) => (no.startsWith(account) ? sum + cd - cc : sum), 0)
  return [under('133'), 0 - under('33311')]
}

test.each([
  ['kt', 1],
  ['tt', 2],
  ['kt', 3],
] as const)('whatever a firm enters, its books balance (%s, %i)', (vatMethod, seed) => {
  let book = busyFirm(seed, 250, vatMethod)
  checkBooks(book)
  const profit = incomeStatement(postBook(book), YEAR)['60']

  // A voucher that is taken out, closed months, a late entry, then the quarter and the year.
  book = { ...book, vouchers: book.vouchers.filter((_, i) => i % 17) }
  for (const month of ['2025-01', '2025-02', '2025-03'])
    book = closePeriod(book, periodOf('thang', month)) ?? book
  checkBooks(book)
  book = enter(book, 'chi-phi', '2025-02-10', { amt: 777_000 })
  for (const period of [periodOf('quy', '2025-03'), YEAR]) book = closePeriod(book, period) ?? book
  checkBooks(book)

  // Closed or not, the same is owed; closed, nothing is left to be set off.
  const [input, output] = openTaxes(book, YEAR.to)
  const typed = { ...book, vouchers: book.vouchers.filter(({ kind }) => kind !== 'KC') }
  const [paid, taken] = openTaxes(typed, YEAR.to)
  expect(input - output).toBe(paid - taken)
  expect(Math.min(input, output)).toBeLessThanOrEqual(0)

  const { own } = trialBalance(book, postBook(book), YEAR)
  for (const [no, { cd, cc }] of own) if (/^[5-9]/.test(no)) expect([no, cd - cc]).toEqual([no, 0])
  const result = incomeStatement(postBook(book), YEAR)['60']
  expect(own.get('4212')!.cc - own.get('4212')!.cd).toBe(result)
  expect(result).not.toBe(profit)
  // Nothing is left for a month of the closed year.
  expect(closingLines(book, periodOf('thang', '2025-05'))).toEqual([])
})

describe('the cost of goods', () => {
  const buy = (book: AcctBook, date: string, qty: number, price: number) =>
    enter(book, 'mua-hang', date, { items: [{ itemId: 'i1', qty, price, vat: 10 }] })
  const sell = (book: AcctBook, date: string, qty: number) =>
    enter(book, 'ban-hang', date, { items: [{ itemId: 'i1', qty, price: 20_000, vat: 10 }] })
  const costs = (book: AcctBook) =>
    postBook(book)
      .entries.filter(({ auto }) => auto)
      .map(({ amt }) => amt)

  test.each<[string, (book: AcctBook) => AcctBook, number[], number]>([
    [
      'is the average of the moment',
      (b) => sell(buy(buy(b, '2025-01-01', 10, 12_000), '2025-01-02', 5, 15_000), '2025-01-03', 6),
      [78_000],
      117_000,
    ],
    [
      'leaves nothing when all is sold',
      (b) => sell(sell(buy(b, '2025-01-01', 3, 33.4), '2025-01-02', 1), '2025-01-03', 2),
      [33, 67],
      0,
    ],
    [
      'comes with the purchase that is entered later',
      (b) => sell(buy(sell(b, '2025-01-01', 10), '2025-01-02', 10, 12_000), '2025-01-03', 4),
      [120_000],
      0,
    ],
    [
      'takes the difference when the last pieces go back to their seller',
      (b) => buy(sell(buy(b, '2025-01-01', 10, 12_000), '2025-01-02', 4), '2025-01-03', -6, 13_000),
      [48_000, -6000],
      0,
    ],
    [
      'is known on a day on which goods came and went',
      (b) => buy(sell(b, '2025-01-01', 2), '2025-01-01', 2, 9000),
      [18_000],
      0,
    ],
  ])('%s', (_, write, expected, left) => {
    const book = write(firm())
    expect(costs(book)).toEqual(expected)
    expect(postBook(book).stock.get('i1')!.val).toBe(left)
  })

  test.each<[string, (book: AcctBook) => AcctBook, worth: number, returned: number]>([
    [
      'when none was left',
      (b) => sell(sell(buy(b, '2025-01-01', 1, 10_000_000), '2025-01-02', 1), '2025-01-03', -1),
      10_000_000,
      20_000,
    ],
    [
      'also when the next ones are dearer',
      (b) =>
        sell(
          buy(sell(buy(b, '2025-01-01', 3, 100), '2025-01-02', 3), '2025-01-03', 1, 900),
          '2025-01-04',
          -2,
        ),
      1100,
      40_000,
    ],
    [
      'but not when it had cost nothing yet',
      (b) => sell(sell(b, '2025-01-01', 3), '2025-01-02', -1),
      0,
      20_000,
    ],
  ])('comes back with the goods: %s', (_, write, worth, returned) => {
    const book = write(firm())
    expect(postBook(book).stock.get('i1')!.val).toBe(worth)
    expect(incomeStatement(postBook(book), YEAR)['02']).toBe(returned)
  })

  test('has the tax in it under the direct method', () => {
    const book = sell(buy(firm('tt'), '2025-01-01', 10, 12_000), '2025-01-02', 10)
    expect(costs(book)).toEqual([132_000])
    // The customer owes what the form says.
    expect(book.vouchers[1].lines.map(({ amt }) => amt)).toEqual([200_000])
  })
})

test('input tax is deducted once, and what is left goes on to the next month', () => {
  let book = firm()
  const buy = (date: string, price: number) => {
    book = enter(book, 'mua-hang', date, { items: [{ itemId: 'i1', qty: 1, price, vat: 10 }] })
  }
  const sell = (date: string, price: number) => {
    book = enter(book, 'ban-hang', date, { items: [{ itemId: 'i4', qty: 1, price, vat: 10 }] })
  }
  buy('2025-01-05', 74_666_670)
  sell('2025-01-06', 22_800_000)
  buy('2025-02-01', 1_000_000)
  sell('2025-02-02', 100_000_000)
  book = enter(book, 'nop-thue', '2025-02-20', { dr: '33311', amt: 4_000_000 })
  const payable = (month: string) => lastRow(vatReport(book, periodOf('thang', month))).slice(2)
  expect(payable('2025-01')).toEqual(['THUẾ GTGT CÒN ĐƯỢC KHẤU TRỪ CHUYỂN KỲ SAU', '', undefined, 5_186_667])
  expect(payable('2025-02')).toEqual(['THUẾ GTGT PHẢI NỘP', '', undefined, 4_713_333])
  expect(payable('2025-03')).toEqual(['THUẾ GTGT PHẢI NỘP', '', undefined, 0])
  // Goods that come back lower the tax.
  book = enter(book, 'khac', '2025-03-03', {
    lines: [
      { dr: '5111', cr: '131', amt: 1_000_000 },
      { dr: '33311', cr: '131', amt: 100_000 },
    ],
  })
  sell('2025-03-04', 3_000_000)
  expect(payable('2025-03').at(-1)).toBe(200_000)
})

test('a quarter of a shop, closed month by month, is what its owner reckons by hand', () => {
  const plain = firm()
  const opening = { acc: { '1111': 100_000_000, '4111': -100_000_000 }, partner: {}, item: {} }
  let book: AcctBook = { ...plain, opening }
  const goods = (tpl: string, date: string, qty: number, price: number, pay: string) => {
    book = enter(book, tpl, date, { pay, items: [{ itemId: 'i1', qty, price, vat: 10 }] })
  }
  const spend = (date: string, amt: number, more = {}) => {
    book = enter(book, 'chi-phi', date, { pay: '1111', dr: '6422', amt, ...more })
  }
  /** Closes a month; the tax that can still be set off, and the tax that is owed. */
  const close = (month: string) => {
    const period = periodOf('thang', month)
    book = closePeriod(book, period)!
    return openTaxes(book, period.to)
  }
  goods('mua-hang', '2025-01-05', 100, 200_000, '331')
  goods('ban-hang', '2025-01-10', 60, 300_000, '1111')
  spend('2025-01-31', 1_000_000)
  expect(close('2025-01')).toEqual([300_000, 0])
  goods('ban-hang', '2025-02-03', -5, 300_000, '1111')
  goods('ban-hang', '2025-02-10', 30, 300_000, '1111')
  expect(close('2025-02')).toEqual([0, 450_000])
  book = enter(book, 'nop-thue', '2025-03-20', { pay: '1111', dr: '33311', amt: 450_000 })
  goods('ban-hang', '2025-03-21', 15, 300_000, '1111')
  spend('2025-03-31', 500_000)
  expect(close('2025-03')).toEqual([0, 400_000])

  expect(incomeStatement(postBook(book), periodOf('quy', '2025-03'))).toMatchObject({
    '01': 31_500_000,
    '02': 1_500_000,
    '11': 20_000_000,
    '24': 1_500_000,
    '60': 8_500_000,
  })
  const sheet = balanceSheet(book, postBook(book), '2025-03-31')
  const lines = Object.fromEntries(
    sheet.filter(({ val, ind }) => val && ind !== 1).map(({ code, val }) => [code, val]),
  )
  expect(lines).toEqual({
    200: 130_900_000,
    311: 22_000_000,
    313: 400_000,
    411: 100_000_000,
    417: 8_500_000,
    500: 130_900_000,
  })

  // A bill of January that is found in April: closed anew, it moves what February had set off.
  spend('2025-01-20', 6_000_000)
  expect(close('2025-01')).toEqual([900_000, 0])
  expect(openTaxes(book, '2025-02-28')).toEqual([150_000, 0])
})

test('entries stand on the details of an account once it has some', () => {
  const plain = firm()
  const bank = plain.accounts.find(({ no }) => no === '1121')!
  const book = {
    ...plain,
    accounts: [
      ...plain.accounts,
      { ...bank, no: '11211', name: 'Vietcombank' },
      { ...bank, no: '11212', name: 'BIDV' },
    ].sort((a, b) => (a.no < b.no ? -1 : 1)),
  }
  const paid = enter(book, 'tra-ncc', '2025-01-01', { pay: '11212', amt: 5 })
  expect(paid.vouchers[0]).toMatchObject({ kind: 'BN', lines: [{ dr: '331', cr: '11212' }] })
  const drawn = enter(book, 'rut-tien', '2025-01-01', { amt: 5, details: { '1121': '11212' } })
  expect(drawn.vouchers[0].lines).toMatchObject([{ dr: '1111', cr: '11212' }])
})

test.each([
  ['Trả nợ vay', 'Trả lãi vay'],
  ['Lãi vay tháng 3', 'Lãi vay tháng 3'],
  ['Vietcombank tháng 3', 'Vietcombank tháng 3 (lãi vay)'],
])('interest has its line in the statement, and in the books what was typed: %s', (desc, told) => {
  const book = enter(firm(), 'tra-vay', '2025-03-01', { dr: '635', amt: 500, desc })
  expect(postBook(book).entries[0].desc).toBe(told)
  expect(incomeStatement(postBook(book), YEAR)['23']).toBe(500)
})

test('numbers go on within a kind and a year', () => {
  let book = newBook()
  for (const no of ['PT0009', 'HD-2025/17', 'không số']) {
    const form = enter(book, 'thu-kh', '2025-03-01', { amt: 1 })
    book = {
      ...form,
      vouchers: form.vouchers.map((each, i) => (i === form.vouchers.length - 1 ? { ...each, no } : each)),
    }
  }
  expect(nextVoucherNo(book, 'PT', '2025-05-01')).toBe('PT0018')
  expect(nextVoucherNo(book, 'PT', '2026-01-01')).toBe('PT0001')
  expect(nextVoucherNo(book, 'BC', '2025-05-01')).toBe('BC0001')
  // However they lie, vouchers of one day are posted as they were entered.
  expect(postBook({ ...book, vouchers: book.vouchers.toReversed() })).toEqual(postBook(book))
})

test('what was written before is told, but not each time its voucher is corrected', () => {
  const bill = { amt: 100, ref: '0000123', pid: 'ncc' }
  const since = (startDate: string) => ({ ...firm(), company: { ...firm().company, startDate } })
  const book = enter(enter(since('2025-01-01'), 'chi-phi', '2025-03-01', bill), 'chi-phi', '2025-04-01', bill)
  const [first, second] = book.vouchers
  const before = { ...book, vouchers: [first] }
  expect(repeatedBy(before, second)).toContain('Hóa đơn 0000123')
  expect(repeatedBy(before, { ...second, no: first.no })).toContain(`Số chứng từ ${first.no} đã dùng`)
  expect(repeatedBy(before, { ...second, pid: 'khac' })).toBeUndefined()
  expect(repeatedBy(book, { ...second, desc: 'Sửa' })).toBeUndefined()
  expect(repeatedBy(since('2026-01-01'), first)).toContain('Số dư đầu kỳ ngày 01/01/2026')
})

test('goods that the books begin with stand on their account too, unless that has a balance of its own', () => {
  const book = firm()
  const [rice, tea] = book.items.filter(({ acc }) => acc === '156')
  const both = setOpeningStock(setOpeningStock(book, rice.id, 2, 100), tea.id, 1, 50)
  expect(both.opening.acc['156']).toBe(150)
  expect(setOpeningStock(setOpening(book, '156', 700), rice.id, 2, 100).opening.acc['156']).toBe(700)
})

test('what is written into a closed period makes its closing old', () => {
  const sold = enter(firm(), 'thu-khac', '2025-03-01', { amt: 100, cr: '711' })
  const closed = closePeriod(sold, YEAR)!
  expect(isClosingOld(closed, YEAR)).toBe(false)
  expect(isClosingOld(enter(closed, 'chi-phi', '2025-12-31', { amt: 30 }), YEAR)).toBe(true)
})

test('a closing without revenue and expenses goes when it is made again, and one within a longer one stays', () => {
  const month = periodOf('thang', '2025-03')
  const closed = closePeriod(enter(firm(), 'thu-khac', '2025-03-01', { amt: 100, cr: '711' }), month)!
  expect(closePeriod({ ...closed, vouchers: closed.vouchers.slice(1) }, month)!.vouchers).toEqual([])

  const year = closePeriod(enter(closed, 'chi-phi', '2025-05-01', { amt: 30 }), YEAR)!
  expect(isClosingOld(year, month)).toBe(false)
  expect(closePeriod(year, month)).toBeNull()
  expect(longerClosed(year, month)).toEqual(YEAR)
})

test('a period is compared with the one before it', () => {
  const month = periodOf('thang', '2024-03')
  expect(previousPeriod(month)).toEqual({ from: '2024-02-01', to: '2024-02-29' })
  expect(previousPeriod(periodOf('quy', '2025-05'))).toEqual({ from: '2025-01-01', to: '2025-03-31' })
  expect(previousPeriod(YEAR)).toEqual({ from: '2024-01-01', to: '2024-12-31' })
  expect(previousPeriod({ from: '2025-01-11', to: '2025-01-20' })).toEqual({
    from: '2025-01-01',
    to: '2025-01-10',
  })
})

test('reports of a busy year say that they agree', () => {
  const book = busyFirm(5, 200)
  expect(trialBalanceReport(book, YEAR).note).toBe('Bảng cân đối: Nợ = Có ✓')
  expect(positionReport(book, YEAR.to).note).toBe('Tổng tài sản = Tổng nguồn vốn ✓')
  const row = trialBalance(book, postBook(book), YEAR).all.get('111')!
  expect(lastRow(ledgerReport(book, { account: '111', asCash: true }, YEAR)).at(-1)).toBe(row.cd - row.cc)
  // Before a partner is chosen, the book of debts is that of the whole account.
  const late = { from: '2025-07-01', to: '2025-12-31' }
  expect(ledgerReport(book, { account: '131', partner: '' }, late).rows).toEqual(
    ledgerReport(book, { account: '131' }, late).rows,
  )
  expect(incomeReport(book, YEAR).rows).toHaveLength(16)
})
