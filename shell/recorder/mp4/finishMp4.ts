import { type FileHandle, open } from 'node:fs/promises'
import { type Box, boxAt, boxesIn, boxIn, makeBox, makeTable } from './boxes'
import { readFragment, type Track } from './fragments'

const LARGEST_HEAD = 64 * 1024 * 1024
const FREE = Buffer.from('free')
const MOVIE_SCALE = 1000

async function readBox(file: FileHandle, { at, to }: Box): Promise<Buffer> {
  if (to - at > LARGEST_HEAD) throw new Error('The video describes itself at too great length')
  const bytes = Buffer.alloc(to - at)
  await file.read(bytes, 0, bytes.length, at)
  return bytes
}

async function boxesOf(file: FileHandle): Promise<Box[]> {
  const { size } = await file.stat()
  const found: Box[] = []
  const head = Buffer.alloc(16)
  for (let at = 0; at + 8 <= size; at = found.at(-1)!.to) {
    const { bytesRead } = await file.read(head, 0, 16, at)
    const box = boxAt(head.subarray(0, bytesRead), 0, at)
    if (!box || box.to > size) break
    found.push(box)
  }
  return found
}

/** Equal values that follow each other, as their number and the value. */
function runLengths(values: readonly number[]): number[] {
  const runs: number[] = []
  for (const value of values) {
    if (runs.length && runs.at(-1) === value) runs[runs.length - 2]++
    else runs.push(1, value)
  }
  return runs
}

/** Where each sample lies and when it is shown. */
function sampleTable(stsd: Buffer, { times, sizes, keys, runs, end }: Track, isVideo: boolean): Buffer {
  const lasting = runLengths(times.map((time, i) => Math.max(0, (times[i + 1] ?? end) - time)))
  const chunks = runs.flatMap(({ count }, i) => (runs[i - 1]?.count === count ? [] : [i + 1, count, 1]))
  const places = Buffer.alloc(8 + 8 * runs.length)
  places.writeUInt32BE(runs.length, 4)
  for (const [i, { at }] of runs.entries()) places.writeBigUInt64BE(BigInt(at), 8 + 8 * i)
  return makeBox(
    'stbl',
    stsd,
    makeTable('stts', [lasting.length / 2], lasting),
    makeTable('stsc', [chunks.length / 3], chunks),
    makeTable('stsz', [0, sizes.length], sizes),
    makeBox('co64', places),
    ...(isVideo ? [makeTable('stss', [keys.length], keys)] : []),
  )
}

/** A copy of a box in which a length of time stands at `place`, of 32 or 64 bits as its version says. */
function lasting(moov: Buffer, { at, from, to }: Box, places: [short: number, long: number], time: number) {
  const box = Buffer.from(moov.subarray(at, to))
  const isLong = moov[from] === 1
  const place = from - at + places[isLong ? 1 : 0]
  if (isLong) box.writeBigUInt64BE(BigInt(Math.round(time)), place)
  else box.writeUInt32BE(Math.round(time), place)
  return box
}

function finishTrack(moov: Buffer, trak: Box, tracks: Map<number, Track>): { trak: Buffer; seconds: number } {
  const copy = ({ at, to }: Box) => moov.subarray(at, to)
  const tkhd = boxIn(moov, 'tkhd', trak)
  const track = tracks.get(moov.readUInt32BE(tkhd.from + (moov[tkhd.from] === 1 ? 20 : 12)))
  if (!track?.times.length) throw new Error('An empty track')
  const mdhd = boxIn(moov, 'mdia/mdhd', trak)
  const scale = moov.readUInt32BE(mdhd.from + (moov[mdhd.from] === 1 ? 20 : 12))
  const minf = boxIn(moov, 'mdia/minf', trak)
  const stsd = copy(boxIn(moov, 'stbl/stsd', minf))
  const others = boxesIn(moov, minf.from, minf.to).filter(({ type }) => type !== 'stbl')
  const isVideo = others.some(({ type }) => type === 'vmhd')

  const [first] = track.times
  const lead = (first / scale) * MOVIE_SCALE
  const length = ((track.end - first) / scale) * MOVIE_SCALE
  // Sound may begin a little after the pictures.
  const edits = [...(lead >= 1 ? [lead, -1, 0x10000] : []), length, 0, 0x10000].map(Math.round)
  return {
    seconds: track.end / scale,
    trak: makeBox(
      'trak',
      lasting(moov, tkhd, [20, 28], lead + length),
      makeBox('edts', makeTable('elst', [edits.length / 3], edits)),
      makeBox(
        'mdia',
        lasting(moov, mdhd, [16, 24], track.end - first),
        copy(boxIn(moov, 'mdia/hdlr', trak)),
        makeBox('minf', ...others.map(copy), sampleTable(stsd, track, isVideo)),
      ),
    ),
  }
}

/**
 * While it is recorded, a video describes itself second by second, so that it plays wherever it is cut off. Many
 * programs want one description of the whole: this adds it at the end and blots out the others, in place, however long
 * the file is.
 */
export async function finishMp4(path: string): Promise<void> {
  const file = await open(path, 'r+')
  try {
    const boxes = await boxesOf(file)
    // What it describes was cut off.
    if (boxes.at(-1)?.type === 'moof') boxes.pop()
    const head = boxes.find(({ type }) => type === 'moov')
    const fragments = boxes.filter(({ type }) => type === 'moof')
    if (!head || !fragments.length) return
    const moov = await readBox(file, head)
    const tracks = new Map<number, Track>()
    for (const fragment of fragments) readFragment(await readBox(file, fragment), fragment.at, tracks)

    const whole = { from: 8, to: moov.length }
    const finished = boxesIn(moov, 8)
      .filter(({ type }) => type === 'trak')
      .map((trak) => finishTrack(moov, trak, tracks))
    const length = Math.max(...finished.map(({ seconds }) => seconds)) * MOVIE_SCALE
    const mvhd = lasting(moov, boxIn(moov, 'mvhd', whole), [16, 24], length)
    const description = makeBox('moov', mvhd, ...finished.map(({ trak }) => trak))
    const end = boxes.at(-1)!.to
    await file.truncate(end)
    try {
      await file.write(description, 0, description.length, end)
      await file.datasync()
    } catch (error) {
      // The disk is full. The video plays as it was.
      await file.truncate(end)
      throw error
    }
    for (const { at } of [head, ...fragments]) await file.write(FREE, 0, 4, at + 4)
  } finally {
    await file.close()
  }
}
