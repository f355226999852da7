import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { flattenLessonScript } from '../script/timeline'
import type { LessonScript, LessonStep } from '../script/types'
import type { Speaker } from '../voice/speaker'
import { createPlayback, type Phase, type Playback } from './playback'

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
})
afterEach(() => {
  vi.useRealTimers()
})

/** A voice for new words is made in three seconds. */
function testSpeaker(
  say: (index: number) => string,
  speechMs: number,
): { speaker: Speaker; heard: string[] } {
  const heard: string[] = []
  let end = (_isHeard: boolean) => {}
  const speaker: Speaker = {
    ofStep: (index) => ({ text: say(index) }),
    prepare: (text) => new Promise((resolve) => setTimeout(() => resolve({ text }), 3000)),
    load: () => undefined,
    speak({ text }) {
      end(false)
      heard.push(text)
      return new Promise((resolve) => {
        const timer = setTimeout(() => end(true), speechMs)
        end = (isHeard) => {
          clearTimeout(timer)
          end = () => {}
          resolve(isHeard)
        }
      })
    },
    stop: () => end(false),
    level: () => 0,
  }
  return { speaker, heard }
}

function play(script: Partial<LessonScript>, waitMin = 0, speechMs = 1000) {
  const timeline = flattenLessonScript({ title: '', intro: [], qs: [], outro: [], ...script })
  const { speaker, heard } = testSpeaker((index) => timeline[index].step.say, speechMs)
  const sounds: string[] = []
  const playback = createPlayback({
    timeline,
    speaker,
    pace: 'vua',
    waitMin,
    playSound: (sound) => sounds.push(sound),
  })
  return { playback, heard, sounds, now: () => playback.show.get() }
}

const seconds = (count: number) => vi.advanceTimersByTimeAsync(1000 * count)

const STEPS: LessonStep[] = [
  { say: 'a', fx: 'ding' },
  { say: 'b', ask: { text: 'Chọn?', sec: 5 }, reveal: 'B' },
  { say: 'c' },
]
const QUESTION = { qs: [{ q: 1, title: '', steps: STEPS }] }

test('a simulation holds the lesson until it is over, whatever is said meanwhile', async () => {
  const sim = { id: 'b-box', title: 'Hộp', sec: 25 }
  const { playback, heard, now } = play({
    qs: [{ q: 1, title: '', steps: [{ say: 'a', sim, reveal: 'A' }, { say: 'b' }] }],
  })
  playback.start()
  await seconds(2)
  expect(now()).toMatchObject({ phase: 'sim', sim })
  playback.talk('đoán đi')
  playback.remark('từ điện thoại', 'x = 1')
  await seconds(600)
  expect(now()).toMatchObject({ phase: 'sim', added: [{ text: 'x = 1' }] })
  playback.skip()
  await seconds(1)
  expect(now()).toMatchObject({ sim: null, reveal: 'A' })
  await seconds(3)
  expect(heard).toEqual(['a', 'đoán đi', 'từ điện thoại', 'b'])

  // Stopped, it is gone, and comes again with its step.
  playback.previous()
  await seconds(2)
  playback.pause()
  expect(now()).toMatchObject({ phase: 'paused', sim: null })
  playback.start()
  await seconds(2)
  expect(now().phase).toBe('sim')
})

test('a lesson of 45 minutes is heard to its end, each step once and in its order', async () => {
  const steps = Array.from(
    { length: 120 },
    (_, i): LessonStep => ({
      say: String(i),
      ...(i % 12 === 11 && { ask: { text: '', sec: 20 }, reveal: 'A' }),
    }),
  )
  const { playback, heard, now } = play({ qs: [{ q: 1, title: '', steps }] }, 0, 20_000)
  playback.start()
  await seconds(43 * 60)
  expect(now().phase).not.toBe('done')
  await seconds(2 * 60)
  expect(now().phase).toBe('done')
  expect(heard).toEqual(steps.map(({ say }) => say))
})

