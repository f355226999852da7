import { type GrayImage, shrink } from './grayImage'
import { PX_PER_MM } from './straighten'

/** The greatest (or, by `sign` -1, the least) value within `reach` to both sides, along rows or columns. */
function extremes(from: Float32Array, w: number, h: number, reach: number, sign: 1 | -1): Float32Array {
  const pass = (source: Float32Array, lines: number, length: number, line: number, step: number) => {
    const result = new Float32Array(source.length)
    const queue = new Int32Array(length)
    for (let l = 0; l < lines; l++) {
      let [head, tail] = [0, 0]
      for (let i = 0; i < length + reach; i++) {
        if (i < length) {
          const value = sign * source[l * line + i * step]
          while (tail > head && sign * source[l * line + queue[tail - 1] * step] <= value) tail--
          queue[tail++] = i
        }
        if (i < reach) continue
        if (queue[head] < i - 2 * reach) head++
        result[l * line + (i - reach) * step] = source[l * line + queue[head] * step]
      }
    }
    return result
  }
  return pass(pass(from, h, w, w, 1), w, h, 1, w)
}

/** Wider than anything black on the sheet, in millimetres. */
const WIDEST_INK = 8.4
const HALF = 2

/**
 * How dark the ink is at every pixel, from 0 for paper to 1 for black: compared with the paper beside it, so that
 * shadows and lamps don't count.
 */
export function inkOf(sheet: GrayImage): Float32Array {
  const small = shrink(sheet, HALF)
  const { w, h } = small
  const reach = Math.round((WIDEST_INK * PX_PER_MM) / HALF / 2)
  // What is bright around is paper; taking the least of it again brings the shadows' edges back to their places.
  const white = extremes(extremes(Float32Array.from(small.d), w, h, reach, 1), w, h, reach, -1)
  const ink = new Float32Array(sheet.d.length)
  for (let y = 0, i = 0; y < sheet.h; y++) {
    const row = Math.min(h - 1, y >> 1) * w
    for (let x = 0; x < sheet.w; x++, i++)
      ink[i] = Math.max(0, 1 - sheet.d[i] / Math.max(30, white[row + Math.min(w - 1, x >> 1)]))
  }
  return ink
}
