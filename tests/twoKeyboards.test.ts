import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { startProgram, temporaryFolder } from './harness'
import { handsAt, keysOf, type Way } from './keyboardProgram'
import { withScreen } from './screen'

withScreen()

/** "có" takes its mark back for "cos", "mã" for "max"; a formula stands amid the words. */
const TEXT = `Đề kiểm tra cuối học kì 1, mã đề 101.
Câu 1. Cho y = x^2 có đồ thị như hình vẽ.
Tìm max y. Gọi bas là tên biến, test thử phần mềm Word và Excel.
Người ta đổ nước vào bể, được bao nhiêu lít?`
const SHOWN = TEXT.replace('y = x^2', '$y=x^{2}$')

/** What stands in a new document after somebody has typed there, and which method the program says is at work. */
async function typed(keys: string, way?: Way) {
  const file = join(await temporaryFolder('tesselo-keys-'), 'de.mathdoc')
  const content = { type: 'doc', content: [{ type: 'paragraph' }] }
  await writeFile(file, JSON.stringify({ format: 'mathdoc', version: 1, content }))
  const { page, close } = await startProgram('dist/web', { file })
  await vi.waitFor(() => page.waitForSelector('.ProseMirror-focused'))
  const type = await handsAt(page, way)
  await type(keys)
  const shown = await page.evaluate(() => ({
    method: document.querySelector<HTMLSelectElement>('.status-bar select')!.selectedOptions[0].text,
    text: [...document.querySelectorAll('.doc-content > *')]
      .map((block) => {
        const copy = block.cloneNode(true) as HTMLElement
        for (const added of copy.querySelectorAll('.ProseMirror-widget')) added.remove()
        for (const formula of copy.querySelectorAll<HTMLElement>('.math-node'))
          formula.replaceWith(`$${formula.dataset.latex}$`)
        return copy.textContent
      })
      .join('\n'),
  }))
  await close()
  return shown
}

test.each([
  ['alone', undefined, 'Telex'],
  ['beside one that takes letters back', 'backspace', 'Của máy'],
  ['beside one that selects them', 'selection', 'Của máy'],
  ['beside one that pastes', 'clipboard', 'Của máy'],
] as const)('our method changes no word %s', async (_, way, method) => {
  expect(await typed(keysOf(TEXT), way)).toEqual({ method, text: SHOWN })
})
