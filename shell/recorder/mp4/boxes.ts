/** An MP4 file consists of boxes, many of which hold others: a length, four letters, the content. */
export interface Box {
  type: string
  /** Where it begins, and its content. */
  at: number
  from: number
  to: number
}

const LONG = 1

/** Reads the head of a box, for which 16 bytes are enough; null when there is none. */
export function boxAt(bytes: Buffer, at: number, origin = 0): Box | null {
  if (at + 8 > bytes.length) return null
  const short = bytes.readUInt32BE(at)
  const isLong = short === LONG
  if (isLong && at + 16 > bytes.length) return null
  const length = isLong ? Number(bytes.readBigUInt64BE(at + 8)) : short
  const head = isLong ? 16 : 8
  if (length < head) return null
  const start = origin + at
  return { type: bytes.toString('latin1', at + 4, at + 8), at: start, from: start + head, to: start + length }
}

/** The boxes side by side in a part of the bytes. */
export function boxesIn(bytes: Buffer, from = 0, to = bytes.length): Box[] {
  const found: Box[] = []
  for (let box = boxAt(bytes, from); box && box.to <= to; box = boxAt(bytes, box.to)) found.push(box)
  return found
}

/** The box at the end of such a path as "mdia/minf/stbl". */
export function boxIn(bytes: Buffer, path: string, whole: Pick<Box, 'from' | 'to'>): Box {
  let box = whole as Box
  for (const type of path.split('/')) {
    const next = boxesIn(bytes, box.from, box.to).find((one) => one.type === type)
    if (!next) throw new Error(`No ${path} in the video`)
    box = next
  }
  return box
}

export function makeBox(type: string, ...content: Uint8Array[]): Buffer {
  const head = Buffer.alloc(8)
  head.writeUInt32BE(content.reduce((sum, part) => sum + part.length, 8))
  head.write(type, 4, 'latin1')
  return Buffer.concat([head, ...content])
}

/** A table of numbers of 32 bits, after the version, the flags and `more`, each of these 32 bits too. */
export function makeTable(type: string, more: number[], numbers: number[]): Buffer {
  const content = Buffer.alloc(4 * (1 + more.length + numbers.length))
  let at = 4
  for (const list of [more, numbers]) for (const number of list) at = content.writeUInt32BE(number >>> 0, at)
  return makeBox(type, content)
}
