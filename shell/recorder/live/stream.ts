import { type ChildProcess, spawn } from 'node:child_process'
import { rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type LiveStat, type RecFileRequest, TOO_SLOW } from '../../../bridge/recorder'
import type { Output } from '../output'
import { openCopy } from './copy'
import { encArgs, ffmpegPath, hurry, pixelsFor } from './ffmpeg'
import { faultLines, liveError, progressOf, readLines, streamMeter } from './progress'
import type { LiveTarget } from './target'

const LONGEST_END_MS = 15_000
const STAT_MS = 2000
/** In seconds: from then on the server has taken the key. */
const LEAST_SENT = 5
/** In seconds. What waits meanwhile fills the memory, and pupils are no longer in the lesson. */
const MOST_BEHIND = 20
/** In microseconds: a server that says nothing for so long is gone. */
const SILENCE = '5000000'

/** By height and frames a second, in kilobits. */
const rateFor = ({ h, fps }: RecFileRequest): number =>
  h <= 720 ? (fps > 30 ? 6000 : 4000) : fps > 30 ? 9000 : 6000

/** Makes of the pictures and sounds of the recording what platforms want. */
function encoderArgs(request: RecFileRequest, enc: string): string[] {
  const { mime, audio, fps } = request
  const rate = rateFor(request)
  const gap = String(2 * fps)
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
    ...['-max_muxing_queue_size', '2048', '-pix_fmt', pixelsFor(enc)],
    ...['-flags', '+global_header', '-c:a', 'aac', '-b:a', '128k', '-ar', '48000', '-ac', '2'],
    ...['-map', '0:v:0', '-map', audio ? '0:a:0' : '1:a:0', ...(audio ? [] : ['-shortest'])],
    ...['-f', 'nut', 'pipe:1'],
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

const KEY_FILE = 'vorelohd-stream.ffpreset'

/** A program that was killed may have left it. */
export const forgetKey = (userData: string): Promise<void> => rm(join(userData, KEY_FILE), { force: true })

export interface StreamOptions {
  target: LiveTarget
  request: RecFileRequest
  /** Of the copy on the disk; empty for none. */
  path: string
  userData: string
  onStat(stat: LiveStat): void
}

/** Sends a recording to a platform. One program encodes, another sends, and knows the key; a third keeps the copy. */
export async function openStream({
  target,
  request,
  path,
  userData,
  onStat,
}: StreamOptions): Promise<Output> {
  const program = ffmpegPath()
  const keyFile = join(userData, KEY_FILE)
  await writeFile(keyFile, `rtmp_playpath=${target.key}\n`, { mode: 0o600 })
  const copy = path ? await openCopy(path, request, target.enc) : null

  const encoder = spawn(program, encoderArgs(request, target.enc), {
    stdio: ['pipe', 'pipe', 'pipe'],
    windowsHide: true,
  })
  const sender = spawn(program, senderArgs(target.server, keyFile), {
    stdio: ['pipe', 'ignore', 'pipe'],
    windowsHide: true,
  })
  const children = [encoder, sender]
  children.forEach(hurry)
  const ended = Promise.all(children.map(endOf))
  const faults = faultLines()
  let fault = ''
  let isEnding = false
  let sent = { size: 0, time: 0 }
  let watching: ReturnType<typeof setInterval> | undefined

  /** Neither of the two is of use alone. */
  function end(why: string): void {
    if (!isEnding && !fault) {
      fault = why
      onStat({ kbps: 0, behind: 0, ended: why })
    }
    clearInterval(watching)
    for (const child of children) child.kill('SIGKILL')
  }

  function watch(): void {
    const measure = streamMeter(() => performance.now())
    watching = setInterval(() => {
      const stat = measure(sent)
      if (stat.behind > MOST_BEHIND) end(TOO_SLOW)
      else if (sent.time) onStat(stat)
    }, STAT_MS)
  }

  const hearSender = readLines((line) => {
    const progress = progressOf(line)
    if (progress) sent = progress
    else faults.add(line)
  })
  sender.stderr.setEncoding('utf8').on('data', hearSender)
  // It has read the key by then.
  sender.stderr.once('data', () => void rm(keyFile, { force: true }))
  encoder.stderr.setEncoding('utf8').on('data', readLines(faults.add))
  // A program that ends takes its pipes along.
  for (const pipe of [encoder.stdin, encoder.stdout, sender.stdin]) pipe.on('error', () => {})
  encoder.stdout.pipe(sender.stdin)
  sender.once('close', () => end(liveError(faults.lines, sent.time > LEAST_SENT)))

  return {
    path,
    async append(bytes) {
      if (!watching) watch()
      // Nobody waits for the encoder: what it is late with is bounded by time.
      if (!fault) encoder.stdin.write(bytes)
      // The film of the lesson goes on, whatever becomes of the broadcast.
      return copy ? copy.append(bytes) : fault
    },
    async close(isDiscarded) {
      isEnding = true
      clearInterval(watching)
      if (isDiscarded) end('')
      else encoder.stdin.end()
      const timer = setTimeout(end, LONGEST_END_MS, '')
      const [lack = ''] = await Promise.all([copy?.close(isDiscarded), ended])
      clearTimeout(timer)
      await rm(keyFile, { force: true })
      return fault || lack
    },
  }
}
