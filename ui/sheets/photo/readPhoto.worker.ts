import { NAME_BOX, type OmrLayout } from '../layout'
import type { OmrMark } from '../readOut'
import { toRgba } from './grayImage'
import { openPhoto } from './openPhoto'
import { readSheet } from './readSheet'
import { PX_PER_MM } from './straighten'

/** What a photo shows. The pictures are JPEG files: the straightened sheet, and the name written on it. */
export type PhotoReading =
  { sheet: Blob; name: Blob; layout: OmrLayout; marks: Record<string, OmrMark> } | { error: string }

function toJpeg(image: ImageData, { x, y, w, h } = { x: 0, y: 0, w: image.width, h: image.height }) {
  const canvas = new OffscreenCanvas(w, h)
  canvas.getContext('2d')!.putImageData(image, -x, -y)
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.82 })
}

async function read(file: Blob): Promise<PhotoReading> {
  const reading = readSheet(await openPhoto(file))
  if ('error' in reading) return { error: reading.error }
  const { sheet, layout, marks } = reading
  const picture = toRgba(sheet)
  const [x, y, w, h] = [NAME_BOX.x, NAME_BOX.y, NAME_BOX.w, NAME_BOX.h].map((mm) => mm * PX_PER_MM)
  return { sheet: await toJpeg(picture), name: await toJpeg(picture, { x, y, w, h }), layout, marks }
}

self.onmessage = async ({ data }: MessageEvent<Blob>) => {
  const reading = await read(data).catch(
    (): PhotoReading => ({
      error: 'Không đọc được ảnh. Ảnh có thể bị hỏng: Thầy/cô chụp hoặc gửi lại ảnh này.',
    }),
  )
  self.postMessage(reading)
}
