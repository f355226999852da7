import jsQR from 'jsqr'
import type { Locator, Page } from 'playwright'

/** What a phone reads off the screen; `decoder` is any page. */
export async function readCode(shown: Page | Locator, decoder: Page): Promise<string | undefined> {
  const picture = (await shown.screenshot()).toString('base64')
  const { pixels, width, height } = await decoder.evaluate(async (source) => {
    const image = new Image()
    image.src = `data:image/png;base64,${source}`
    await image.decode()
    const scale = Math.min(1, 800 / image.width)
    const [width, height] = [image.width * scale, image.height * scale].map(Math.round)
    const pen = new OffscreenCanvas(width, height).getContext('2d')!
    pen.drawImage(image, 0, 0, width, height)
    return { pixels: [...pen.getImageData(0, 0, width, height).data], width, height }
  }, picture)
  return jsQR(new Uint8ClampedArray(pixels), width, height)?.data
}
