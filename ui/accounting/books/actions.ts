import { formatDateVn } from '../../common/dates'
import { money } from '../../common/money'
import { newId } from '../../common/newId'
import {
  accountLabel,
  appendLog,
  isLeafAccount,
  isLocked,
  leavesOf,
  nextVoucherNo,
  openingBalances,
} from './book'
import { postBook } from './posting'
import { templateById } from './templates'
import type { Account, AcctBook, Item, Partner, PartnerKind, Voucher, VoucherForm } from './types'
import { totalOf, voucherFromForm } from './voucher'

/** What a step makes of the book, or why it can't be done. */
export type Outcome<Extra = object> = ({ book: AcctBook } & Extra) | { error: string }

const replaced = <T extends { id: string }>(list: readonly T[], record: T): T[] =>
  list.some(({ id }) => id === record.id)
    ? list.map((other) => (other.id === record.id ? record : other))
    : [...list, record]

/** Why nothing can be written on a day, if its period is locked. */
export function lockedReason(book: AcctBook, date: string): string | undefined {
  if (!isLocked(book, date)) return undefined
  const [locked, day] = [book.company.lockDate, date].map((one) => formatDateVn(one))
  return `Kỳ đến ${locked} đã khóa sổ – không ghi được chứng từ ngày ${day}`
}

export function saveVoucher(book: AcctBook, form: VoucherForm, id?: string): Outcome<{ voucher: Voucher }> {
  const before = book.vouchers.find((voucher) => voucher.id === id)
  if (!form.date) return { error: 'Nhập ngày chứng từ' }
  const locked = lockedReason(book, form.date)
  if (locked) return { error: locked }
  if (before && isLocked(book, before.date)) return { error: 'Chứng từ thuộc kỳ đã khóa sổ' }
  const made = voucherFromForm(book, form)
  if ('error' in made) return made
  const { kind, fields } = made
  const wrong = fields.lines.flatMap(({ dr, cr }) => [dr, cr]).find((no) => !isLeafAccount(book, no))
  if (wrong) return { error: `Tài khoản ${wrong} không hợp lệ (phải là tài khoản chi tiết nhất)` }
  const typed = form.no.trim()
  const no = typed && (!before || before.kind === kind) ? typed : nextVoucherNo(book, kind, form.date)
  const now = new Date().toISOString()
  const voucher: Voucher = {
    ...fields,
    id: before?.id ?? newId(),
    kind,
    no,
    date: form.date,
    form: { ...form, no },
    created: before?.created ?? now,
    updated: now,
  }
  const told = `${no} ${formatDateVn(form.date)} – ${voucher.desc} – ${money(totalOf(voucher))}`
  const vouchers = replaced(book.vouchers, voucher)
  return { book: appendLog({ ...book, vouchers }, before ? 'Sửa' : 'Thêm', told), voucher }
}

/** Whether a form claims input tax and names no invoice: the tax office would strike it out. */
export const lacksInvoice = (book: AcctBook, form: VoucherForm): boolean => {
  const made = voucherFromForm(book, form)
  return (
    !form.ref.trim() &&
    'fields' in made &&
    made.fields.lines.some(({ dr, amt }) => dr.startsWith('133') && amt > 0)
  )
}

const OWED = /^(?:131|331|141)/

/** Whether somebody will owe or be owed, and nobody is named. */
export const lacksPartner = (book: AcctBook, form: VoucherForm): boolean => {
  const made = voucherFromForm(book, form)
  return (
    !form.pid &&
    !!templateById(form.tpl).partner &&
    'fields' in made &&
    made.fields.lines.some(({ dr, cr }) => OWED.test(dr) || OWED.test(cr))
  )
}

/** The first row of goods that cost nothing, which is more often forgotten than meant; -1 for none. */
export const unpricedRow = ({ tpl, items }: VoucherForm): number =>
  [undefined, 'XK'].includes(templateById(tpl).items)
    ? -1
    : items.findIndex(({ itemId, qty, price }) => itemId && qty && !price)

/**
 * Says what this voucher seems to write a second time: one of its number, one of the same invoice, or what the opening
 * balances hold already.
 */
