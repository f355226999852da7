import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { boxesIn, boxIn, makeBox, makeTable } from './boxes'
import { finishMp4 } from './finishMp4'

const SCALE = 1000
const NOT_KEY = 0x10000

const words = (...numbers: number[]) => {
  const bytes = Buffer.alloc(4 * numbers.length)
  for (const [i, number] of numbers.entries()) bytes.writeUInt32BE(number, 4 * i)
  return bytes
}

/** A second of pictures as an engine writes it: each 40 ms, of `sizes` bytes, the first one whole. */
function fragment(start: number, sizes: number[]): Buffer {
  const samples = sizes.flatMap((size, i) => [40, size, i ? NOT_KEY : 0])
  const run = (place: number) => makeBox('trun', words(0x701, sizes.length, place, ...samples))
  const whole = (place: number) =>
    makeBox(
      'moof',
      makeBox('traf', makeBox('tfhd', words(0x20000, 1)), makeBox('tfdt', words(0, start)), run(place)),
    )
  const head = whole(whole(0).length + 8)
  return Buffer.concat([
    head,
    makeBox(
      'mdat',
      Buffer.alloc(
        sizes.reduce((a, b) => a + b, 0),
        start & 255,
      ),
    ),
  ])
}

test('a video that was written second by second is one whole in the end', async () => {
  const minf = makeBox('minf', makeBox('vmhd', words(0)), makeBox('stbl', makeBox('stsd', words(0, 0))))
  const mdia = makeBox('mdia', makeBox('mdhd', words(0, 0, 0, SCALE, 0, 0)), makeBox('hdlr', words(0)), minf)
  const trak = makeBox('trak', makeBox('tkhd', words(0, 0, 0, 1, 0, 0, 0)), mdia)
  const moov = makeBox('moov', makeBox('mvhd', words(0, 0, 0, SCALE, 0, 0)), trak, makeBox('mvex'))
  // One second had no picture, and after it came a pause.
  const parts = [makeBox('ftyp'), moov, fragment(0, [9, 5, 5]), fragment(120, []), fragment(160, [8, 4])]
  const path = join(await mkdtemp(join(tmpdir(), 'tesselo-mp4-')), 'a.mp4')
  // What a crash cut off is no part of it.
  await writeFile(path, Buffer.concat([...parts, fragment(240, [7, 7]).subarray(0, -1)]))
  await finishMp4(path)

  const file = await readFile(path)
  const boxes = boxesIn(file)
  expect(boxes.map(({ type }) => type).join()).toBe('ftyp,free,free,mdat,free,mdat,free,mdat,moov')
  const stbl = boxIn(file, 'trak/mdia/minf/stbl', boxes.at(-1)!)
  const table = (type: string) => {
    const { at, to } = boxIn(file, type, stbl)
    return file.subarray(at, to)
  }
  expect(table('stts')).toEqual(makeTable('stts', [3], [2, 40, 1, 80, 2, 40]))
  expect(table('stsc')).toEqual(makeTable('stsc', [2], [1, 3, 1, 2, 2, 1]))
  expect(table('stsz')).toEqual(makeTable('stsz', [0, 5], [9, 5, 5, 8, 4]))
  expect(table('stss')).toEqual(makeTable('stss', [2], [1, 4]))
  const places = boxes.filter(({ type }) => type === 'mdat').map(({ from }) => from)
  expect(table('co64')).toEqual(makeTable('co64', [2], [0, places[0], 0, places[2]]))
  await rm(join(path, '..'), { recursive: true })
})
