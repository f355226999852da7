import { execFileSync } from 'node:child_process'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import type { PlatformApi } from '../ui/shell/platformApi'
import { buildTestPages, type Started, startProgram, temporaryFolder } from './harness'
import { withScreen } from './screen'

declare const platformApi: Required<PlatformApi>
declare const loadModules: () => Promise<typeof import('../ui/bank/modules/syncModules')>

let pages: string
let folder: string
let started: Started

withScreen()
beforeAll(async () => {
  pages = await buildTestPages()
  folder = await temporaryFolder('tesselo-out-')
  started = await startProgram(pages)
})
beforeEach(() => {
  started.answers = Object.assign(started.answers, {
    openFiles: undefined,
    saveFile: undefined,
    chooseFolder: undefined,
    ask: undefined,
    askText: undefined,
  })
  started.asked.length = 0
  started.openedOutside.length = 0
})

const textOf = (pdf: string) => execFileSync('pdftotext', ['-layout', pdf, '-'], { encoding: 'utf8' })

test('20 MB go to the shell and come back as they were', async () => {
  const path = join(folder, 'large.bin')
  started.answers.saveFile = path
  const same = await started.page.evaluate(async (path) => {
    const data = new Uint8Array(20_000_000).map((_, i) => i * 31)
    await platformApi.saveBinary({ suggestedName: 'large', ext: 'bin', data })
    const back = await platformApi.readBytes(path)
    return back !== null && back.length === data.length && back.every((byte, i) => byte === data[i])
  }, path)
  expect(same).toBe(true)
  expect(started.openedOutside).toEqual([path])
})

test('a video is handed over in parts, and players read it from any place', async () => {
  const seen = await started.page.evaluate(async () => {
    const video = new Uint8Array(5_000_000).map((_, i) => i * 31)
    await platformApi.addVideo({ id: 'a', bytes: video.slice(0, 3_000_000) })
    const { name } = await platformApi.addVideo({ id: 'a', bytes: video.slice(3_000_000), type: 'video/mp4' })
    const address = await platformApi.videoAddress(name!)
    const read = await fetch(address!, { headers: { Range: 'bytes=4000000-' } })
    const rest = new Uint8Array(await read.arrayBuffer())
    return {
      isSame: rest.length === 1_000_000 && rest.every((byte, i) => byte === video[4_000_000 + i]),
      range: read.headers.get('Content-Range'),
      others: await Promise.all(
        ['media:5-abc.mp4', 'media:../../x.mp4'].map((gone) => platformApi.videoAddress(gone)),
      ),
    }
  })
  expect(seen).toEqual({ isSame: true, range: 'bytes 4000000-4999999/5000000', others: [null, null] })
})

test('a bundle becomes a new folder in which no file is lost', async () => {
  started.answers.chooseFolder = folder
  const save = () =>
    started.page.evaluate(() =>
      platformApi.saveBundle({
        folderName: 'Đề: kiểm tra?',
        files: [
          { name: 'Mã đề 101.txt', data: 'một' },
          { name: 'a/b.txt', data: new Uint8Array([1, 2]) },
          { name: 'a:b.txt', data: 'hai' },
        ],
      }),
    )
  const dir = join(folder, 'Đề- kiểm tra-')
  expect(await save()).toEqual({
    dir,
    paths: ['Mã đề 101.txt', 'a-b.txt', 'a-b (2).txt'].map((name) => join(dir, name)),
  })
  expect(await readFile(join(dir, 'a-b (2).txt'), 'utf8')).toBe('hai')
  expect((await save())?.dir).toBe(`${dir} (2)`)
  expect(started.asked[0].question).toMatchObject({
    title: 'Chọn nơi lưu thư mục "Đề: kiểm tra?"',
    button: 'Lưu vào đây',
  })
  expect(started.openedOutside).toEqual([dir, `${dir} (2)`])
  expect(await readdir(dir)).toHaveLength(3)
})

