import { seededRandom } from '../../common/seededRandom'
import type { OmrLayout } from '../layout'
import { toGray } from '../photo/grayImage'
import { photograph, randomShot, type Shot } from './camera'
import { drawMarks, type FilledSheet, fillSheet, type Way } from './pupil'

export interface PhotoOrder {
  seed: number
  layout: OmrLayout
  /** The printed sheet. */
  print: ImageBitmap
  answers?: Record<string, string>
  /** How they are marked. */
  way?: Way
  shot?: Partial<Shot>
}

export interface TakenPhoto {
  photo: Blob
  shot: Shot
  filled: FilledSheet
}

self.onmessage = async ({ data: { seed, layout, print, answers, way, shot } }: MessageEvent<PhotoOrder>) => {
  const random = seededRandom(seed)
  const taken = { ...randomShot(random), ...shot }
  const filled = fillSheet(random, layout, answers, way)

  const paper = new OffscreenCanvas(print.width, print.height)
  const context = paper.getContext('2d', { willReadFrequently: true })!
  const scale = print.width / 210
  context.drawImage(print, 0, 0)
  context.scale(scale, scale)
  drawMarks(context, filled.marks, random)
  const blurred = new OffscreenCanvas(print.width, print.height)
  const lens = blurred.getContext('2d', { willReadFrequently: true })!
  lens.filter = `blur(${taken.blur * scale}px)`
  lens.drawImage(paper, 0, 0)
  const { data, width, height } = lens.getImageData(0, 0, print.width, print.height)

  const picture = photograph(toGray(data, width, height), taken, random)
  const canvas = new OffscreenCanvas(picture.width, picture.height)
  canvas.getContext('2d')!.putImageData(picture, 0, 0)
  const photo = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.6 })
  self.postMessage({ photo, shot: taken, filled } satisfies TakenPhoto)
}
