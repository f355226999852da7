import { expect, test } from 'vitest'
import { isStoringLeft, storeWhatIsLeft } from '../../common/closing'
import { newVaultData } from '../books/book'
import { newVoucherForm, templateById } from '../books/templates'
import { AcctVault } from '../vault/vault'
import { changeBook, lockDesk, openDesk, setForm, withBooks } from './desk'

test('a voucher that is being typed outlives the window, and no other window has the open books', async () => {
  const data = newVaultData()
  const { id } = data.books[0].company
  const { session } = await AcctVault.create('mật khẩu', data)
  const elsewhere = () =>
    navigator.locks.request('qor-ketoan', { ifAvailable: true }, (lock) => lock !== null)
  await withBooks(() => openDesk(session, data))
  expect(await elsewhere()).toBe(false)

  // One voucher after the other, without a pause.
  for (let i = 0; i < 5; i++) {
    changeBook((book) => ({ ...book, company: { ...book.company, name: `Hoa Sen ${i}` } }))
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  const { content } = await AcctVault.unlock({ text: 'mật khẩu' })
  expect(content.books[0].company.name).toContain('Hoa Sen')

  const form = { ...newVoucherForm(templateById('chi-phi'), '2025-03-01'), amt: 5 }
  setForm(id, { form, isChanged: true })
  expect(isStoringLeft()).toBe(true)
  await storeWhatIsLeft()
  expect((await session.loadForms())[id].form.amt).toBe(5)

  setForm(id, null)
  expect(await lockDesk()).toBe(true)
  expect(await session.loadForms()).toEqual({})
  expect(await elsewhere()).toBe(true)
  // A question that was answered too late.
  expect(() => changeBook((book) => book)).toThrow('đã khóa')
})
