import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { buildFigure } from '../plane'
import type { FigureModel } from '../types'
import FigureDialog from './FigureDialog'

test('the dialog draws while words are typed, says what is missing, and hands the figure over', async () => {
  const submit = vi.fn<(model: FigureModel, source: string) => void>()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(<FigureDialog onSubmit={submit} onCancel={vi.fn()} />)
  const insert = page.getByRole('button', { name: 'Chèn' })
  await page.getByLabelText(/^Đề bài/).fill('Xin chào')
  await expect.element(page.getByText(/^Lời này chưa cho hình nào/)).toBeVisible()
  await page.getByLabelText(/^Đề bài/).fill('Tam giác ABC có AB = 1 cm, BC = 2 cm, CA = 5 cm')
  await expect.element(page.getByText(/không khớp nhau/)).toBeVisible()
  await expect.element(insert).toBeDisabled()
  await page.getByLabelText(/^Đề bài/).fill('Tam giác ABC có điểm M kì lạ')
  await expect.element(page.getByText(/^Chưa đặt được điểm M/)).toBeVisible()
  await page.getByRole('tab', { name: 'Sơ đồ cây' }).click()
  await page.getByRole('button', { name: /^P\(A\)=0,4/ }).click()
  await userEvent.click(insert)
  expect(submit.mock.calls[0]).toMatchObject([{ kind: 'tree' }, 'P(A)=0,4; P(B|A)=0,3; P(B|\\bar A)=0,6'])
  root.unmount()
})

test('a figure opens as it was drawn, and goes back with the keyboard', async () => {
  const submit = vi.fn<(model: FigureModel, source: string) => void>()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  const model = {
    ...buildFigure('region', 'x + y ≤ 4', 50)!,
    inequalities: [{ a: 1, b: 0, c: 2, latex: 'x=2' }],
  }
  root.render(<FigureDialog source="x + y ≤ 4" model={model} onSubmit={submit} onCancel={vi.fn()} />)
  await expect.element(page.getByRole('textbox')).toHaveFocus()
  await userEvent.keyboard('{Control>}{Enter}{/Control}')
  expect(submit.mock.calls[0]).toEqual([model, 'x + y ≤ 4'])
  root.unmount()
})
