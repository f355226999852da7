import type { Bench } from '../../common/bench'
import { debtSummaryReport, journalReport, ledgerReport, stockReport } from '../reports/books'
import { incomeReport, positionReport, trialBalanceReport } from '../reports/statements'
import { vatReport } from '../reports/vat'
import { busyFirm, enter } from '../testing/firm'
import { booksJson } from '../vault/booksJson'
import { newVaultData } from './book'

const YEAR = { from: '2025-01-01', to: '2025-12-31' }

/** 10,000 vouchers and one more: every report has it, and the whole is ready to be encrypted. */
const bench: Bench = async ({ row, median }) => {
  let book = busyFirm(9, 10_000)
  const write = () => {
    book = enter(book, 'chi-phi', '2025-05-05', { amt: 1000 })
  }
  const reports = [
    () => journalReport(book, YEAR),
    () => ledgerReport(book, { account: '111', asCash: true }, YEAR),
    () => debtSummaryReport(book, '131', YEAR),
    () => stockReport(book, YEAR),
    () => trialBalanceReport(book, YEAR),
    () => incomeReport(book, YEAR),
    () => positionReport(book, YEAR.to),
    () => vatReport(book, YEAR),
  ]
  // One after the other: side by side each would wait for all.
  const times: number[] = []
  for (const report of reports)
    times.push(
      await median(() => {
        write()
        report()
      }, 5),
    )
  row('10,000 vouchers: a new one is in the slowest report', Math.max(...times), 100)
  const text = await median(() => {
    write()
    return booksJson({ ...newVaultData(), books: [book] })
  }, 9)
  row('10,000 vouchers: written out after a change', text, 16)
}

export default bench
