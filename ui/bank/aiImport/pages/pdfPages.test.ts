import { expect, test } from 'vitest'
import { openPdfPages } from './pdfPages'

const stream = (head: string, data: string) => `<<${head}/Length ${data.length}>>stream\n${data}\nendstream`

/** A page with a word and a picture, which is as large as it says. */
const pdf = (page: number, picture: number) =>
  new TextEncoder().encode(
    [
      '<</Type/Catalog/Pages 2 0 R>>',
      '<</Type/Pages/Kids[3 0 R]/Count 1>>',
      `<</Type/Page/Parent 2 0 R/MediaBox[0 0 ${page} ${page}]/Contents 4 0 R/Resources<</XObject<</I 5 0 R>>>>>>`,
      stream('', `q 100 0 0 100 0 0 cm /I Do Q 0 0 ${page} ${page / 2} re f`),
      stream(
        `/Type/XObject/Subtype/Image/Width ${picture}/Height ${picture}/BitsPerComponent 8/ColorSpace/DeviceRGB`,
        'a',
      ),
    ].reduce((file, object, i) => `${file}${i + 1} 0 obj\n${object}\nendobj\n`, '%PDF-1.4\n') +
      'trailer\n<</Root 1 0 R/Size 6>>\n%%EOF',
  ).buffer

test.each([
  [600, 10],
  [600, 60_000],
  [60_000, 10],
])('a page of %i with a picture of %i points is drawn with little', async (page, picture) => {
  const { draw } = await openPdfPages(pdf(page, picture))
  const { canvas, scale } = await draw(1)
  expect(canvas.width * canvas.height).toBeLessThan(70_000_000)
  expect(canvas.width / scale).toBeCloseTo((page * 96) / 72, -1)
  const shade = (y: number) => canvas.getContext('2d')!.getImageData(canvas.width / 2, y, 1, 1).data[0]
  expect([shade(canvas.height * 0.1), shade(canvas.height * 0.9)]).toEqual([255, 0])
})
