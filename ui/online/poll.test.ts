import { expect, test } from 'vitest'
import { poll } from './poll'

test('a late reply never takes the place of a newer one', async () => {
  const waiting: ((reply: string) => void)[] = []
  const taken: string[] = []
  const { refresh, stop } = poll({
    ask: () => new Promise<string>((resolve) => waiting.push(resolve)),
    take: (reply) => taken.push(reply),
    everyMs: 1_000_000,
  })
  const newer = refresh()
  waiting[1]('new')
  await newer
  waiting[0]('old')
  const last = refresh()
  stop()
  waiting[2]('after its end')
  await last
  expect(taken).toEqual(['new'])
})
