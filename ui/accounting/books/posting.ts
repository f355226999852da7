import { inOrder, roundDong } from './book'
import type { AcctBook, Item, Opening, Voucher, VoucherKind } from './types'
import { itemNet } from './voucher'

/** An amount on its two accounts: the whole journal is a list of these. */
export interface LedgerEntry {
  date: string
  /** The voucher's id. */
  vid: string
  no: string
  kind: VoucherKind
  desc: string
  dr: string
  cr: string
  amt: number
  pid?: string
  /** The cost of goods, which nobody typed. */
  auto?: true
}

export interface StockMove {
  date: string
  vid: string
  /** Which of the voucher's item lines it is. */
  line: number
  itemId: string
  qtyIn: number
  valIn: number
  qtyOut: number
  valOut: number
}

export interface Stock {
  qty: number
  val: number
}

/** What follows from a book's vouchers; nothing of it is ever stored. */
export interface Posted {
  entries: readonly LedgerEntry[]
  moves: readonly StockMove[]
  stock: ReadonlyMap<string, Stock>
}

/** Sold before it was bought: its cost comes with the purchase. */
interface Missing {
  qty: number
  costDr: string
}

interface Place extends Stock {
  missing: Missing[]
}

const NOTHING = 1e-9

const typed = new WeakMap<Voucher, readonly LedgerEntry[]>()

/** What stands in a voucher's lines; the same each time its book is posted. */
function typedEntries(voucher: Voucher): readonly LedgerEntry[] {
  const known = typed.get(voucher)
  if (known) return known
  const { id: vid, date, no, kind, lines } = voucher
  const entries = lines
    .filter(({ amt }) => amt)
    .map(({ dr, cr, amt, desc, pid }) => ({
      date,
      vid,
      no,
      kind,
      desc: desc || voucher.desc,
      dr,
      cr,
      amt: roundDong(amt),
      pid: pid || voucher.pid,
    }))
  typed.set(voucher, entries)
  return entries
}

class Posting {
  readonly entries: LedgerEntry[] = []
  readonly moves: StockMove[] = []
  readonly stock = new Map<string, Place>()
  readonly #items: ReadonlyMap<string, Item>

  constructor({ items, opening }: Pick<AcctBook, 'items' | 'opening'>) {
    this.#items = new Map(items.map((item) => [item.id, item]))
    for (const [id, { qty, val }] of Object.entries(opening.item))
      this.stock.set(id, { qty, val, missing: [] })
  }

  post(voucher: Voucher): void {
    for (const entry of typedEntries(voucher)) this.entries.push(entry)
    voucher.items?.forEach((line, index) => {
      const item = this.#items.get(line.itemId)
      if (!item?.acc) return
      const place = this.stock.get(item.id) ?? { qty: 0, val: 0, missing: [] }
      this.stock.set(item.id, place)
      if (voucher.itemSide === 'in')
        this.#receive(voucher, index, item, place, line.qty, line.val ?? itemNet(line))
      else this.#issue(voucher, index, item, place, line.qty)
    })
  }

  /** At the average cost of the moment; the last pieces take all that is left. */
  #issue(voucher: Voucher, line: number, item: Item, place: Place, qty: number): void {
    const there = Math.max(0, place.qty)
    const taken = Math.min(qty, there)
    const isLast = there - taken < NOTHING
    const cost = !there ? 0 : isLast ? place.val : roundDong((place.val / there) * taken)
    if (qty - taken > NOTHING) place.missing.push({ qty: qty - taken, costDr: voucher.costDr ?? '' })
    this.#move(voucher, line, item, place, { qtyOut: qty, valOut: cost })
    this.#cost(voucher, item, voucher.costDr, cost, `Giá vốn – ${item.name}`)
  }

  /** What was sold before it was here takes its cost first. */
  #receive(voucher: Voucher, line: number, item: Item, place: Place, qty: number, val: number): void {
    this.#move(voucher, line, item, place, { qtyIn: qty, valIn: val })
    let [left, worth] = [qty, val]
    while (place.missing.length && left > NOTHING) {
      const [first] = place.missing
      const settled = Math.min(first.qty, left)
      const cost = left - settled < NOTHING ? worth : roundDong((worth * settled) / left)
      left -= settled
      worth -= cost
      first.qty -= settled
      if (first.qty < NOTHING) place.missing.shift()
      this.#move(voucher, line, item, place, { valOut: cost })
      this.#cost(voucher, item, first.costDr, cost, `Giá vốn – ${item.name} (xuất trước khi nhập)`)
    }
  }

  #move(voucher: Voucher, line: number, item: Item, place: Place, change: Partial<StockMove>): void {
    const { date, id: vid } = voucher
    const move = { date, vid, line, itemId: item.id, qtyIn: 0, valIn: 0, qtyOut: 0, valOut: 0, ...change }
    this.moves.push(move)
    place.qty += move.qtyIn - move.qtyOut
    place.val += move.valIn - move.valOut
    if (Math.abs(place.qty) < NOTHING) place.qty = 0
  }

  #cost({ id: vid, date, no, kind }: Voucher, item: Item, dr: string | undefined, amt: number, desc: string) {
    if (dr && amt) this.entries.push({ date, vid, no, kind, desc, dr, cr: item.acc, amt, auto: true })
  }
}

const known = new WeakMap<readonly Voucher[], { items: readonly Item[]; opening: Opening; posted: Posted }>()

/** Posts the vouchers; once for each state of them, whoever asks. */
export function postBook({ vouchers, items, opening }: AcctBook): Posted {
  const last = known.get(vouchers)
  if (last?.items === items && last.opening === opening) return last.posted
  const posted = new Posting({ items, opening })
  for (const voucher of inOrder(vouchers)) posted.post(voucher)
  known.set(vouchers, { items, opening, posted })
  return posted
}
