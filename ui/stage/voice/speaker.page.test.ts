import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { toBase64 } from '../../common/bytes'
import type { TimelineEntry } from '../script/timeline'
import { createSpeaker } from './createSpeaker'
import { sentencesOf } from './systemVoice'
import type { VoiceChoice } from './voices'

const choice: VoiceChoice = { mode: 'windows', who: 'thay', voice: 'Puck', accent: 'bac', pace: 'vua' }
const timeline: TimelineEntry[] = ['Chào cả nhà!', '', 'Câu này dễ.'].map((say, si) => ({
  kind: 'step',
  part: 'intro',
  qi: -1,
  si,
  step: { say },
}))

type Engine = (utterance: SpeechSynthesisUtterance) => void
const happens = (utterance: SpeechSynthesisUtterance, event: 'onstart' | 'onend' | 'onerror') =>
  (utterance[event] as ((event: unknown) => void) | null)?.({})

/** A system voice that does as the test says. */
const engineOf = (speak: Engine) => ({ getVoices: () => [], cancel: () => {}, speak })

const ENGINES: Record<string, Engine> = {
  'reads for a second': (utterance) => {
    happens(utterance, 'onstart')
    setTimeout(() => happens(utterance, 'onend'), 1000)
  },
  'fails at once': (utterance) => happens(utterance, 'onerror'),
  'begins and never ends': (utterance) => happens(utterance, 'onstart'),
}

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test.each([
  ['reads for a second', 1000],
  ['fails at once', 1500],
  ['begins and never ends', 9500],
  ['is missing', 1500],
])('a system voice that %s ends a step after %i ms', async (engine, ms) => {
  vi.stubGlobal('speechSynthesis', ENGINES[engine] && engineOf(ENGINES[engine]))
  const speaker = createSpeaker(new AudioContext(), timeline, [], choice)
  const onEnd = vi.fn()
  speaker.speak(speaker.ofStep(0)).then(onEnd)
  await vi.advanceTimersByTimeAsync(ms - 5)
  expect(onEnd).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(30_000)
  expect(onEnd.mock.calls).toEqual([[true]])
})

test('other words or a stop end what is being said, once', async () => {
  vi.stubGlobal('speechSynthesis', undefined)
  const speaker = createSpeaker(new AudioContext(), timeline, [], choice)
  const ends: [string, boolean][] = []
  const say = (name: string, index: number) =>
    speaker.speak(speaker.ofStep(index)).then((isHeard) => ends.push([name, isHeard]))
  say('first', 0)
  say('second', 2)
  await vi.advanceTimersByTimeAsync(100)
  speaker.stop()
  speaker.stop()
  say('silent', 1)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ends).toEqual([
    ['first', false],
    ['second', false],
    ['silent', true],
  ])
})

test('a recording is heard in its part alone, and ends also where no sound comes out', async () => {
  const audio = new AudioContext()
  const start = vi.spyOn(AudioBufferSourceNode.prototype, 'start')
  const pcm = toBase64(new Uint8Array(24_000 * 2 * 3))
  const recorded = [
    {
      key: 'a',
      text: 'Chào cả nhà!\n\nCâu này dễ.',
      idx: [0, 1],
      pcm,
      segs: [
        { t0: 0, t1: 1 },
        { t0: 1, t1: 3 },
      ],
    },
  ]
  const speaker = createSpeaker(audio, timeline, recorded, { ...choice, mode: 'gemini' })
  const onEnd = vi.fn()
  await speaker.load(speaker.ofStep(2))
  speaker.speak(speaker.ofStep(2)).then(onEnd)
  await vi.advanceTimersByTimeAsync(2000)
  expect(start).toHaveBeenCalledExactlyOnceWith(0, 1, 2)
  expect(onEnd).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(2000)
  expect(onEnd.mock.calls).toEqual([[true]])
  start.mockRestore()
})

test('the system voice rises at a question and is slow for a slow class', () => {
  const text = 'Đáp án nào? Chọn B!'
  const read = (pace: 'cham' | 'vua') => sentencesOf({ text, who: 'thay', pace }, () => 0.5)
  const [question, call] = read('vua')
  expect(question.text).toBe('Đáp án nào?')
  expect(question.pitch).toBeGreaterThan(call.pitch)
  expect(read('cham')[0].rate).toBeLessThan(question.rate)
})
