import { afterEach, expect, test } from 'vitest'
import { writeWatermark } from '../../editor/page/watermark'
import { buildWatermarkDocx } from './watermark'

const picture = `data:image/svg+xml;base64,${btoa('<svg xmlns="http://www.w3.org/2000/svg" width="200" height="100"><rect width="200" height="100"/></svg>')}`

afterEach(() => localStorage.clear())

test('a Word file gets the logo faint, centred and in its own proportions', async () => {
  writeWatermark({ on: true, picture, protect: true })
  const { headerXml, png, settingsXml } = (await buildWatermarkDocx())!
  const header = new DOMParser().parseFromString(headerXml, 'application/xml')
  expect(header.querySelector('parsererror')).toBeNull()
  const extent = header.getElementsByTagName('wp:extent')[0]
  expect(Number(extent.getAttribute('cx')) / Number(extent.getAttribute('cy'))).toBeCloseTo(2)
  expect(settingsXml).toContain('w:enforcement="1"')

  const bitmap = await createImageBitmap(new Blob([png], { type: 'image/png' }))
  const context = new OffscreenCanvas(1, 1).getContext('2d')!
  context.drawImage(bitmap, 0, 0)
  const [, , , alpha] = context.getImageData(0, 0, 1, 1).data
  expect(alpha).toBeGreaterThan(10)
  expect(alpha).toBeLessThan(60)
})

test('no logo without a picture or while it is off; a broken picture is reported', async () => {
  expect(await buildWatermarkDocx()).toBeNull()
  writeWatermark({ on: false, picture, protect: false })
  expect(await buildWatermarkDocx()).toBeNull()
  writeWatermark({ on: true, picture: 'data:image/png;base64,AAAA', protect: false })
  await expect(buildWatermarkDocx()).rejects.toThrow()
})
