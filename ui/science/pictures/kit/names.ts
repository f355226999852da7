import { escapeHtml } from '../../../common/html'
import { latexBox } from '../../../figures/latexSvg'
import { svgNumber as n } from '../../../figures/svg'
import { thin } from './lines'

const SIZE = 16
const LINE_HEIGHT = 18

export type Align = 'start' | 'middle' | 'end'

interface LetterStyle {
  align?: Align
  bold?: boolean
  size?: number
  fill?: string
}

/** Letters and numbers that belong to the drawing itself; they stay where names are left out. */
export function letters(
  text: string | number,
  x: number,
  y: number,
  { align = 'middle', bold, size = SIZE, fill }: LetterStyle = {},
): string {
  const style = `${bold ? ' font-weight="bold"' : ''}${fill ? ` fill="${fill}"` : ''}`
  const lines = String(text).split('\n')
  return lines
    .map(
      (each, i) =>
        `<text x="${n(x)}" y="${n(y + i * LINE_HEIGHT)}" font-size="${size}" text-anchor="${align}"${style}>${escapeHtml(each)}</text>`,
    )
    .join('')
}

const NAME = /<g class="lb"[^>]*>.*?<\/g>/gs
/** What goes when names are left out; it holds no groups. */
const named = (content: string, style = '') => `<g class="lb"${style}>${content}</g>`
export const withoutNames = (content: string): string => content.replace(NAME, '')

/** The name of a part, in one line or more. */
export const label = (text: string, x: number, y: number, align: Align = 'middle'): string =>
  named(letters(text, x, y, { align }))

/** A short name among lines, on a patch of paper. */
export const tag = (text: string, x: number, y: number): string =>
  named(`<rect x="${n(x - 10)}" y="${n(y - 13)}" width="20" height="17" fill="#fff"/>${letters(text, x, y)}`)

/** The letter of a quantity, such as "F_1", its middle at x. */
export function quantity(latex: string, x: number, y: number, colour = '#000'): string {
  const formula = latexBox(latex, SIZE)
  return named(formula.draw(x - formula.width / 2, y), ` color="${colour}" fill="${colour}"`)
}

/** A thin line from inside a part to its name. The name stands on the side to which the line runs. */
export function leader(x: number, y: number, toX: number, toY: number, text: string): string {
  const lines = text.split('\n').length
  const isUpright = Math.abs(toX - x) < Math.abs(toY - y) / 2
  const align = isUpright ? 'middle' : toX > x ? 'start' : 'end'
  const textX = isUpright ? toX : toX + (toX > x ? 4 : -4)
  const first = !isUpright
    ? 5 - ((lines - 1) * LINE_HEIGHT) / 2
    : toY > y
      ? 15
      : -5 - (lines - 1) * LINE_HEIGHT
  return named(thin(x, y, toX, toY) + letters(text, textX, toY + first, { align }))
}
