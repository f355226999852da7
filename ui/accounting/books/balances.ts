import { NOBODY, openingBalances } from './book'
import type { Period } from './period'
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

/** What stood on an account before and after a period. */
interface Standing {
  open: number
  close: number
}

/** An account's turnover, and how it stood with each partner. */
interface Sum {
  debit: number
  credit: number
  partners: Map<string, Standing>
}

function sumOf(sums: Map<string, Sum>, no: string): Sum {
  const known = sums.get(no)
  if (known) return known
  const sum = { debit: 0, credit: 0, partners: new Map() }
  sums.set(no, sum)
  return sum
}

function standingWith({ partners }: Sum, pid: string): Standing {
  const known = partners.get(pid)
  if (known) return known
  const standing = { open: 0, close: 0 }
  partners.set(pid, standing)
  return standing
}

/** Debit and credit side of balances with several partners. */
function sides(balances: readonly number[], isApart: boolean): [number, number] {
  let [debit, credit] = [0, 0]
  for (const balance of balances)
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

/** Every account's turnover and balances, each as it stands by itself. */
function ownSums(book: AcctBook, entries: readonly LedgerEntry[], period: Period): Map<string, Sum> {
  const sums = new Map<string, Sum>()
  for (const [no, pid, balance] of openingBalances(book)) {
    const standing = standingWith(sumOf(sums, no), pid)
    standing.open += balance
    standing.close += balance
  }
  for (const { date, dr, cr, amt, pid = NOBODY } of entries) {
    if (date > period.to) break
    const [debited, credited] = [sumOf(sums, dr), sumOf(sums, cr)]
    const [to, from] = [standingWith(debited, pid), standingWith(credited, pid)]
    to.close += amt
    from.close -= amt
    if (date < period.from) {
      to.open += amt
      from.open -= amt
    } else {
      debited.debit += amt
      credited.credit += amt
    }
  }
  return sums
}

/** The balances of every account; those of a period are before, in and after it. */
export function trialBalance(book: AcctBook, { entries }: Posted, period: Period): Balances {
  const sums = ownSums(book, entries, period)
  const rowsOf = (rollUp: (no: string) => Iterable<string>) => {
    const rolled = new Map<string, Sum>()
    for (const [no, { debit, credit, partners }] of sums)
      for (const above of rollUp(no)) {
        const sum = sumOf(rolled, above)
        sum.debit += debit
        sum.credit += credit
        for (const [pid, { open, close }] of partners) {
          const standing = standingWith(sum, pid)
          standing.open += open
          standing.close += close
        }
      }
    return new Map(
      [...rolled].map(([no, { debit: pd, credit: pc, partners }]): [string, TrialRow] => {
        const standings = [...partners.values()]
        const [od, oc] = sides(
          standings.map(({ open }) => open),
          isSplit(no),
        )
        const [cd, cc] = sides(
          standings.map(({ close }) => close),
          isSplit(no),
        )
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
  for (const [no, pid, amt] of openingBalances(book))
    if (no.startsWith(prefix) && (!partner || pid === partner)) balance += amt
  for (const entry of entries)
    if (entry.date < date && (!partner || entry.pid === partner)) balance += changeOf(entry, prefix)
  return balance
}
