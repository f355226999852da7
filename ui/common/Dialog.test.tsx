import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { Dialog } from './Dialog'

test('a press beside a dialog closes it, but takes away no text', async () => {
  const onClose = vi.fn()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <Dialog title="Đề bài" onClose={onClose}>
      <textarea />
    </Dialog>,
  )
  const pressBeside = () =>
    userEvent.click(document.querySelector('.modal-backdrop')!, { position: { x: 3, y: 3 } })
  await userEvent.type(page.getByRole('textbox'), 'ABC')
  await pressBeside()
  expect(onClose).not.toHaveBeenCalled()
  await expect.element(page.getByRole('textbox')).toHaveFocus()
  await userEvent.clear(page.getByRole('textbox'))
  await pressBeside()
  expect(onClose).toHaveBeenCalledOnce()
  root.unmount()
})

test('an impatient press on what a dialog covers now leaves it open, and the next keys go where they went before it', async () => {
  const field = document.body.appendChild(document.createElement('input'))
  field.focus()
  const impatient = new MouseEvent('mousedown', { bubbles: true })
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <Dialog title="Đề bài" onClose={() => root.unmount()}>
      <button type="button" />
    </Dialog>,
  )
  const backdrop = await vi.waitFor(() => {
    const found = document.querySelector('.modal-backdrop')
    expect(found).not.toBeNull()
    return found!
  })
  backdrop.dispatchEvent(impatient)
  expect(backdrop.isConnected).toBe(true)
  await userEvent.click(backdrop, { position: { x: 3, y: 3 } })
  expect(backdrop.isConnected).toBe(false)
  await userEvent.keyboard('abc')
  expect(field.value).toBe('abc')
  field.remove()
})
