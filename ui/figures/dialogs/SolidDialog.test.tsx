import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { SolidModel } from '../types'
import SolidDialog from './SolidDialog'

test('the dialog builds a solid from its problem, renames, turns and hands it over', async () => {
  const submit = vi.fn<(model: SolidModel, source: string) => void>()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(<SolidDialog onSubmit={submit} onCancel={vi.fn()} />)
  const problem = 'Cho hình chóp S.ABC có SA vuông góc với đáy, M là trung điểm của BC.'
  await page.getByLabelText(/^Đề bài/).fill(problem)
  await page.getByLabelText('Tên các đỉnh').fill('K.DEF')
  await userEvent.click(page.getByLabelText(/^Hình xem trước/))
  await userEvent.keyboard('{ArrowRight}{ArrowRight}{ArrowDown}')
  await userEvent.click(page.getByRole('button', { name: 'Chèn' }))
  const [model, source] = submit.mock.calls[0]
  expect(source).toBe(problem)
  expect(model).toMatchObject({
    preset: 'chop-sa-3',
    names: ['K', 'D', 'E', 'F'],
    points: [{ name: 'M', of: ['E', 'F'] }],
    view: { azimuth: -10, elevation: 23 },
  })
  root.unmount()
})
