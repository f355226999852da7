import { CASH_SLIPS, type CashType } from '../../office/forms/cashSlips'

/** What a cash book holds, and the plain functions from its entries to balances. */

/** Money that is kept by itself: the cash box, a class's fund, the union's. */
export interface CashFund {
  id: string
  name: string
  /** In đồng, before its first entry; below 0 when it began with a debt. */
  opening: number
}

export interface CashEntry {
  id: string
  /** "2025-03-07". */
  date: string
  type: CashType
  cat: string
  desc: string
  /** In đồng, more than 0. */
  amount: number
  /** Who paid it or got it. */
  person: string
  /** The number of its slip. */
  doc: string
  /** The fund's id. */
  fund: string
}

export interface CashBookData {
  funds: readonly CashFund[]
  entries: readonly CashEntry[]
}

/** What an entry of each type does to its fund, and what helps to write one. */
export const CASH_TYPES: Record<
  CashType,
  { name: string; side: 'received' | 'paid'; example: string; categories: readonly string[] }
> = {
  thu: {
    name: 'Thu',
    side: 'received',
    example: 'vd Thu quỹ lớp tháng 9',
    categories: [
      'Thu học phí / phí dịch vụ',
      'Thu bán hàng',
      'Thu quỹ',
      'Rút tiền gửi ngân hàng',
      'Tài trợ, ủng hộ',
      'Thu khác',
    ],
  },
  chi: {
    name: 'Chi',
    side: 'paid',
    example: 'vd Mua giấy in A4',
    categories: [
      'Văn phòng phẩm',
      'Tiền điện, nước, Internet',
      'Lương, thưởng',
      'Mua sắm tài sản, thiết bị',
      'Tiếp khách, hội nghị',
      'Công tác phí',
      'Sửa chữa, bảo trì',
      'Nộp tiền vào ngân hàng',
      'Chi khác',
    ],
  },
}

/** What stands in the field of categories: the usual ones, then those that were typed. */
export const categoriesOf = (type: CashType, entries: readonly CashEntry[]): string[] => [
  ...new Set([
    ...CASH_TYPES[type].categories,
    ...entries.filter((entry) => entry.type === type && entry.cat).map(({ cat }) => cat),
  ]),
]

export type PeriodKind = 'thang' | 'quy' | 'nam' | 'tatca'

export interface Period {
  kind: PeriodKind
  /** "2025-03"; the quarter and the year are its. */
  month: string
}

const quarterOf = (month: string): number => Math.ceil(Number(month.slice(5)) / 3)

/** The first and last day as texts; no month has more than 31 days, and texts are compared. */
export function periodRange({ kind, month }: Period): [from: string, to: string] {
  const year = month.slice(0, 4)
  const days = (first: string, last: string): [string, string] => [`${first}-01`, `${last}-31`]
  if (kind === 'thang') return days(month, month)
  if (kind === 'nam') return days(`${year}-01`, `${year}-12`)
  if (kind === 'tatca') return ['0000-01-01', '9999-12-31']
  const last = quarterOf(month) * 3
  return days(...([last - 2, last].map((m) => `${year}-${String(m).padStart(2, '0')}`) as [string, string]))
}

export function periodLabel({ kind, month }: Period): string {
  const [year, m] = month.split('-')
  return {
    thang: `tháng ${m}/${year}`,
    quy: `quý ${quarterOf(month)}/${year}`,
    nam: `năm ${year}`,
    tatca: 'toàn bộ',
  }[kind]
}

export interface CashRow {
  entry: CashEntry
  /** What is left after it. */
  balance: number
}

export interface CategorySum {
  cat: string
  received: number
  paid: number
}

/** A fund over a period: what the screen, the report and the workbook show. */
export interface CashStatement {
  fund: CashFund
  label: string
  opening: number
  received: number
  paid: number
  closing: number
  rows: readonly CashRow[]
  /** The largest first. */
  categories: readonly CategorySum[]
}

const compare = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0)

/** What an entry adds to its fund. */
const change = ({ type, amount }: CashEntry): number =>
  CASH_TYPES[type].side === 'received' ? amount : -amount

export function cashStatement(fund: CashFund, entries: readonly CashEntry[], period: Period): CashStatement {
  const [from, to] = periodRange(period)
  const own = entries
    .filter((entry) => entry.fund === fund.id && entry.date <= to)
    .sort((a, b) => compare(a.date, b.date) || compare(a.id, b.id))
  let balance = fund.opening
  let opening = balance
  const rows: CashRow[] = []
  const sums = new Map<string, CategorySum>()
  for (const entry of own) {
    balance += change(entry)
    if (entry.date < from) {
      opening = balance
      continue
    }
    rows.push({ entry, balance })
    const sum = sums.get(entry.cat) ?? { cat: entry.cat, received: 0, paid: 0 }
    sum[CASH_TYPES[entry.type].side] += entry.amount
    sums.set(entry.cat, sum)
  }
  const categories = [...sums.values()].sort((a, b) => b.received + b.paid - a.received - a.paid)
  const total = (side: 'received' | 'paid') => categories.reduce((sum, category) => sum + category[side], 0)
  return {
    fund,
    label: periodLabel(period),
    opening,
    received: total('received'),
    paid: total('paid'),
    closing: balance,
    rows,
    categories,
  }
}

export interface MonthSum {
  month: string
  received: number
  paid: number
}

/** The last twelve months in which a fund had entries. */
export function lastMonths(fund: CashFund, entries: readonly CashEntry[]): MonthSum[] {
  const months = new Map<string, MonthSum>()
  for (const { fund: id, date, type, amount } of entries) {
    if (id !== fund.id) continue
    const month = date.slice(0, 7)
    const sum = months.get(month) ?? { month, received: 0, paid: 0 }
    sum[CASH_TYPES[type].side] += amount
    months.set(month, sum)
  }
  return [...months.values()].sort((a, b) => compare(a.month, b.month)).slice(-12)
}

const CODES = Object.values(CASH_SLIPS).map(({ code }) => code)
/** The number of a slip that was given here, after the letters of its kind. */
export const SLIP_NUMBER = new RegExp(`^(?:${CODES.join('|')})0*(\\d{1,9})$`, 'i')

/** The number after the highest that a slip of this kind has got in the fund and year: none comes twice by itself. */
export function nextCashVoucherNo(
  entries: readonly CashEntry[],
  { fund, type, date }: Pick<CashEntry, 'fund' | 'type' | 'date'>,
): string {
  let highest = 0
  for (const entry of entries) {
    if (entry.fund !== fund || entry.type !== type || entry.date.slice(0, 4) !== date.slice(0, 4)) continue
    const number = SLIP_NUMBER.exec(entry.doc)?.[1]
    if (number) highest = Math.max(highest, Number(number))
  }
  return CASH_SLIPS[type].code + String(highest + 1).padStart(3, '0')
}

/** Another entry of the fund and year whose slip has the number that was typed for this one. */
export function sameSlip(entries: readonly CashEntry[], entry: CashEntry): CashEntry | undefined {
  const { id, fund, type, date, doc } = entry
  const isOld = entries.some((other) => other.id === id && other.doc === doc)
  if (!doc || isOld) return
  return entries.find(
    (other) =>
      other.id !== id &&
      other.fund === fund &&
      other.type === type &&
      other.date.slice(0, 4) === date.slice(0, 4) &&
      other.doc.toUpperCase() === doc.toUpperCase(),
  )
}
