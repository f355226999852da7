/** The font of every figure. */
const FONT = "'Times New Roman', Times, 'Liberation Serif', serif"

/** A coordinate with at most two decimals. */
export const svgNumber = (value: number): string => String(Math.round(value * 100) / 100 + 0)

interface SvgSize {
  /** Size of the view box, which starts at 0, 0. */
  width: number
  height: number
  /** Printed width; without it the figure is as large as its view box in pixels. */
  widthMm?: number
  /** Fills the box it stands in instead. */
  fluid?: boolean
  className?: string
}

/**
 * The whole SVG text of a figure. It stands alone: as a picture it sees no font, style or colour of the page.
 * Texts and lines take the root's colour through `currentColor`.
 */
export function svgDocument({ width, height, widthMm, fluid, className }: SvgSize, content: string): string {
  const [w, h] = fluid ? ['100%', '100%'] : [svgNumber(width), svgNumber(height)]
  const size = `width="${w}" height="${h}" viewBox="0 0 ${svgNumber(width)} ${svgNumber(height)}"`
  return (
    `<svg xmlns="http://www.w3.org/2000/svg"${className ? ` class="${className}"` : ''} ${size}` +
    (widthMm ? ` style="width:${svgNumber(widthMm)}mm;height:auto"` : '') +
    ` font-family="${FONT}" color="#000" fill="currentColor">${content}</svg>`
  )
}

interface LineStyle {
  width: number
  /** Lengths of dash and gap, such as "4 3". */
  dash?: string
}

const strokeOf = ({ width, dash }: LineStyle): string =>
  `stroke="currentColor" stroke-width="${svgNumber(width)}"${dash ? ` stroke-dasharray="${dash}"` : ''}`

export const svgLine = (x1: number, y1: number, x2: number, y2: number, style: LineStyle): string =>
  `<line x1="${svgNumber(x1)}" y1="${svgNumber(y1)}" x2="${svgNumber(x2)}" y2="${svgNumber(y2)}" ${strokeOf(style)}/>`

/** The path through some spots. */
export const polyline = (spots: readonly (readonly [x: number, y: number])[]): string =>
  `M${spots.map((spot) => spot.map(svgNumber).join(' ')).join('L')}`

/** An open line along a path. */
export const svgPath = (path: string, style: LineStyle): string =>
  `<path d="${path}" fill="none" ${strokeOf(style)} stroke-linejoin="round"/>`

/** A straight line with a solid arrow head at its second end. */
export function svgArrow(x1: number, y1: number, x2: number, y2: number, style: LineStyle, head = 8): string {
  const length = Math.hypot(x2 - x1, y2 - y1)
  const [ux, uy] = [(x2 - x1) / length, (y2 - y1) / length]
  const [bx, by] = [x2 - ux * head, y2 - uy * head]
  const [sx, sy] = [-uy * head * 0.36, ux * head * 0.36]
  const corners = [x2, y2, bx + sx, by + sy, bx + ux * head * 0.2, by + uy * head * 0.2, bx - sx, by - sy]
  return (
    svgLine(x1, y1, bx + ux * head * 0.3, by + uy * head * 0.3, style) +
    `<polygon points="${corners.map(svgNumber).join(' ')}"/>`
  )
}
