import type { PhotoReading } from './readPhoto.worker'

const startWorker = () => new Worker(new URL('./readPhoto.worker.ts', import.meta.url), { type: 'module' })

/** One core stays free for the window. */
export const READERS = Math.min(8, Math.max(1, navigator.hardwareConcurrency - 1))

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
