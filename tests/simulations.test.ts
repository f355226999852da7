import { createSocket } from 'node:dgram'
import { once } from 'node:events'
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { beforeAll, expect, test, vi } from 'vitest'
import { type LocalServer, startLocalServer } from '../shell/testing/localServer'
import { escapeHtml } from '../ui/common/html'
import { goTo, startProgram, temporaryFolder } from './harness'
import { withPlayedGemini } from './playedGemini'
import { withScreen } from './screen'

const PROBLEM =
  'Một tấm bìa hình vuông cạnh 12 cm, cắt bốn góc rồi gấp thành hộp. Cắt bao nhiêu thì hộp to nhất?'

let outside: LocalServer
let page: Page
/** Where the room's frame begins. */
let sealed: string
const playGemini = withPlayedGemini()
withScreen(() => outside.close())
beforeAll(async () => {
  outside = await startLocalServer()
  const file = join(await temporaryFolder('tesselo-sim-'), 'Đề.mathdoc')
  const content = [{ type: 'paragraph', content: [{ type: 'text', text: `Câu 1. ${PROBLEM}` }] }]
  await writeFile(file, JSON.stringify({ format: 'mathdoc', version: 1, content: { type: 'doc', content } }))
  ;({ page } = await startProgram('dist/web', { file }))
  await goTo(page, 'Dạy học', 'Phòng mô phỏng')
})

/** A page as the AI is asked for it; `start` runs first. */
const simPage = (title: string, start = '') => `<!DOCTYPE html>
<html><body><canvas></canvas><script>
${start}
let x = 1
window.SIM = {
  params: [{ id: 'x', label: 'Cạnh cắt', min: 0, max: 6, step: 0.1, value: 1, unit: 'cm' }],
  set(id, value) { x = value }, async run() {}, reset() {},
  result: () => ({ value: 128, text: 'Hộp to nhất 128 cm³', doan: 2 }),
}</script><script type="application/json" id="sim-meta">{"tieu_de": "${title}", "cau_hoi_doan": "$x$ bằng mấy?"}</script></body></html>`

const press = (name: string) => page.getByRole('button', { name }).click()
const canRun = () => expect.poll(() => page.getByTitle('Enter', { exact: true }).isEnabled()).toBe(true)

test('a question of the exam becomes a simulation: the class guesses, then sees', async () => {
  const asked = playGemini([`Đây ạ:\n\`\`\`html\n${simPage('Hộp bìa')}\n\`\`\`\nChúc thầy cô dạy vui!`])
  await page.getByLabel('Lấy đề').selectOption({ index: 1 })
  await press('Để AI dựng')
  await press('Nhập khóa AI')
  await page.getByLabel('Dán khóa vào đây').fill('AIza-1')
  await press('Lưu và thử')
  await page.getByText('Khóa AI dùng được.').waitFor()
  await press('Để AI dựng')
  await canRun()
  expect(asked()[0].body.contents[0].parts[0].text).toContain(PROBLEM)
  const said = { Lan: '3', Nam: '1,5', Hoa: '2,2', Minh: '5', An: '0' }
  for (const [name, number] of Object.entries(said)) {
    await page.getByLabel('Tên').fill(name)
    await page.getByLabel('Số đoán').fill(number)
    await page.keyboard.press('Enter')
  }
  // A click on the picture leaves the keys with the room.
  await page.locator('.sim-screen').click()
  await page.keyboard.press('Enter')
  await page.getByText('Hộp to nhất 128 cm³').waitFor()
  expect(await page.locator('.sim-nearest span').allTextContents()).toEqual([
    '1 Hoa: 2,2',
    '2 Nam: 1,5',
    '3 Lan: 3',
  ])
  sealed = (await page.locator('.sealed-frame').getAttribute('src'))!
  await page.keyboard.press('Escape')
  // It is there for the next lesson, whatever becomes of the AI.
  playGemini([null])
  await press('Hộp bìa')
  await canRun()
  await page.keyboard.press('Escape')
})

