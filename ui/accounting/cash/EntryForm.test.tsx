import { useState } from 'react'
import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { EntryForm, freshDraft } from './EntryForm'

function Form({ isReady }: { isReady: boolean }) {
  const [draft, setDraft] = useState(freshDraft)
  const given = { draft, fund: 'quy', entries: [], isReady, onSave() {}, onCancel() {} }
  return <EntryForm {...given} onChange={setDraft} />
}

test('an amount that is typed while the book is read stays whole', async () => {
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(<Form isReady={false} />)
  const amount = page.getByLabelText('Số tiền (đồng)')
  await amount.click()
  await userEvent.keyboard('50')
  root.render(<Form isReady />)
  await expect.element(page.getByRole('button', { name: /^Ghi sổ/ })).toBeEnabled()
  await userEvent.keyboard('0000')
  await expect.element(amount).toHaveValue('500000')
  root.unmount()
})