test('the class is asked, waited for and told', async () => {
  const { playback, sounds, now } = play(QUESTION)
  playback.start()
  await seconds(2.5)
  expect(now()).toMatchObject({ phase: 'ask', countdown: { left: 5 }, reveal: null })
  await seconds(4.5)
  expect(now().countdown?.left).toBe(1)
  await seconds(0.6)
  expect(now()).toMatchObject({ countdown: null, reveal: 'B' })
  expect(sounds).toEqual(['ding', 'tick', 'beep', 'beep', 'beep', 'tick', 'tada'])
  await seconds(2.6)
  expect(now()).toMatchObject({ phase: 'speak', index: 2, reveal: null })
})

test.each<[when: number, is: Phase, act: keyof Playback, phase: Phase, index: number]>([
  [0.5, 'speak', 'pause', 'paused', 0],
  [0.5, 'speak', 'start', 'speak', 0],
  [0.5, 'speak', 'skip', 'speak', 0],
  [0.5, 'speak', 'previous', 'speak', 0],
  [1.2, 'gap', 'pause', 'paused', 0],
  [1.2, 'gap', 'next', 'speak', 1],
  [3, 'ask', 'replay', 'speak', 1],
  [3, 'ask', 'pause', 'paused', 1],
  [3, 'ask', 'next', 'speak', 2],
  [60, 'done', 'pause', 'done', 2],
  [60, 'done', 'start', 'speak', 0],
  [60, 'done', 'next', 'done', 2],
])('after %d s, in "%s", %s leads to "%s" of step %d', async (when, is, act, phase, index) => {
  const { playback, now } = play(QUESTION)
  playback.start()
  await seconds(when)
  expect(now().phase).toBe(is)
  ;(playback[act] as () => void)()
  expect(now()).toMatchObject({ phase, index })
  if (phase !== 'paused') return
  await seconds(60)
  expect(now()).toMatchObject({ phase, index })
  playback.start()
  expect(now()).toMatchObject({ phase: 'speak', index })
})

test('whoever skips the countdown gets the answer at once', async () => {
  const { playback, now } = play(QUESTION)
  playback.start()
  await seconds(3)
  playback.skip()
  expect(now()).toMatchObject({ countdown: null, reveal: 'B' })
  await seconds(2.7)
  expect(now().index).toBe(2)
})

test('pupils have their time to come in, whatever is said meanwhile', async () => {
  const wait = [{ say: 'Chào' }, { say: 'Chờ nhé' }]
  const { playback, heard, now } = play({ wait, ...QUESTION }, 5)
  playback.start()
  await seconds(200)
  expect(heard).toEqual(['Chào', 'Chờ nhé'])
  playback.remark('Chào An')
  await seconds(90)
  expect(heard.at(-1)).toBe('Chào An')
  expect(now()).toMatchObject({ phase: 'gap', index: 1 })
  await seconds(10.5)
  expect(now()).toMatchObject({ phase: 'speak', index: 2, begins: null })
  playback.previous()
  expect(now().index).toBe(2)
})

test('remarks wait for their voice while the lesson goes on, then it returns to where it was', async () => {
  const { playback, heard, now } = play({ intro: [...'abcde'].map((say) => ({ say })) })
  playback.start()
  playback.remark('một')
  playback.remark('hai', '$x=2$')
  await seconds(3.5)
  expect(heard).toEqual(['a', 'b', 'c', 'một'])
  expect(now()).toMatchObject({ phase: 'inter', remark: { text: 'một' }, added: [] })
  await seconds(1)
  expect(heard.at(-1)).toBe('c')
  await seconds(2)
  expect(now()).toMatchObject({ phase: 'inter', added: [{ part: 'intro', qi: -1, text: '$x=2$' }] })
  await seconds(60)
  expect(heard).toEqual([...'abc', 'một', 'c', 'd', 'hai', 'd', 'e'])
})

test('a remark in a pause leaves the pause; nothing is said once the stage is closed', async () => {
  const { playback, heard, now } = play(QUESTION)
  playback.start()
  playback.pause()
  const said = playback.remark('một')
  await seconds(5)
  await said
  expect(now()).toMatchObject({ phase: 'paused', remark: null })
  playback.remark('hai')
  playback.close()
  playback.start()
  await seconds(60)
  expect(heard).toEqual(['a', 'một'])
})
