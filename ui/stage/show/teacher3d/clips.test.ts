import { expect, test } from 'vitest'
import { type Acting, type Clip, nextMovement, SITTING } from './clips'

/** What is seen while the co-teacher is asked for something, second by second. */
function play(asked: readonly (Partial<Acting> & { seconds: number })[]): string {
  let movement = SITTING
  let t = 0
  const seen: Clip[] = []
  for (const { seconds, ...acting } of asked)
    for (const end = t + seconds; t < end; t += 0.1) {
      movement = nextMovement(
        movement,
        { act: 'talk', emo: 'normal', isTalking: true, ...acting },
        t,
        () => 0.5,
      )
      if (seen.at(-1) !== movement.clip) seen.push(movement.clip)
    }
  return seen.join(' ')
}

test.each<[what: string, asked: Parameters<typeof play>[0], seen: string]>([
  ['talking begins with the voice', [{ seconds: 1, isTalking: false }, { seconds: 1 }], 'idle talk2'],
  ['talking changes its manner', [{ seconds: 20 }], 'talk2 talk3 talk2'],
  ['a gesture is made once', [{ seconds: 9, act: 'clap', isTalking: false }], 'clap idle'],
  [
    'and again after another one',
    [
      { seconds: 4, act: 'clap', isTalking: false },
      { seconds: 1, act: 'write' },
      { seconds: 2, act: 'clap' },
    ],
    'clap idle write clap',
  ],
  [
    'a gesture gives way to what is wanted next',
    [
      { seconds: 1, act: 'nope' },
      { seconds: 1, act: 'write' },
    ],
    'nope write',
  ],
  [
    'laughing takes the place of talking',
    [
      { seconds: 3, emo: 'laugh' },
      { seconds: 1, act: 'write', emo: 'laugh' },
    ],
    'laugh write',
  ],
])('%s', (_, asked, seen) => {
  expect(play(asked)).toBe(seen)
})
