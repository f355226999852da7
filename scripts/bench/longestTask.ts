import type { Page } from 'playwright'

interface TraceEvent {
  name: string
  pid: number
  tid: number
  tdur?: number
  args: { data?: { message?: string } }
}

/** The longest piece of a page's work while something runs: milliseconds of the processor, not of the clock. */
export async function longestTask<Result>(
  page: Page,
  run: () => Promise<Result>,
): Promise<{ result: Result; longest: number }> {
  const session = await page.context().newCDPSession(page)
  const events: TraceEvent[] = []
  session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])))
  const ended = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve))
  await session.send('Tracing.start', { categories: 'toplevel,devtools.timeline' } as never)
  await page.evaluate(() => console.timeStamp('here'))
  const result = await run()
  await session.send('Tracing.end')
  await ended
  const mark = events.find(({ args }) => args.data?.message === 'here')
  const tasks = events.filter(
    ({ name, pid, tid }) =>
      pid === mark?.pid && tid === mark.tid && /(?:RunTask|MicrotaskCheckpoint)$/.test(name),
  )
  return { result, longest: Math.max(...tasks.map(({ tdur = 0 }) => tdur / 1000)) }
}
