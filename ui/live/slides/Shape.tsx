import type { ElementStyle } from './deck'

export const SHAPES = [
  { id: 'rect', name: 'Chữ nhật' },
  { id: 'round', name: 'Bo góc' },
  { id: 'circle', name: 'Tròn' },
  { id: 'triangle', name: 'Tam giác' },
  { id: 'diamond', name: 'Thoi' },
  { id: 'star', name: 'Ngôi sao' },
  { id: 'arrow', name: 'Mũi tên' },
  { id: 'callout', name: 'Lời thoại' },
  { id: 'hex', name: 'Lục giác' },
  { id: 'line', name: 'Đường thẳng' },
  { id: 'arrowline', name: 'Mũi tên mảnh' },
  { id: 'heart', name: 'Trái tim' },
] as const

export const isLine = (shape = 'rect'): boolean => shape === 'line' || shape === 'arrowline'

const LINE_WIDTH = 4

/** The outline of a closed shape, `c` inside its box. */
function outline(shape: string, w: number, h: number, c: number): string {
  const way = (...points: [number, number][]) => `M${points.map((point) => point.join(' ')).join('L')}Z`
  switch (shape) {
    case 'triangle':
      return way([w / 2, c], [w - c, h - c], [c, h - c])
    case 'diamond':
      return way([w / 2, c], [w - c, h / 2], [w / 2, h - c], [c, h / 2])
    case 'hex':
      return way([w / 4, c], [0.75 * w, c], [w - c, h / 2], [0.75 * w, h - c], [w / 4, h - c], [c, h / 2])
    case 'arrow':
      return way(
        [c, 0.3 * h],
        [0.62 * w, 0.3 * h],
        [0.62 * w, c],
        [w - c, h / 2],
        [0.62 * w, h - c],
        [0.62 * w, 0.7 * h],
        [c, 0.7 * h],
      )
    case 'star':
      return way(
        ...Array.from({ length: 10 }, (_, j): [number, number] => {
          const angle = ((j * 36 - 90) * Math.PI) / 180
          const far = j % 2 ? 0.42 : 1
          return [
            w / 2 + Math.cos(angle) * far * (w / 2 - c),
            h / 2 + Math.sin(angle) * far * (h / 2 - c) + 0.04 * h,
          ]
        }),
      )
    case 'callout': {
      const [right, low, r] = [w - c, 0.78 * h, Math.min(14, w / 8, h / 8)]
      return `M${c + r} ${c}H${right - r}Q${right} ${c} ${right} ${c + r}V${low - r}Q${right} ${low} ${right - r} ${low}H${0.36 * w}L${0.2 * w} ${h - c}L${0.24 * w} ${low}H${c + r}Q${c} ${low} ${c} ${low - r}V${c + r}Q${c} ${c} ${c + r} ${c}Z`
    }
    default:
      return `M${w / 2} ${h - c}C${0.1 * w} ${0.62 * h} ${c} ${0.38 * h} ${c} ${0.26 * h}C${c} ${0.08 * h} ${0.2 * w} ${c} ${0.3 * w} ${c}C${0.4 * w} ${c} ${0.47 * w} ${0.07 * h} ${w / 2} ${0.18 * h}C${0.53 * w} ${0.07 * h} ${0.6 * w} ${c} ${0.7 * w} ${c}C${0.8 * w} ${c} ${w - c} ${0.08 * h} ${w - c} ${0.26 * h}C${w - c} ${0.38 * h} ${0.9 * w} ${0.62 * h} ${w / 2} ${h - c}Z`
  }
}

interface ShapeProps {
  shape?: string
  w: number
  h: number
  s: ElementStyle
}

function Line({ shape, w, h, s }: ShapeProps) {
  const color = s.stroke && s.stroke !== 'none' ? s.stroke : s.fill && s.fill !== 'none' ? s.fill : '#0f172a'
  const width = s.sw ? Math.max(2, s.sw) : LINE_WIDTH
  const end = shape === 'arrowline' ? w - 3 * width : w
  return (
    <>
      <path d={`M0 ${h / 2}H${Math.max(0, end)}`} stroke={color} strokeWidth={width} strokeLinecap="round" />
      {shape === 'arrowline' && (
        <path
          d={`M${w} ${h / 2}L${w - 5 * width} ${h / 2 - 2.6 * width}V${h / 2 + 2.6 * width}Z`}
          fill={color}
        />
      )}
    </>
  )
}

/** A shape that fills its box. */
export function Shape({ shape = 'rect', w, h, s }: ShapeProps) {
  const sw = s.sw ?? 0
  const c = sw / 2
  const look = { fill: s.fill ?? '#3b82f6', stroke: s.stroke ?? 'none', strokeWidth: sw }
  const isBox = shape === 'rect' || shape === 'round' || !SHAPES.some(({ id }) => id === shape)
  return (
    <svg
      className={`slide-shape ${s.shadow ? 'shaded' : ''}`}
      viewBox={`0 0 ${w} ${h}`}
      preserveAspectRatio="none"
    >
      <title>{SHAPES.find(({ id }) => id === shape)?.name}</title>
      {isLine(shape) ? (
        <Line shape={shape} w={w} h={h} s={s} />
      ) : isBox ? (
        <rect
          x={c}
          y={c}
          width={Math.max(1, w - sw)}
          height={Math.max(1, h - sw)}
          rx={shape === 'round' ? (s.radius ?? 0.18 * Math.min(w, h)) : 0}
          {...look}
        />
      ) : shape === 'circle' ? (
        <ellipse cx={w / 2} cy={h / 2} rx={Math.max(1, w / 2 - c)} ry={Math.max(1, h / 2 - c)} {...look} />
      ) : (
        <path d={outline(shape, w, h, c)} strokeLinejoin="round" {...look} />
      )}
    </svg>
  )
}
