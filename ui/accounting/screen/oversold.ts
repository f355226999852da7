import { postBook } from '../books/posting'
import type { AcctBook } from '../books/types'

const MOST_NAMED = 3

/** Goods that went out before they came in have no cost yet: the profit is too high by it. */
export function oversold(book: AcctBook): string | null {
  const { stock } = postBook(book)
  const short = book.items.filter(({ id, acc }) => acc && (stock.get(id)?.qty ?? 0) < -1e-9)
  const names = short.slice(0, MOST_NAMED).map(({ name }) => name)
  const more = short.length > MOST_NAMED ? '…' : ''
  return short.length ? `Có ${short.length} mặt hàng xuất quá số tồn: ${names.join(', ')}${more}` : null
}
