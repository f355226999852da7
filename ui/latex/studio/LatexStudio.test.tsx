import { createRoot, type Root } from 'react-dom/client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import type { TikzReply } from '../../../bridge/tex'
import { Questions } from '../../common/ask'
import { platformApi } from '../../shell/platformApi'
import LatexStudio from './LatexStudio'
import { latexWork } from './work'

let root: Root
const { keyboard } = userEvent
const saveFile = vi.spyOn(platformApi, 'saveFile')
const saveBundle = vi.spyOn(platformApi, 'saveBundle')
const openText = vi.spyOn(platformApi, 'openText')
const services = {
  fromDocument: vi.fn(),
  toWord: vi.fn(),
  toEditor: vi.fn(async () => true),
  onClose: vi.fn(),
}

async function show(source: string) {
  open(source)
  await expect.poll(() => document.activeElement?.className).toContain('cm-content')
  await keyboard('{Control>}{End}{/Control}')
}
function open(source: string) {
  latexWork.set({ source, path: null, isChanged: false, pictures: {}, isBeside: [], isReady: true })
  root = createRoot(document.body.appendChild(document.createElement('div')))
  root.render(
    <>
      <LatexStudio {...services} />
      <Questions />
    </>,
  )
}
beforeEach(() => vi.clearAllMocks())
afterEach(() => {
  root.unmount()
  platformApi.tikz = platformApi.dropTikz = undefined
})

test('a figure that is being changed waits for no earlier version', async () => {
  const replies = new Map<string, (reply: TikzReply) => void>()
  const bodyOf = (source: string) => /\\draw .*;/.exec(source)![0]
  platformApi.tikz = (source) => new Promise((resolve) => replies.set(bodyOf(source), resolve))
  platformApi.dropTikz = async (source) => replies.get(bodyOf(source))!({ dropped: true })
  await show('\\begin{tikzpicture}\\draw (0,0);\\end{tikzpicture}')
  await expect.poll(() => [...replies.keys()]).toEqual(['\\draw (0,0);'])

  latexWork.set({ source: latexWork.get().source.replace('(0,0)', '(1,1)') })
  await expect.poll(() => replies.size).toBe(2)
  replies.get('\\draw (1,1);')!({ svg: '<svg width="9"><path d="M0 0"/><script>alert()</script></svg>' })
  const place = page.getByLabelText('Trang in')
  await expect.poll(() => place.element().querySelector('.tx-svg')?.innerHTML).toBe('<path d="M0 0"></path>')

  latexWork.set({ source: latexWork.get().source.replace('(1,1)', '(2,2)') })
  await expect.poll(() => replies.size).toBe(3)
  replies.get('\\draw (2,2);')!({ error: 'Dòng 1 của hình: <b>sai</b>' })
  await expect.element(place).toHaveTextContent('⚠ Dòng 1 của hình: <b>sai</b>')
  // Nothing leaves with a hole in it unless its teacher knows.
  await page.getByRole('button', { name: 'Sang trang soạn' }).click()
  await page.getByRole('button', { name: 'Quay lại sửa' }).click()
  expect(services.toEditor).not.toHaveBeenCalled()
})

test('what is in no file gives way only after a question; pictures go along with their text', async () => {
  await show('Bài')
  await keyboard(' 1')
  openText.mockResolvedValue({ path: '/de/cu.tex', content: 'Khác', version: '7' })
  await page.getByRole('button', { name: 'Mở' }).click()
  await page.getByRole('button', { name: 'Hủy' }).click()
  expect(latexWork.get()).toMatchObject({ source: 'Bài 1', path: null, isChanged: true })

  const picture = 'data:image/png;base64,AAAA'
  latexWork.set({ pictures: { hinh: picture, thua: picture } })
  saveBundle.mockResolvedValue({ dir: '/de/tai-lieu', paths: ['/de/tai-lieu/tai-lieu.tex'] })
  await page.getByRole('textbox', { name: 'Mã LaTeX' }).click()
  await keyboard('\\includegraphics{{hinh}{Control>}s{/Control}')
  await expect
    .poll(() => saveBundle.mock.lastCall?.[0].files.map(({ name }) => name))
    .toEqual(['tai-lieu.tex', 'hinh.png'])
  // From then on it has its place.
  saveFile.mockResolvedValue({ path: '/de/tai-lieu/tai-lieu.tex' })
  await expect.poll(() => latexWork.get().isChanged).toBe(false)
  await keyboard('.{Control>}s{/Control}')
  const { source } = latexWork.get()
  await expect
    .poll(() => saveFile.mock.lastCall?.[0])
    .toMatchObject({ path: '/de/tai-lieu/tai-lieu.tex', content: source })
  expect(saveBundle).toHaveBeenCalledOnce()

  // Undo never brings one file's text into another.
  await page.getByRole('button', { name: 'Mở' }).click()
  await expect.poll(() => latexWork.get()).toMatchObject({ source: 'Khác', path: '/de/cu.tex' })
  await page.getByRole('textbox', { name: 'Mã LaTeX' }).click()
  await keyboard('{Control>}zz{/Control}')
  expect(latexWork.get().source).toBe('Khác')
})

test('the keyboard chooses where a new text begins, then writes it', async () => {
  open('')
  await expect.poll(() => document.activeElement?.closest('.studio-gallery')).toBeTruthy()
  await page.getByRole('button', { name: 'Tài liệu trắng' }).click()
  await expect.poll(() => document.activeElement?.className).toContain('cm-content')
})