test('a file that can’t be written is said in words, and finds another place', async () => {
  await writeFile(join(folder, 'file'), '')
  started.answers.saveFile = join(folder, 'file', 'x.docx')
  Object.defineProperty(started.answers, 'ask', {
    configurable: true,
    get() {
      started.answers.saveFile = join(folder, 'x.docx')
      return 0
    },
  })
  const saved = await started.page.evaluate(() =>
    platformApi.saveBinary({ suggestedName: 'x', ext: 'docx', data: new Uint8Array(3) }),
  )
  expect(saved).toBe(join(folder, 'x.docx'))
  expect(started.asked[1].question).toMatchObject({
    text: 'Không ghi được file.',
    detail: expect.stringContaining('Thầy/cô chọn chỗ khác.'),
  })
  delete started.answers.ask
  started.answers.saveFile = null
  expect(
    await started.page.evaluate(() => platformApi.saveFile({ path: null, suggestedName: 'x', content: '' })),
  ).toBeNull()
})

test('the page waits while a line of text is asked for', async () => {
  started.answers.askText = 'Trang 2'
  expect(await started.page.evaluate(() => platformApi.promptSync('Tên trang tính', 'Trang 1'))).toBe(
    'Trang 2',
  )
  expect(started.asked).toEqual([
    { kind: 'askText', question: { message: 'Tên trang tính', value: 'Trang 1' } },
  ])
  started.answers.askText = null
  expect(await started.page.evaluate(() => platformApi.promptSync('Tên'))).toBeNull()
})

test('PDF pages are A4 with their numbers at the foot', async () => {
  const path = join(folder, 'page.pdf')
  started.answers.saveFile = path
  const html =
    '<style>h1 { break-after: page }</style><h1>Một</h1><p>Hai</p><script>document.body.append("chạy")</script>'
  await started.page.evaluate((html) => {
    document.body.innerHTML = html
  }, html)
  const exportPage = (pageNumbers: boolean, textShift?: number) =>
    started.page.evaluate((options) => platformApi.exportPDF({ suggestedName: 'x', ...options }), {
      pageNumbers,
      textShift,
    })
  /** From the left edge, in millimetres. */
  const middleOfNumbers = () => {
    const words = execFileSync('pdftotext', ['-bbox', path, '-'], { encoding: 'utf8' })
    const [, from] = /xMin="([\d.]+)"[^>]*>Trang</.exec(words)!
    const [, to] = /xMax="([\d.]+)"[^>]*>1\/2</.exec(words)!
    return ((Number(from) + Number(to)) / 2 / 72) * 25.4
  }

  expect(await exportPage(true)).toBe(path)
  expect(textOf(path)).toMatch(/Một[\s\S]*Trang 1\/2[\s\S]*Hai[\s\S]*Trang 2\/2/)
  expect(execFileSync('pdfinfo', [path], { encoding: 'utf8' })).toMatch(/Pages: +2[\s\S]*A4/)
  expect(middleOfNumbers()).toBeCloseTo(105, 0)
  await exportPage(true, 7.5)
  expect(middleOfNumbers()).toBeCloseTo(112.5, 0)
  await exportPage(false)
  expect(textOf(path)).not.toContain('Trang')

  await started.page.evaluate((html) => platformApi.htmlPdf({ html, suggestedName: 'x' }), html)
  expect(textOf(path)).toMatch(/Một[\s\S]*Trang 1\/2[\s\S]*Hai[\s\S]*Trang 2\/2/)
  expect(textOf(path)).not.toContain('chạy')

  const copies = ['<p>Thư một</p>', '<p>Thư hai</p>']
  await started.page.evaluate((copies) => {
    const copy = copies.map((html) => new TextEncoder().encode(html))
    return platformApi.exportPDF({ copy, suggestedName: 'x' })
  }, copies)
  expect(textOf(path)).toMatch(/Thư một\s*\f\s*Thư hai/)
})

test('a printed page loads nothing from outside and runs no script', async () => {
  const asked = vi.fn()
  const outside = createServer((request, response) => response.end(asked(request.url) ?? 'ngoài')).listen(0)
  const address = `http://127.0.0.1:${(outside.address() as AddressInfo).port}`
  const path = join(folder, 'closed.pdf')
  started.answers.saveFile = path
  const script = '<script>document.body.append("chạy")</script>'
  const html = `<h1>Bài</h1><img src="${address}/a.png"><style>@import "${address}/b.css"</style>
    <iframe src="${address}/c"></iframe><iframe sandbox="allow-scripts" srcdoc='${script}'></iframe>
    <meta http-equiv="refresh" content="0;url=${address}/d">`
  await started.page.evaluate((html) => platformApi.htmlPdf({ html, suggestedName: 'x' }), html)
  outside.close()
  expect(textOf(path)).toContain('Bài')
  expect(textOf(path)).not.toMatch(/chạy|ngoài/)
  expect(asked).not.toHaveBeenCalled()
})

