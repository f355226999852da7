import { amountInWords } from '../../common/amountInWords'
import { centred, escapeHtml } from '../../common/html'
import { money } from '../../common/money'
import { formatNumber } from '../../common/numbers'
import type { EditorHtml } from '../../editor/document/types'
import { fitColumns } from '../../office/exchange/fitColumns'
import {
  atRight,
  bold,
  type Column,
  formTitle,
  italic,
  linedTable,
  paragraph,
  signatureRow,
  sized,
} from '../../office/forms/blocks'
import { CASH_SLIPS, type CashSlip } from '../../office/forms/cashSlips'
import { lines } from '../../office/forms/lines'
import { postBook } from '../books/posting'
import { type AcctBook, VOUCHER_KINDS, type Voucher } from '../books/types'
import { itemNet } from '../books/voucher'
import { firmHead } from './unit'

const longDate = (date: string): string => {
  const [year, month, day] = date.split('-')
  return `ngày ${day} tháng ${month} năm ${year}`
}

/** What was typed, or dots where somebody fills it in by hand. */
const told = (label: string, text: string | undefined): EditorHtml =>
  text ? paragraph(escapeHtml(`${label}: ${text}`)) : lines(`${label}: …`)

const inWords = (amount: number): EditorHtml => `<em>${escapeHtml(amountInWords(amount))}</em>.`

const accountsOf = (own: readonly { dr: string; cr: string }[]): string => {
  const list = (side: 'dr' | 'cr') => [...new Set(own.map((entry) => entry[side]))].join(', ')
  return `Nợ: ${list('dr')} \u00a0 Có: ${list('cr')}`
}

const head = (book: AcctBook, { date }: Voucher, form: string, title: string): EditorHtml =>
  firmHead(book, form) + formTitle(title) + centred(longDate(date).replace('n', 'N'))

const dated = ({ date }: Voucher): EditorHtml => atRight(`……, ${longDate(date)}`)

function cashSlip(book: AcctBook, voucher: Voucher, slip: CashSlip): EditorHtml {
  const { name, form, counterpart, reason, signers } = slip
  const partner = book.partners.find(({ id }) => id === voucher.pid)
  const total = voucher.lines.reduce((sum, { amt }) => sum + amt, 0)
  const bill = voucher.ref ? ` Số hóa đơn: ${escapeHtml(voucher.ref)}` : ''
  return [
    head(book, voucher, `Mẫu số ${form}`, name.toUpperCase()),
    atRight(`Quyển số: ……… Số: ${escapeHtml(voucher.no)} \u00a0 ${accountsOf(voucher.lines)}`),
    told(`Họ và tên ${counterpart.toLowerCase()}`, voucher.person ?? partner?.name),
    told('Địa chỉ', partner?.address),
    told(`Lý do ${reason}`, voucher.desc),
    paragraph(`Số tiền: ${bold(`${money(total)} đồng`)} (Viết bằng chữ): ${inWords(total)}`),
    paragraph(`Kèm theo: ……… chứng từ gốc.${bill}`),
    dated(voucher),
    signatureRow(['Giám đốc', 'Kế toán trưởng', ...signers]),
    paragraph(`Đã nhận đủ số tiền (viết bằng chữ): ${inWords(total)}`),
  ].join('')
}

const PAGE_WIDTH = 624
const SIZES = [13, 12, 11, 10, 9, 8]

/** `least` gives names some words of room, in sizes of their letters. */
const goodsColumns = (isReceipt: boolean): (Column & { wish: number; least?: number })[] => [
  { title: 'STT', wish: 46, align: 'center' },
  { title: 'Tên hàng hóa, vật tư', wish: 138, least: 6 },
  { title: 'Mã số', wish: 78, align: 'center' },
  { title: 'ĐVT', wish: 50, align: 'center' },
  { title: isReceipt ? 'SL theo chứng từ' : 'SL yêu cầu', wish: 64, align: 'right' },
  { title: isReceipt ? 'SL thực nhập' : 'SL thực xuất', wish: 62, align: 'right' },
  { title: 'Đơn giá', wish: 88, align: 'right' },
  { title: 'Thành tiền', wish: 98, align: 'right' },
]

/** In letters that let no price and no amount break. */
function goodsTable(isReceipt: boolean, goods: readonly (readonly string[])[], total: string): EditorHtml {
  const columns = goodsColumns(isReceipt)
  const rows = ['A B C D 1 2 3 4'.split(' '), ...goods, ['', 'Cộng', 'x', 'x', 'x', 'x', 'x', total]]
  const { fontPt, widths } = fitColumns(
    columns.map((column, i) => ({ ...column, texts: [column.title, ...rows.map((cells) => cells[i])] })),
    PAGE_WIDTH,
    SIZES,
  )
  const look = (row: number) => (row === 0 ? italic : row === rows.length - 1 ? bold : escapeHtml)
  return linedTable(
    columns.map((column, i) => ({ ...column, share: widths[i], points: fontPt })),
    rows.map((cells, row) => cells.map((text) => text && sized(fontPt, look(row)(text)))),
  )
}

