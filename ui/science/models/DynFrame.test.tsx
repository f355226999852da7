import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { DynFrame } from './DynFrame'

test('a double click on a button of the window does what one click does', async () => {
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <DynFrame icon="graph" title="Đồ thị" isBesideQuestion onClose={() => {}}>
      {null}
    </DynFrame>,
  )
  const press = (title: string) => userEvent.dblClick(document.querySelector(`[title^="${title}"]`)!)
  const isMaximised = () => document.querySelector('.dyn-frame.maximised') !== null
  await vi.waitFor(() => expect(document.querySelector('.dyn-frame')).not.toBeNull())
  await press('Ghim nửa phải')
  expect(isMaximised()).toBe(false)
  await press('Phóng to')
  expect(isMaximised()).toBe(true)
  await press('Thu nhỏ')
  expect(isMaximised()).toBe(false)
  root.unmount()
})
