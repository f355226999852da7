import { type ChildProcess, spawn } from 'node:child_process'
import { createSocket } from 'node:dgram'
import { once } from 'node:events'
import { readdir, readFile } from 'node:fs/promises'
import { get } from 'node:http'
import { unzipSync } from 'fflate'
import { type Browser, chromium, type Page } from 'playwright'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { BROWSER } from './browser'
import { checkSet, completeExam, EXAM, makeCodes, seeCompletedExam, startAsTeacher } from './mainRoad'

/** Without a screen the program is a web page. */
let server: ChildProcess
let browser: Browser
let address: string
let page: Page
const complaints: string[] = []

beforeAll(async () => {
  const { DISPLAY, WAYLAND_DISPLAY, ...env } = process.env
  server = spawn(process.execPath, ['dist/main.js'], { env })
  address = await new Promise<string>((resolve) => {
    server.stdout!.on('data', (text) => resolve(/http:\S+/.exec(String(text))?.[0] ?? ''))
  })
  browser = await chromium.launch(BROWSER)
})
afterAll(async () => {
  server.kill()
  await browser.close()
})

test('no module has a name that Windows takes for another’s, as it would “Board” and “board”', async () => {
  const files = await readdir('ui', { recursive: true })
  const modules = files
    .filter((path) => /(?<!\.d)\.tsx?$/.test(path))
    .map((path) => path.replace(/([\\/]index)?\.tsx?$/, '').toLowerCase())
  expect(modules.filter((path, i) => modules.indexOf(path) !== i)).toEqual([])
})

/** A browser that has never been here. */
async function visit() {
  page = await browser.newPage()
  // From now on the choosers are ours; a test that begins to wait with the key that opens one may miss it.
  page.on('filechooser', () => {})
  page.on('console', (message) => {
    // The maker's web service isn't there.
    const isExpected = message.location().url.includes('/api/')
    if (message.type() === 'error' && !isExpected) complaints.push(message.text())
  })
  await page.goto(address)
  await startAsTeacher(page)
}

async function openFile(name: string, content: Uint8Array) {
  const chooser = page.waitForEvent('filechooser')
  await page.keyboard.press('Control+o')
  await (await chooser).setFiles({ name, mimeType: '', buffer: Buffer.from(content) })
}

test('the same road, with downloads in place of folders', async () => {
  await visit()
  await openFile('Đề.docx', EXAM)
  await completeExam(page)
  const download = page.waitForEvent('download')
  await makeCodes(page)
  const archive = unzipSync(await readFile(await (await download).path()))
  const files = Object.fromEntries(
    Object.entries(archive).map(([path, data]) => [path.replace('Đề giữa kì/', ''), data]),
  )
  checkSet(files)

  await visit()
  await openFile('Đề gốc.mathdoc', files['Đề gốc.mathdoc'])
  await seeCompletedExam(page)
  expect(complaints).toEqual([])
})

test('a simulation calls nobody, whatever frame it makes for it', async () => {
  const line = createSocket('udp4').bind(0, '127.0.0.1')
  let calls = 0
  line.on('message', () => calls++)
  await once(line, 'listening')
  const call = `{
    const call = new RTCPeerConnection({ iceServers: [{ urls: 'stun:127.0.0.1:${line.address().port}' }] })
    call.createDataChannel('')
    call.setLocalDescription()
  }`
  const within = JSON.stringify(`<script>${call}</script>`).replaceAll('</', '<\\/')
  const framed = (frame: string) =>
    `const frame = ${frame}; frame.srcdoc = ${within}; document.documentElement.append(frame)`
  const roads = [
    call,
    framed(`document.createElement('iframe')`),
    framed(`document.createElementNS('http://www.w3.org/1999/xhtml', 'a:iframe')`),
    `location.href = 'data:text/html,' + encodeURIComponent(${within})`,
    `location.href = URL.createObjectURL(new Blob([${within}], { type: 'text/html' }))`,
  ]
  const [sealed] = (await readdir('dist/web/assets')).filter((name) => name.startsWith('sealedPage'))
  await visit()
  await page.evaluate(
    async ({ roads, sealed }) => {
      const frames = roads.map((road) => {
        const frame = document.createElement('iframe')
        frame.setAttribute('sandbox', 'allow-scripts')
        frame.src = `assets/${sealed}`
        const become = () => frame.contentWindow!.postMessage({ page: `<script>${road}</script>` }, '*')
        frame.addEventListener('load', become, { once: true })
        document.body.append(frame)
        return frame
      })
      await new Promise((resolve) => setTimeout(resolve, 3000))
      for (const frame of frames) frame.remove()
    },
    { roads, sealed },
  )
  expect(calls).toBe(0)
  complaints.length = 0
  // A page of no frame is heard.
  await page.evaluate(call)
  await expect.poll(() => calls).toBeGreaterThan(0)
  line.close()
})

test('no request ends the server', async () => {
  const { port } = new URL(address)
  const ask = (path: string) =>
    new Promise<number | undefined>((resolve, reject) => {
      get({ port, path }, (reply) => resolve(reply.resume().statusCode)).on('error', reject)
    })
  for (const path of ['//', '/%E0%A4%A', '//%zz', '/%00.js', '/..%2fmain.js', '/../main.js'])
    expect(await ask(path), path).toBe(404)
  expect(await ask('/?a=1')).toBe(200)
})

test('each tab keeps its own unsaved document, also when it is closed at once', async () => {
  const context = await browser.newContext()
  // As Safari is.
  await context.addInitScript(() => {
    for (const name of ['requestIdleCallback', 'cancelIdleCallback']) Reflect.deleteProperty(window, name)
  })
  const open = async () => {
    const tab = await context.newPage()
    tab.on('dialog', (dialog) => dialog.accept())
    await tab.goto(address)
    return tab
  }
  const first = await open()
  await startAsTeacher(first)
  await first.keyboard.type('Bài thứ nhất')
  await first.reload()
  await first.getByRole('button', { name: 'Khôi phục' }).click()
  await first.locator('.ProseMirror', { hasText: 'Bài thứ nhất' }).waitFor()

  const second = await open()
  await second.getByText('Tạo tài liệu mới').waitFor()
  await second.keyboard.press('Escape')
  await second.keyboard.type('Bài thứ hai')
  for (const tab of [first, second]) {
    const closed = tab.waitForEvent('close')
    await tab.close({ runBeforeUnload: true })
    await closed
  }

  const found: string[] = []
  for (const tab of [await open(), await open()]) {
    await tab.getByRole('button', { name: 'Khôi phục' }).click()
    const text = tab.locator('.ProseMirror', { hasText: 'Bài thứ' })
    found.push(await text.innerText())
  }
  expect(found.map((text) => text.trim()).sort()).toEqual(['Bài thứ hai', 'Bài thứ nhất'])
  await context.close()
})

test('after one visit it needs no network', async () => {
  await visit()
  await page.waitForFunction(() => navigator.serviceWorker.controller)
  server.kill()
  await new Promise((resolve) => server.on('exit', resolve))
  await page.keyboard.press('Alt+k')
  await page.getByText('Kho đề đang trống').waitFor()
  for (const again of [page.url(), new URL('index.html', page.url()).href]) {
    await page.goto(again)
    await page.locator('#root > *').first().waitFor()
    expect(await page.title()).toContain('Tesselo Editor')
  }
})
