import { toBase64 } from '../../common/bytes'
import { cssPixels } from '../../editor/document/lengths'
import { svgToPng } from '../../word/write/pictures'

const SMALLEST = 20

/** The size of a drawing at 100 %, however large the sheet shows it. */
function sizeOf(svg: SVGElement): { width: number; height: number } {
  const [, , boxWidth, boxHeight] = (svg.getAttribute('viewBox') ?? '').split(/[\s,]+/).map(Number)
  const own = (name: 'width' | 'height') => {
    const written = svg.getAttribute(name) ?? ''
    return cssPixels(written) ?? (Number(written) || null)
  }
  const [width, height] = [own('width') ?? (boxWidth || 300), own('height') ?? (boxHeight || 200)]
  return { width: Math.max(SMALLEST, Math.round(width)), height: Math.max(SMALLEST, Math.round(height)) }
}

/** A drawing as a picture, twice as sharp as the screen; null when it can't be one. */
export async function svgElementToPng(svg: SVGElement): Promise<HTMLImageElement | null> {
  const { width, height } = sizeOf(svg)
  try {
    const png = await svgToPng(new XMLSerializer().serializeToString(svg), width, height, 2)
    const image = document.createElement('img')
    image.src = `data:image/png;base64,${toBase64(png)}`
    image.setAttribute('width', String(width))
    return image
  } catch {
    return null
  }
}
