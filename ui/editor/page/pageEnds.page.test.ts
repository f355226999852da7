import { Editor } from '@tiptap/core'
import { afterEach, expect, test } from 'vitest'
import { documentExtensions } from '../document/extensions'
import { htmlToDoc } from '../document/html'
import './content.css'
import { paginate } from './paginate'

let editor: Editor
let sheet: HTMLElement

/** The page has room for 1,000 px of text. */
const MARGIN = ((297 * 96) / 25.4 - 1000) / 2

let heard: (tops: number[]) => void

/** Where the pages begin, once nothing changes them any more. */
const pages = (): Promise<number[]> =>
  new Promise((resolve) => {
    let latest = 0
    heard = (tops) => {
      clearTimeout(latest)
      latest = window.setTimeout(() => resolve(tops.map((top) => top - Math.round(MARGIN))), 600)
    }
  })

/** Opens a document of 10 px lines; answers where its pages begin. */
function open(html: string): Promise<number[]> {
  sheet = document.body.appendChild(document.createElement('div'))
  sheet.className = 'page on-paper'
  sheet.style.cssText = `--fs: 10px; --lh: 1; --below-paragraph: 0px; --below-table: 0px; width: 600px; padding: ${MARGIN}px 0`
  editor = new Editor({
    element: sheet,
    extensions: documentExtensions({ onPages: (tops) => heard(tops) }),
    editorProps: { attributes: { class: 'doc-content' } },
    content: htmlToDoc(html),
  })
  return pages()
}
afterEach(() => {
  editor.destroy()
  sheet.remove()
})

const lines = (count: number) => '<p>x</p>'.repeat(count)
const paragraph = (count: number) => `<p>${Array(count).fill('x').join('<br>')}</p>`
const rows = (count: number) =>
  `<table class="plain"><tbody>${'<tr><td><p>x</p></td></tr>'.repeat(count)}</tbody></table>`

/** A table with lines, whose first row holds titles. */
const titled = (count: number) =>
  rows(count).replace(' class="plain"', '').replace('<td><p>x</p></td>', '<th><p>x</p></th>')

/** A row of two cells with so many lines. */
const row = (...counts: number[]) =>
  `<table class="plain"><tbody><tr>${counts.map((count) => `<td>${lines(count)}</td>`).join('')}</tr></tbody></table>`

test.each([
  ['one page', lines(100), [0]],
  ['lines over several pages, also those nobody has seen', lines(350), [0, 1000, 2000, 3000]],
  ['a paragraph is split between its lines', lines(95) + paragraph(20), [0, 1000]],
  ['one of three lines isn’t', lines(98) + paragraph(3), [0, 980]],
  ['and no other leaves a single line behind', lines(99) + paragraph(20), [0, 990]],
  ['a table is split between its rows', lines(95) + rows(200), [0, 1000, 2000]],
  ['the titles of columns take a line of every page', titled(199), [0, 991, 1970]],
  ['also of a long table', titled(300), [0, 991, 1970, 2949]],
  ['the empty line behind a last table has no page of its own', `${lines(98)}${rows(2)}<p></p>`, [0]],
  ['a row of a few lines isn’t split', lines(98) + row(3, 2), [0, 980]],
  [
    'and stays with the titles above it',
    `${lines(96)}<p>Gồm:</p>${row(3).replace('<tr>', '<tr><th><p>x</p></th></tr><tr>')}`,
    [0, 960],
  ],
  [
    'a long one also within its rows, and its heading stays with the first',
    `${lines(99)}<h3>x</h3>${rows(250).replace('<p>x</p>', lines(250))}`,
    [0, 990, 1982, 2982, 3982, 4982, 5982],
  ],
  [
    'choices stay with their question',
    `${lines(97)}<p>Câu 1. x</p><p>x</p>${rows(4).replace('plain"', 'plain" data-cols="1"')}`,
    [0, 970],
  ],
  ['and a row that is higher than the rest of its page too', lines(50) + row(120, 2), [0, 1000]],
  ['a heading stays with its text', `${lines(98)}<h3>x</h3>${paragraph(20)}`, [0, 980]],
  ['questions of one line are parted like any lines', '<p>Câu 1. x</p>'.repeat(150), [0, 1000]],
])('%s', async (_, html, expected) => {
  expect(await open(html)).toEqual(expected)
})

test('a picture beside the last lines has a page of its own where it doesn’t fit below them', async () => {
  const picture =
    '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="100" height="200" data-align="right">'
  expect(await open(lines(70) + picture + lines(3))).toEqual([0])
  // A page that would end beside it ends above it.
  editor.commands.setContent(htmlToDoc(lines(95) + picture + lines(10)))
  expect(await pages()).toEqual([0, 950])
  editor.commands.setContent(htmlToDoc(lines(90) + picture + lines(3)))
  expect(await pages()).toEqual([0, 900])
  // On paper the lines go there too.
  dispatchEvent(new Event('beforeprint'))
  expect(getComputedStyle(editor.view.dom.children[89]).breakAfter).toBe('page')
  dispatchEvent(new Event('afterprint'))
  expect(sheet.offsetHeight).toBeGreaterThan(1100)
})

test('a page break takes no room of the next page', async () => {
  const [, second, third] = await open(`${lines(10)}<div data-type="page-break"></div>${lines(101)}`)
  expect(second).toBeGreaterThan(100)
  expect(third - second).toBe(1000)
})

test('blocks that were seen and then change out of sight count with their new heights', async () => {
  expect(await open(lines(295))).toEqual([0, 1000, 2000])
  const seen = () => new Promise((resolve) => setTimeout(resolve, 100))
  scrollTo(0, 3000)
  await seen()
  scrollTo(0, 0)
  await seen()
  // The 281st line becomes more than twenty.
  editor.commands.insertContentAt(280 * 3 + 1, 'x '.repeat(2000))
  expect(await pages()).toEqual([0, 1000, 2000, 3000])
})

test('text runs beside a picture wherever that stands in a long document', async () => {
  const picture =
    '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="200" height="50" data-align="left">'
  await open(`${picture}${lines(5)}`.repeat(30))
  const texts = [...editor.view.dom.querySelectorAll(':scope > p')]
  expect(texts.filter((text) => text.getBoundingClientRect().width > 400)).toEqual([])
})

test('pictures that hang down over a page break are counted once', async () => {
  const picture =
    '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=" width="500" height="700" data-align="left">'
  const starts = await open(`${picture.repeat(4)}<div data-type="page-break"></div>${lines(120)}`)
  expect(starts.length).toBeLessThan(9)
})

test('text that moves while its pages are looked for leaves no wrong end behind', async () => {
  await open(lines(250))
  const { dom } = editor.view
  const blocks = Array.from(dom.children, (element, i) => ({
    element,
    node: editor.schema.node('paragraph'),
    top: i * 10,
    bottom: i * 10 + 10,
  }))
  const search = paginate(blocks, dom)
  search.next()
  dom.style.paddingTop = '50px'
  while (!search.next().done);
  dom.style.paddingTop = ''

  const again = paginate(blocks, dom)
  let step = again.next()
  while (!step.done) step = again.next()
  expect(step.value.starts).toEqual([0, 1000, 2000])
})