/** The lines of a voucher whose goods lie in stock; a service is handed out by no storekeeper. */
const goodsOf = ({ items }: AcctBook, voucher: Voucher) =>
  (voucher.items ?? []).flatMap((line, i) => {
    const item = items.find(({ id }) => id === line.itemId)
    return item?.acc ? [{ line, item, i }] : []
  })

/**
 * Goods that came in at their price, or went out at their cost; the storekeeper writes the second quantity. Sold goods
 * that come back are received, and bought ones that go back are issued.
 */
function goodsSlip(book: AcctBook, voucher: Voucher): EditorHtml {
  const goods = goodsOf(book, voucher)
  const isReturn = goods.every(({ line }) => line.qty < 0)
  const sign = isReturn ? -1 : 1
  const hasPrices = voucher.itemSide === 'in'
  const isReceipt = hasPrices !== isReturn
  const partner = book.partners.find(({ id }) => id === voucher.pid)
  const moves = postBook(book).moves.filter(({ vid }) => vid === voucher.id)
  const rows = goods.map(({ line, item, i }) => {
    const move = moves.find((each) => each.line === i && each.qtyOut)
    const amount = hasPrices || !move ? (line.val ?? itemNet(line)) : move.valOut
    return { item, qty: sign * line.qty, amount: sign * amount }
  })
  const total = rows.reduce((sum, { amount }) => sum + amount, 0)
  const [word, side] = isReceipt ? ['nhập', 'giao'] : ['xuất', 'nhận']
  const signers = ['Người lập phiếu', `Người ${side} hàng`, 'Thủ kho', 'Kế toán trưởng']
  const entries = postBook(book)
    .entries.filter(({ vid, auto }) => vid === voucher.id && (hasPrices || auto))
    .map(({ dr, cr }) => (isReturn ? { dr: cr, cr: dr } : { dr, cr }))
  return [
    head(book, voucher, `Mẫu số ${isReceipt ? '01' : '02'} - VT`, `PHIẾU ${word.toUpperCase()} KHO`),
    atRight(`Số: ${escapeHtml(voucher.no)} \u00a0 ${accountsOf(entries)}`),
    told(`Họ và tên người ${side} hàng`, voucher.person ?? partner?.name),
    told(`Lý do ${word} kho`, voucher.desc),
    voucher.ref ? told('Theo hóa đơn số', voucher.ref) : '',
    lines(`${isReceipt ? 'Nhập' : 'Xuất'} tại kho: … Địa điểm: …`),
    goodsTable(
      isReceipt,
      rows.map(({ item, qty, amount }, i) => [
        String(i + 1),
        item.name,
        item.code,
        item.unit,
        formatNumber(qty),
        '',
        qty ? money(amount / qty) : '',
        money(amount),
      ]),
      money(total),
    ),
    paragraph(`Tổng số tiền (viết bằng chữ): ${inWords(total)}`),
    lines('Số chứng từ gốc kèm theo: …'),
    dated(voucher),
    signatureRow(isReceipt ? signers : [...signers, 'Giám đốc']),
  ].join('')
}

function generalSlip(book: AcctBook, voucher: Voucher): EditorHtml {
  const partner = book.partners.find(({ id }) => id === voucher.pid)
  const entries = postBook(book).entries.filter(({ vid }) => vid === voucher.id)
  const total = entries.reduce((sum, { amt }) => sum + amt, 0)
  const title = VOUCHER_KINDS[voucher.kind].toUpperCase()
  const taxCode = partner?.taxCode ? ` – MST ${partner.taxCode}` : ''
  return [
    head(book, voucher, title, title),
    atRight(`Số: ${escapeHtml(voucher.no)}`),
    partner ? told('Đối tượng', partner.name + taxCode) : '',
    told('Nội dung', voucher.desc),
    linedTable(
      [
        { title: 'Diễn giải', share: 324 },
        { title: 'TK Nợ', share: 80, align: 'center' },
        { title: 'TK Có', share: 80, align: 'center' },
        { title: 'Số tiền', share: 140, align: 'right' },
      ],
      [
        ...entries.map(({ desc, dr, cr, amt }) => [escapeHtml(desc), dr, cr, money(amt)]),
        [bold('Cộng'), '', '', bold(money(total))],
      ],
    ),
    paragraph(`Bằng chữ: ${inWords(total)}`),
    dated(voucher),
    signatureRow(['Người lập', 'Kế toán trưởng']),
  ].join('')
}

/** A voucher as its legal form looks. */
export function voucherHtml(book: AcctBook, voucher: Voucher): EditorHtml {
  const slip = Object.values(CASH_SLIPS).find(({ code }) => code === voucher.kind)
  if (slip) return cashSlip(book, voucher, slip)
  return goodsOf(book, voucher).length ? goodsSlip(book, voucher) : generalSlip(book, voucher)
}
