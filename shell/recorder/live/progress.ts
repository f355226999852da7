import type { LiveStat } from '../../../bridge/recorder'

const MOST_LINES = 25

/** Cuts what a program writes into lines; it ends those that it writes over with a CR. */
export function readLines(onLine: (line: string) => void): (text: string) => void {
  let rest = ''
  return (text) => {
    const lines = (rest + text).split(/[\r\n]+/)
    rest = lines.pop()!
    for (const line of lines) if (line.trim()) onLine(line.trim())
  }
}

interface Sent {
  /** Kilobytes since the beginning. */
  size: number
  /** Seconds of the recording. */
  time: number
}

/** How far a stream is, from the line in which its program tells that. */
export function progressOf(line: string): Sent | null {
  const time = /time=\s*(\d+):(\d+):([\d.]+)/.exec(line)
  if (!line.includes('frame=') || !time) return null
  const [hours, minutes, seconds] = time.slice(1).map(Number)
  const size = Number(/size=\s*(\d+)\s*ki?b/i.exec(line)?.[1] ?? 0)
  return { size, time: (hours * 60 + minutes) * 60 + seconds }
}

/** What is sent now, and how late, of a recording that begins now: the program itself only knows means. */
export function streamMeter(now: () => number): (sent: Sent) => LiveStat {
  const begun = now()
  let before = { size: 0, at: begun }
  return ({ size, time }) => {
    const after = { size, at: now() }
    const seconds = Math.max(0.1, (after.at - before.at) / 1000)
    const kbps = Math.max(0, Math.round(((after.size - before.size) * 8.192) / seconds))
    before = after
    return { kbps, behind: Math.max(0, (after.at - begun) / 1000 - time) }
  }
}

/** The last lines that tell of faults. */
export function faultLines(): { lines: string[]; add(line: string): void } {
  const lines: string[] = []
  return {
    lines,
    add(line) {
      lines.push(line)
      if (lines.length > MOST_LINES) lines.shift()
    },
  }
}

/** How the program says that there is no way to the server … */
const NO_SERVER = [
  ...['failed to resolve', 'name or service not known', 'network is unreachable', 'no route to host'],
  ...['connection refused', 'connection timed out', 'cannot open connection', 'error number -10053'],
  ...['server returned', 'input/output error'],
]
/** … and that the server has ended the stream. */
const LEFT = [
  ...['broken pipe', 'end of file', 'connection reset', '-10054'],
  ...['operation not permitted', 'already publishing'],
]

/** A server that refuses a key does so at once. */
const CUT = ['broken pipe', 'end of file', 'connection reset', '-10054', 'input/output error']

/** What the teacher can do about a stream that has ended by itself. The program's own words may hold the key. */
export function liveError(lines: readonly string[], hasSent = false): string {
  const text = lines.join('\n').toLowerCase()
  const says = (message: string) => text.includes(message)
  if (hasSent && CUT.some(says) && !says('already publishing'))
    return 'Mất kết nối tới máy chủ phát. Thầy/cô kiểm tra mạng Internet rồi phát lại; khóa luồng vẫn dùng được.'
  if (LEFT.some(says))
    return 'Máy chủ phát đã ngắt kết nối: khóa luồng sai, đang được dùng ở nơi khác, hoặc buổi phát đã kết thúc. Thầy/cô chép lại khóa luồng rồi phát lại.'
  if (NO_SERVER.some(says))
    return 'Không kết nối được máy chủ phát. Kiểm tra khóa luồng (stream key), máy chủ và mạng Internet – trên YouTube/Facebook phải bật sẵn buổi phát trực tiếp.'
  return 'Phát trực tiếp bị dừng. Thầy/cô kiểm tra mạng Internet rồi phát lại.'
}
