import { formatDateVn } from '../../common/dates'
import { newId } from '../../common/newId'
import { appendLog, leavesOf, nextVoucherNo } from './book'
import { isWithin, type Period } from './period'
import { postBook } from './posting'
import type { AcctBook, Voucher, VoucherLine } from './types'

/** The period that a closing voucher has closed. */
const closedBy = ({ date, form }: Voucher): Period => ({
  from: form && 'from' in form ? form.from : date,
  to: date,
})

/** The closing voucher of exactly this period. */
export const closingOf = ({ vouchers }: AcctBook, { from, to }: Period): Voucher | undefined =>
  vouchers.find((voucher) => voucher.kind === 'KC' && voucher.date === to && closedBy(voucher).from === from)

const RESULT = ['511', '515', '711', '632', '635', '642', '811', '821']

/**
 * Brings revenue and expenses of a period to 911 and the result to 4212. It takes what no other closing has taken, so
 * that a quarter can follow its months; days that belong to a longer closing are left to that.
 */
export function closingLines(book: AcctBook, period: Period): VoucherLine[] {
  const own = closingOf(book, period)
  const closings = book.vouchers.filter((voucher) => voucher.kind === 'KC' && voucher !== own).map(closedBy)
  const isInside = ({ from, to }: Period) => period.from <= from && to <= period.to
  const others = closings.filter((closing) => !isInside(closing))
  const isFree = (date: string) =>
    isWithin(date, period) && !others.some((closing) => isWithin(date, closing))
  const nets = new Map<string, number>()
  for (const { date, vid, dr, cr, amt } of postBook(book).entries) {
    if (vid === own?.id || !isFree(date)) continue
    nets.set(cr, (nets.get(cr) ?? 0) + amt)
    nets.set(dr, (nets.get(dr) ?? 0) - amt)
  }
  const at = (no: string) => leavesOf(book, no)[0] ?? no
  const entry = (from: string, to: string, amt: number, desc: string): VoucherLine =>
    amt > 0 ? { dr: from, cr: to, amt, desc } : { dr: to, cr: from, amt: -amt, desc }
  const lines: VoucherLine[] = []
  let result = 0
  for (const prefix of RESULT)
    for (const no of [...nets.keys()].filter((each) => each.startsWith(prefix)).sort()) {
      const net = nets.get(no)!
      if (!net) continue
      lines.push(entry(no, at('911'), net, `Kết chuyển ${no} sang 911`))
      result += net
    }
  if (result)
    lines.push(entry(at('911'), at('4212'), result, result > 0 ? 'Kết chuyển lãi' : 'Kết chuyển lỗ'))
  return lines
}

/** The longer closed period that answers for this one: it is the one to close again when something changes. */
export const longerClosed = ({ vouchers }: AcctBook, period: Period): Period | undefined =>
  vouchers
    .filter(({ kind }) => kind === 'KC')
    .map(closedBy)
    .find(({ from, to }) => from <= period.from && period.to <= to && (from < period.from || period.to < to))

/** Whether something was written into the period after it was closed. */
export function isClosingOld(book: AcctBook, period: Period): boolean {
  const own = closingOf(book, period)
  if (!own || longerClosed(book, period)) return false
  return JSON.stringify(own.lines) !== JSON.stringify(closingLines(book, period))
}

/** The book with the period closed, again if it was closed before; null when there is nothing to close. */
export function closePeriod(book: AcctBook, period: Period): AcctBook | null {
  const lines = closingLines(book, period)
  const before = closingOf(book, period)
  if (!lines.length) {
    if (!before || longerClosed(book, period)) return null
    // What it closed is gone.
    const vouchers = book.vouchers.filter((other) => other !== before)
    return appendLog({ ...book, vouchers }, 'Kết chuyển', `${before.desc}: không còn doanh thu, chi phí`)
  }
  const now = new Date().toISOString()
  const desc = `Kết chuyển xác định kết quả kinh doanh ${formatDateVn(period.from)} – ${formatDateVn(period.to)}`
  const voucher: Voucher = {
    id: before?.id ?? newId(),
    kind: 'KC',
    no: before?.no ?? nextVoucherNo(book, 'KC', period.to),
    date: period.to,
    desc,
    lines,
    form: { from: period.from },
    created: before?.created ?? now,
    updated: now,
  }
  const vouchers = [...book.vouchers.filter((other) => other !== before), voucher]
  return appendLog({ ...book, vouchers }, 'Kết chuyển', desc)
}
