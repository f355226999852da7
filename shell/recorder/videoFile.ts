import { open } from 'node:fs/promises'
import { fileAdvice } from '../fileAdvice'

export interface VideoFile {
  /** Answers what went wrong, in words for the user: from then on nothing more is written. */
  append(bytes: Uint8Array): Promise<string>
  close(): Promise<void>
}

/** A video that grows on the disk. Whatever happens, it holds whole pieces, so that it plays. */
export async function createVideoFile(path: string): Promise<VideoFile> {
  const file = await open(path, 'wx')
  let size = 0
  let fault = ''
  return {
    async append(bytes) {
      if (fault) return fault
      try {
        await file.appendFile(bytes)
        size += bytes.length
      } catch (error) {
        fault = `Phần mềm dừng quay và giữ phần đã ghi. ${fileAdvice(error)}`
        await file.truncate(size).catch(console.error)
      }
      return fault
    },
    close: () => file.close(),
  }
}
