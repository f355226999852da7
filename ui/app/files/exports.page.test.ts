import { expect, test, vi } from 'vitest'
import { cdp } from 'vitest/browser'
import { PAGE_BREAK } from '../../common/html'
import { platformApi } from '../../shell/platformApi'
import { testApp } from '../testApp'
import { printDocument } from './exports'
import '../../editor/page/content.css'
import '../../editor/page/pageEnds.css'

vi.mock('../../common/ask', () => ({ ask: vi.fn(), tell: vi.fn() }))
const { ask } = await import('../../common/ask')

const system = cdp() as unknown as { send(command: string, args: object): Promise<unknown> }
const showAs = (media: string) => system.send('Emulation.setEmulatedMedia', { media })

/** What somebody reads who gets a document printed, for each button of the question about its answers. */
async function printedTexts(html: string, buttons: readonly number[]): Promise<(string | undefined)[]> {
  const app = testApp(html)
  const { dom } = app.editor.view
  document.body.append(dom)
  dom.classList.add('doc-content')
  let text: string | undefined
  const printed = vi.spyOn(platformApi, 'print').mockImplementation(async () => {
    dispatchEvent(new Event('beforeprint'))
    await showAs('print')
    text = [...dom.children]
      .filter((block) => block.checkVisibility())
      .map(({ textContent }) => textContent!.trim())
      .join('|')
      .replace('Kho đề', '')
    await showAs('')
    dispatchEvent(new Event('afterprint'))
    return true
  })
  const texts: (string | undefined)[] = []
  for (const button of buttons) {
    text = undefined
    vi.mocked(ask).mockReset().mockResolvedValueOnce(button)
    await printDocument(app)
    texts.push(text)
  }
  printed.mockRestore()
  dom.remove()
  return texts
}

test('the answers behind an exam are printed only for who wants them, and are none of its pages', async () => {
  const exam = '<p>(Đề thi có … trang)</p><p>Câu 1. Số nào lớn nhất?</p><p>A. 1</p><p>B. 2</p>'
  const key =
    '<h2>BẢNG ĐÁP ÁN</h2><p>1.B</p><table><tbody><tr><td><p>1</p></td></tr><tr><td><p>B</p></td></tr></tbody></table>'
  const [alone, whole, none] = await printedTexts(exam + PAGE_BREAK + key, [0, 1, 2])
  expect(alone).toMatch(/^\(Đề thi có 1…? trang\)\|[^Đ]*B\. 2\|?$/)
  expect(whole).toMatch(/^\(Đề thi có 1…? trang\).*ĐÁP ÁN\|1\.B/)
  expect(none).toBeUndefined()
})

test.each([
  ['solutions', '<p>Lời giải</p><p>Vì 1 + 1 = 2</p>', ''],
  ['answers', '<p>Đáp án: B</p>', ''],
  ['an underlined letter', '', 'u'],
])('pupils’ prints lack %s below or in the questions', async (_, told, mark) => {
  const letter = mark ? `<${mark}>B</${mark}>` : 'B'
  const asked = [1, 2, 3].map(
    (number) => `<p>Câu ${number}. Mấy?</p><p>A. 1</p><p>${letter}. 2</p><p>C. 3</p><p>D. 4</p>`,
  )
  const [alone, whole] = await printedTexts(asked.map((question) => question + told).join(''), [0, 1])
  expect(ask).toHaveBeenCalledOnce()
  expect(alone).toBe([1, 2, 3].map((number) => `Câu ${number}. Mấy?|A. 1|B. 2|C. 3|D. 4`).join('|'))
  expect(whole?.length).toBeGreaterThanOrEqual(alone!.length)
})

test('an exam whose answers are marked in the program alone is printed without a question', async () => {
  const asked = '<p>Câu 1. Mấy?</p><p>A. 1</p><p><span class="ans-key">B.</span> 2</p><p>C. 3</p><p>D. 4</p>'
  const [text] = await printedTexts([1, 2, 3].map((n) => asked.replace('1', String(n))).join(''), [2])
  expect(ask).not.toHaveBeenCalled()
  expect(text).toContain('B. 2')
})