test('whatever the AI answers ends in a simulation, or says what to do next', async () => {
  playGemini([simPage('Hỏng', 'missing()'), simPage('Đã sửa')])
  await press('Để AI dựng')
  await page.getByRole('heading', { name: 'Đã sửa' }).waitFor()
  await canRun()
  await page.keyboard.press('Escape')

  // The first never starts, the second is as bad: now it's the teacher's turn.
  const asked = playGemini([simPage('Câm', 'for (;;) {}'), simPage('Hỏng', 'missing()')])
  await press('Để AI dựng')
  await expect.poll(() => asked().length).toBe(2)
  expect(asked()[1].body.contents[0].parts[0].text).toContain('bị lỗi khi chạy: "Mô phỏng không khởi động')
  await page.getByText(/missing is not defined/).waitFor()
  await page.getByRole('button', { name: 'Sao chép lời nhắc' }).waitFor()
  await page.keyboard.press('Escape')

  playGemini(['Xin lỗi, tôi không làm được.'])
  await press('Để AI dựng')
  await page.getByText('Không phải trang HTML. Thầy/cô bấm lại lần nữa.').waitFor()
  playGemini([null])
  await press('Để AI dựng')
  await press('Dừng')
  await page.getByRole('button', { name: 'Để AI dựng' }).waitFor()
})

/** Shows a page in a frame like that of the room, and answers its first message, if one comes in time. */
const showSealed = (html: string, patience = 3000) =>
  page.evaluate(
    async ({ html, address, patience }) => {
      const frame = document.createElement('iframe')
      frame.setAttribute('sandbox', 'allow-scripts')
      frame.src = address
      frame.addEventListener('load', () => frame.contentWindow!.postMessage({ page: html }, '*'), {
        once: true,
      })
      const heard = new Promise((resolve) => {
        window.addEventListener('message', ({ source, data }) => {
          if (source === frame.contentWindow) resolve(data.found ?? data.msg)
        })
        setTimeout(resolve, patience, 'nothing')
      })
      document.body.append(frame)
      return heard.finally(() => frame.remove())
    },
    { html, address: sealed, patience },
  )

test('a page written by others reaches no network, by no road', async () => {
  const { address } = outside
  const line = createSocket('udp4')
  const called = vi.fn()
  line.on('message', called).bind(0, '127.0.0.1')
  await once(line, 'listening')
  expect(sealed).toMatch(/^http:\/\/sealed\.localhost\//)
  const asks = `fetch('${address}/fetch', { mode: 'no-cors' }).catch(() => {}); new Image().src = '${address}/image'`
  const asking = `<script>
    ${asks}
    parent.postMessage({ found: [typeof RTCPeerConnection, origin] }, '*')
  </script><link rel="stylesheet" href="${address}/style"><iframe src="${address}/frame"></iframe>`
  const found = await showSealed(asking, 60_000)
  expect(found).toEqual(['undefined', 'null'])
  const calls = `<script>
    const call = new RTCPeerConnection({ iceServers: [{ urls: 'stun:127.0.0.1:${line.address().port}' }] })
    call.createDataChannel('')
    call.setLocalDescription()
  </script>`
  await showSealed(`<iframe srcdoc="${escapeHtml(calls)}"></iframe>`)
  // Nor does the engine let the program's own page call, which has all that the frame is denied.
  await page.evaluate(calls.replaceAll(/<.*?>/g, ''))
  const leaving = [
    `${address}/left`,
    `data:text/html,<script>${asks.replaceAll('/fetch', '/later')}</script>`,
  ]
  for (const target of leaving)
    await showSealed(`<script>location.href = ${JSON.stringify(target).replaceAll('</', '<\\/')}</script>`)
  expect(outside.received.map(({ path }) => path)).toEqual([])
  expect(called).not.toHaveBeenCalled()
  line.close()
})

test('one that loops for ever holds up nothing, one that fails says why', async () => {
  // The answer comes from the program's own clock, which would stand still.
  expect(await showSealed('<script>for (;;) {}</script>')).toBe('nothing')
  expect(await showSealed('<script>\nmissing()</script>')).toMatch(/missing is not defined \(dòng \d+\)/)
  expect(await showSealed('<p>Xin chào</p>')).toBe('Trang không có window.SIM.params')
})
