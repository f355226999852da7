import { type ChildProcess, spawn } from 'node:child_process'
import { existsSync } from 'node:fs'
import { constants, setPriority } from 'node:os'
import { join } from 'node:path'

const PROBE_MS = 8000
/** The processor always can; it may be busy. */
const LONGEST_PROBE_MS = 30_000

/** The program that streams: one named by the user, on Windows the one that came along, else that of the system. */
export function ffmpegPath(): string {
  if (process.env.QOR_FFMPEG) return process.env.QOR_FFMPEG
  const own = join(import.meta.dirname, 'ffmpeg.exe')
  return process.platform === 'win32' && existsSync(own) ? own : 'ffmpeg'
}

/** A lesson waits for no other program, where the system lets its user say so. */
export function hurry({ pid }: ChildProcess): void {
  try {
    if (pid) setPriority(pid, constants.priority.PRIORITY_ABOVE_NORMAL)
  } catch {}
}

/** Those of graphics cards first: they leave the processor to the lesson. */
const ENCODERS: Record<string, string[]> = {
  h264_nvenc: ['-preset', 'p4', '-tune', 'll', '-rc', 'cbr'],
  h264_amf: ['-usage', 'lowlatency', '-rc', 'cbr'],
  h264_qsv: ['-preset', 'veryfast'],
  // Windows' own door to all of them, which would else do the work itself, and worse than the last one.
  h264_mf: ['-hw_encoding', '1', '-rate_control', 'cbr', '-scenario', 'live_streaming'],
  libx264: ['-preset', 'veryfast', '-tune', 'zerolatency', '-profile:v', 'high'],
}

export const encArgs = (encoder: string): string[] => ['-c:v', encoder, ...ENCODERS[encoder]]

/** The order of the dots that it takes. */
export const pixelsFor = (encoder: string): string => (/_(qsv|mf)$/.test(encoder) ? 'nv12' : 'yuv420p')

/** Whether an encoder really writes pictures here: most computers lack the card for some of them. */
function works(program: string, encoder: string): Promise<boolean> {
  const picture = ['-f', 'lavfi', '-i', 'color=c=black:s=640x360:r=30', '-frames:v', '20']
  // As it will be asked: some find out only then that they can't.
  const output = [...encArgs(encoder), '-pix_fmt', pixelsFor(encoder), '-f', 'null', '-']
  const args = ['-hide_banner', '-loglevel', 'error', ...picture, ...output]
  return new Promise((resolve) => {
    const timeout = encoder === 'libx264' ? LONGEST_PROBE_MS : PROBE_MS
    const trial = spawn(program, args, { stdio: 'ignore', windowsHide: true, timeout })
    trial.on('error', () => resolve(false)).on('exit', (code) => resolve(code === 0))
    hurry(trial)
  })
}

let found = ''

/** The first encoder that works; empty when there is none, or no program. */
export async function probeEncoder(program: string): Promise<string> {
  const candidates = process.platform === 'win32' ? Object.keys(ENCODERS) : ['libx264']
  for (const encoder of found ? [] : candidates) {
    if (!(await works(program, encoder))) continue
    found = encoder
    break
  }
  return found
}
