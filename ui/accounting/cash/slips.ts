import { amountInWords } from '../../common/amountInWords'
import { formatDateVn } from '../../common/dates'
import { centred, escapeHtml } from '../../common/html'
import { money } from '../../common/money'
import type { EditorHtml } from '../../editor/document/types'
import { fitColumns } from '../../office/exchange/fitColumns'
import {
  atRight,
  bold,
  formNoHeader,
  formTitle,
  italic,
  linedTable,
  nationalHead,
  paragraph,
  signatureRow,
  sized,
} from '../../office/forms/blocks'
import { CASH_SLIPS, type CashSlip } from '../../office/forms/cashSlips'
import { blank, lines } from '../../office/forms/lines'
import { CASH_TYPES, type CashEntry, type CashStatement } from './cashBook'

/** Whose slips they are: schools, firms and small firms each follow a circular of their own. */
export type SlipRules = 'school' | 'firm' | 'smallFirm'

/** Whose money it is, for the head of everything that is printed. */
export interface CashUnit {
  org: string
  slips: SlipRules
}

export const SLIP_RULES: Record<SlipRules, { name: string; circular: string }> = {
  school: {
    name: 'Trường học, cơ quan nhà nước (Thông tư 24/2024)',
    circular: 'Kèm theo Thông tư số 24/2024/TT-BTC ngày 17 tháng 4 năm 2024 của Bộ trưởng Bộ Tài chính',
  },
  firm: {
    name: 'Doanh nghiệp (Thông tư 99/2025)',
    circular: 'Kèm theo Thông tư số 99/2025/TT-BTC ngày 27 tháng 10 năm 2025 của Bộ trưởng Bộ Tài chính',
  },
  smallFirm: {
    name: 'Doanh nghiệp nhỏ và vừa (Thông tư 133/2016)',
    circular: 'Ban hành theo Thông tư số 133/2016/TT-BTC ngày 26 tháng 8 năm 2016 của Bộ Tài chính',
  },
}

const signersOf = (rules: SlipRules, { counterpart, signers }: CashSlip): string[] =>
  rules === 'school'
    ? ['Thủ trưởng đơn vị', 'Kế toán trưởng', 'Người lập', counterpart, 'Thủ quỹ']
    : ['Giám đốc', 'Kế toán trưởng', ...signers]

const unitLine = (org: string): EditorHtml => bold(org || `Đơn vị: ${blank(8)}`)

/** The slip that is signed when money changes hands. */
export function cashVoucherHtml(entry: CashEntry, { org, slips }: CashUnit): EditorHtml {
  const { type, date, person, desc, amount, doc } = entry
  const slip = CASH_SLIPS[type]
  const form = slips === 'school' ? slip.schoolForm : slip.form
  const [year, month, day] = date.split('-')
  const words = escapeHtml(amountInWords(amount))
  const told = (label: string, text: string) => paragraph(escapeHtml(`${label}: ${text}`))
  const payer = `Họ và tên ${slip.counterpart.toLowerCase()}`
  return [
    formNoHeader(`Mẫu số ${form}`, SLIP_RULES[slips].circular, [
      org || `Đơn vị: ${blank(8)}`,
      `Địa chỉ: ${blank(8)}`,
    ]),
    formTitle(slip.name.toUpperCase()),
    centred(`Ngày ${day} tháng ${month} năm ${year}`),
    atRight(`Quyển số: ${blank(3)} Số: ${escapeHtml(doc)} \u00a0 Nợ: ${blank(3)} Có: ${blank(3)}`),
    person ? told(payer, person) : lines(`${payer}: …`),
    lines('Địa chỉ: …'),
    told(`Lý do ${slip.reason}`, desc),
    paragraph(`Số tiền: ${bold(`${money(amount)} đồng`)} (Viết bằng chữ): <em>${words}</em>.`),
    lines('Kèm theo: ……… chứng từ gốc.'),
    signatureRow(signersOf(slips, slip)),
    paragraph(`Đã nhận đủ số tiền (viết bằng chữ): ${words}.`),
  ].join('')
}

