import { afterEach, expect, test, vi } from 'vitest'
import type { EditorHtml } from '../../editor/document/types'
import { platformApi } from '../../shell/platformApi'
import { testApp } from '../testApp'
import { offerAutosave, startAutosave, storeAutosave } from './autosave'
import { openHtmlAsDocument } from './opening'

vi.mock('../../common/ask', () => ({ ask: vi.fn(), tell: vi.fn() }))
const { ask } = await import('../../common/ask')

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('what a killed program had on the page is offered back', async () => {
  let stored: string | null = null
  const write = vi.spyOn(platformApi, 'writeAutosave').mockImplementation(async (record) => {
    stored = record
    return true
  })
  vi.spyOn(platformApi, 'readAutosave').mockImplementation(async () => stored)
  const clear = vi.spyOn(platformApi, 'clearAutosave').mockResolvedValue(true)

  const app = testApp('<p>Đề</p>')
  app.state.set({ path: '/bai/De.mathdoc', name: 'De' })
  vi.useFakeTimers()
  const stop = startAutosave(app)
  vi.advanceTimersByTime(25_000)
  expect(write).not.toHaveBeenCalled()
  app.editor.commands.insertContent('Câu 1. ')
  vi.advanceTimersByTime(5000)
  vi.advanceTimersByTime(60_000)
  expect(write).toHaveBeenCalledOnce()
  app.state.set({ page: { ...app.state.get().page } })
  vi.advanceTimersByTime(5000)
  vi.advanceTimersByTime(2000)
  expect(write).toHaveBeenCalledTimes(2)
  stop()
  vi.useRealTimers()

  const next = testApp()
  clear.mockClear()
  vi.mocked(ask).mockResolvedValueOnce(0)
  expect(await offerAutosave(next)).toBe(true)
  expect(next.editor.getText()).toBe('Câu 1. Đề')
  expect(next.state.get()).toMatchObject({ path: '/bai/De.mathdoc', name: 'De', changed: true })
  // Until it is saved, it must survive the next crash too.
  expect(clear).not.toHaveBeenCalled()
})

test('of a document made from the encrypted books no readable copy is left behind', async () => {
  const write = vi.spyOn(platformApi, 'writeAutosave').mockResolvedValue(true)
  vi.spyOn(platformApi, 'clearAutosave').mockResolvedValue(true)
  const app = testApp()
  await openHtmlAsDocument(app, '<p>Lương của An</p>' as EditorHtml, undefined, 'Phiếu chi', true)
  expect(await storeAutosave(app)).toBe(true)
  expect(write).not.toHaveBeenCalled()
  app.state.set({ path: '/so/Phiếu chi.mathdoc' })
  await storeAutosave(app)
  expect(write).toHaveBeenCalledOnce()
})

test('a copy that is finished after the user has saved is taken away again', async () => {
  const app = testApp()
  const clear = vi.spyOn(platformApi, 'clearAutosave').mockResolvedValue(true)
  vi.spyOn(platformApi, 'writeAutosave').mockImplementation(async () => {
    app.state.set({ changed: false })
    return true
  })
  vi.useFakeTimers()
  const stop = startAutosave(app)
  app.editor.commands.insertContent('a')
  await vi.advanceTimersByTimeAsync(5000)
  stop()
  expect(clear).toHaveBeenCalledOnce()
})

test('a copy that failed is written again, and one that can’t be read is only thrown away by its user', async () => {
  const app = testApp()
  const write = vi.spyOn(platformApi, 'writeAutosave').mockRejectedValueOnce(new Error('gone'))
  vi.useFakeTimers()
  const stop = startAutosave(app)
  app.editor.commands.insertContent('a')
  await vi.advanceTimersByTimeAsync(5000)
  write.mockResolvedValue(true)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(write).toHaveBeenCalledTimes(2)
  stop()
  vi.useRealTimers()

  vi.spyOn(platformApi, 'readAutosave').mockResolvedValue('{"format":')
  const clear = vi.spyOn(platformApi, 'clearAutosave').mockResolvedValue(true)
  const save = vi.spyOn(platformApi, 'saveFile').mockResolvedValueOnce(null)
  // Cancelled where the file was to go, then thrown away.
  vi.mocked(ask).mockResolvedValueOnce(0).mockResolvedValueOnce(1)
  clear.mockImplementation(async () => {
    expect(save).toHaveBeenCalledWith(expect.objectContaining({ path: null, content: '{"format":' }))
    return true
  })
  expect(await offerAutosave(app)).toBe(false)
  expect(clear).toHaveBeenCalledOnce()
})
