import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { type Engine, engineArgs, type Session, startEngine } from './engine'

const LONGEST_END_MS = 5_000

export interface HeadlessEngine extends Engine {
  /** Ends it, also when it hangs, and takes its profile away. */
  close(): Promise<void>
}

/** An engine beside the program's own: without a window, with an empty profile. */
export async function openHeadlessEngine(
  executable: string,
  args: string[],
  language?: string,
): Promise<HeadlessEngine> {
  const profile = await mkdtemp(join(tmpdir(), 'tesselo-'))
  const all = [...engineArgs(profile), ...args, '--headless', 'about:blank']
  const engine = startEngine(executable, all, language)
  return {
    ...engine,
    async close() {
      engine.send('Browser.close').catch(() => {})
      const ended = engine.ended.then(() => true)
      if (!(await Promise.race([ended, wait(LONGEST_END_MS, false, { ref: false })])))
        process.kill(engine.pid)
      await engine.ended
      // What can't be removed yet lies in the system's temporary folder.
      await rm(profile, { recursive: true, force: true, maxRetries: 5 }).catch(() => {})
    },
  }
}

/** Gives work a page in such an engine. Both are gone afterwards, also when the page hangs. */
export async function inHeadlessPage<Result>(
  executable: string,
  args: string[],
  work: (page: Session) => Promise<Result>,
): Promise<Result> {
  const engine = await openHeadlessEngine(executable, args)
  try {
    const { targetId } = await engine.send('Target.createTarget', { url: 'about:blank' })
    return await work(await engine.attach(targetId))
  } finally {
    await engine.close()
  }
}

/** Answers a request of the page that `Fetch.enable` has stopped. */
export const fulfill = (
  page: Session,
  requestId: string,
  type: string,
  body: string | Uint8Array,
  headers: Record<string, string> = {},
): void => {
  const responseHeaders = Object.entries({ 'Content-Type': `${type}; charset=utf-8`, ...headers }).map(
    ([name, value]) => ({ name, value }),
  )
  page
    .send('Fetch.fulfillRequest', {
      requestId,
      responseCode: 200,
      responseHeaders,
      body: Buffer.from(body).toString('base64'),
    })
    .catch(() => {})
}
