import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { engineArgs, startEngine } from './engine'
import { ORIGIN } from './server'
import { printPage } from './window'

const LONGEST_LOAD_MS = 20_000

/**
 * Prints a page of its own, beside whatever the user does meanwhile. Others may have written it: it gets an engine
 * without a window, with an empty profile and without scripts. Its letters and styles may be the program's.
 */
export async function printHtml(
  executable: string,
  toServer: string,
  html: string,
  footer?: string,
): Promise<Buffer> {
  const profile = await mkdtemp(join(tmpdir(), 'tesselo-'))
  const engine = startEngine(executable, [...engineArgs(profile), toServer, '--headless', 'about:blank'])
  try {
    const { targetId } = await engine.send('Target.createTarget', { url: 'about:blank' })
    const page = await engine.attach(targetId)
    const url = `${ORIGIN}/ban-in.html`
    page.on('Fetch.requestPaused', ({ requestId }) => {
      const responseHeaders = [{ name: 'Content-Type', value: 'text/html; charset=utf-8' }]
      const body = Buffer.from(html).toString('base64')
      page
        .send('Fetch.fulfillRequest', { requestId, responseCode: 200, responseHeaders, body })
        .catch(() => {})
    })
    const loaded = new Promise((resolve) => page.on('Page.loadEventFired', resolve))
    await Promise.all([
      page.send('Page.enable'),
      page.send('Fetch.enable', { patterns: [{ urlPattern: url }] }),
      page.send('Emulation.setScriptExecutionDisabled', { value: true }),
    ])
    await page.send('Page.navigate', { url })
    await Promise.race([loaded, wait(LONGEST_LOAD_MS, null, { ref: false })])
    // The engine asks for letters when it lays a text out, and then prints without them.
    const expression = 'Promise.allSettled([...document.fonts].map((font) => font.load()))'
    await page.send('Runtime.evaluate', { expression, awaitPromise: true })
    return await printPage(page, { footer })
  } finally {
    await engine.send('Browser.close').catch(() => {})
    await engine.ended
    // What can't be removed yet lies in the system's temporary folder.
    await rm(profile, { recursive: true, force: true, maxRetries: 5 }).catch(() => {})
  }
}
