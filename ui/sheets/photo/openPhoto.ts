import { type GrayImage, toGray } from './grayImage'

/** One photo comes after the other, and fresh memory takes longer than reading one. */
let memory = new Uint8Array(0)

/** A JPEG file keeps its brightness apart from its colours, so nothing has to be converted. */
async function readBrightness(file: Blob): Promise<GrayImage | null> {
  if (file.type !== 'image/jpeg' || !('ImageDecoder' in self)) return null
  const decoder = new ImageDecoder({ type: file.type, data: await file.arrayBuffer() })
  try {
    const { image } = await decoder.decode()
    const size = image.allocationSize()
    if (memory.length < size) memory = new Uint8Array(size)
    const [{ offset, stride }] = await image.copyTo(memory)
    const { format, codedWidth: w, codedHeight: h } = image
    image.close()
    return format?.startsWith('I4') && stride === w
      ? { w, h, d: memory.subarray(offset, offset + w * h) }
      : null
  } catch {
    return null
  } finally {
    decoder.close()
  }
}

const LONGEST_SIDE = 4000

/** A photo in shades of grey; it counts until the next one is opened. */
export async function openPhoto(file: Blob): Promise<GrayImage> {
  const brightness = await readBrightness(file)
  if (brightness) return brightness
  const photo = await createImageBitmap(file)
  const scale = Math.min(1, LONGEST_SIDE / Math.max(photo.width, photo.height))
  const [w, h] = [Math.round(photo.width * scale), Math.round(photo.height * scale)]
  const context = new OffscreenCanvas(w, h).getContext('2d', { willReadFrequently: true })!
  context.imageSmoothingQuality = 'medium'
  context.drawImage(photo, 0, 0, w, h)
  photo.close()
  return toGray(context.getImageData(0, 0, w, h).data, w, h)
}
