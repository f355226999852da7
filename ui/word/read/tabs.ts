import { unescapeHtml } from '../../common/html'
import type { XmlElement } from '../../common/xml'
import { textWidthEm } from '../../editor/questions/textWidth'
import { child } from './names'

/** Where a tab leads to, in twips from the edge of the line. */
export interface TabStop {
  at: number
  /** Which end of the text behind the tab stands there. */
  side: string
  /** Whether dots or a line lead to it, for somebody to write on. */
  isBlank: boolean
}

/** The stops that properties set, and those that they take away from a style's. */
export function readTabStops(
  properties: XmlElement | undefined,
  inherited: readonly TabStop[] = [],
): TabStop[] {
  const stops = new Map(inherited.map((stop) => [stop.at, stop]))
  for (const { attributes } of child(properties, 'w:tabs')?.children ?? []) {
    const at = Number(attributes['w:pos'])
    const side = attributes['w:val'] ?? 'left'
    if (side === 'clear') stops.delete(at)
    else if (side !== 'bar' && at > 0)
      stops.set(at, { at, side, isBlank: !/^(?:none)?$/.test(attributes['w:leader'] ?? '') })
  }
  return [...stops.values()].sort((a, b) => a.at - b.at)
}

const PIECE = /<[^<>]*>|\t|[^<\t]+/g
const TWIPS_PER_PT = 20
const USUAL_STOP = 720
/** A formula or a picture between the words is hardly ever wider. */
const DRAWN_EM = 2

const widthOf = (piece: string, sizePt: number): number => {
  const isDrawn = /^<(?:img|span data-)/.test(piece)
  const em = isDrawn ? DRAWN_EM : piece.startsWith('<') ? 0 : textWidthEm(unescapeHtml(piece))
  return em * sizePt * TWIPS_PER_PT
}

/** The content of a paragraph with dots, as forms have them, in place of the tabs that draw a line to write on. */
export function withBlanks(
  content: string,
  stops: readonly TabStop[],
  sizePt: number,
  line: { start: number; end: number },
): string {
  if (!content.includes('\t') || !stops.some(({ isBlank }) => isBlank)) return content
  const pieces: string[] = content.match(PIECE) ?? []
  const dot = sizePt * TWIPS_PER_PT
  const end = line.end - dot
  let x = line.start
  return pieces
    .map((piece, i) => {
      if (piece !== '\t') {
        x += widthOf(piece, sizePt)
        return piece
      }
      x %= line.end
      // Behind the last stop of a full line the next one begins.
      const isFull = x > Math.min(stops.at(-1)!.at, end) - dot && x > line.end / 2
      if (isFull) x = 0
      const stop = stops.find(({ at }) => at > x + dot / 4)
      if (!stop) {
        x = (Math.floor(x / USUAL_STOP) + 1) * USUAL_STOP
        return piece
      }
      const next = pieces.indexOf('\t', i + 1)
      const behind = pieces.slice(i + 1, next < 0 ? undefined : next)
      const width = behind.reduce((sum, one) => sum + widthOf(one, sizePt), 0)
      const taken = stop.side === 'center' ? width / 2 : /right|end|decimal/.test(stop.side) ? width : 0
      const room = Math.min(stop.at, end) - taken - x
      x += Math.max(0, room)
      const dots = Math.floor(room / dot)
      if (!stop.isBlank || dots < 2) return piece
      return (isFull ? '<br>' : '') + '…'.repeat(dots)
    })
    .join('')
}

const TWIPS_PER_CM = 567

/** The attribute of a paragraph whose stops are as far apart as the first one is from the edge. */
export function tabsAttribute(content: string, [first, ...others]: readonly TabStop[]): string {
  if (!first || !content.includes('\t') || !/^(?:left|start|num)$/.test(first.side)) return ''
  const areEven = others.every(({ at }) => Math.abs(at / first.at - Math.round(at / first.at)) < 0.02)
  return areEven ? ` data-tabs="${Math.round((100 * first.at) / TWIPS_PER_CM) / 100}"` : ''
}
