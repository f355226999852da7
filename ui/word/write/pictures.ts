import { fromBase64 } from '../../common/bytes'
import { remember } from '../../common/remember'

export interface PixelSize {
  width: number
  height: number
}

const isSvg = (url: string): boolean => url.slice(0, 30).includes('svg')

export const dataUrlToBytes = (url: string): Uint8Array<ArrayBuffer> =>
  fromBase64(url.slice(url.indexOf(',') + 1))

function loadImage(url: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image()
    image.onload = () => resolve(image)
    image.onerror = () => reject(new Error(isSvg(url) ? 'svg' : 'image'))
    image.src = url
  })
}

/** The size a picture has of itself; 300 × 200 when it has none or can't be read. */
export async function imageNaturalSize(url: string): Promise<PixelSize> {
  const image = await loadImage(url).catch(() => null)
  return { width: image?.naturalWidth || 300, height: image?.naturalHeight || 200 }
}

/** Four times a page at its sharpest. Drawings may name any size as their own. */
const MOST_POINTS = 2 ** 25

/** The picture on white, since Word files keep no transparency for JPEG and old readers none at all. */
function drawOnWhite(image: HTMLImageElement, width: number, height: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  const shrink = Math.min(1, Math.sqrt(MOST_POINTS / (width * height)))
  canvas.width = Math.max(1, Math.round(width * shrink))
  canvas.height = Math.max(1, Math.round(height * shrink))
  const pen = canvas.getContext('2d')!
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(image, 0, 0, canvas.width, canvas.height)
  return canvas
}

/** Rejects when the SVG can't be loaded as a picture. */
export const svgToPng = remember(async (svg: string, width: number, height: number, factor: number = 3) => {
  const sized = svg.replace(/<svg\b[^<>]*>/, (tag) =>
    tag
      .replace(/\s(width|height|style)\s*=\s*("[^"]*"|'[^']*')/g, '')
      .replace('<svg', `<svg width="${width}" height="${height}"`),
  )
  const image = await loadImage(`data:image/svg+xml;charset=utf-8,${encodeURIComponent(sized)}`)
  return dataUrlToBytes(drawOnWhite(image, width * factor, height * factor).toDataURL('image/png'))
}, 200)

/** A data URL in a form that Word knows; what can't be drawn stays as it came. */
export const rasterizeImageDataUrl = async (url: string): Promise<string> =>
  /^data:image\/(png|jpe?g|gif)[;,]/i.test(url) ? url : drawnDataUrl(url)

/** The papers of all test codes hold the same pictures. */
const drawnDataUrl = remember(async (url: string): Promise<string> => {
  const image = await loadImage(url).catch(() => null)
  if (!image) return url
  const factor = isSvg(url) ? 3 : 1
  const { naturalWidth: width = 300, naturalHeight: height = 150 } = image
  return drawOnWhite(image, (width || 300) * factor, (height || 150) * factor).toDataURL('image/png')
}, 1000)
