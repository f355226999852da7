import type { Matrix } from '../../../ui/common/matrix'
import { COLOURS } from './colours'
import { short } from './matrix'

/** How a line or an area is painted. */
export interface Paint {
  stroke: string
  /** A colour, or a pattern or gradient of this drawing. */
  fill: string
  width: number
  cap: number
  join: number
  miter: number
  dash: readonly number[]
  dashStart: number
  lineOpacity: number
  fillOpacity: number
  /** Names within this drawing; empty for none. */
  clip: string
  mask: string
}

interface Mark {
  d: string
  /** All that its element says besides. */
  rest: string
  /** Letters and rules of one colour become one path; areas that lie over each other don't. */
  joins: boolean
}

/** TeX measures lines without their width: at the edge half of it would be cut off. */
const EDGE = 1

const CAPS = ['butt', 'round', 'square']
const JOINS = ['miter', 'round', 'bevel']

const within = ({ clip, mask }: Pick<Paint, 'clip' | 'mask'>): string =>
  (clip && ` clip-path="url(#${clip})"`) + (mask && ` mask="url(#${mask})"`)

const written = (marks: readonly Mark[]): string =>
  marks.map(({ d, rest }) => `<path d="${d}"${rest}`).join('')

const matrixOf = (matrix: Matrix): string => `matrix(${matrix.map(short).join(' ')})`

/** The elements of an SVG drawing. `id` keeps its names apart from those of other drawings on the page. */
export function createMarks(id: string) {
  const defs: string[] = []
  /** The innermost is drawn into. */
  const layers: (Mark | string)[][] = [[]]
  let names = 0

  const name = () => `${id}${names++}`
  const text = (layer: (Mark | string)[]) =>
    layer.map((mark) => (typeof mark === 'string' ? mark : written([mark]))).join('')

  function put(d: string, look: string, joins: boolean) {
    if (!d) return
    const layer = layers.at(-1)!
    const before = layer.at(-1)
    const rest = `${look}/>`
    if (joins && typeof before === 'object' && before.joins && before.rest === rest) before.d += d
    else layer.push({ d, rest, joins })
  }

  /** What is drawn until the end belongs together; answers its text. */
  function gather(): () => string {
    layers.push([])
    return () => text(layers.pop()!)
  }

  return {
    letter: (d: string, ink: string, paint: Paint) =>
      put(
        d,
        ` fill="${ink}"${paint.fillOpacity < 1 ? ` fill-opacity="${short(paint.fillOpacity)}"` : ''}${within(paint)}`,
        true,
      ),

    path(
      d: string,
      paint: Paint,
      { fill, stroke, evenOdd }: { fill?: boolean; stroke?: boolean; evenOdd?: boolean },
      scale: number,
    ) {
      let look = ` fill="${fill ? paint.fill : 'none'}"`
      if (fill && evenOdd) look += ' fill-rule="evenodd"'
      if (fill && paint.fillOpacity < 1) look += ` fill-opacity="${short(paint.fillOpacity)}"`
      if (stroke) {
        look += ` stroke="${paint.stroke}" stroke-width="${short(paint.width * scale)}"`
        if (paint.cap) look += ` stroke-linecap="${CAPS[paint.cap] ?? CAPS[0]}"`
        if (paint.join) look += ` stroke-linejoin="${JOINS[paint.join] ?? JOINS[0]}"`
        else look += ` stroke-miterlimit="${short(paint.miter)}"`
        if (paint.dash.length) {
          const dash = paint.dash.map((length) => short(length * scale)).join(' ')
          look += ` stroke-dasharray="${dash}" stroke-dashoffset="${short(paint.dashStart * scale)}"`
        }
        if (paint.lineOpacity < 1) look += ` stroke-opacity="${short(paint.lineOpacity)}"`
      }
      put(d, look + within(paint), false)
    },

    clip(d: string, isEvenOdd: boolean, outer: string): string {
      const clip = name()
      const rule = isEvenOdd ? ' clip-rule="evenodd"' : ''
      const around = within({ clip: outer, mask: '' })
      defs.push(`<clipPath id="${clip}"${around}><path d="${d || 'M0 0'}"${rule}/></clipPath>`)
      return clip
    },

    pattern(wide: number, high: number, matrix: Matrix, draw: () => void): string {
      const pattern = name()
      const end = gather()
      draw()
      defs.push(
        `<pattern id="${pattern}" width="${short(wide)}" height="${short(high)}" patternUnits="userSpaceOnUse" patternTransform="${matrixOf(matrix)}">${end()}</pattern>`,
      )
      return pattern
    },

    /** `stops` are a place and three parts of a colour, each in turn. */
    gradient(
      isRound: boolean,
      area: { wide: number; high: number; fx: number; fy: number; isUp: boolean },
      stops: readonly number[],
      matrix: Matrix,
    ): string {
      const gradient = name()
      const [x, y] = [area.wide / 2, area.high / 2]
      const last = stops.at(-4) || 1
      let list = ''
      for (let i = 0; i + 3 < stops.length; i += 4)
        list += `<stop offset="${short(stops[i] / last)}" stop-color="${COLOURS.rgb(...stops.slice(i + 1, i + 4))}"/>`
      const line = area.isUp ? ` x2="0" y2="${short(area.high)}"` : ` x2="${short(area.wide)}" y2="0"`
      const circle = ` cx="${short(x)}" cy="${short(y)}" r="${short(x)}" fx="${short(x + area.fx)}" fy="${short(y + area.fy)}"`
      const tag = isRound ? 'radialGradient' : 'linearGradient'
      const place = isRound ? circle : ` x1="0" y1="0"${line}`
      defs.push(
        `<${tag} id="${gradient}"${place} gradientUnits="userSpaceOnUse" gradientTransform="${matrixOf(matrix)}">${list}</${tag}>`,
      )
      return gradient
    },

    /** What is drawn until the end is seen through as one. */
    group(paint: Paint): () => void {
      const end = gather()
      return () => {
        const inner = end()
        layers.at(-1)!.push(`<g opacity="${short(paint.fillOpacity)}"${within(paint)}>${inner}</g>`)
      }
    },

    /** What is drawn until the end, answered by its name, shows other things where it is light. */
    mask(): () => string {
      const end = gather()
      return () => {
        const mask = name()
        defs.push(
          `<mask id="${mask}" maskUnits="userSpaceOnUse" x="-9999" y="-9999" width="19998" height="19998">${end()}</mask>`,
        )
        return mask
      }
    },

    svg(width: number, height: number): string {
      const [w, h] = [width + 2 * EDGE, height + 2 * EDGE]
      const pixels = (points: number) => short((points * 96) / 72.27)
      const all = defs.length ? `<defs>${defs.join('')}</defs>` : ''
      return `<svg xmlns="http://www.w3.org/2000/svg" width="${pixels(w)}" height="${pixels(h)}" viewBox="${-EDGE} ${-EDGE} ${short(w)} ${short(h)}">${all}${text(layers[0])}</svg>`
    },
  }
}
