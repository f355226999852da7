import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import FunctionDialog from './FunctionDialog'

test('the dialog builds a table from a text and takes changed cells', async () => {
  const submit = vi.fn()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(<FunctionDialog mode="variationTable" onSubmit={submit} onCancel={vi.fn()} />)
  const insert = page.getByRole('button', { name: 'Chèn' })
  await expect.element(insert).toBeDisabled()
  await page.getByLabelText(/^Hàm số/).fill('x mũ ba trừ ba x')
  await page.getByText('Sửa từng ô').click()
  await page.getByLabelText('Giá trị y tại x thứ 2').fill('3/4')
  await userEvent.click(insert)
  const [model, source] = submit.mock.calls[0]
  expect(source).toBe('x mũ ba trừ ba x')
  expect(model.points[1]).toMatchObject({ x: '-1', d: '0', y: '\\dfrac{3}{4}', pos: 'top' })
  root.unmount()
})
