import type { LiveStroke } from './boardData'
import { growingPenPath, HIGHLIGHT_OPACITY, lineWidth, strokePath } from './strokePath'

const SVG = 'http://www.w3.org/2000/svg'

/** Shows the stroke under the pen, past the components: a pen reports its place hundreds of times a second. */
export function wetInk(group: SVGGElement, { tool, color, width }: LiveStroke): (stroke: LiveStroke) => void {
  group.setAttribute('stroke', color)
  group.setAttribute('fill', 'none')
  group.setAttribute('stroke-width', String(lineWidth({ tool, width })))
  group.setAttribute('opacity', String(tool === 'hl' ? HIGHLIGHT_OPACITY : 1))
  const pieces: SVGPathElement[] = []
  const piece = (i: number) => {
    pieces[i] ??= group.appendChild(document.createElementNS(SVG, 'path'))
    return pieces[i]
  }
  const grow = growingPenPath()
  return (stroke) => {
    if (tool === 'pen' || tool === 'hl') {
      const grown = grow(stroke.pts)
      for (const [i, path] of grown.pieces.entries()) piece(grown.from + i).setAttribute('d', path)
    } else {
      const { line, head = '' } = strokePath(stroke)
      piece(0).setAttribute('d', line)
      piece(1).setAttribute('d', head)
      piece(1).setAttribute('fill', color)
    }
  }
}

const GLOW_MS = 900

/** The light of the pointer between two places; it fades by itself. */
export function laserLight(group: SVGGElement, path: string): void {
  for (const look of ['glow', 'beam']) {
    const line = group.appendChild(document.createElementNS(SVG, 'path'))
    line.setAttribute('class', look)
    line.setAttribute('d', path)
    line.animate([{ opacity: look === 'glow' ? 0.3 : 1 }, { opacity: 0 }], GLOW_MS).onfinish = () =>
      line.remove()
  }
}
