import type { OmrLayout } from '../layout'
import { renderSheetSvg, type SheetFill } from '../sheet'
import type { PhotoOrder, TakenPhoto } from './takePhoto.worker'

const PX_PER_MM = 10

async function printSheet(fill: SheetFill, layout: OmrLayout): Promise<ImageBitmap> {
  const image = new Image()
  image.src = URL.createObjectURL(new Blob([renderSheetSvg(fill, layout)], { type: 'image/svg+xml' }))
  await image.decode()
  const paper = new OffscreenCanvas(210 * PX_PER_MM, 297 * PX_PER_MM)
  paper.getContext('2d')!.drawImage(image, 0, 0, paper.width, paper.height)
  URL.revokeObjectURL(image.src)
  return paper.transferToImageBitmap()
}

/** Prints sheets, has them filled by random pupils and photographs them; the same seed gives the same photo. */
export function createPhotographer() {
  const worker = new Worker(new URL('./takePhoto.worker.ts', import.meta.url), { type: 'module' })
  return {
    async take({
      fill = {},
      ...order
    }: Omit<PhotoOrder, 'print'> & { fill?: SheetFill }): Promise<TakenPhoto> {
      const print = await printSheet(fill, order.layout)
      return new Promise((resolve, reject) => {
        worker.onmessage = ({ data }: MessageEvent<TakenPhoto>) => resolve(data)
        worker.onerror = ({ message }) => reject(new Error(message))
        worker.postMessage({ ...order, print } satisfies PhotoOrder, [print])
      })
    },
    close: () => worker.terminate(),
  }
}
