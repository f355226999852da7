import { expect, test, vi } from 'vitest'
import type { OpenedFile } from '../../bridge/files'
import { htmlToDoc } from '../editor/document/html'
import { serializeMathDoc } from '../editor/document/mathDoc'
import { DEFAULT_PAGE } from '../editor/document/types'
import { platformApi } from '../shell/platformApi'
import { showProgram } from './testProgram'

const fileOf = (title: string): string =>
  serializeMathDoc({ title, content: htmlToDoc(`<p>${title}</p>`), page: DEFAULT_PAGE, created: null })

test('a file that a second start hands over waits until it’s settled what a crash left', async () => {
  let handOver = (_file: OpenedFile) => {}
  platformApi.onOpenFile = (listener) => {
    handOver = listener
    return () => {}
  }
  const soon = (check: () => void) => vi.waitFor(check, { timeout: 10_000 })
  const button = (text: string) =>
    [...document.querySelectorAll('button')].find((one) => one.textContent === text)

  await platformApi.writeAutosave(fileOf('Bài dở'))
  const app = showProgram('toan')
  await soon(() => expect(button('Khôi phục')).toBeDefined())
  handOver({ path: '/bai/De.mathdoc', content: fileOf('Đề'), binary: '' })
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(await platformApi.readAutosave()).toContain('Bài dở')

  button('Bỏ bản này')!.click()
  await soon(() => expect(app.editor.getText()).toBe('Đề'))
  // Nor do the templates for a new document lie over it.
  await soon(() => expect(document.querySelector('dialog')).toBeNull())
  delete platformApi.onOpenFile
})
