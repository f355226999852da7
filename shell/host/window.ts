import { setTimeout as wait } from 'node:timers/promises'
import type { Protocol } from 'devtools-protocol'
import { CHANGES } from '../../bridge/settings'
import type { Door } from './doors'
import type { Engine, Session } from './engine'
import { ORIGIN, type Server } from './server'

export interface PdfLook {
  /** HTML printed at the foot of each page. */
  footer?: string
  /** Without the tags for screen readers, which take most of the time and room of a long file. */
  isPlain?: boolean
}

export interface MainWindow {
  fullscreen(on: boolean): Promise<void>
  toFront(): Promise<void>
  /** Takes it off the screen; answers how to bring it back, or null when it wasn't there. */
  hide(): Promise<(() => Promise<void>) | null>
  /** A PNG of what the window shows. */
  capture(): Promise<Buffer>
  /** Lays a PNG on the clipboard. */
  copyPicture(png: Buffer): Promise<void>
  toPdf(look: PdfLook): Promise<Buffer>
  /** Shows a PDF in the engine's viewer; an earlier one is closed. */
  preview(pdf: Buffer): Promise<void>
  /** Closes as if the user did; the page may hold it back. */
  askToClose(): Promise<void>
  /** Closes without a question. */
  close(): Promise<void>
}

interface WindowEvents {
  /** The user closes the window, but the page holds unsaved changes; the window stays. */
  onUnsaved(): void
  /** What the page has lost of its settings, by the number of changes that it knows. */
  lostSettings(changes: number): Promise<Record<string, string> | undefined>
  /** The page wants a new window for an address; it gets none. */
  onLink(address: string): void
  /** The engine's developer tools may open: only for who works on the program. */
  allowsTools?: boolean
}

/** An old computer that has just been switched on takes its time. */
const LONGEST_START_MS = 120_000
/** The system shows how a window goes. */
const HIDING_MS = 450
/** Chromium 156 leaves a window dark whose question is answered while it still comes up from the taskbar. */
const RISING_MS = 400

const keyScript = (key: string) =>
  `if (window === top && location.origin === '${ORIGIN}') window.shellKey = '${key}'`

/** Gives a page its key before any of its scripts run; frames inside it see nothing. */
export const layKey = (page: Session, key: string) =>
  page.send('Page.addScriptToEvaluateOnNewDocument', { source: keyScript(key) })

/** The first page began to load before anybody could lay its key: it gets it as soon as it is there, and its answers. */
async function layFirstKey(
  engine: Engine,
  page: Session,
  door: Door,
  lostSettings: WindowEvents['lostSettings'],
): Promise<void> {
  layKey(page, door.key).catch(() => {})
  const expression = `${keyScript(door.key)}; 'shellKey' in window && Number(localStorage.getItem('${CHANGES}'))`
  let isOpen = true
  engine.ended.then(() => {
    isOpen = false
  })
  for (const end = performance.now() + LONGEST_START_MS; isOpen && performance.now() < end; await wait(5)) {
    // An evaluation in the empty page before it would hold it up.
    const there = await page.send('Page.getFrameTree').catch(() => null)
    if (!there?.frameTree.frame.url.startsWith(ORIGIN)) continue
    const laid = await page.send('Runtime.evaluate', { expression }).catch(() => null)
    if (typeof laid?.result.value === 'number') {
      const lost = await lostSettings(laid.result.value)
      const settings = lost ? `Object.assign(localStorage, ${JSON.stringify(lost)});` : ''
      await page.send('Runtime.evaluate', {
        expression: `${settings} window.shellAnswers = ${door.takeAnswers()}`,
      })
      return
    }
  }
  throw new Error('Cửa sổ đã đóng hoặc không hiện được nội dung. Thầy/cô mở lại phần mềm.')
}

/** A4; the page's own size and margins win. */
export async function printPage(page: Session, { footer, isPlain }: PdfLook): Promise<Buffer> {
  const { data } = await page.send('Page.printToPDF', {
    paperWidth: 210 / 25.4,
    paperHeight: 297 / 25.4,
    preferCSSPageSize: true,
    printBackground: true,
    displayHeaderFooter: footer !== undefined,
    headerTemplate: '<span></span>',
    footerTemplate: footer,
    ...(isPlain && { generateTaggedPDF: false }),
  })
  return Buffer.from(data, 'base64')
}

const ENGINE_PAGES = /^(?:(?:chrome|edge):\/\/(?!print)|view-source:)/
const TOOLS = 'devtools:'

/** Goes into the page as text. */
async function copyPng(base64: string): Promise<void> {
  const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))
  const picture = new Blob([bytes], { type: 'image/png' })
  await navigator.clipboard.write([new ClipboardItem({ 'image/png': picture })])
}

const NO_WINDOW =
  'Trình duyệt trên máy này không mở được cửa sổ cho phần mềm. Thầy/cô khởi động lại máy; nếu vẫn vậy thì cài Google Chrome hoặc Microsoft Edge, rồi mở lại phần mềm.'

/** The window that the engine opens at its start. */
const firstWindow = (engine: Engine): Promise<string> =>
  new Promise((resolve, reject) => {
    // Edge may show a window of its own first.
    const take = ({ targetInfo: { type, targetId, url } }: { targetInfo: Protocol.Target.TargetInfo }) => {
      if (type === 'page' && url.startsWith(ORIGIN)) resolve(targetId)
    }
    engine.on('Target.targetCreated', take)
    engine.on('Target.targetInfoChanged', take)
    engine.send('Target.setDiscoverTargets', { discover: true }).catch(() => reject(new Error(NO_WINDOW)))
    engine.ended.then(() => reject(new Error(NO_WINDOW)))
  })

