import { isWithin, type Period } from './period'
import type { LedgerEntry, Posted } from './posting'
import type { AcctBook } from './types'

/** An account over a period: opening, turnover and closing, each with its debit and its credit. */
export interface TrialRow {
  od: number
  oc: number
  pd: number
  pc: number
  cd: number
  cc: number
}

export const EMPTY_ROW: TrialRow = { od: 0, oc: 0, pd: 0, pc: 0, cd: 0, cc: 0 }

const SPLIT = ['131', '331', '1388', '141', '334', '3388']

/** What one partner owes isn't set off against what is owed to another. */
const isSplit = (no: string): boolean => no === '138' || SPLIT.some((own) => no.startsWith(own))

/** Stands for whoever isn't named. */
export const NOBODY = '_'

/** Balances by account and partner. */
type Sums = Map<string, Map<string, number>>

function add(sums: Sums, no: string, key: string, amt: number): void {
  const own = sums.get(no) ?? new Map<string, number>()
  sums.set(no, own)
  own.set(key, (own.get(key) ?? 0) + amt)
}

/** Each account's own opening balances by partner. */
function openingSums({ opening }: AcctBook): Sums {
  const sums: Sums = new Map()
  for (const [no, balance] of Object.entries(opening.acc)) add(sums, no, NOBODY, balance)
  for (const [pid, own] of Object.entries(opening.partner))
    for (const [no, balance] of Object.entries(own)) add(sums, no, pid, balance)
  return sums
}

/** Debit and credit side of balances that lie by partner. */
function sides(own: ReadonlyMap<string, number> | undefined, isApart: boolean): [number, number] {
  let [debit, credit] = [0, 0]
  for (const balance of own?.values() ?? [])
    if (balance > 0) debit += balance
    else credit -= balance
  if (isApart) return [debit, credit]
  return [Math.max(0, debit - credit), Math.max(0, credit - debit)]
}

export interface Balances {
  /** What stands on each account itself. */
  own: ReadonlyMap<string, TrialRow>
  /** The same with all its details. */
  all: ReadonlyMap<string, TrialRow>
}

/** The balances of every account; those of a period are before, in and after it. */
export function trialBalance(book: AcctBook, { entries }: Posted, period: Period): Balances {
  const before = openingSums(book)
  const after = openingSums(book)
  const debits = new Map<string, number>()
  const credits = new Map<string, number>()
  for (const { date, dr, cr, amt, pid = NOBODY } of entries) {
    if (date > period.to) continue
    add(after, dr, pid, amt)
    add(after, cr, pid, -amt)
    if (date < period.from) {
      add(before, dr, pid, amt)
      add(before, cr, pid, -amt)
    } else {
      debits.set(dr, (debits.get(dr) ?? 0) + amt)
      credits.set(cr, (credits.get(cr) ?? 0) + amt)
    }
  }
  const numbers = new Set([...before.keys(), ...after.keys()])
  const rowsOf = (rollUp: (no: string) => Iterable<string>) => {
    const [open, close]: Sums[] = [new Map(), new Map()]
    const turnover = new Map<string, [number, number]>()
    for (const no of numbers)
      for (const above of rollUp(no)) {
        for (const [pid, balance] of before.get(no) ?? []) add(open, above, pid, balance)
        for (const [pid, balance] of after.get(no) ?? []) add(close, above, pid, balance)
        const [pd, pc] = turnover.get(above) ?? [0, 0]
        turnover.set(above, [pd + (debits.get(no) ?? 0), pc + (credits.get(no) ?? 0)])
      }
    return new Map(
      [...turnover].map(([no, [pd, pc]]): [string, TrialRow] => {
        const [od, oc] = sides(open.get(no), isSplit(no))
        const [cd, cc] = sides(close.get(no), isSplit(no))
        return [no, { od, oc, pd, pc, cd, cc }]
      }),
    )
  }
  const known = new Set(book.accounts.map(({ no }) => no))
  return {
    own: rowsOf((no) => [no]),
    all: rowsOf(function* (no) {
      for (let length = 1; length <= no.length; length++)
        if (length === no.length || known.has(no.slice(0, length))) yield no.slice(0, length)
    }),
  }
}

/** What an entry adds to the accounts that begin so. */
export const changeOf = ({ dr, cr, amt }: LedgerEntry, prefix: string): number =>
  (dr.startsWith(prefix) ? amt : 0) - (cr.startsWith(prefix) ? amt : 0)

/** The signed balance of an account with its details before a day, of one partner if one is named. */
export function balanceBefore(
  book: AcctBook,
  entries: readonly LedgerEntry[],
  prefix: string,
  date: string,
  partner?: string,
): number {
  let balance = 0
  for (const [no, own] of openingSums(book))
    if (no.startsWith(prefix))
      for (const [pid, amt] of own) if (partner === undefined || pid === partner) balance += amt
  for (const entry of entries)
    if (entry.date < date && (partner === undefined || (entry.pid ?? NOBODY) === partner))
      balance += changeOf(entry, prefix)
  return balance
}

/** Turnover without the entries that close a period. */
export function periodSum(
  entries: readonly LedgerEntry[],
  period: Period,
  amountOf: (entry: LedgerEntry) => number,
): number {
  let sum = 0
  for (const entry of entries) if (entry.kind !== 'KC' && isWithin(entry.date, period)) sum += amountOf(entry)
  return sum
}

export const debitOf =
  (...prefixes: string[]) =>
  ({ dr, amt }: LedgerEntry): number =>
    prefixes.some((prefix) => dr.startsWith(prefix)) ? amt : 0

export const creditOf =
  (...prefixes: string[]) =>
  ({ cr, amt }: LedgerEntry): number =>
    prefixes.some((prefix) => cr.startsWith(prefix)) ? amt : 0
