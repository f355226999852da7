import { dataUrl } from './bytes'
import { isOwnPicture } from './ownPicture'
import type { PictureFile, PictureRequest } from './pictureWorker'

/** Sharp in print over the whole width of a page; photos are larger and would make the file heavy. */
const MAX_PIXELS = 2000

/** Each reads one picture at a time. */
const workers: (Worker | undefined)[] = [undefined, undefined, undefined]
let asked = 0

/** A picture no larger than a page needs, made so beside the window. Null when the file can't be shown. */
export function readPictureFile(
  file: Blob,
  maxPixels = MAX_PIXELS,
  as?: PictureRequest['as'],
): Promise<PictureFile | null> {
  if (file.type === 'image/svg+xml') return readDrawing(file)
  const turn = asked++ % workers.length
  workers[turn] ??= new Worker(new URL('./pictureWorker.ts', import.meta.url), { type: 'module' })
  const { port1, port2 } = new MessageChannel()
  const request: PictureRequest = { file, maxPixels, as }
  workers[turn].postMessage(request, [port2])
  return new Promise((resolve) => {
    port1.onmessage = ({ data }) => {
      port1.close()
      resolve(data)
    }
  })
}

async function readDrawing(file: Blob): Promise<PictureFile | null> {
  const src = await dataUrl(file)
  if (!isOwnPicture(src)) return null
  const picture = new Image()
  picture.src = src
  return picture.decode().then(
    () => ({ src: picture.src, width: picture.naturalWidth, height: picture.naturalHeight }),
    () => null,
  )
}
