import { dataUrl } from '../../common/bytes'
import type { OmrLayout } from '../layout'
import { renderSheetSvg, type SheetFill } from '../sheet'
import type { PhotoOrder, TakenPhoto } from './takePhoto.worker'

const PX_PER_MM = 10

export async function printSheet(layout: OmrLayout, fill: SheetFill = {}): Promise<ImageBitmap> {
  const image = new Image()
  image.src = URL.createObjectURL(new Blob([renderSheetSvg(fill, layout)], { type: 'image/svg+xml' }))
  await image.decode()
  const paper = new OffscreenCanvas(210 * PX_PER_MM, 297 * PX_PER_MM)
  paper.getContext('2d')!.drawImage(image, 0, 0, paper.width, paper.height)
  URL.revokeObjectURL(image.src)
  return paper.transferToImageBitmap()
}

/** Has printed sheets filled by random pupils and photographs them; the same seed gives the same photo. */
export function createPhotographer() {
  const worker = new Worker(new URL('./takePhoto.worker.ts', import.meta.url), { type: 'module' })
  return {
    take: (order: PhotoOrder): Promise<TakenPhoto> =>
      new Promise((resolve, reject) => {
        worker.onmessage = ({ data }: MessageEvent<TakenPhoto>) => resolve(data)
        worker.onerror = ({ message }) => reject(new Error(message))
        worker.postMessage(order, [order.print])
      }),
    close: () => worker.terminate(),
  }
}

interface PrintedOrder extends Omit<PhotoOrder, 'print'> {
  /** The address of a picture of the printed page. */
  page: string
}

/** Photos of pages that were printed by the program, as addresses of JPEG files. */
export async function photographPages(orders: readonly PrintedOrder[]): Promise<string[]> {
  const photographer = createPhotographer()
  const photos: string[] = []
  for (const { page, ...order } of orders) {
    const print = await createImageBitmap(await (await fetch(page)).blob())
    const { photo } = await photographer.take({ ...order, print })
    photos.push(await dataUrl(photo))
  }
  photographer.close()
  return photos
}
