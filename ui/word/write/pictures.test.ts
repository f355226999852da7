import { expect, test } from 'vitest'
import { imageNaturalSize, rasterizeImageDataUrl } from './pictures'

test.each([
  ['as sharp as in print', 200, 600],
  ['less sharp when it calls itself as large as a house', 20_000, 5793],
])('a drawing becomes a picture, %s', async (_, size, drawn) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"><path d="M0 0L9 9"/></svg>`
  const url = await rasterizeImageDataUrl(`data:image/svg+xml;base64,${btoa(svg)}`)
  expect(url).toMatch(/^data:image\/png/)
  expect(await imageNaturalSize(url)).toEqual({ width: drawn, height: drawn })
})