test('the print preview is one window, and the next takes its place', async () => {
  const context = started.page.context()
  for (let i = 0; i < 2; i++) {
    expect(await started.page.evaluate(() => platformApi.print({ pageNumbers: true }))).toBe(true)
    await vi.waitFor(() =>
      expect(
        context
          .pages()
          .map((page) => page.url())
          .join(),
      ).toMatch(/xem-truoc.pdf$/),
    )
    await vi.waitFor(() => expect(context.pages()).toHaveLength(2))
  }
  await context.pages()[1].close()
})

test('importer windows read files and may do nothing else', async () => {
  const path = join(folder, 'word.docx')
  await writeFile(path, Buffer.alloc(1234))
  const answers = await started.page.evaluate(async (path) => {
    const ports: MessagePort[] = []
    window.addEventListener('message', (event) => {
      if (event.data?.type === 'qor-importer-port') ports.push(event.ports[0])
    })
    const count = await platformApi.importerOpen(3)
    while (ports.length < count) await new Promise((resolve) => setTimeout(resolve, 25))
    const ask = (port: MessagePort, path: string) =>
      new Promise((resolve) => {
        port.onmessage = ({ data }) => resolve(data)
        port.postMessage(path)
      })
    return Promise.all(ports.map((port, i) => ask(port, i ? path : '/gone.docx')))
  }, path)
  const methods = ['readBytes', 'hasRoom']
  expect(answers).toEqual([
    { length: null, methods },
    { length: 1234, methods },
    { length: 1234, methods },
  ])
  expect(await started.page.evaluate(() => platformApi.importerClose())).toBe(true)
})

test('links open outside, and nothing else that a page may name', async () => {
  const { page, openedOutside } = started
  await page.evaluate(() => {
    const link = (name: string) => `<a href="https://example.com/${name}" target="_blank">${name}</a> `
    document.body.innerHTML = `${link('a')}<a href="Bai2.docx">b</a> <p contenteditable>${link('c')}</p>`
    window.open('https://example.com/opened')
    return platformApi.openLink('file:///etc/passwd')
  })
  await page.click('text=a')
  await page.click('text=a', { button: 'middle' })
  await page.click('text=b')
  await page.click('text=c')
  await page.click('text=c', { modifiers: ['Control'] })
  await vi.waitFor(() =>
    expect(openedOutside).toEqual(['opened', 'a', 'a', 'c'].map((name) => `https://example.com/${name}`)),
  )
  expect(page.url()).toBe('http://tesselo.localhost/')
})

test('the window stays with the program, whatever a text asks it to show', async () => {
  const { page, openedOutside } = started
  const outside = 'https://speech.microsoft.com/a'
  const isThere = () => page.evaluate(() => document.body.dataset.same)
  await page.evaluate((outside) => {
    document.body.dataset.same = 'yes'
    document.body.innerHTML = `<a href="${outside}" download="a">d</a> <form action="${outside}"></form>`
  }, outside)
  await page.click('text="d"')
  await page.evaluate((outside) => {
    document.forms[0].submit()
    location.assign(outside)
  }, outside)
  await page.waitForTimeout(300)
  expect([page.url(), await isThere(), openedOutside]).toEqual([
    'http://tesselo.localhost/',
    'yes',
    [outside],
  ])

  // A page that couldn't hold itself back is there again.
  const session = await page.context().newCDPSession(page)
  await session.send('Page.navigate', { url: outside })
  await vi.waitFor(async () => {
    expect(page.url()).toBe('http://tesselo.localhost/')
    expect(await isThere()).toBeUndefined()
  })
  await vi.waitFor(() => page.evaluate(() => platformApi.pendingFile()))
})

