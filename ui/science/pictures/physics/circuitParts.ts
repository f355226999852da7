import { glyphs } from '../../../figures/formulaBoxes'
import { svgArrow, svgDocument, svgLine } from '../../../figures/svg'
import type { LabPictureRow } from '../picture'

const LINE = { width: 1.6 }
const WIDTH = 150
/** The middle of every symbol, where its wires are. */
const [X, Y] = [WIDTH / 2, 36]

function write(text: string, x: number, y: number, style = {}): string {
  const box = glyphs(text, 17, style, 'ord')
  return box.draw(x - box.width / 2, y)
}

/** Wires that end where the part begins. */
const wires = (half: number) => svgLine(4, Y, X - half, Y, LINE) + svgLine(X + half, Y, WIDTH - 4, Y, LINE)

const box = () =>
  `<rect x="${X - 30}" y="${Y - 12}" width="60" height="24" fill="#fff" stroke="currentColor" stroke-width="1.6"/>`
const circle = () =>
  `<circle cx="${X}" cy="${Y}" r="18" fill="#fff" stroke="currentColor" stroke-width="1.6"/>`
const joint = (x: number) => `<circle cx="${x}" cy="${Y}" r="3"/>`

/** Current enters at the plus sign; both meters are as large as the lamp. */
const meter = (letter: string) =>
  wires(18) +
  circle() +
  write(letter, X, Y + 6, { bold: true }) +
  write('+', X - 28, Y - 7) +
  write('−', X + 28, Y - 7)

const part = (id: string, name: string, kw: string, content: string): LabPictureRow => ({
  id: `old-${id}`,
  s: 'ly',
  cat: 'Điện học',
  lop: '6-12',
  name,
  kw,
  draw: () => ({ svg: svgDocument({ width: WIDTH, height: 66 }, content), width: WIDTH }),
})

const across = 18 * Math.SQRT1_2

/** The symbols of a circuit, each by itself. */
export const CIRCUIT_PARTS: LabPictureRow[] = [
  part(
    'pin',
    'Nguồn điện (pin)',
    'ac quy nguon mot chieu',
    wires(5) +
      svgLine(X - 5, Y - 20, X - 5, Y + 20, LINE) +
      svgLine(X + 5, Y - 11, X + 5, Y + 11, { width: 3 }) +
      write('+', X - 18, Y - 9) +
      write('−', X + 18, Y - 9),
  ),
  part('dien-tro', 'Điện trở', 'r', wires(30) + box() + write('R', X, Y - 17, { italic: true })),
  part(
    'bien-tro',
    'Biến trở',
    'con chay',
    wires(30) + box() + svgArrow(X - 26, Y + 25, X + 26, Y - 25, LINE, 9),
  ),
  part(
    'bong-den',
    'Bóng đèn',
    'den day toc',
    wires(18) +
      circle() +
      svgLine(X - across, Y - across, X + across, Y + across, LINE) +
      svgLine(X - across, Y + across, X + across, Y - across, LINE),
  ),
  part(
    'khoa-k',
    'Khóa K (công tắc)',
    'cong tac mo',
    wires(20) +
      joint(X - 20) +
      joint(X + 20) +
      svgLine(X - 20, Y, X + 17, Y - 19, LINE) +
      write('K', X, Y + 20, { italic: true }),
  ),
  part('ampe-ke', 'Ampe kế', 'do cuong do dong dien', meter('A')),
  part('von-ke', 'Vôn kế', 'do hieu dien the', meter('V')),
]
