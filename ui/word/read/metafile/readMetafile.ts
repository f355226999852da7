import type { Picture } from '../context'
import { svgPicture } from '../svg'
import { renderEmf } from './emf'
import { drawingEquationText } from './equationText'
import { renderWmf } from './wmf'

/** A Windows metafile as an SVG picture, with what it says when it shows an equation. */
export function readMetafile(bytes: Uint8Array): Picture | null {
  const emf = renderEmf(bytes)
  if (emf) return { src: svgPicture(emf.svg), sizePx: [emf.wPx, emf.hPx] }
  const wmf = renderWmf(bytes)
  if (!wmf) return null
  const equationText = drawingEquationText(wmf.drawing) || undefined
  return { src: svgPicture(wmf.svg), sizePx: [wmf.wPx, wmf.hPx], equationText }
}
