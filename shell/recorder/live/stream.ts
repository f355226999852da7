import { type ChildProcess, spawn } from 'node:child_process'
import { rm, writeFile } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { type LiveStat, type RecFileRequest, TOO_SLOW } from '../../../bridge/recorder'
import type { Output } from '../output'
import { encArgs, ffmpegPath } from './ffmpeg'
import { faultLines, liveError, progressOf, rateMeter, readLines } from './progress'
import type { LiveTarget } from './target'

const LONGEST_END_MS = 15_000
/** So long a slow line may hold everything up; what waits meanwhile would fill the memory. */
const LONGEST_WAIT_MS = 10_000
const STAT_MS = 2000
/** In microseconds: a server that says nothing for so long is gone. */
const SILENCE = '5000000'

/** By height and frames a second, in kilobits. */
const rateFor = ({ h, fps }: RecFileRequest): number =>
  h <= 720 ? (fps > 30 ? 6000 : 4000) : fps > 30 ? 9000 : 6000

/** Makes of the pictures and sounds of the recording what platforms want, and the copy on the disk. */
function encoderArgs(request: RecFileRequest, enc: string, copy: string): string[] {
  const { mime, audio, fps } = request
  const rate = rateFor(request)
  const gap = String(2 * fps)
  const stream = '[f=nut:onfail=abort]pipe:1'
  const file = `[f=mp4:movflags=+frag_keyframe+empty_moov+default_base_moof:onfail=ignore]${copy}`
  return [
    ...['-hide_banner', '-loglevel', 'warning', '-fflags', '+genpts', '-thread_queue_size', '1024'],
    ...['-f', mime.includes('matroska') ? 'matroska' : 'webm', '-i', 'pipe:0'],
    // Platforms refuse a stream without sound.
    ...(audio ? [] : ['-f', 'lavfi', '-i', 'anullsrc=r=48000:cl=stereo']),
    ...encArgs(enc),
    ...['-b:v', `${rate}k`, '-maxrate', `${rate}k`, '-bufsize', `${2 * rate}k`],
    ...['-g', gap, '-keyint_min', gap, '-r', String(fps)],
    // The screen comes at a changing pace: picture and sound would drift apart.
    ...['-vsync', 'cfr', '-af', 'aresample=async=1:min_hard_comp=0.100000:first_pts=0'],
    ...['-max_muxing_queue_size', '2048', '-pix_fmt', enc === 'h264_qsv' ? 'nv12' : 'yuv420p'],
    ...['-flags', '+global_header', '-c:a', 'aac', '-b:a', '128k', '-ar', '48000', '-ac', '2'],
    ...['-map', '0:v:0', '-map', audio ? '0:a:0' : '1:a:0', ...(audio ? [] : ['-shortest'])],
    ...(copy ? ['-f', 'tee', `${stream}|${file}`] : ['-f', 'nut', 'pipe:1']),
  ]
}

const senderArgs = (server: string, keyFile: string): string[] => [
  ...['-hide_banner', '-loglevel', 'warning', '-stats', '-f', 'nut', '-i', 'pipe:0', '-c', 'copy'],
  // Whoever looks at the running programs sees no key.
  ...['-f', 'flv', '-flvflags', 'no_duration_filesize', '-fpre', keyFile, '-rw_timeout', SILENCE, server],
]

const endOf = (child: ChildProcess): Promise<void> =>
  new Promise((resolve) => {
    child.once('close', () => resolve()).once('error', () => resolve())
  })

export interface StreamOptions {
  target: LiveTarget
  request: RecFileRequest
  /** Of the copy on the disk; empty for none. */
  path: string
  userData: string
  onStat(stat: LiveStat): void
}

/** Sends a recording to a platform. One program encodes, another sends: so the copy needs no part of the address. */
export async function openStream({
  target,
  request,
  path,
  userData,
  onStat,
}: StreamOptions): Promise<Output> {
  const program = ffmpegPath()
  const keyFile = join(userData, 'vorelohd-stream.ffpreset')
  await writeFile(keyFile, `rtmp_playpath=${target.key}\n`, { mode: 0o600 })

  // In the folder of the copy: its own name has no letter that means something to the program.
  const encoder = spawn(program, encoderArgs(request, target.enc, basename(path)), {
    stdio: ['pipe', 'pipe', 'pipe'],
    cwd: path ? dirname(path) : undefined,
    windowsHide: true,
  })
  const sender = spawn(program, senderArgs(target.server, keyFile), {
    stdio: ['pipe', 'ignore', 'pipe'],
    windowsHide: true,
  })
  const ended = Promise.all([endOf(encoder), endOf(sender)])
  const faults = faultLines()
  let fault = ''
  let isEnding = false

  const measure = rateMeter(() => performance.now())
  let told = performance.now()
  const hearSender = readLines((line) => {
    const sent = progressOf(line)
    if (!sent) return faults.add(line)
    if (performance.now() - told < STAT_MS) return
    told = performance.now()
    onStat(measure(sent))
  })
  sender.stderr.setEncoding('utf8').on('data', hearSender)
  encoder.stderr.setEncoding('utf8').on('data', readLines(faults.add))
  // A program that ends takes its pipes along.
  for (const pipe of [encoder.stdin, encoder.stdout, sender.stdin]) pipe.on('error', () => {})
  encoder.stdout.pipe(sender.stdin)
  // Without a server the copy still goes to its end.
  sender.once('close', () => encoder.stdout.resume())
  for (const child of [encoder, sender]) {
    child.once('close', () => {
      if (!isEnding && !fault) fault = liveError(faults.lines)
    })
  }

  return {
    path,
    async append(bytes) {
      if (fault || encoder.stdin.write(bytes)) return fault
      const drained = new Promise<string>((resolve) => {
        encoder.stdin.once('drain', () => resolve('')).once('close', () => resolve(''))
      })
      const late = new Promise<string>((resolve) => setTimeout(resolve, LONGEST_WAIT_MS, TOO_SLOW).unref())
      fault ||= await Promise.race([drained, late])
      return fault
    },
    async close(isDiscarded) {
      isEnding = true
      const kill = () => {
        for (const child of [encoder, sender]) child.kill('SIGKILL')
      }
      if (isDiscarded) kill()
      else encoder.stdin.end()
      const timer = setTimeout(kill, LONGEST_END_MS)
      await ended
      clearTimeout(timer)
      await rm(keyFile, { force: true })
    },
  }
}
