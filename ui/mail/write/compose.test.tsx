import { Editor } from '@tiptap/core'
import { useEffect, useRef } from 'react'
import { createRoot } from 'react-dom/client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { MailSendRequest, MailSent } from '../../../bridge/mail'
import { Questions } from '../../common/ask'
import { Notice } from '../../common/notice'
import { documentExtensions } from '../../editor/document/extensions'
import { platformApi } from '../../shell/platformApi'
import type { LetterPaperProps } from '../paper'

const binh = { mid: 'BBBB-BBBB-3333', name: 'Trần Văn Bình', addr: 'binh@x' }
const api = {
  contacts: vi.fn(async () => []),
  find: vi.fn(
    async (_query: string): Promise<{ found: (typeof binh)[]; error?: string }> => ({ found: [binh] }),
  ),
  who: vi.fn(async () => ({ ok: true, who: [] })),
  send: vi.fn(async (_letter: MailSendRequest): Promise<MailSent> => ({ ok: true, id: 's-1', kept: true })),
  stop: vi.fn(async () => true),
  list: vi.fn(async () => new TextEncoder().encode('[]')),
}
Object.assign(platformApi, { mail: api })
const { MailCompose } = await import('./MailCompose')
const { newDraft } = await import('../drafts')
const { mailbox } = await import('../mailbox')

function Paper({ html, onReady }: LetterPaperProps) {
  const sheet = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(
    () => onReady(new Editor({ element: sheet.current!, extensions: documentExtensions(), content: html })),
    [],
  )
  return <div ref={sheet} />
}

let close = () => {}
beforeEach(() => {
  vi.clearAllMocks()
  const root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <>
      <MailCompose draft={newDraft()} Paper={Paper} getDocHtml={() => ''} getDocFile={() => null} />
      <Questions />
      <Notice />
    </>,
  )
  close = () => root.unmount()
})
afterEach(() => {
  close()
  document.body.replaceChildren()
})

const chips = () => [...document.querySelectorAll('.letter-chip')].map((chip) => chip.textContent)
const error = () => document.querySelector('.letter [role=alert]')?.textContent ?? ''
const to = () => page.getByRole('combobox')
const send = () => page.getByRole('button', { name: 'Gửi thư' }).click()

test('Enter takes nobody before those are there whom the text names', async () => {
  let answer = (_: { found: (typeof binh)[] }) => {}
  api.find.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)))
  await userEvent.fill(to(), 'bình')
  await vi.waitFor(() => expect(api.find).toHaveBeenCalledWith('bình'))
  await userEvent.keyboard('{Enter}')
  expect([chips(), error()]).toEqual([[], ''])
  answer({ found: [binh] })
  await vi.waitFor(() => expect(document.querySelector('.letter-people button')).not.toBeNull())
  await send()
  expect(error()).toContain('Chọn người nhận')
  await userEvent.click(to())
  await userEvent.keyboard('{Enter}')
  expect(chips()).toEqual(['Trần Văn Bình · binh@x'])
})

test('Enter pressed early tells when nobody was found', async () => {
  api.find.mockResolvedValueOnce({ found: [] })
  await userEvent.fill(to(), 'xyz')
  await userEvent.keyboard('{Enter}')
  await vi.waitFor(() => expect(error()).toContain('Không tìm thấy “xyz”'))
})

test.each([
  ['Nguyen Van Anh', { found: [binh] }, 'Không tìm thấy “Nguyen Van Anh”'],
  ['ABCDEFGHJKLM', { found: [] }, 'Không tìm thấy “ABCDEFGHJKLM”'],
  ['Lê Chi', { found: [], error: 'Không kết nối được mạng.' }, 'Không kết nối được mạng.'],
])('"%s" is no recipient', async (typed, answer, text) => {
  api.find.mockResolvedValueOnce(answer)
  await userEvent.fill(to(), typed)
  await vi.waitFor(() => expect(document.querySelector('.letter-people')).toBeNull())
  await userEvent.click(to())
  await userEvent.keyboard('{Enter}')
  await vi.waitFor(() => expect(error()).toContain(text))
  expect(chips()).toEqual([])
})

test('what couldn’t be sent stays and goes as the same letter; a new key is asked about first', async () => {
  await userEvent.fill(to(), 'bình')
  await vi.waitFor(() => expect(document.querySelector('.letter-people button')).not.toBeNull())
  await userEvent.keyboard('{Enter}')
  // A slip of the finger sends no empty letter.
  await send()
  await page.getByRole('button', { name: 'Viết tiếp' }).click()
  expect(api.send).not.toHaveBeenCalled()
  await userEvent.fill(page.getByLabelText('Tiêu đề'), 'Đề thi')
  api.send.mockResolvedValueOnce({ ok: false, offline: true, error: 'Mất mạng.' })
  await send()
  await vi.waitFor(() => expect(error()).toBe('Mất mạng.'))
  api.send.mockResolvedValueOnce({ ok: false, error: 'Khóa mới', newKeys: [{ ...binh, pub: 'khóa mới' }] })
  await send()
  await page.getByRole('button', { name: 'Vẫn gửi' }).click()
  await vi.waitFor(() => expect(api.send).toHaveBeenCalledTimes(3))
  const [first, second, third] = api.send.mock.calls.map(([letter]) => letter)
  expect(second.key).toBe(first.key)
  expect(third).toEqual({ ...second, trusted: ['khóa mới'] })
  await vi.waitFor(() => expect(document.querySelector('.notice')!.textContent).toBe('Đã gửi thư.'))
})

test('a letter given up on its way is stopped, and its end touches no newer one', async () => {
  await userEvent.fill(to(), 'bình')
  await vi.waitFor(() => expect(document.querySelector('.letter-people button')).not.toBeNull())
  await userEvent.keyboard('{Enter}')
  document.querySelector<HTMLElement>('.ProseMirror')!.focus()
  await userEvent.keyboard('Đề thi')
  let answer = (_: MailSent) => {}
  api.send.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)))
  await send()
  // What is typed by now would go nowhere.
  await userEvent.keyboard('nhầm')
  expect(document.querySelector('.ProseMirror')!.textContent).toBe('Đề thi')
  const giveUp = async () => {
    await userEvent.keyboard('{Escape}')
    await page.getByRole('button', { name: 'Bỏ thư' }).click()
  }
  mailbox.set({ draft: newDraft() })
  api.stop.mockResolvedValueOnce(false)
  await giveUp()
  await vi.waitFor(() => expect(document.querySelector('.notice')!.textContent).toContain('đã đến máy chủ'))
  expect(mailbox.get().draft).not.toBeNull()
  await giveUp()
  await vi.waitFor(() => expect(mailbox.get().draft).toBeNull())
  const newer = newDraft()
  mailbox.set({ draft: newer })
  answer({ ok: true, id: 's-1', kept: true })
  await vi.waitFor(() => expect(mailbox.get().busy).toBe(''))
  expect(mailbox.get().draft).toBe(newer)
})
