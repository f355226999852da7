import { latexBox } from '../../../figures/latexSvg'
import { svgDocument, svgNumber, svgPath } from '../../../figures/svg'
import type { LabPictureRow } from '../picture'

const LINE = { width: 1.6 }

function drawSlope(): string {
  const [foot, ground, width, angle] = [10, 118, 200, (24 * Math.PI) / 180]
  const height = width * Math.tan(angle)
  const wedge = `M${foot} ${ground}H${foot + width}V${svgNumber(ground - height)}Z`
  // In the middle of the slope, its lower edge on the line.
  const [x, y] = [foot + width * 0.55, ground - height * 0.55]
  const arc = 38
  const end = [foot + arc * Math.cos(angle), ground - arc * Math.sin(angle)].map(svgNumber)
  return (
    `<path d="${wedge}" fill="#f1f5f9"/>${svgPath(wedge, LINE)}` +
    `<rect x="-24" y="-32" width="48" height="32" fill="#cbd5e1" stroke="currentColor" stroke-width="1.6"` +
    ` transform="translate(${svgNumber(x)} ${svgNumber(y)}) rotate(-24)"/>` +
    svgPath(`M${foot + arc} ${ground}A${arc} ${arc} 0 0 0 ${end.join(' ')}`, { width: 1 }) +
    latexBox('\\alpha', 17).draw(foot + arc + 7, ground - 6)
  )
}

const pole = (x: number, fill: string, letter: string) =>
  `<rect x="${x}" y="6" width="80" height="36" fill="${fill}" stroke="currentColor" stroke-width="1.6"/>` +
  `<text x="${x + 40}" y="31" font-size="20" font-weight="bold" fill="#fff" text-anchor="middle">${letter}</text>`

export const SIMPLE_BODIES: LabPictureRow[] = [
  {
    id: 'old-mat-phang-nghieng',
    s: 'ly',
    cat: 'Cơ học',
    lop: '6-12',
    name: 'Mặt phẳng nghiêng',
    kw: 'vat truot doc',
    draw: () => ({ svg: svgDocument({ width: 220, height: 124 }, drawSlope()), width: 220 }),
  },
  {
    id: 'old-nam-cham',
    s: 'ly',
    cat: 'Điện từ',
    lop: '6-12',
    name: 'Nam châm thẳng',
    kw: 'cuc bac cuc nam',
    draw: () => ({
      svg: svgDocument({ width: 172, height: 48 }, pole(6, '#dc2626', 'N') + pole(86, '#1d4ed8', 'S')),
      width: 172,
    }),
  },
]
