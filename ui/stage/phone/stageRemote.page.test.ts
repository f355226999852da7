import { expect, test, vi } from 'vitest'
import { flattenLessonScript } from '../script/timeline'
import type { LessonScript } from '../script/types'
import type { Playback, Show } from '../show/playback'
import { obeyPhone, stageSnapshot } from './stageRemote'

/**
 * Flattens to three steps: the greeting at 0 and the question's two at 1 and 2.
 */
const lesson: LessonScript = {
  title: 'Cực trị',
  intro: [{ say: 'Chào' }],
  qs: [
    {
      q: 4,
      title: '',
      steps: [
        { say: 'Đạo hàm', write: "$y'=0$" },
        { say: 'Vậy', reveal: 'B' },
      ],
    },
  ],
  outro: [],
}

test('the phone sees where the lesson stands and what is on the board', () => {
  // Index 2 of three steps gives prog 2/3, yet is step 2 within its question. qi counts from 0 and
  // is not the question's number 4.
  const show = { phase: 'speak', index: 2, remark: null, added: [{ part: 'q', qi: 0, text: 'x = 1' }] }
  expect(stageSnapshot(lesson, flattenLessonScript(lesson), 'co', show as unknown as Show)).toEqual({
    title: 'Cực trị',
    who: 'co',
    part: 'q',
    q: 4,
    nq: 1,
    step: 2,
    nstep: 2,
    phase: 'speak',
    say: 'Vậy',
    lines: ["$y'=0$", '✏️ x = 1'],
    prog: 2 / 3,
  })
})

// An empty third column means nothing may happen. "constructor" is there because plain objects
// inherit a property of that name, which a careless lookup would take for a command.
test.each([
  ['cmd', 'play', 'start'],
  ['cmd', 'prev', 'previous'],
  ['cmd', 'close', 'exit'],
  ['cmd', 'constructor', ''],
  ['cmd', 'livestop', 'stop'],
  ['live', 'tiktok', 'stream tiktok'],
  ['say', 'Chào An', 'remark Chào An'],
  ['say', ' ', ''],
  ['board', 'x = 1', 'remark Cả nhà chú ý nhé, thầy ghi thêm chỗ này cho rõ.|x = 1'],
  ['ai', 'khen cả lớp', 'direct khen cả lớp'],
])('the message %s "%s" asks for "%s"', (kind, text, asked) => {
  const calls: string[] = []
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      calls.push([name, args.filter(Boolean).join('|')].join(' ').trim())
  // Any method asked for exists and notes its own name, so an unexpected call also shows up in the
  // comparison.
  const playback = new Proxy({}, { get: (_, name: string) => note(name) }) as Playback
  obeyPhone(
    { id: 1, kind, text },
    {
      playback,
      who: 'thay',
      toggleCaptions: vi.fn(),
      exit: note('exit'),
      direct: note('direct'),
      record: note('record'),
      stream: note('stream'),
      stopRecording: note('stop'),
    },
  )
  expect(calls.join()).toBe(asked)
})
