import { type FontShapes, readFont } from './type1'

/** How far each letter of a font goes, in parts of its size: its metrics file (.tfm) tells. */
function readAdvances(file: Uint8Array | undefined): (code: number) => number {
  if (!file || file.length < 24) return () => 0
  const metrics = Buffer.from(file)
  const [headLength, first, last] = [1, 2, 3].map((i) => metrics.readUInt16BE(i * 2))
  const letters = 24 + headLength * 4
  const widths = letters + (last - first + 1) * 4
  return (code) =>
    code < first || code > last
      ? 0
      : metrics.readInt32BE(widths + metrics[letters + (code - first) * 4] * 4) / 2 ** 20
}

export interface Font {
  shape: FontShapes
  advance(code: number): number
}

/** The signs of these lie in the fonts of the same name, in another order. */
const SIGNS = 'ts1-'

/** Fonts by the names that TeX gives them. */
export function fontsIn(files: ReadonlyMap<string, Uint8Array>): (name: string) => Font {
  const known = new Map<string, Font>()
  const read = (name: string): Font => {
    const outlines = files.get(`${name.replace(SIGNS, '')}.pfb`)
    const order = name.startsWith(SIGNS) ? Buffer.from(files.get('lm-ts1.enc')!).toString() : undefined
    return {
      shape: outlines ? readFont(outlines, order) : () => undefined,
      advance: readAdvances(files.get(`${name}.tfm`)),
    }
  }
  return (name) => {
    const font = known.get(name) ?? read(name)
    known.set(name, font)
    return font
  }
}
