import { expect, test } from 'vitest'
import { seededRandom } from '../../common/seededRandom'
import {
  type CashEntry,
  type CashFund,
  cashStatement,
  lastMonths,
  nextCashVoucherNo,
  type PeriodKind,
  periodLabel,
  periodRange,
  sameSlip,
} from './cashBook'
import { keepEntry, readCashBook } from './records'
import { cashVoucherHtml } from './slips'

const FUND: CashFund = { id: 'quy', name: 'Quỹ lớp', opening: 100 }
const entry = (patch: Partial<CashEntry>): CashEntry => ({
  id: 'a',
  date: '2025-03-05',
  type: 'thu',
  cat: 'Thu quỹ',
  desc: 'Thu quỹ lớp',
  amount: 1000,
  person: '',
  doc: '',
  fund: 'quy',
  ...patch,
})

test('a period is named and bounded by its month', () => {
  const month = '2025-05'
  const known: [PeriodKind, string, string, string][] = [
    ['thang', 'tháng 05/2025', '2025-05-01', '2025-05-31'],
    ['quy', 'quý 2/2025', '2025-04-01', '2025-06-31'],
    ['nam', 'năm 2025', '2025-01-01', '2025-12-31'],
    ['tatca', 'toàn bộ', '0000-01-01', '9999-12-31'],
  ]
  for (const [kind, label, from, to] of known) {
    expect(periodLabel({ kind, month })).toBe(label)
    expect(periodRange({ kind, month })).toEqual([from, to])
  }
})

test('whatever was written, each period begins with what the one before left, and all agree with a plain sum', () => {
  const random = seededRandom(7)
  const below = (n: number) => Math.floor(random() * n)
  const two = (n: number) => String(n).padStart(2, '0')
  const entries = Array.from({ length: 400 }, (_, i) =>
    entry({
      id: String(i),
      date: `2025-${two(1 + below(12))}-${two(1 + below(28))}`,
      type: below(2) ? 'thu' : 'chi',
      amount: 1 + below(1e6),
      fund: below(5) ? 'quy' : 'khac',
    }),
  )
  const months = Array.from({ length: 12 }, (_, i) =>
    cashStatement(FUND, entries, { kind: 'thang', month: `2025-${two(i + 1)}` }),
  )
  let left = FUND.opening
  for (const { opening, received, paid, closing, rows } of months) {
    expect(opening).toBe(left)
    expect(closing).toBe(opening + received - paid)
    expect(rows.at(-1)?.balance ?? opening).toBe(closing)
    left = closing
  }
  let plain = FUND.opening
  for (const { fund, type, amount } of entries) if (fund === 'quy') plain += type === 'thu' ? amount : -amount
  expect(left).toBe(plain)
  expect(cashStatement(FUND, entries, { kind: 'tatca', month: '2025-01' }).closing).toBe(plain)
  expect(lastMonths(FUND, entries).reduce((sum, { received, paid }) => sum + received - paid, 100)).toBe(
    plain,
  )
})

test('no two slips of a fund and year get the same number by themselves, also from two windows at once', async () => {
  const given = [entry({ doc: 'PT009' }), entry({ doc: 'pt0012' }), entry({ doc: 'Biên lai 40' })]
  expect(nextCashVoucherNo(given, entry({}))).toBe('PT013')
  expect(nextCashVoucherNo(given, entry({ date: '2026-01-01' }))).toBe('PT001')
  expect(nextCashVoucherNo(given, entry({ type: 'chi' }))).toBe('PC001')
  // A number that was typed before is told, but not when the entry that has it is corrected.
  expect(sameSlip(given, entry({ id: 'b', doc: 'PT0012' }))).toBe(given[1])
  expect(sameSlip(given, entry({ doc: 'PT009' }))).toBeUndefined()
  expect(sameSlip(given, entry({ id: 'b', doc: 'PT009', date: '2026-01-01' }))).toBeUndefined()

  const kept = await Promise.all(['x', 'y', 'z'].map((id) => keepEntry(entry({ id }))))
  expect(kept.map(({ doc }) => doc).sort()).toEqual(['PT001', 'PT002', 'PT003'])
  expect((await readCashBook()).entries).toHaveLength(3)
})

test('a slip says what was paid, after the circular of whoever pays', () => {
  const slip = (slips: 'school' | 'firm') =>
    cashVoucherHtml(entry({ type: 'chi', amount: 1250000, person: 'Chị <Lan>', doc: 'PC007' }), {
      org: 'THPT A',
      slips,
    })
  expect(slip('school')).toContain('C41-BB')
  expect(slip('firm')).toContain('02 - TT')
  expect(slip('firm')).toMatch(/Ngày 05 tháng 03 năm 2025.*PC007.*Chị &lt;Lan&gt;.*1\.250\.000 đồng/s)
  expect(slip('firm')).toContain('Một triệu hai trăm năm mươi nghìn đồng')
})
