import { execFileSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { decode } from 'fast-png'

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

const [WIDTH, HEIGHT] = [328, 628]

/** What stands beside the last words of the setup, as a bitmap: the icon on its own green. */
export function makeSidePicture(svg) {
  const icon = readFileSync(svg, 'utf8').replace('<svg ', '<svg x="64" y="120" width="200" height="200" ')
  const input = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
    <rect width="100%" height="100%" fill="#14705c"/>${icon}</svg>`
  const { data, channels } = decode(execFileSync('rsvg-convert', { input }))
  const head = Buffer.alloc(54)
  head.write('BM')
  head.writeUInt32LE(head.length + WIDTH * HEIGHT * 3, 2)
  head.writeUInt32LE(head.length, 10)
  head.writeUInt32LE(40, 14)
  head.writeInt32LE(WIDTH, 18)
  head.writeInt32LE(HEIGHT, 22)
  head.writeUInt16LE(1, 26)
  head.writeUInt16LE(24, 28)
  // From the last line up, and blue before green and red.
  const dots = Buffer.alloc(WIDTH * HEIGHT * 3)
  for (let y = 0; y < HEIGHT; y++)
    for (let x = 0; x < WIDTH; x++)
      for (let colour = 0; colour < 3; colour++)
        dots[((HEIGHT - 1 - y) * WIDTH + x) * 3 + colour] = data[(y * WIDTH + x) * channels + 2 - colour]
  return Buffer.concat([head, dots])
}