/** Closes each window that a page opens, but for the preview; what addresses they were for is told. */
function guardWindows(engine: Engine, own: string, { onLink, allowsTools }: WindowEvents) {
  let previewUrl = ''
  let previewId = ''
  const sentOutside = new Set<string>()
  const close = (targetId: string) => engine.send('Target.closeTarget', { targetId })
  /** A new window tells only after its birth which address it is for, and perhaps more than once. */
  const judge = ({ targetInfo }: { targetInfo: Protocol.Target.TargetInfo }) => {
    const { targetId, type, url } = targetInfo
    if (type !== 'page' || targetId === own || targetId === previewId) return
    // A key in the preview may open the engine's settings, history or developer tools: nobody asked for those.
    if (ENGINE_PAGES.test(url) || (url.startsWith(TOOLS) && !allowsTools))
      return void close(targetId).catch(() => {})
    // Its other pages stay, such as the one that prints.
    if (!/^(https?|blob):/.test(url)) return
    if (url === previewUrl) {
      previewId = targetId
      return
    }
    if (sentOutside.has(targetId)) return
    sentOutside.add(targetId)
    close(targetId).then(
      () => onLink(url),
      () => {},
    )
  }
  engine.on('Target.targetCreated', judge)
  engine.on('Target.targetInfoChanged', judge)
  return {
    /** The next window for this address is the preview, in place of an earlier one. */
    async expectPreview(url: string): Promise<void> {
      if (previewId) await close(previewId).catch(() => {})
      previewUrl = url
    },
  }
}

/** Takes over the window that the engine opened at its start. */
export async function takeMainWindow(
  engine: Engine,
  server: Server,
  door: Door,
  events: WindowEvents,
): Promise<MainWindow> {
  const targetId = await firstWindow(engine)
  const page = await engine.attach(targetId)
  const [{ windowId }] = await Promise.all([
    page.send('Browser.getWindowForTarget'),
    page.send('Page.enable'),
    layFirstKey(engine, page, door, events.lostSettings),
  ])
  const setState = (windowState: Protocol.Browser.WindowState) =>
    page.send('Browser.setWindowBounds', { windowId, bounds: { windowState } })
  // Pasting by the mouse needs it; a browser would ask.
  // Nor may a full disk make the engine throw the page's databases away.
  for (const name of ['clipboard-read', 'persistent-storage', 'notifications'])
    engine
      .send('Browser.setPermission', { origin: ORIGIN, permission: { name }, setting: 'granted' })
      .catch(console.error)
  // The page loads meanwhile.
  setState('maximized').catch(console.error)

  // The page keeps itself from leaving; should it ever fail, the program comes back at once.
  page.on('Page.frameNavigated', ({ frame: { parentId, url, unreachableUrl } }) => {
    const isAway = !parentId && new URL(unreachableUrl || url).origin !== ORIGIN
    if (isAway) page.send('Page.navigate', { url: `${ORIGIN}/` }).catch(console.error)
  })
  page.on('Page.javascriptDialogOpening', async ({ type }) => {
    if (type !== 'beforeunload') return
    const { bounds } = await engine.send('Browser.getWindowBounds', { windowId })
    if (bounds.windowState === 'minimized') await wait(RISING_MS)
    await page.send('Page.handleJavaScriptDialog', { accept: false })
    events.onUnsaved()
  })

  /** How the window was before it filled the screen. */
  let before: Protocol.Browser.Bounds = {}
  const { expectPreview } = guardWindows(engine, targetId, events)
  engine.on('Target.targetDestroyed', ({ targetId: gone }) => {
    if (gone === targetId) engine.send('Browser.close').catch(() => {})
  })

  return {
    async fullscreen(on) {
      if (on) before = (await page.send('Browser.getWindowForTarget')).bounds
      await setState(on ? 'fullscreen' : 'normal')
      if (on) return
      // The engine leaves full screen to the size before it, which it takes for a window of normal size.
      const { windowState, ...bounds } = before
      if (windowState === 'normal') await page.send('Browser.setWindowBounds', { windowId, bounds })
      else await setState('maximized')
    },
    async toFront() {
      await page.send('Page.bringToFront')
    },
    async hide() {
      const { windowState } = (await page.send('Browser.getWindowForTarget')).bounds
      if (windowState === 'minimized') return null
      await setState('minimized')
      await wait(HIDING_MS)
      return async () => void (await page.send('Page.bringToFront'))
    },
    async copyPicture(png) {
      // The clipboard belongs to a page that has the focus, and ours may be out of sight.
      await page.send('Emulation.setFocusEmulationEnabled', { enabled: true })
      try {
        const { exceptionDetails } = await page.send('Runtime.evaluate', {
          expression: `(${copyPng})('${png.toString('base64')}')`,
          awaitPromise: true,
          userGesture: true,
        })
        if (exceptionDetails) throw new Error(exceptionDetails.exception?.description)
      } finally {
        await page.send('Emulation.setFocusEmulationEnabled', { enabled: false })
      }
    },
    async capture() {
      return Buffer.from((await page.send('Page.captureScreenshot')).data, 'base64')
    },
    toPdf: (look) => printPage(page, look),
    async preview(pdf) {
      const url = server.show('xem-truoc.pdf', pdf)
      await expectPreview(url)
      await page.send('Runtime.evaluate', {
        expression: `void open(${JSON.stringify(url)}, '_blank', 'popup,width=1000,height=860')`,
        userGesture: true,
      })
    },
    async askToClose() {
      await page.send('Page.close').catch(() => {})
    },
    async close() {
      await engine.send('Browser.close').catch(() => {})
    },
  }
}
