import { setTimeout as wait } from 'node:timers/promises'
import { fulfill, inHeadlessPage } from './headlessPage'
import { ORIGIN } from './server'
import { printPage } from './window'

const LONGEST_LOAD_MS = 20_000

/** Paper shows text and pictures; a frame would bring scripts of its own, and a refresh another page. */
const POLICY = [
  "default-src 'none'",
  "img-src 'self' data: blob:",
  "style-src 'self' 'unsafe-inline'",
  "font-src 'self' data:",
  'sandbox allow-same-origin',
].join('; ')

/**
 * Prints pages of their own, beside whatever the user does meanwhile. Others may have written them: no script
 * runs, and nothing comes from outside. Their letters and styles may be the program's. `onCopy` hears of each that is
 * printed; what it throws ends the work.
 */
export const printHtml = (
  executable: string,
  toServer: string[],
  html: string | Uint8Array[],
  footer?: string,
  onCopy: (count: number) => void = () => {},
): Promise<Buffer> =>
  inHeadlessPage(executable, toServer, async (page) => {
    const url = `${ORIGIN}/ban-in.html`
    let shown: string | Uint8Array = ''
    page.on('Fetch.requestPaused', ({ requestId }) =>
      fulfill(page, requestId, 'text/html', shown, { 'Content-Security-Policy': POLICY }),
    )
    await Promise.all([
      page.send('Page.enable'),
      page.send('Fetch.enable', { patterns: [{ urlPattern: url }] }),
      page.send('Emulation.setScriptExecutionDisabled', { value: true }),
    ])
    const print = async (copy: string | Uint8Array, isPlain: boolean) => {
      shown = copy
      const loaded = new Promise((resolve) => page.on('Page.loadEventFired', resolve))
      await page.send('Page.navigate', { url })
      await Promise.race([loaded, wait(LONGEST_LOAD_MS, null, { ref: false })])
      // The engine asks for letters when it lays a text out, and then prints without them.
      const expression = 'Promise.allSettled([...document.fonts].map((font) => font.load()))'
      await page.send('Runtime.evaluate', { expression, awaitPromise: true })
      return printPage(page, { footer, isPlain })
    }
    const copies: readonly (string | Uint8Array)[] = typeof html === 'string' ? [html] : html
    if (copies.length === 1) return print(copies[0], false)
    // A large library, which few starts of the program need.
    const { joinPdfs } = await import('./joinPdfs')
    return joinPdfs(copies, (copy) => print(copy, true), onCopy)
  })
