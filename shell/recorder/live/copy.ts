import { spawn } from 'node:child_process'
import type { RecFileRequest } from '../../../bridge/recorder'
import { createVideoFile, type Output } from '../output'
import { encArgs, ffmpegPath, hurry, pixelsFor } from './ffmpeg'

const BROKEN_OFF = 'Bản ghi trên máy dừng ở giữa buổi phát.'

/** Pictures stay as they are; only an engine without H.264 brings others, which such a file can't hold. */
const copyArgs = ({ mime }: RecFileRequest, enc: string): string[] => [
  ...['-hide_banner', '-loglevel', 'error', '-f', mime.includes('matroska') ? 'matroska' : 'webm'],
  ...['-i', 'pipe:0', '-map', '0:v:0', '-map', '0:a?'],
  ...(/avc1|h264/.test(mime) ? ['-c:v', 'copy'] : [...encArgs(enc), '-pix_fmt', pixelsFor(enc)]),
  ...['-c:a', 'aac', '-b:a', '192k', '-af', 'aresample=async=1'],
  ...['-f', 'mp4', '-movflags', '+frag_keyframe+empty_moov+default_base_moof', 'pipe:1'],
]

/** The recording as it came, on the disk. It costs little, so it lacks nothing when the stream comes late or ends. */
export async function openCopy(path: string, request: RecFileRequest, enc: string): Promise<Output> {
  const file = await createVideoFile(path, BROKEN_OFF)
  const maker = spawn(ffmpegPath(), copyArgs(request, enc), {
    stdio: ['pipe', 'pipe', 'ignore'],
    windowsHide: true,
  })
  hurry(maker)
  let isEnding = false
  let fault = ''
  maker.stdin.on('error', () => {})
  maker.on('error', console.error).once('close', () => {
    if (!isEnding) fault ||= BROKEN_OFF
  })
  const written = (async () => {
    for await (const bytes of maker.stdout) fault = (await file.append(bytes)) || fault
  })()

  return {
    path,
    async append(bytes) {
      await new Promise<unknown>((resolve) => maker.stdin.write(bytes, resolve))
      return fault
    },
    async close(isDiscarded) {
      isEnding = true
      if (isDiscarded) maker.kill('SIGKILL')
      else maker.stdin.end()
      await written.catch(console.error)
      await file.close(isDiscarded)
      return fault
    },
  }
}
