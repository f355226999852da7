import type { AcctBook, AcctVaultData, Voucher } from '../books/types'

const known = new WeakMap<Voucher, string>()

function voucherText(voucher: Voucher): string {
  const text = known.get(voucher) ?? JSON.stringify(voucher)
  known.set(voucher, text)
  return text
}

const bookText = ({ vouchers, ...book }: AcctBook): string =>
  `${JSON.stringify(book).slice(0, -1)},"vouchers":[${vouchers.map(voucherText).join()}]}`

/** The books as JSON. Vouchers that didn't change are written once: ten thousand would hold up the next key. */
export const booksText = ({ books, ...data }: AcctVaultData): string =>
  `${JSON.stringify(data).slice(0, -1)},"books":[${books.map(bookText).join()}]}`
