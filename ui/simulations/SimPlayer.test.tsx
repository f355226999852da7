import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { SimPlayer } from './SimPlayer'

const html = `<!doctype html><html><body><script>
window.SIM = {
  params: [{ id: 'x', min: 0, max: 6, value: 1 }],
  set() {}, reset() {}, async run() {},
  result: () => ({ value: 128, text: 'Hộp to nhất' }),
}</script><script type="application/json" id="sim-meta">{"loi_giai_ngan": "Đạo hàm bằng 0"}</script></body></html>`

test('the solution is only seen over the run that it explains', async () => {
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  const sim = { id: 's1', title: 'Hộp', html, at: 1 }
  root.render(<SimPlayer sim={sim} onLibrary={() => {}} onClose={() => {}} />)
  const run = page.getByRole('button', { name: 'Chạy' })
  const solution = page.getByText('Đạo hàm bằng 0')
  for (const again of [
    () => page.getByTitle('Về lúc đầu').click(),
    () => userEvent.fill(page.getByRole('slider'), '3'),
  ]) {
    await expect.element(run).toBeEnabled()
    await run.click()
    await expect.element(page.getByRole('button', { name: 'Hiện lời giải' })).toBeVisible()
    await userEvent.keyboard('a')
    await expect.element(solution).toBeVisible()
    await again()
    await expect.element(solution).not.toBeInTheDocument()
  }
  root.unmount()
})

test('whoever has typed a guess goes on by keys', async () => {
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  let isLeft = false
  const leave = () => {
    isLeft = true
  }
  root.render(<SimPlayer sim={{ id: 's1', title: 'Hộp', html, at: 1 }} onLibrary={leave} onClose={leave} />)
  await expect.element(page.getByRole('button', { name: 'Chạy' })).toBeEnabled()
  await userEvent.fill(page.getByLabelText('Số đoán'), '2')
  await userEvent.keyboard('{Escape}{Escape}')
  await expect.poll(() => document.activeElement).not.toBe(document.body)
  await userEvent.keyboard('{Enter}')
  await expect.element(page.getByRole('button', { name: 'Hiện lời giải' })).toBeVisible()
  expect(isLeft).toBe(false)
  root.unmount()
})

test('a page that sends messages without end is ended, and says so', async () => {
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  const flood = html.replace(
    'window.SIM',
    "setInterval(() => { for (let i = 0; i < 500; i++) parent.postMessage({}, '*') })\nwindow.SIM",
  )
  root.render(
    <SimPlayer
      sim={{ id: 's1', title: 'Hộp', html: flood, at: 1 }}
      onLibrary={() => {}}
      onClose={() => {}}
    />,
  )
  await expect.element(page.getByText('Mô phỏng gửi tin không ngừng.')).toBeVisible()
  root.unmount()
})
