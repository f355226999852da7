import { type Box, boxesIn, boxIn } from './boxes'

/** The pictures or sounds of one track, in the order in which they lie in the file. */
export interface Track {
  id: number
  /** Of each sample. */
  times: number[]
  sizes: number[]
  /** The samples that a player can begin with. */
  keys: number[]
  /** Of each run of samples: where it lies, and how many there are. */
  runs: { at: number; count: number }[]
  /** When the last sample ends. */
  end: number
}

const NOT_KEY = 0x10000

/** Reads one field after the other, those that the flags announce. */
const reader = (bytes: Buffer, from: number) => {
  let at = from + 4
  const flags = bytes.readUInt32BE(from) & 0xffffff
  const next = () => {
    at += 4
    return bytes.readUInt32BE(at - 4)
  }
  return { flags, next, if: (flag: number, otherwise = 0) => (flags & flag ? next() : otherwise) }
}

/** Adds what a fragment describes; `at` is where that lies in the file. */
export function readFragment(moof: Buffer, at: number, tracks: Map<number, Track>): void {
  for (const traf of boxesIn(moof, 8).filter(({ type }) => type === 'traf')) readTrack(moof, at, traf, tracks)
}

function readTrack(moof: Buffer, at: number, traf: Box, tracks: Map<number, Track>): void {
  const head = reader(moof, boxIn(moof, 'tfhd', traf).from)
  const id = head.next()
  // Places are told from the fragment on: nobody writes them in another way any more.
  if (head.flags & 1) throw new Error('Places from the beginning of the file')
  head.if(2)
  const usual = { duration: head.if(8), size: head.if(16), flags: head.if(32) }
  const track = tracks.get(id) ?? { id, times: [], sizes: [], keys: [], runs: [], end: 0 }
  tracks.set(id, track)

  const decodeTime = boxIn(moof, 'tfdt', traf).from
  let time = moof[decodeTime]
    ? Number(moof.readBigUInt64BE(decodeTime + 4))
    : moof.readUInt32BE(decodeTime + 4)
  for (const { from } of boxesIn(moof, traf.from, traf.to).filter(({ type }) => type === 'trun')) {
    const run = reader(moof, from)
    if (run.flags & 0x800) throw new Error('Pictures out of order')
    const count = run.next()
    const place = at + run.if(1)
    // Programs take a run without samples for a damaged one.
    if (count) track.runs.push({ at: place, count })
    const first = run.if(4, usual.flags)
    for (let i = 0; i < count; i++) {
      const duration = run.if(0x100, usual.duration)
      track.sizes.push(run.if(0x200, usual.size))
      const flags = run.if(0x400, i ? usual.flags : first)
      track.times.push(time)
      if (!(flags & NOT_KEY)) track.keys.push(track.times.length)
      time += duration
    }
  }
  track.end = time
}