test('only the program’s own page reaches the shell', async () => {
  // What any program on this computer can see.
  const commandLine = execFileSync('ps', ['-eo', 'args'], { encoding: 'utf8' })
  const ours = commandLine
    .split('\n')
    .find((line) => line.includes(started.userData) && line.includes(' --app='))
  const port = /MAP tesselo.localhost:80 127.0.0.1:(\d+)/.exec(ours ?? '')?.[1]
  expect(port).toBeDefined()

  const headers = { Host: 'tesselo.localhost', Origin: 'http://tesselo.localhost', 'shell-key': 'guess' }
  for (const path of ['now', 'parked/1']) {
    const answer = await fetch(`http://127.0.0.1:${port}/door/${path}`, {
      method: 'POST',
      headers,
      body: '["file:read-bytes",["/etc/passwd"]]',
    })
    expect([answer.status, await answer.text()]).toEqual([403, ''])
  }
  const opened = await new Promise((resolve) => {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/door`, 'guess', { headers })
    socket.on('open', () => resolve(true)).on('error', () => resolve(false))
  })
  expect(opened).toBe(false)

  // Pages written by others, inside ours: what they find and what they reach.
  const attack = `<script>
    const tries = [
      typeof shellKey,
      (() => { try { return typeof parent.platformApi } catch { return 'undefined' } })(),
      fetch('http://tesselo.localhost/door/now', { method: 'POST', body: '["ai:key",[]]' }).then((r) => r.text()),
      new Promise((resolve) => {
        const socket = new WebSocket('ws://tesselo.localhost/door', 'guess')
        socket.onopen = () => resolve('open')
        socket.onerror = () => resolve('closed')
      }),
    ].map((tried) => Promise.resolve(tried).catch((error) => error.name))
    Promise.all(tries).then((found) => parent.postMessage({ found }, '*'))
  </script>`
  const foreign = `data:text/html,${encodeURIComponent(attack)}`
  for (const frame of [{ srcdoc: attack, sandbox: 'allow-scripts' }, { src: foreign }]) {
    const found = await started.page.evaluate(async (attributes) => {
      const frame = document.createElement('iframe')
      for (const [name, value] of Object.entries(attributes)) frame.setAttribute(name, value ?? '')
      const heard = new Promise((resolve) =>
        window.addEventListener('message', ({ data }) => data.found && resolve(data.found)),
      )
      document.body.append(frame)
      return heard
    }, frame)
    expect(found).toEqual(['undefined', 'undefined', 'TypeError', 'closed'])
  }
})

test('a second start hands over its file', async () => {
  const path = join(folder, 'Đề 2.mathdoc')
  await writeFile(path, '{"x":1}')
  const { page, program } = started
  expect(await page.evaluate(() => platformApi.pendingFile())).toBeNull()
  const heard = await page.evaluateHandle(() => ({
    file: new Promise((resolve) => platformApi.onOpenFile(resolve)),
  }))
  await program.openFile(path)
  expect(await heard.evaluate(({ file }) => file)).toEqual({
    path,
    content: '{"x":1}',
    binary: '',
    version: expect.any(String),
  })
})

test('what fails in the page is kept, without a word that a person wrote', async () => {
  await started.page.evaluate(() => console.error('class book', new RangeError('Nguyễn Thị Ánh')))
  const kept = () => readFile(join(started.userData, 'faults.txt'), 'utf8').catch(() => '')
  await expect.poll(kept).toContain('class book | RangeError')
  expect(await kept()).not.toContain('Nguyễn')
})

test('full screen and a picture of the window', async () => {
  const { page } = started
  const before = await page.evaluate(() => innerHeight)
  await page.evaluate(() => platformApi.fullscreen(true))
  await vi.waitFor(async () => expect(await page.evaluate(() => innerHeight)).toBe(1000))
  await page.evaluate(() => platformApi.fullscreen(false))
  await vi.waitFor(async () => expect(await page.evaluate(() => innerHeight)).toBe(before))

  started.answers.saveFile = join(folder, 'Bang giang.png')
  await page.evaluate(() => platformApi.capture())
  const picture = await readFile(join(folder, 'Bang giang.png'))
  expect(picture.readUInt32BE(16)).toBe(1600)
  expect(started.asked[0].question).toMatchObject({ place: 'Pictures', name: 'Bang giang.png' })
})

test('the exercise modules bring their questions into the bank, and have nothing new the next time', async () => {
  const results = await started.page.evaluate(async () => {
    localStorage.setItem('qor.level', 'thcs')
    const { syncPembraLibrary } = await loadModules()
    return [await syncPembraLibrary(), await syncPembraLibrary()]
  })
  expect(results).toEqual([
    { ok: true, added: expect.any(Number), total: expect.any(Number) },
    { ok: true, unchanged: true },
  ])
})
