import { setTimeout as wait } from 'node:timers/promises'
import { fulfill, inHeadlessPage } from './headlessPage'
import { reachingOnly } from './network'

/** No name like this is ever given to anybody. */
const ORIGIN = 'https://sealed.invalid'

/** Neither dialogs nor windows, frames or downloads; scripts may do among themselves what they like. */
const POLICY = [
  'sandbox allow-scripts allow-same-origin',
  "default-src 'none'",
  "script-src 'self' 'unsafe-inline' 'unsafe-eval' data: blob:",
  "style-src 'unsafe-inline'",
  'img-src data: blob:',
  'font-src data:',
].join('; ')

/**
 * Runs a page with scripts that others wrote, and answers what `work` gives in it as JSON. The page finds its `files`
 * beside it, and nothing else in the world. `work` is carried there as text: it knows only what the page has.
 */
export const runSealed = (
  executable: string,
  html: string,
  files: Record<string, string | Uint8Array>,
  work: () => Promise<string>,
  longestMs: number,
): Promise<string> =>
  inHeadlessPage(executable, reachingOnly(), async (page) => {
    page.on('Fetch.requestPaused', ({ requestId, request: { url } }) => {
      const path = url.startsWith(`${ORIGIN}/`) ? url.slice(ORIGIN.length + 1) : null
      if (path === '') fulfill(page, requestId, 'text/html', html, { 'Content-Security-Policy': POLICY })
      else if (path && path in files) fulfill(page, requestId, 'text/javascript', files[path])
      else page.send('Fetch.failRequest', { requestId, errorReason: 'BlockedByClient' }).catch(() => {})
    })
    const loaded = new Promise((resolve) => page.on('Page.loadEventFired', resolve))
    const run = async () => {
      await Promise.all([
        page.send('Page.enable'),
        page.send('Fetch.enable', { patterns: [{ urlPattern: '*' }] }),
      ])
      await page.send('Page.navigate', { url: `${ORIGIN}/` })
      await loaded
      const { result, exceptionDetails } = await page.send('Runtime.evaluate', {
        expression: `(${work})()`,
        awaitPromise: true,
        returnByValue: true,
      })
      if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text)
      return String(result.value)
    }
    const result = await Promise.race([run(), wait(longestMs, null, { ref: false })])
    if (result === null) throw new Error('timeout')
    return result
  })
