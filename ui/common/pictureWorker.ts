import { toBase64 } from './bytes'
import { pictureSize } from './pictureSize'

/** Reads pictures beside the window, one at a time: a photo takes fifty megabytes while it is being read. */

export interface PictureRequest {
  file: Blob
  /** Of the longer side. */
  maxPixels: number
  /** For web pages: smaller than what Word files can take. */
  as?: 'image/webp'
}

/** A picture as a page takes it in, and the size that it came in. */
export interface PictureFile {
  src: string
  width: number
  height: number
}

/** Where no more bytes are needed for the same look. */
const HEAVY = 1_000_000

/** A gigabyte while it is being read. */
const MOST_POINTS = 2 ** 28
/** Where cameras have told the size. */
const HEAD = 2 ** 20

async function read({ file, maxPixels, as }: PictureRequest): Promise<PictureFile> {
  const head = atob(toBase64(new Uint8Array(await file.slice(0, HEAD).arrayBuffer())))
  const [across, down] = pictureSize((length) => head.slice(0, length))
  if (across * down > MOST_POINTS) throw new Error('Too large')
  const picture = await createImageBitmap(file)
  const { width, height } = picture
  const shrink = Math.min(1, maxPixels / Math.max(width, height))
  // What moves would stand still in a copy.
  const isFine = file.type === 'image/gif' || (shrink === 1 && file.size < HEAVY && !as)
  const kept = isFine ? file : await redraw(picture, shrink, file, as)
  picture.close()
  const bytes = new Uint8Array(await kept.arrayBuffer())
  return { src: `data:${kept.type || 'image/png'};base64,${toBase64(bytes)}`, width, height }
}

async function redraw(picture: ImageBitmap, scale: number, file: Blob, as?: string): Promise<Blob> {
  const canvas = new OffscreenCanvas(Math.round(picture.width * scale), Math.round(picture.height * scale))
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  if (as) return canvas.convertToBlob({ type: as, quality: 0.88 })
  const photo = () => canvas.convertToBlob({ type: 'image/jpeg', quality: 0.88 })
  let copy = file.type === 'image/jpeg' ? await photo() : await canvas.convertToBlob()
  if (copy.type === 'image/png' && copy.size > HEAVY && isOpaque(context)) copy = await photo()
  return scale === 1 && copy.size > file.size ? file : copy
}

function isOpaque(context: OffscreenCanvasRenderingContext2D): boolean {
  const { data } = context.getImageData(0, 0, context.canvas.width, context.canvas.height)
  for (let i = 3; i < data.length; i += 4) if (data[i] !== 255) return false
  return true
}

let last: Promise<unknown> = Promise.resolve()
self.onmessage = ({ data, ports: [reply] }: MessageEvent<PictureRequest>) => {
  last = last
    .then(() => read(data))
    .then(
      (picture) => reply?.postMessage(picture),
      () => reply?.postMessage(null),
    )
}
