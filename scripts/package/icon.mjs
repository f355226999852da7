import { execFileSync } from 'node:child_process'

const SIZES = [16, 24, 32, 48, 64, 256]

/** The program's icon as Windows reads it: a list of pictures in one file. */
export function makeIcon(svg) {
  const pictures = SIZES.map((size) =>
    execFileSync('rsvg-convert', ['-w', String(size), '-h', String(size), svg]),
  )
  const head = Buffer.alloc(6 + 16 * SIZES.length)
  head.writeUInt16LE(1, 2)
  head.writeUInt16LE(SIZES.length, 4)
  let offset = head.length
  pictures.forEach((picture, i) => {
    const at = 6 + 16 * i
    // 256 is written as 0.
    head.writeUInt8(SIZES[i] % 256, at)
    head.writeUInt8(SIZES[i] % 256, at + 1)
    head.writeUInt16LE(1, at + 4)
    head.writeUInt16LE(32, at + 6)
    head.writeUInt32LE(picture.length, at + 8)
    head.writeUInt32LE(offset, at + 12)
    offset += picture.length
  })
  return Buffer.concat([head, ...pictures])
}
