import { spawn } from 'node:child_process'
import { rename, rm } from 'node:fs/promises'
import { ffmpegPath } from '../live/ffmpeg'

/**
 * On Linux the engine records Opus, which phones and slides may not play: where the other program is installed, the
 * sound becomes AAC. The video plays meanwhile, and stays as it is when that fails.
 */
export async function soundForAll(path: string): Promise<void> {
  const next = path.replace(/\.mp4$/, '.aac.mp4')
  const sound = ['-map', '0', '-c:v', 'copy', '-c:a', 'aac', '-b:a', '192k', '-movflags', '+faststart']
  const maker = spawn(ffmpegPath(), ['-v', 'error', '-y', '-i', path, ...sound, next], { stdio: 'ignore' })
  const isMade = await new Promise((resolve) => {
    maker.once('error', () => resolve(false)).once('close', (code) => resolve(code === 0))
  })
  if (isMade) await rename(next, path)
  else await rm(next, { force: true })
}