export function repeatedBy(book: AcctBook, voucher: Voucher): string | undefined {
  const { vouchers, partners, company } = book
  const { id, kind, no, ref, pid, date } = voucher
  const before = vouchers.find((other) => other.id === id)
  const isIncluded = date < company.startDate && openingBalances(book).length > 0
  if (isIncluded && before?.date !== date)
    return `Số dư đầu kỳ ngày ${formatDateVn(company.startDate)} đã gồm các chứng từ trước đó, như chứng từ ngày ${formatDateVn(date)} này.`
  const others = vouchers.filter(
    (other) => other !== before && other.kind === kind && other.date.slice(0, 4) === date.slice(0, 4),
  )
  const told = (other: Voucher) =>
    `${other.no} ngày ${formatDateVn(other.date)} (${other.desc}, ${money(totalOf(other))} đồng)`
  const sameNo = before?.no !== no && others.find((other) => other.no === no)
  if (sameNo) return `Số chứng từ ${no} đã dùng: ${told(sameNo)}.`
  const isOld = before?.ref === ref && before?.pid === pid
  const sameInvoice = ref && !isOld && others.find((other) => other.ref === ref && other.pid === pid)
  if (!sameInvoice) return
  const partner = partners.find((one) => one.id === pid)
  return `Hóa đơn ${ref}${partner ? ` của ${partner.name}` : ''} đã ghi ở ${told(sameInvoice)}.`
}

export function deleteVoucher(book: AcctBook, { id, no, date, desc }: Voucher): Outcome {
  if (isLocked(book, date)) return { error: 'Chứng từ thuộc kỳ đã khóa sổ' }
  const vouchers = book.vouchers.filter((voucher) => voucher.id !== id)
  return { book: appendLog({ ...book, vouchers }, 'Xóa', `${no} ${formatDateVn(date)} – ${desc}`) }
}

/** The code after the highest that begins so. */
function nextCode(codes: readonly string[], prefix: string, digits: number): string {
  const numbers = codes
    .filter((code) => code.startsWith(prefix))
    .map((code) => Number(code.slice(prefix.length)))
    .filter(Number.isInteger)
  return prefix + String(Math.max(0, ...numbers) + 1).padStart(digits, '0')
}

export const newPartner = ({ partners }: AcctBook, kind: PartnerKind, name = ''): Partner => ({
  id: newId(),
  code: nextCode(
    partners.map(({ code }) => code),
    kind.toUpperCase(),
    3,
  ),
  name,
  kind,
})

export const newItem = ({ items }: AcctBook, name = '', unit = 'cái', acc = '156'): Item => ({
  id: newId(),
  code: nextCode(
    items.map(({ code }) => code),
    'HH',
    4,
  ),
  name,
  unit,
  acc,
  vat: 10,
})

export function savePartner(book: AcctBook, partner: Partner): Outcome {
  if (!partner.name.trim()) return { error: 'Nhập tên' }
  const isTaken = book.partners.some(({ id, code }) => id !== partner.id && code === partner.code)
  if (isTaken) return { error: 'Mã đã tồn tại' }
  return { book: { ...book, partners: replaced(book.partners, partner) } }
}

export function deletePartner(book: AcctBook, { id }: Partner): Outcome {
  const isUsed =
    book.opening.partner[id] ||
    book.vouchers.some(({ pid, lines }) => pid === id || lines.some((line) => line.pid === id))
  if (isUsed) return { error: 'Đối tượng đã có chứng từ – không xóa được' }
  return { book: { ...book, partners: book.partners.filter((partner) => partner.id !== id) } }
}

const isItemUsed = ({ vouchers, opening }: AcctBook, id: string): boolean =>
  Boolean(opening.item[id]) || vouchers.some(({ items }) => items?.some(({ itemId }) => itemId === id))

export function saveItem(book: AcctBook, item: Item): Outcome {
  if (!item.name.trim()) return { error: 'Nhập tên hàng' }
  if (book.items.some(({ id, code }) => id !== item.id && code === item.code))
    return { error: 'Mã hàng đã tồn tại' }
  const before = book.items.find(({ id }) => id === item.id)
  // Its stock stands in reports that were handed in.
  if (before && before.acc !== item.acc && isItemUsed(book, item.id))
    return { error: 'Hàng đã có chứng từ – không đổi được loại. Hãy thêm mặt hàng mới.' }
  return { book: { ...book, items: replaced(book.items, item) } }
}

