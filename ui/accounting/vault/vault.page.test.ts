import { expect, test, vi } from 'vitest'
import { newVaultData } from '../books/book'
import { busyFirm } from '../testing/firm'
import { AcctVault, strength } from './vault'

const PASSWORD = 'Sổ của tôi 2025'
const fails = (work: Promise<unknown>) =>
  work.then(
    () => 'không lỗi',
    (error: Error) => error.message,
  )

test('books open by password or recovery code, outlive a damaged record and a restored backup', async () => {
  expect(await AcctVault.status()).toBe('none')
  const data = { ...newVaultData(), books: [busyFirm(1, 30)] }
  const { session, recovery: unsaid } = await AcctVault.create(PASSWORD, data)
  // The window was closed over the recovery code: who comes back gets one that he can still write down.
  const code = (await AcctVault.unlock({ text: PASSWORD })).code!
  const opensByFirst = () => fails(AcctVault.unlock({ text: unsaid, isCode: true }))
  expect(await opensByFirst()).toBe('không lỗi')
  await AcctVault.keepCode(code)
  expect(await opensByFirst()).toBe('Mã khôi phục không đúng')
  const { recovery } = code
  const [first, second] = [
    { ...data, autoLockMin: 5 },
    { ...data, autoLockMin: 15 },
  ]
  await session.save(first)
  await session.save(second)
  const opened = async (text: string, isCode = false) => (await AcctVault.unlock({ text, isCode })).content
  expect(await opened(PASSWORD)).toEqual(JSON.parse(JSON.stringify(second)))
  expect((await opened(recovery.toLowerCase().replaceAll('-', ' '), true)).autoLockMin).toBe(15)

  const backup = await AcctVault.backup()
  expect(JSON.stringify(backup)).not.toContain('Công ty')
  await AcctVault.changePassword({ text: PASSWORD }, 'mật khẩu mới')
  expect(await fails(AcctVault.unlock({ text: PASSWORD }))).toBe('Mật khẩu không đúng')
  await session.save(first)

  // An older backup with its older password takes the place of the books, which stay beside it.
  expect(await fails(AcctVault.restore({ format: 'khác' }, PASSWORD))).toBe('Không phải file sao lưu kế toán')
  const endless = { ...backup, meta: { ...backup.meta, iter: 4e9 } }
  expect(await fails(AcctVault.restore(endless, PASSWORD))).toBe('Không phải file sao lưu kế toán')
  expect(await fails(AcctVault.restore(backup, 'sai'))).toMatch('không đúng')
  await AcctVault.restore(backup, PASSWORD)
  expect((await opened(PASSWORD)).autoLockMin).toBe(15)
  const [before] = await AcctVault.replaced()
  expect(before.owner).toBe('Công ty Thử')
  // Whoever forgot the password of a backup has its code.
  expect(await AcctVault.restore(before, recovery.toLowerCase())).toMatchObject({ isCode: true })
  expect((await opened('mật khẩu mới')).autoLockMin).toBe(5)
})

test('wrong passwords have to wait longer and longer', async () => {
  const clock = vi.spyOn(Date, 'now').mockReturnValue(1e12)
  await AcctVault.create(PASSWORD, newVaultData())
  const wrong = () => fails(AcctVault.unlock({ text: 'sai' }))
  expect([await wrong(), await wrong(), await wrong()]).toEqual([
    'Mật khẩu không đúng',
    'Mật khẩu không đúng',
    'Mật khẩu không đúng – chờ 5 giây rồi thử lại',
  ])
  expect(await fails(AcctVault.unlock({ text: PASSWORD }))).toBe('Nhập sai nhiều lần. Thử lại sau 5 giây.')
  clock.mockReturnValue(1e12 + 5000)
  expect(await wrong()).toMatch('chờ 10 giây')
  clock.mockReturnValue(1e12 + 15_000)
  expect(await fails(AcctVault.unlock({ text: PASSWORD }))).toBe('không lỗi')
  vi.restoreAllMocks()
})

test('a password is as strong as it is long and mixed', () => {
  expect(['', 'abcdefgh', 'Abcdefgh', 'Abcdefgh1234', 'Abcdefgh123!'].map(strength)).toEqual([0, 1, 2, 3, 4])
})
