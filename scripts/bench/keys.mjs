import { setTimeout as wait } from 'node:timers/promises'

/** Types with real keys, as fast as a good typist, who rests after every word. Answers a `Typing` of ui/common/bench. */
export async function typeKeys(page, text) {
  const browser = page.context().browser()
  // What was measured before leaves garbage; to clear it away would count as the work of a key.
  const engine = await page.context().newCDPSession(page)
  await engine.send('HeapProfiler.collectGarbage')
  await engine.detach()
  await browser.startTracing(page, { categories: ['toplevel', 'devtools.timeline'] })
  for (const letter of text) {
    await page.keyboard.press(letter === ' ' ? 'Space' : letter)
    await wait(letter === ' ' ? 500 : 60)
  }
  const { traceEvents } = JSON.parse(String(await browser.stopTracing()))
  const presses = traceEvents.filter(({ args }) => args.data?.type === 'keydown')
  const [{ pid, tid }] = presses
  const tasks = traceEvents.filter(
    (event) => event.pid === pid && event.tid === tid && event.tdur && /RunTask$/.test(event.name),
  )
  const isKey = ({ ts, dur }) => presses.some((press) => press.ts >= ts && press.ts < ts + dur)
  const times = (some) => some.map(({ tdur }) => tdur / 1000)
  return {
    keys: times(tasks.filter(isKey)),
    between: Math.max(...times(tasks.filter((task) => !isKey(task)))),
  }
}
