import { feeMark, monthOfColumn } from '../book/fees'
import type { ListedPupil } from './fields'

/** The columns of months in which a list only ticks its pupils. Most tick who has paid; our X stands for who hasn't. */
export const tickedMonths = (rows: readonly ListedPupil[], titles: readonly string[]): string[] =>
  titles.filter((title) => {
    const marks = new Set(rows.map(({ extra }) => feeMark(extra[title])))
    return monthOfColumn(title) > 0 && marks.has('X') && !marks.has('R')
  })

/** The rows with an R for each tick in these columns. */
export const withPaidTicks = (rows: readonly ListedPupil[], titles: readonly string[]): ListedPupil[] =>
  rows.map((row) => ({
    ...row,
    extra: Object.fromEntries(
      Object.entries(row.extra).map(([title, text]) => [
        title,
        titles.includes(title) && feeMark(text) === 'X' ? 'R' : text,
      ]),
    ),
  }))
