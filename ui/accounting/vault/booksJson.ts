import type { AcctVaultData, Voucher } from '../books/types'

const encoder = new TextEncoder()
const known = new WeakMap<Voucher, Uint8Array>()

/** With the comma that parts it from the one before. */
function voucherJson(voucher: Voucher): Uint8Array {
  const written = known.get(voucher)
  if (written) return written
  const json = encoder.encode(`,${JSON.stringify(voucher)}`)
  known.set(voucher, json)
  return json
}

/** The books as JSON in UTF-8. Vouchers that didn't change are written once: ten thousand would hold up the next key. */
export function booksJson({ books, ...data }: AcctVaultData): Uint8Array<ArrayBuffer> {
  const pieces: Uint8Array[] = [encoder.encode(`${JSON.stringify(data).slice(0, -1)},"books":[`)]
  books.forEach(({ vouchers, ...book }, i) => {
    pieces.push(encoder.encode(`${i ? ',' : ''}${JSON.stringify(book).slice(0, -1)},"vouchers":[`))
    vouchers.forEach((voucher, j) => {
      pieces.push(j ? voucherJson(voucher) : voucherJson(voucher).subarray(1))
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
