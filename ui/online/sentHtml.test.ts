import { expect, test } from 'vitest'
import { askedAsTheyAre } from '../bank/askedQuestion'
import { fromBase64 } from '../common/bytes'
import { seededRandom } from '../common/seededRandom'
import { htmlToDoc } from '../editor/document/html'
import { walk } from '../editor/document/nodes'
import type { EditorNode } from '../editor/document/types'
import { defaultSolidModel } from '../figures/solids'
import { svgPicture } from '../word/read/svg'
import { sentHtml } from './sentHtml'

const sent = (nodes: EditorNode[]) => sentHtml(askedAsTheyAre(nodes))

/** A photo of so many pixels, none like its neighbour. */
function photo(width: number, height: number): string {
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width, height })
  const pen = canvas.getContext('2d')!
  const random = seededRandom(1)
  const picture = pen.createImageData(width, height)
  for (let i = 0; i < picture.data.length; i++) picture.data[i] = i % 4 === 3 ? 255 : random() * 256
  pen.putImageData(picture, 0, 0)
  return canvas.toDataURL()
}

const pictureIn = async (html: string) => {
  const picture = new Image()
  picture.src = /src="([^"]*)"/.exec(html)![1]
  await picture.decode()
  return picture
}

test('figures go as pictures, and one that can’t be drawn is counted', async () => {
  const text = { type: 'paragraph', content: [{ type: 'text', text: 'Cho hình bên' }] }
  const solid = { type: 'solid', attrs: { data: { ...defaultSolidModel('chop-sa-4'), widthMm: 50 } } }
  const { html, missing } = await sent([text, solid, { type: 'graph', attrs: { data: { widthMm: 1 } } }])
  expect(missing).toBe(1)
  expect([html.includes('width: 171px'), html.includes('data-model')]).toEqual([true, false])
  expect((await pictureIn(html)).naturalWidth).toBeGreaterThan(2 * 171)
  // Read back, as for the sheet of corrections.
  expect([...walk(htmlToDoc(html).content ?? [])].map(({ type }) => type)).toEqual([
    'paragraph',
    'text',
    'image',
  ])
})

test('a photo is no larger than a phone needs it', async () => {
  const src = photo(1800, 600)
  const { html } = await sent([{ type: 'image', attrs: { src, width: 300 } }])
  expect(html.length / src.length).toBeLessThan(0.5)
  const { naturalWidth, naturalHeight } = await pictureIn(html)
  expect([naturalWidth, naturalHeight]).toEqual([1400, 467])
})

test('formulas look as on the teacher’s screen, also those drawn with a font of Windows', async () => {
  const src = svgPicture(
    '<svg xmlns="http://www.w3.org/2000/svg"><text style="font-family:Symbol;font-size:9px">\uf061</text></svg>',
  )
  const { html } = await sent([
    {
      type: 'paragraph',
      content: [{ type: 'mathInline', attrs: { latex: '\\lim_{x}\\frac{1}{\\placeholder{}2}' } }],
    },
    {
      type: 'paragraph',
      content: [{ type: 'inlineImage', attrs: { src, wMm: 5, hMm: 3 } }],
    },
  ])
  expect(html).toContain('data-latex="\\lim\\limits_{x}\\dfrac{1}{2}"')
  const svg = new TextDecoder().decode(fromBase64(/svg\+xml;base64,([^"]*)/.exec(html)![1]))
  expect(svg).toContain('>α<')
  expect(svg).not.toContain('Symbol')
})
