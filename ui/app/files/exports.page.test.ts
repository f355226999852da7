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

test('the answers behind an exam are printed only for who wants them, and are none of its pages', async () => {
  const { editor, ...app } = testApp(
    `<p>(Đề thi có … trang)</p><p>Câu 1. Số nào lớn nhất?</p><p>A. 1</p><p>B. 2</p>${PAGE_BREAK}<h2>BẢNG ĐÁP ÁN</h2><p>1.B</p><table><tbody><tr><td><p>1</p></td></tr><tr><td><p>B</p></td></tr></tbody></table>`,
  )
  document.body.append(editor.view.dom)
  editor.view.dom.classList.add('doc-content')
  const printed = vi.spyOn(platformApi, 'print').mockImplementation(async () => {
    dispatchEvent(new Event('beforeprint'))
    await showAs('print')
    const blocks = [...editor.view.dom.children].filter((block) => block.checkVisibility())
    const text = blocks.map(({ textContent }) => textContent).join('|')
    await showAs('')
    dispatchEvent(new Event('afterprint'))
    expect(text).toMatch(/^\(Đề thi có 1…? trang\)/)
    return /ĐÁP ÁN|1\.B/.test(text)
  })
  const results: unknown[] = []
  for (const button of [0, 1, 2]) {
    vi.mocked(ask).mockResolvedValueOnce(button)
    await printDocument({ editor, ...app })
    results.push(await printed.mock.results[button]?.value)
  }
  expect(results).toEqual([false, true, undefined])
})
