import { open } from 'node:fs/promises'
import { fileAdvice } from '../fileAdvice'

/** Where a recording goes. */
export interface Output {
  /** Of its file; empty when nothing stays on the disk. */
  path: string
  /** Answers what went wrong, in words for the user: from then on nothing more is taken. */
  append(bytes: Uint8Array): Promise<string>
  /** Answers what its file lacks, in words for the user. */
  close(isDiscarded: boolean): Promise<string>
}

const STOPPED = 'Phần mềm dừng quay và giữ phần đã ghi.'

/** A video that grows on the disk. Whatever happens, it holds whole pieces, so that it plays. */
export async function createVideoFile(path: string, broken = STOPPED): Promise<Output> {
  const file = await open(path, 'wx')
  let size = 0
  let fault = ''
  return {
    path,
    async append(bytes) {
      if (fault) return fault
      try {
        await file.appendFile(bytes)
        size += bytes.length
      } catch (error) {
        fault = `${broken} ${fileAdvice(error)}`
        await file.truncate(size).catch(console.error)
      }
      return fault
    },
    async close() {
      await file.close()
      return ''
    },
  }
}
