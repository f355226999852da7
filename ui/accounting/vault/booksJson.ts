import type { AcctVaultData, Voucher } from '../books/types'

const encoder = new TextEncoder()
const COMMA = encoder.encode(',')
const known = new WeakMap<Voucher, Uint8Array>()

function voucherJson(voucher: Voucher): Uint8Array {
  const json = known.get(voucher) ?? encoder.encode(JSON.stringify(voucher))
  known.set(voucher, json)
  return json
}

/** The books as JSON in UTF-8. Vouchers that didn't change are written once: ten thousand would hold up the next key. */
export function booksJson({ books, ...data }: AcctVaultData): Uint8Array<ArrayBuffer> {
  const pieces: Uint8Array[] = [encoder.encode(`${JSON.stringify(data).slice(0, -1)},"books":[`)]
  books.forEach(({ vouchers, ...book }, i) => {
    pieces.push(encoder.encode(`${i ? ',' : ''}${JSON.stringify(book).slice(0, -1)},"vouchers":[`))
    vouchers.forEach((voucher, j) => {
      if (j) pieces.push(COMMA)
      pieces.push(voucherJson(voucher))
    })
    pieces.push(encoder.encode(']}'))
  })
  pieces.push(encoder.encode(']}'))
  const json = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0))
  let at = 0
  for (const piece of pieces) {
    json.set(piece, at)
    at += piece.length
  }
  return json
}
