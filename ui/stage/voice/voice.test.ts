import { expect, test } from 'vitest'
import { toBase64 } from '../../common/bytes'
import { seededRandom } from '../../common/seededRandom'
import type { TimelineEntry } from '../script/timeline'
import { alignSpeechSteps, decodePcm16, silenceBefore } from './align'
import { chunkLessonSpeech, chunksOfVoice, countSilent, fitChunks, missingChunks, speechHash } from './chunks'

const timelineOf = (...says: string[]): TimelineEntry[] =>
  says.map((say, si) => ({ kind: 'step', part: 'q', qi: 0, si, step: { say }, newQ: say.startsWith('Câu') }))

const words = (length: number) => 'a'.repeat(length)

test.each([
  [[1000, 600], false, 2],
  [[1000, 500], false, 1],
  [[2000, 0, 5], false, 2],
  [[10, 0, 20], true, 2],
])('speeches of %j letters, step by step %j, make %i pieces', (lengths, perStep, count) => {
  expect(chunkLessonSpeech(timelineOf(...lengths.map(words)), 'Kore', perStep)).toHaveLength(count)
})

test('a question begins a new piece once the last is long enough', () => {
  const idx = (length: number) =>
    chunkLessonSpeech(timelineOf(words(length), 'Câu 1'), 'Kore').map((one) => one.idx)
  expect([idx(450), idx(451)]).toEqual([[[0, 1]], [[0], [1]]])
})

test('keys of stored audio stay as they are', () => {
  expect(speechHash('abc')).toBe('7aigaz1lirh0z3')
})

test('after corrections each step keeps the voice of its own words', () => {
  const record = (timeline: TimelineEntry[]) =>
    chunkLessonSpeech(timeline, 'Kore').map((chunk) => ({
      ...chunk,
      segs: chunk.idx.map((t0) => ({ t0, t1: t0 + 1 })),
    }))
  const recorded = record(timelineOf('một', 'hai', 'ba', 'bốn'))
  const now = timelineOf('không', 'một', 'ba', 'ba', 'bốn!')
  const fitted = fitChunks(now, recorded)
  expect(fitted).toMatchObject([{ idx: [1, 2], segs: [{ t0: 0 }, { t0: 2 }] }])
  expect(countSilent(now, fitted)).toBeGreaterThan(0)
  const missing = missingChunks(now, fitted, 'Kore', false)
  expect(missing).toMatchObject([{ text: 'không\n\nba\n\nbốn!', idx: [0, 3, 4] }])
  expect(countSilent(now, [...fitted, ...missing])).toBe(0)
  expect(chunksOfVoice(recorded, 'Puck', false)).toEqual([])
})

test('samples are read from their bytes', () => {
  const bytes = new Uint8Array([0x00, 0x80, 0xff, 0x7f, 0x01])
  expect([...decodePcm16(toBase64(bytes))]).toEqual([-1, Math.fround(32767 / 32768)])
})

const RATE = 1000

/** A voice that is loud and silent in turn, for as many seconds as given. */
function voiceOf(...seconds: number[]): Float32Array {
  const samples = seconds.flatMap((length, i) =>
    Array.from({ length: Math.round(length * RATE) }, (_, k) => (i % 2 ? 0 : Math.sin(k) / 2)),
  )
  return Float32Array.from(samples)
}
test('a step begins with its first word', () => {
  expect(silenceBefore(voiceOf(0, 0.4, 2), RATE)).toBeCloseTo(0.38)
  expect(silenceBefore(voiceOf(0, 3), RATE)).toBe(0)
})

const endsOf = (samples: Float32Array, texts: string[]) =>
  alignSpeechSteps(samples, RATE, texts).map(({ t1 }) => Number(t1.toFixed(2)))

test.each<[string, Float32Array, string[], number[]]>([
  ['one text has it all', voiceOf(2, 1, 2), ['a'], [5]],
  ['a clear pause', voiceOf(5.06, 0.5, 4.44), ['abc', 'def'], [5.31, 10]],
  ['a pause too far away', voiceOf(9.3, 0.4, 0.3), ['abc', 'def'], [5, 10]],
  ['silence', voiceOf(0, 10), ['ab', 'abcdefghijkl'], [3.33, 10]],
  ['steps that hardly take time', voiceOf(0.3), ['a', 'b', 'c'], [0.1, 0.3, 0.3]],
])('where steps end: %s', (_what, samples, texts, ends) => {
  expect(endsOf(samples, texts)).toEqual(ends)
})

test('steps are found by their pauses, among shorter ones of sentences', () => {
  const random = seededRandom(5)
  for (let run = 0; run < 20; run++) {
    const lengths = Array.from({ length: 6 }, () => 60 + Math.round(random() * 120))
    const seconds: number[] = []
    const ends: number[] = []
    let now = 0
    for (const length of lengths) {
      // Each step is two sentences with a breath between them.
      const half = (length / 28) * (0.9 + 0.2 * random())
      seconds.push(half, 0.25, half, 0.8)
      now += 2 * half + 0.25 + 0.8
      ends.push(now - 0.4)
    }
    const found = endsOf(voiceOf(...seconds.slice(0, -1)), lengths.map(words)).slice(0, -1)
    for (const [i, end] of found.entries()) expect(Math.abs(end - ends[i])).toBeLessThan(0.1)
  }
})
