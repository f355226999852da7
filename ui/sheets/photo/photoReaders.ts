import type { PhotoReading } from './readPhoto.worker'

const startWorker = () => new Worker(new URL('./readPhoto.worker.ts', import.meta.url), { type: 'module' })

/** In gigabytes; only some engines tell. */
const { deviceMemory = 4 } = navigator as { deviceMemory?: number }

/**
 * One core stays free for the window, and the largest photos take some hundred megabytes each while they are read.
 * Every worker has to warm up: more than four are hardly faster and only keep the window and the first photo waiting.
 */
export const READERS = Math.max(1, Math.min(4, navigator.hardwareConcurrency - 1, deviceMemory))

export interface PhotoReader {
  /** One photo at a time. */
  read(photo: Blob): Promise<PhotoReading>
  close(): void
}

/** Reads photos beside the window. */
export function createPhotoReader(): PhotoReader {
  let worker: Worker | undefined
  const close = () => {
    worker?.terminate()
    worker = undefined
  }
  return {
    read: (photo) =>
      new Promise((resolve) => {
        worker ??= startWorker()
        worker.onmessage = ({ data }: MessageEvent<PhotoReading>) => resolve(data)
        worker.onerror = (event) => {
          event.preventDefault()
          close()
          resolve({
            error: 'Máy không đủ bộ nhớ để đọc ảnh này. Thầy/cô đóng bớt chương trình rồi chọn lại ảnh.',
          })
        }
        worker.postMessage(photo)
      }),
    close,
  }
}
