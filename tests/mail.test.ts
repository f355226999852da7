import { generateKeyPairSync } from 'node:crypto'
import { readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Page } from 'playwright'
import { beforeAll, expect, test } from 'vitest'
import type { MailService } from '../shell/testing/mailService'
import { goTo, type Started, startProgram, temporaryFolder } from './harness'
import { completeExam, EXAM, seeCompletedExam, startAsTeacher } from './mainRoad'
import { withScreen } from './screen'
import { addMail } from './service/mail'
import { type StandIn, startStandIn } from './service/standIn'

let service: StandIn
let post: MailService
withScreen(() => service.close())
beforeAll(async () => {
  service = await startStandIn()
  post = addMail(service)
})

/** A teacher on a computer of her own. */
async function startTeacher(machine: string): Promise<Started> {
  const userData = await temporaryFolder('tesselo-mail-')
  await writeFile(join(userData, 'remote-config.json'), JSON.stringify({ website: service.address }))
  const started = await startProgram('dist/web', { userData, machine })
  await started.page.setViewportSize({ width: 1280, height: 720 })
  await startAsTeacher(started.page)
  return started
}

async function createAddress({ page }: Started, name: string): Promise<void> {
  await goTo(page, 'Học sinh', 'Hộp thư')
  await page.getByRole('button', { name: 'Tạo tài khoản' }).click()
  await page.getByLabel('Họ tên hiển thị').fill(name)
  await page.keyboard.press('Enter')
  await page.getByText('Địa chỉ của tôi').waitFor()
}

/** What a letter's envelope holds for whoever has this key, opened by the engine's own cryptography. */
const openElsewhere = (page: Page, letter: object) =>
  page.evaluate(
    async ({ wrap, body, priv, sender }) => {
      const bytes = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))
      const { subtle } = crypto
      const open = async (key: CryptoKey, blob: Uint8Array<ArrayBuffer>) => {
        const sealed = new Uint8Array([...blob.subarray(28), ...blob.subarray(12, 28)])
        return subtle.decrypt({ name: 'AES-GCM', iv: blob.subarray(0, 12) }, key, sealed)
      }
      try {
        const own = await subtle.importKey('pkcs8', bytes(priv), 'X25519', false, ['deriveBits'])
        const theirs = await subtle.importKey('raw', bytes(sender), 'X25519', false, [])
        const shared = await subtle.deriveBits({ name: 'X25519', public: theirs }, own, 256)
        const secret = await subtle.importKey('raw', shared, 'HKDF', false, ['deriveKey'])
        const info = new TextEncoder().encode('tsl-mail-v1')
        const salt = bytes(wrap).subarray(0, 16)
        const derived = { name: 'HKDF', hash: 'SHA-256', salt, info }
        const kek = await subtle.deriveKey(derived, secret, { name: 'AES-GCM', length: 256 }, false, [
          'decrypt',
        ])
        const raw = await open(kek, bytes(wrap).subarray(16))
        const key = await subtle.importKey('raw', raw, 'AES-GCM', false, ['decrypt'])
        return JSON.parse(new TextDecoder().decode(await open(key, bytes(body)))).subject as string
      } catch {
        return null
      }
    },
    letter as Record<'wrap' | 'body' | 'priv' | 'sender', string>,
  )

