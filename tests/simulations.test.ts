import { createSocket } from 'node:dgram'
import { once } from 'node:events'
import type { Page } from 'playwright'
import { beforeAll, expect, test, vi } from 'vitest'
import { type LocalServer, startLocalServer } from '../shell/testing/localServer'
import { escapeHtml } from '../ui/common/html'
import { goTo, startProgram } from './harness'
import { startAsTeacher } from './mainRoad'
import { withScreen } from './screen'

let outside: LocalServer
let page: Page
/** Where the room's frame begins. */
let sealed: string
withScreen(() => outside.close())
beforeAll(async () => {
  outside = await startLocalServer()
  ;({ page } = await startProgram('dist/web'))
  await startAsTeacher(page)
  await goTo(page, 'Dạy học', 'Phòng mô phỏng')
  await page.getByRole('button', { name: 'Gấp hộp' }).click()
})

test('the class guesses, the simulation runs, and the nearest is named', async () => {
  for (const [name, number] of Object.entries({ Lan: '3', Nam: '1,5', Hoa: '2,2' })) {
    await page.getByLabel('Tên').fill(name)
    await page.getByLabel('Số đoán').fill(number)
    await page.keyboard.press('Enter')
  }
  await expect.poll(() => page.getByTitle('Enter', { exact: true }).isEnabled()).toBe(true)
  // A click on the picture leaves the keys with the room.
  await page.locator('.sim-screen').click()
  await page.keyboard.press('Enter')
  await page.getByText('Thể tích lớn nhất 128 cm³ khi cắt x = 2 cm').waitFor()
  expect(await page.locator('.sim-nearest span').allTextContents()).toEqual([
    '🥇 Hoa: 2,2',
    '🥈 Nam: 1,5',
    '🥉 Lan: 3',
  ])
  sealed = (await page.locator('.sealed-frame').getAttribute('src'))!
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'Xét nghiệm' }).waitFor()
})

/** Shows a page in a frame like that of the room, and answers its first message, if one comes in time. */
const showSealed = (html: string) =>
  page.evaluate(
    async ({ html, address }) => {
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
        setTimeout(resolve, 3000, 'nothing')
      })
      document.body.append(frame)
      return heard.finally(() => frame.remove())
    },
    { html, address: sealed },
  )

test('a page written by others reaches no network, by no road', async () => {
  const { address } = outside
  const line = createSocket('udp4')
  const called = vi.fn()
  line.on('message', called).bind(0, '127.0.0.1')
  await once(line, 'listening')
  expect(sealed).toMatch(/^http:\/\/sealed\.localhost\//)
  const asks = `fetch('${address}/fetch', { mode: 'no-cors' }).catch(() => {}); new Image().src = '${address}/image'`
  const found = await showSealed(`<script>
    ${asks}
    parent.postMessage({ found: [typeof RTCPeerConnection, origin] }, '*')
  </script><link rel="stylesheet" href="${address}/style"><iframe src="${address}/frame"></iframe>`)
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
