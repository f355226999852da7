import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { engineArgs, type Session, startEngine } from './engine'

const LONGEST_END_MS = 5_000

/**
 * Gives work a page beside the program's own: in an engine without a window, with an empty profile. Both are gone
 * afterwards, also when the page hangs.
 */
export async function inHeadlessPage<Result>(
  executable: string,
  args: string[],
  work: (page: Session) => Promise<Result>,
): Promise<Result> {
  const profile = await mkdtemp(join(tmpdir(), 'tesselo-'))
  const engine = startEngine(executable, [...engineArgs(profile), ...args, '--headless', 'about:blank'])
  try {
    const { targetId } = await engine.send('Target.createTarget', { url: 'about:blank' })
    return await work(await engine.attach(targetId))
  } finally {
    engine.send('Browser.close').catch(() => {})
    const ended = engine.ended.then(() => true)
    if (!(await Promise.race([ended, wait(LONGEST_END_MS, false, { ref: false })]))) process.kill(engine.pid)
    await engine.ended
    // What can't be removed yet lies in the system's temporary folder.
    await rm(profile, { recursive: true, force: true, maxRetries: 5 }).catch(() => {})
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
