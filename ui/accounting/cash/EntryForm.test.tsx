import { useState } from 'react'
import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { CashEntry } from './cashBook'
import { EntryForm, freshDraft } from './EntryForm'

function Form({ isReady, entry }: { isReady: boolean; entry?: CashEntry }) {
  const [draft, setDraft] = useState(() => entry ?? freshDraft())
  const given = { draft, fund: 'quy', entries: entry ? [entry] : [], isReady, onSave() {}, onCancel() {} }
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

test('a payment that was a receipt gets a number of its own', async () => {
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  const more = { cat: 'Khác', desc: 'Quỹ lớp', amount: 5, person: '', fund: 'quy' }
  root.render(<Form isReady entry={{ id: '1', date: '2027-01-02', type: 'chi', doc: 'PC002', ...more }} />)
  const number = page.getByLabelText('Số chứng từ')
  await page.getByRole('radio', { name: 'Thu' }).click()
  await expect.element(number).toHaveValue('')
  await expect.element(number).toHaveAttribute('placeholder', 'PT001')
  await page.getByRole('radio', { name: 'Chi' }).click()
  await expect.element(number).toHaveValue('PC002')
  root.unmount()
})
