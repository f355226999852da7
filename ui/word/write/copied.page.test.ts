import { strToU8 } from 'fflate'
import { expect, test } from 'vitest'
import { htmlToDoc } from '../../editor/document/html'
import { readPastedWord } from '../read/pastedWord'
import { copiedForOthers } from './copied'

const GRAPH = { expr: 'x', latex: 'x', xmin: -3, xmax: 3, ymin: -3, ymax: 3, widthMm: 75 }
const more = { marks: [], vAsym: [], hAsym: [] }
const model = JSON.stringify({ ...GRAPH, ...more }).replaceAll('"', '&quot;')
const SOURCE =
  '<p>Cho <span data-type="mathInline" data-latex="x^{2}&lt;1"></span> và</p>' +
  '<div data-type="mathBlock" data-latex="y"></div>' +
  `<div data-type="graph" data-model="${model}" data-source="y=x"></div><table><tr><td><p>a</p></td></tr></table>`

test('copied formulas are equations for Word, pictures for others, and here what they were', async () => {
  const { html, picture } = await copiedForOthers(SOURCE, {
    fontPt: 12,
    layPictures: async () => ['file:///a/1.png'],
  })
  expect(htmlToDoc(html)).toEqual(htmlToDoc(SOURCE))

  const others = document.body
  others.innerHTML = html
  expect(others.textContent).toBe('Cho  vàa')
  const pictures = [...others.querySelectorAll('img')]
  await Promise.all(pictures.map((picture) => picture.decode()))
  expect(pictures.map(({ width, height }) => width > 5 && height > 5)).toEqual([true, true, true])

  expect(picture).toBeNull()
  const formula = '<p><span data-type="mathInline" data-latex="x"></span></p>'
  expect((await copiedForOthers(formula, { fontPt: 12 })).picture?.slice(1, 4)).toEqual(strToU8('PNG'))

  const word = new DOMParser().parseFromString(readPastedWord(html).html, 'text/html')
  const read = [...word.querySelectorAll<HTMLElement>('[data-latex] [data-latex]')]
  expect(html).toMatch(/<!--\[if mso\]><img [^>]*src="file:\/\/\/a\/1.png"/)
  expect(read.map(({ dataset }) => dataset.latex)).toEqual(['x^{2}<1', 'y'])
})