const sum = (amount: number): EditorHtml => (amount ? money(amount) : '')

const DAY_BOOK = [
  { title: 'Ngày', align: 'center', wish: 78 },
  { title: 'Số PT', align: 'center', wish: 58 },
  { title: 'Số PC', align: 'center', wish: 58 },
  // With room for some words, in sizes of their letters.
  { title: 'Diễn giải', wish: 178, least: 13 },
  { title: 'Thu', align: 'right', wish: 84 },
  { title: 'Chi', align: 'right', wish: 84 },
  { title: 'Tồn', align: 'right', wish: 84 },
] as const

const PAGE_WIDTH = 624
const SIZES = [13, 12, 11, 10, 9, 8, 7]

/** Entry by entry, in letters that let no date and no amount break. */
function dayBook({ opening, received, paid, closing, rows }: CashStatement): EditorHtml {
  const lines = [
    ['', '', '', 'Tồn đầu kỳ', '', '', money(opening)],
    ...rows.map(({ entry: { date, type, doc, desc, amount }, balance }) => {
      const both = (text: string) => (CASH_TYPES[type].side === 'received' ? [text, ''] : ['', text])
      return [formatDateVn(date), ...both(doc), desc, ...both(money(amount)), money(balance)]
    }),
    ['', '', '', 'Cộng phát sinh', ...[received, paid, closing].map(money)],
  ]
  const { fontPt, widths } = fitColumns(
    DAY_BOOK.map((column, i) => ({ ...column, texts: [column.title, ...lines.map((cells) => cells[i])] })),
    PAGE_WIDTH,
    SIZES,
  )
  const look = (line: number) => (line === 0 ? italic : line === lines.length - 1 ? bold : escapeHtml)
  return linedTable(
    DAY_BOOK.map((column, i) => ({ ...column, share: widths[i], points: fontPt })),
    lines.map((cells, line) => cells.map((text) => text && sized(fontPt, look(line)(text)))),
  )
}

/** What the fund's keeper hands in at the end of a month, a quarter or a year. */
export function cashReportHtml(statement: CashStatement, { org }: Pick<CashUnit, 'org'>): EditorHtml {
  const { fund, label, opening, received, paid, closing, categories } = statement
  return [
    nationalHead(paragraph(unitLine(org))),
    formTitle(`BÁO CÁO THU CHI ${label.toUpperCase()}`),
    centred(italic(fund.name)),
    paragraph(bold('I. TỔNG HỢP')),
    linedTable(
      [
        { title: 'Chỉ tiêu', share: 400 },
        { title: 'Số tiền (đồng)', align: 'right', share: 224 },
      ],
      [
        ['Tồn đầu kỳ', money(opening)],
        ['Tổng thu trong kỳ', money(received)],
        ['Tổng chi trong kỳ', money(paid)],
        [bold('Tồn cuối kỳ'), bold(money(closing))],
      ],
    ),
    paragraph(italic(`Bằng chữ (tồn cuối kỳ): ${amountInWords(closing)}.`)),
    paragraph(bold('II. THEO DANH MỤC')),
    linedTable(
      [
        { title: 'Danh mục', share: 324 },
        { title: 'Thu', align: 'right', share: 150 },
        { title: 'Chi', align: 'right', share: 150 },
      ],
      categories.map(({ cat, received, paid }) => [escapeHtml(cat), sum(received), sum(paid)]),
    ),
    paragraph(bold('III. SỔ QUỸ CHI TIẾT')),
    dayBook(statement),
    atRight(italic(`${blank(2)}, ngày ${blank(2)} tháng ${blank(2)} năm 20${blank(2)}`)),
    signatureRow(['Người lập', 'Kế toán / Thủ quỹ', 'Thủ trưởng đơn vị']),
  ].join('')
}
