import { unzipSync } from 'fflate'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NO_SERVICE } from '../common/serviceReply'
import { pickDocxFiles } from './pickDocxFiles'
import { platformApi } from './platformApi'

/** What the page hands to the browser to download, by name. */
let downloads: Map<string, Promise<ArrayBuffer>>
/** What the user picks in the browser's file chooser. */
let chosen: File[]
let asked: HTMLInputElement

beforeEach(() => {
  downloads = new Map()
  chosen = []
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    downloads.set(
      this.download,
      fetch(this.href).then((response) => response.arrayBuffer()),
    )
  })
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    asked = this
    if (!chosen.length) return void this.dispatchEvent(new Event('cancel'))
    const files = new DataTransfer()
    for (const file of chosen) files.items.add(file)
    this.files = files.files
    this.dispatchEvent(new Event('change'))
  })
})
afterEach(() => vi.restoreAllMocks())

const textOf = async (name: string) => new TextDecoder().decode(await downloads.get(name))

test('files are saved as downloads', async () => {
  const data = new TextEncoder().encode('bảng')
  expect(await platformApi.saveBinary({ suggestedName: 'Điểm', ext: 'csv', data })).toBe('Điểm.csv')
  expect(await textOf('Điểm.csv')).toBe('bảng')
  expect(await platformApi.saveFile({ path: null, suggestedName: 'Đề', content: '{}' })).toEqual({
    path: 'Đề.mathdoc',
  })
  expect(await textOf('Đề.mathdoc')).toBe('{}')
})

test('a bundle is one archive with its folder', async () => {
  const files = [
    { name: 'a.txt', data: 'một' },
    { name: 'A.txt', data: new Uint8Array([50]) },
  ]
  expect(await platformApi.saveBundle({ folderName: 'Đề 1', files })).toEqual({
    dir: 'Đề 1',
    paths: ['Đề 1/a.txt', 'Đề 1/A (2).txt'],
  })
  const archive = unzipSync(new Uint8Array((await downloads.get('Đề 1.zip'))!))
  expect(Object.keys(archive)).toEqual(['Đề 1/a.txt', 'Đề 1/A (2).txt'])
  expect(new TextDecoder().decode(archive['Đề 1/a.txt'])).toBe('một')
})

test('files are opened through the browser’s chooser', async () => {
  expect(await platformApi.openFile()).toBeNull()
  chosen = [new File(['{"x":1}'], 'Đề.mathdoc')]
  expect(await platformApi.openFile()).toEqual({ path: 'Đề.mathdoc', content: '{"x":1}', binary: '' })
  chosen = [new File([new Uint8Array([1, 2])], 'Đề.docx')]
  expect(await platformApi.openFile('docx')).toEqual({ path: 'Đề.docx', content: '', binary: 'AQI=' })
  expect(asked.accept).toBe('.docx')

  chosen = [new File(['\\section'], 'bài.tex')]
  expect(await platformApi.openText({ exts: ['tex'] })).toEqual({ path: 'bài.tex', content: '\\section' })
  expect(asked.accept).toBe('.tex')

  chosen = ['a.DOCX', '~$a.docx', 'b.txt'].map((name) => new File(['x'], name))
  const [{ name, load }, ...others] = await pickDocxFiles(true)
  expect([name, await load!(), others]).toEqual(['a.DOCX', new Uint8Array([120]), []])
  expect(asked.webkitdirectory).toBe(true)
})

test('printing is the browser’s own, without its lines above and below the text', async () => {
  document.title = '• Đề 1 – Tesselo Editor'
  const printed: string[] = []
  const foot = () => document.head.lastElementChild!.textContent!.includes('counter(page)')
  vi.spyOn(window, 'print').mockImplementation(() => void printed.push(`${document.title} ${foot()}`))
  expect(await platformApi.exportPDF({ suggestedName: 'x', pageNumbers: true })).toBeNull()
  expect(await platformApi.print()).toBe(true)
  expect(printed).toEqual(['x true', 'Đề 1 false'])
  expect(document.title).toBe('• Đề 1 – Tesselo Editor')

  const print = vi.fn()
  vi.spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get').mockImplementation(function (
    this: HTMLIFrameElement,
  ) {
    const { title, body } = this.contentDocument!
    return { print: () => print(title, body.textContent) } as unknown as Window
  })
  expect(await platformApi.htmlPdf({ html: '<p>Bài 1</p>', suggestedName: 'x' })).toBeNull()
  expect(print.mock.calls).toEqual([['x', 'Bài 1']])
})

test('the autosave outlives the page', async () => {
  const large = 'đ'.repeat(6_000_000)
  expect(await platformApi.writeAutosave(large)).toBe(true)
  expect(await platformApi.readAutosave()).toBe(large)
  await platformApi.clearAutosave()
  expect(await platformApi.readAutosave()).toBeNull()
})

test('the web service gets plain JSON with this browser’s code', async () => {
  const send = vi.spyOn(window, 'fetch').mockResolvedValue(new Response('{"ok":true,"n":1}'))
  expect(await platformApi.examApi('exam-stats', { code: 'A' })).toEqual({ ok: true, n: 1 })
  const first = JSON.parse(String(send.mock.calls[0][1]?.body))
  expect(first).toEqual({ code: 'A', mid: expect.stringMatching(/^[A-Z2-9]{4}-[A-Z2-9]{4}-[A-Z2-9]{4}$/) })
  send.mockRejectedValue(new TypeError('Failed to fetch'))
  expect(await platformApi.examApi('exam-stats', {})).toEqual({
    ok: false,
    offline: true,
    error: 'Không kết nối được mạng. Thầy/cô kiểm tra Internet rồi thử lại.',
  })
  expect(JSON.parse(String(send.mock.calls[1][1]?.body)).mid).toBe(first.mid)

  expect(await platformApi.examAddress()).toBe(location.origin)
  send.mockResolvedValue(new Response('<h1>Not found</h1>', { status: 404 }))
  expect(await platformApi.examApi('exam-stats', {})).toEqual({ ok: false, error: NO_SERVICE })
  expect(await platformApi.examAddress()).toBe('')
})

test('neither a link of a text nor a dropped file takes the place of the page', () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  const link = Object.assign(document.createElement('a'), { href: 'https://example.com/bai' })
  document.body.append(link)
  link.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  expect(open).toHaveBeenCalledWith('https://example.com/bai', '_blank', 'noopener')
  link.remove()

  const dataTransfer = new DataTransfer()
  dataTransfer.items.add(new File(['x'], 'Đề.pdf'))
  const drop = new DragEvent('drop', { dataTransfer, bubbles: true, cancelable: true })
  expect(document.body.dispatchEvent(drop)).toBe(false)
})

test('what a browser can’t do is absent', () => {
  for (const method of ['aiText', 'capture', 'importerOpen', 'readBytes', 'pendingFile'] as const) {
    expect(platformApi[method]).toBeUndefined()
  }
})