test('an exam goes to colleagues, who go on with it, and the service reads nothing', async () => {
  const [mai, binh] = [await startTeacher('MAJM-2222-MAJM'), await startTeacher('BKNH-3333-BKNH')]
  const { page } = mai
  const file = join(mai.userData, 'Đề.docx')
  await writeFile(file, EXAM)
  mai.answers.openFiles = [file]
  await page.keyboard.press('Control+o')
  await completeExam(page)
  await createAddress(mai, 'Cô Nguyễn Thị Mai')
  await createAddress(binh, 'Thầy Trần Văn Bình')
  // A third colleague, whose computer is off.
  post.actions['mail-reg']({
    mid: 'CHCH-4444-CHCH',
    mtok: 'c',
    pub: Buffer.alloc(32, 9).toString('base64'),
    name: 'Lê Chi',
  })

  await page.getByRole('button', { name: 'Soạn thư' }).click()
  for (const name of ['bình', 'lê chi']) {
    await page.getByRole('combobox', { name: 'Tới' }).fill(name)
    await page.locator('.letter-people button').waitFor()
    await page.keyboard.press('Enter')
  }
  await page.getByLabel('Tiêu đề').fill('Đề kiểm tra Toán')
  await page.getByRole('button', { name: 'Đính kèm bài đang soạn' }).click()
  await page.getByRole('button', { name: 'Chèn bài đang soạn vào thư' }).click()
  await page.getByRole('button', { name: 'Học Trò' }).click()
  await page.getByRole('button', { name: 'Gửi thư' }).click()
  await page.getByText('Đã gửi thư.').waitFor()

  const { page: other } = binh
  await other.getByRole('button', { name: 'Nhận thư' }).click()
  await other.getByRole('button', { name: 'Đề kiểm tra Toán' }).click()
  const body = other.locator('.mail-body')
  await expect.poll(() => body.locator('[data-model] svg').count()).toBe(2)
  await other.getByRole('button', { name: 'Mở soạn' }).click()
  await seeCompletedExam(other)

  await goTo(other, 'Học sinh', 'Hộp thư')
  await other.getByRole('button', { name: 'Đề kiểm tra Toán' }).click()
  await other.getByRole('button', { name: 'Chuyển tiếp' }).click()
  await other.locator('.letter-files').getByText('.mathdoc').waitFor()
  await other.keyboard.press('Escape')
  await other.getByRole('button', { name: 'Bỏ thư' }).click()
  await other.getByRole('button', { name: 'Trả lời tất cả' }).click()
  expect(await other.locator('.letter-chip').allTextContents()).toMatchObject([/Mai/, /Chi/])
  await other.getByLabel('Nội dung thư').pressSequentially('Đề hay laawms.')
  // The service has it, but its answer breaks off: sent once more, it still arrives once.
  service.mood = (action) => (action === 'mail-send' ? { answer: 'half' } : {})
  await other.getByRole('button', { name: 'Gửi thư' }).click()
  await other.getByText('Máy chủ lỗi').waitFor()
  service.mood = () => ({})
  await other.getByRole('button', { name: 'Gửi thư' }).click()
  await other.getByText('Đã gửi thư.').waitFor()
  await other.getByRole('button', { name: 'Thư đến' }).click()
  await other.getByRole('button', { name: 'Đề kiểm tra Toán' }).click()
  await other.getByRole('button', { name: 'Xóa', exact: true }).click()
  await other.getByRole('button', { name: 'Thùng rác' }).click()
  await other.getByRole('button', { name: 'Đề kiểm tra Toán' }).click()
  await other.getByRole('button', { name: 'Khôi phục' }).click()
  await other.getByRole('button', { name: 'Thư đến' }).click()
  await other.getByRole('button', { name: 'Đề kiểm tra Toán' }).waitFor()

  await page.getByRole('button', { name: 'Nhận thư' }).click()
  await page.getByRole('button', { name: 'Thư đến' }).click()
  await page.getByRole('button', { name: 'Trả lời: Đề kiểm tra Toán' }).click()
  await page.locator('.mail-body').getByText('Đề hay lắm.').waitFor()
  expect(await page.locator('.mail-row').count()).toBe(1)

  const letters = service.received.filter(({ action }) => /^mail-(up|send)$/.test(action))
  expect(JSON.stringify(letters)).not.toMatch(/[À-ỹ]|mathdoc|latex/)
  const { wraps, body: sealed } = letters.find(({ action }) => action === 'mail-send')!.body as {
    wraps: Record<string, string>
    body: string
  }
  const keyOf = async ({ userData }: Started) => {
    const { v } = JSON.parse(await readFile(join(userData, 'mail-key.json'), 'utf8'))
    return JSON.parse(Buffer.from(v, 'base64').toString())
  }
  const [key, sender] = [await keyOf(binh), await keyOf(mai)]
  const envelope = { wrap: wraps['BKNH-3333-BKNH'], body: sealed, sender: sender.pub }
  expect(await openElsewhere(page, { ...envelope, priv: key.priv })).toBe('Đề kiểm tra Toán')
  const stranger = generateKeyPairSync('x25519').privateKey
  const priv = stranger.export({ type: 'pkcs8', format: 'der' }).toString('base64')
  expect(await openElsewhere(page, { ...envelope, priv })).toBeNull()
})
