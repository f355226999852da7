/** Reads the first bytes of a file, a letter each; without a length all of them. */
type ReadBytes = (length?: number) => string

const bytesAt = (text: string, at: number, length: number): number[] =>
  Array.from({ length }, (_, i) => text.charCodeAt(at + i) || 0)
const joined = (bytes: readonly number[]): number => bytes.reduce((sum, byte) => sum * 256 + byte, 0)
const big = (text: string, at: number, length: number) => joined(bytesAt(text, at, length))
const little = (text: string, at: number, length: number) => joined(bytesAt(text, at, length).reverse())

type Size = [width: number, height: number]

/** Of each kind of file its first letters, and where it tells its size. */
const KINDS: [start: RegExp, size: (text: string, read: ReadBytes) => Size][] = [
  [/^\x89PNG/, (text) => [big(text, 16, 4), big(text, 20, 4)]],
  [/^GIF8/, (text) => [little(text, 6, 2), little(text, 8, 2)]],
  // A negative height says that the first line comes first.
  [/^BM/, (text) => [little(text, 18, 4), Math.abs(little(text, 22, 4) | 0)]],
  [/^RIFF.{4}WEBPVP8X/s, (text) => [little(text, 24, 3) + 1, little(text, 27, 3) + 1]],
  [
    /^RIFF.{4}WEBPVP8L/s,
    (text) => [(little(text, 21, 2) & 0x3fff) + 1, ((little(text, 22, 3) >> 6) & 0x3fff) + 1],
  ],
  [/^RIFF.{4}WEBPVP8 /s, (text) => [little(text, 26, 2) & 0x3fff, little(text, 28, 2) & 0x3fff]],
  // The engine knows it also under another's name.
  [
    /^.{4}ftyp.*?ispe/s,
    (text) => [big(text, text.indexOf('ispe') + 8, 4), big(text, text.indexOf('ispe') + 12, 4)],
  ],
  [/^\xff\xd8/, (_, read) => photoSize(read)],
]

/** The size stands behind as much else as the camera had to tell. */
function photoSize(read: ReadBytes): Size {
  for (const length of [2 ** 16, 2 ** 20, undefined]) {
    const text = read(length)
    let at = 2
    while (at < text.length && !/[\xc0-\xc3\xc5-\xc7\xc9-\xcb\xcd-\xcf]/.test(text[at + 1] ?? ''))
      at += text[at + 1] === '\xff' ? 1 : 2 + big(text, at + 2, 2)
    if (at + 9 < text.length) return [big(text, at + 7, 2), big(text, at + 5, 2)]
  }
  return [0, 0]
}

/** In points, as the file itself says, before anything is made of it; 0 for a file of no known kind. */
export function pictureSize(read: ReadBytes): Size {
  const start = read(1000)
  return KINDS.find(([kind]) => kind.test(start))?.[1](start, read) ?? [0, 0]
}
