import { expect, test, vi } from 'vitest'
import { PAGE_BREAK } from '../../common/html'
import { platformApi } from '../../shell/platformApi'
import { testApp } from '../testApp'
import { printDocument } from './exports'

vi.mock('../../common/ask', () => ({ ask: vi.fn(), tell: vi.fn() }))
const { ask } = await import('../../common/ask')

test('the answers behind an exam are printed only for who wants them, and are none of its pages', async () => {
  const { editor, ...app } = testApp(
    `<p>(Đề thi có … trang)</p><p>Câu 1. Số nào lớn nhất?</p><p>A. 1</p><p>B. 2</p>${PAGE_BREAK}<h2>BẢNG ĐÁP ÁN</h2><table><tbody><tr><td><p>1</p></td></tr><tr><td><p>B</p></td></tr></tbody></table>`,
  )
  const printed = vi.spyOn(platformApi, 'print').mockImplementation(async () => {
    dispatchEvent(new Event('beforeprint'))
    const blocks = [...editor.view.dom.children].filter((block) => !block.matches('.not-printed'))
    const text = blocks.map(({ textContent }) => textContent).join('|')
    dispatchEvent(new Event('afterprint'))
    expect(text).toMatch(/^\(Đề thi có 1…? trang\)/)
    return text.includes('ĐÁP ÁN')
  })
  const results: unknown[] = []
  for (const button of [0, 1, 2]) {
    vi.mocked(ask).mockResolvedValueOnce(button)
    await printDocument({ editor, ...app })
    results.push(await printed.mock.results[button]?.value)
  }
  expect(results).toEqual([false, true, undefined])
})