export function deleteItem(book: AcctBook, { id }: Item): Outcome {
  if (isItemUsed(book, id)) return { error: 'Hàng đã có chứng từ – không xóa được' }
  return { book: { ...book, items: book.items.filter((item) => item.id !== id) } }
}

/** Whether anything stands on the account itself, automatic cost entries included. */
const carriesData = (book: AcctBook, no: string): boolean =>
  no in book.opening.acc ||
  Object.values(book.opening.partner).some((own) => no in own) ||
  postBook(book).entries.some(({ dr, cr }) => dr === no || cr === no)

/** Opens a detail of an account, such as one for each bank. */
export function addDetailAccount(book: AcctBook, parentNo: string, no: string, name: string): Outcome {
  const parent = book.accounts.find((account) => account.no === parentNo)
  if (!parent) return { error: `Không có tài khoản ${parentNo}` }
  if (!/^\d+$/.test(no) || !no.startsWith(parentNo) || no === parentNo)
    return { error: 'Số hiệu không hợp lệ' }
  if (book.accounts.some((account) => account.no === no)) return { error: 'Tài khoản đã có' }
  const isFirst = leavesOf(book, parentNo).includes(parentNo)
  if (isFirst && carriesData(book, parentNo))
    return { error: `TK ${parentNo} đã có số liệu – không chia nhỏ được nữa` }
  if (!name.trim()) return { error: 'Nhập tên tài khoản' }
  const added: Account = { ...parent, no, name: name.trim() }
  const accounts = [...book.accounts, added].sort((a, b) => (a.no < b.no ? -1 : 1))
  // Goods that lay on the account lie on its first detail now.
  const items = isFirst
    ? book.items.map((item) => (item.acc === parentNo ? { ...item, acc: no } : item))
    : book.items
  return { book: { ...book, accounts, items } }
}

/** Closes what was handed in, or opens it again; each time is told in the log. */
export function setLockDate(book: AcctBook, lockDate: string): AcctBook {
  const before = book.company.lockDate
  if (lockDate === before) return book
  const isOpening = before > lockDate
  const told = lockDate
    ? `${isOpening ? 'Mở khóa lại đến' : 'Đến'} ${formatDateVn(lockDate)}`
    : `Mở khóa (trước đó khóa đến ${formatDateVn(before)})`
  return appendLog({ ...book, company: { ...book.company, lockDate } }, 'Khóa sổ', told)
}

/** The book with another opening balance; what is zero isn't kept. */
export function setOpening(book: AcctBook, no: string, balance: number, pid?: string): AcctBook {
  const changed = (own: Readonly<Record<string, number>> = {}) => {
    const { [no]: _, ...others } = own
    return balance ? { ...others, [no]: balance } : others
  }
  const { acc, partner } = book.opening
  if (!pid) return { ...book, opening: { ...book.opening, acc: changed(acc) } }
  const { [pid]: before, ...others } = partner
  const own = changed(before)
  const kept = Object.keys(own).length ? { ...others, [pid]: own } : others
  return { ...book, opening: { ...book.opening, partner: kept } }
}

/** What the goods of an account are worth where the books begin. */
export const openingStock = ({ items, opening }: AcctBook, no: string): number =>
  items.reduce((sum, { id, acc }) => sum + (acc === no ? (opening.item[id]?.val ?? 0) : 0), 0)

/** The account follows its goods, as long as nobody has given it a balance of its own. */
export function setOpeningStock(book: AcctBook, itemId: string, qty: number, val: number): AcctBook {
  const { [itemId]: _, ...others } = book.opening.item
  const item = qty || val ? { ...others, [itemId]: { qty, val } } : others
  const changed = { ...book, opening: { ...book.opening, item } }
  const no = book.items.find(({ id }) => id === itemId)?.acc
  if (!no || Math.abs((book.opening.acc[no] ?? 0) - openingStock(book, no)) >= 1) return changed
  return setOpening(changed, no, openingStock(changed, no))
}

/** For choices: the accounts that are offered, each with its details in its place. */
export const accountChoices = (
  book: AcctBook,
  offered?: readonly string[],
): { no: string; label: string }[] =>
  (offered?.length ? offered : ['']).flatMap((no) =>
    leavesOf(book, no).map((leaf) => ({ no: leaf, label: accountLabel(book, leaf) })),
  )
