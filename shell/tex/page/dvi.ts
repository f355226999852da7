/** What stands on a page, in TeX's points from its corner. */
export interface PageReader {
  /** `font` as TeX names it, at `size` points; `advance` answers how far the letter goes. */
  letter(font: string, size: number, code: number, x: number, y: number): void
  advance(font: string, size: number, code: number): number
  rule(x: number, y: number, width: number, height: number): void
  special(text: string, x: number, y: number): void
}

const NOTHING = 138
const BEGIN = 139
const END = 140

/** Walks over the first page that TeX made. */
export function readPage(dvi: Uint8Array, page: PageReader): void {
  const data = Buffer.from(dvi)
  const fonts = new Map<number, { name: string; size: number }>()
  const places: { h: number; v: number; w: number; x: number; y: number; z: number }[] = []
  let place = { h: 0, v: 0, w: 0, x: 0, y: 0, z: 0 }
  let font: { name: string; size: number } | undefined
  let at = 0

  const points = (bytes: number) => {
    at += bytes
    return data.readIntBE(at - bytes, bytes) / 65_536
  }
  const whole = (bytes: number) => {
    at += bytes
    return data.readUIntBE(at - bytes, bytes)
  }
  const put = (code: number, moves: boolean) => {
    if (!font) return
    const { name, size } = font
    page.letter(name, size, code, place.h, place.v)
    if (moves) place.h += page.advance(name, size, code)
  }
  /** Each of these steps is remembered, and made again by the shortest of its commands. */
  const step = (memory: 'w' | 'x' | 'y' | 'z', along: 'h' | 'v', bytes: number) => {
    if (bytes) place[memory] = points(bytes)
    place[along] += place[memory]
  }

  // Commands of one kind follow each other, one for each length of the number behind it.
  while (at < data.length) {
    const op = data[at++]
    if (op === END) return
    if (op < 128) put(op, true)
    else if (op < 132) put(whole(op - 127), true)
    else if (op === 132 || op === 137) {
      const [height, width] = [points(4), points(4)]
      if (height > 0 && width > 0) page.rule(place.h, place.v, width, height)
      if (op === 132) place.h += width
    } else if (op < 137) put(whole(op - 132), false)
    else if (op === NOTHING) continue
    else if (op === BEGIN) at += 44
    else if (op === 141) places.push({ ...place })
    else if (op === 142) place = places.pop() ?? place
    else if (op < 147) place.h += points(op - 142)
    else if (op < 152) step('w', 'h', op - 147)
    else if (op < 157) step('x', 'h', op - 152)
    else if (op < 161) place.v += points(op - 156)
    else if (op < 166) step('y', 'v', op - 161)
    else if (op < 171) step('z', 'v', op - 166)
    else if (op < 235) font = fonts.get(op - 171)
    else if (op < 239) font = fonts.get(whole(op - 234))
    else if (op < 243) {
      const end = whole(op - 238) + at
      page.special(data.toString('latin1', at, end), place.h, place.v)
      at = end
    } else if (op < 247) {
      const number = whole(op - 242)
      at += 4
      const size = points(4)
      at += 6
      const end = at + data[at - 2] + data[at - 1]
      fonts.set(number, { name: data.toString('latin1', at, end), size })
      at = end
    } else if (op === 247) at += 14 + data[at + 13]
  }
}
