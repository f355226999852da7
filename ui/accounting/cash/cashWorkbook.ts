import { formatDateVn } from '../../common/dates'
import type { Cell, Sheet } from '../../common/workbook/buildXlsx'
import { FORMAT } from '../../common/workbook/look'
import { CASH_TYPES, type CashStatement } from './cashBook'

const HEAD = ['Ngày', 'Số chứng từ', 'Loại', 'Danh mục', 'Nội dung', 'Người nộp/nhận', 'Thu', 'Chi', 'Tồn']

/** The period as a sheet that goes on reckoning: whoever mends an amount there sees the balance follow. */
export function cashSheet({ opening, received, paid, closing, rows }: CashStatement): Sheet {
  const amount = (value: number | null, formula?: string, bold?: boolean): Cell => ({
    value,
    formula,
    look: { format: FORMAT.whole, bold },
  })
  const total = rows.length + 3
  const sumOf = (column: string) => (rows.length ? `SUM(${column}3:${column}${total - 1})` : undefined)
  const bold = (value: string): Cell => ({ value, look: { bold: true } })
  return {
    name: 'So thu chi',
    widths: [11, 12, 6, 24, 40, 20, 14, 14, 14],
    rows: [
      HEAD,
      ['', '', '', '', 'Tồn đầu kỳ', '', '', '', amount(opening)],
      ...rows.map(({ entry: { date, doc, type, cat, desc, person, amount: size }, balance }, i) => {
        const { name, side } = CASH_TYPES[type]
        return [
          formatDateVn(date),
          doc,
          name,
          cat,
          desc,
          person,
          amount(side === 'received' ? size : null),
          amount(side === 'paid' ? size : null),
          amount(balance, `I${i + 2}+G${i + 3}-H${i + 3}`),
        ]
      }),
      [
        '',
        '',
        '',
        '',
        bold('Cộng'),
        '',
        amount(received, sumOf('G'), true),
        amount(paid, sumOf('H'), true),
        amount(closing, `I2+G${total}-H${total}`, true),
      ],
    ],
  }
}
