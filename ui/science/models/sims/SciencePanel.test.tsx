import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { SciencePanel } from './SciencePanel'

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

test('a paused model stands still at no cost, and still follows its sliders', async () => {
  const host = document.body.appendChild(document.createElement('div'))
  host.style.cssText = 'width:800px;height:500px;container-type:size'
  const root = createRoot(host)
  root.render(<SciencePanel sims={['nguyen-phan', 'con-lac-don']} />)
  await vi.waitFor(() => expect(host.querySelector('footer')?.textContent).toBe(' Nguyên phân'))
  const frames = vi.spyOn(window, 'requestAnimationFrame')
  await vi.waitFor(() => expect(frames.mock.calls.length).toBeGreaterThan(3))

  await page.getByRole('button', { name: 'Dừng' }).click()
  await wait(100)
  frames.mockClear()
  await wait(200)
  expect(frames).not.toHaveBeenCalled()

  const picture = () => host.querySelector('canvas')!.toDataURL()
  const before = picture()
  await page.getByRole('button', { name: 'Kì cuối' }).click()
  await expect.element(page.getByText('2 tế bào con')).toBeVisible()
  await vi.waitFor(() => expect(picture()).not.toBe(before))
  frames.mockRestore()
  root.unmount()
  host.remove()
})
