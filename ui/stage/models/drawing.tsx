import type { ReactNode } from 'react'

/** Given values and formulas. */
export const INK = '#1e3a8a'
/** What is looked for, moves or was found. */
export const RED = '#dc2626'
/** Axes and lines that only help. */
export const GREY = '#94a3b8'
/** Angles and areas. */
export const GREEN = '#16a34a'

export type Point = readonly [x: number, y: number]

export const pathOf = (points: readonly Point[], isClosed = false): string =>
  points.map(([x, y], i) => `${i ? 'L' : 'M'}${x.toFixed(1)} ${y.toFixed(1)}`).join('') +
  (isClosed ? 'Z' : '')

/** A curve through `count` points, for values from `from` to `to`. */
export const curve = (from: number, to: number, at: (value: number) => Point, count = 61): Point[] =>
  Array.from({ length: count }, (_, i) => at(from + ((to - from) * i) / (count - 1)))

/** As the style sheet has it. */
const USUAL_SIZE = 17

interface LabelProps {
  at: Point
  color?: string
  size?: number
  anchor?: 'start' | 'middle' | 'end'
  opacity?: number
  children: ReactNode
}

export const ModelLabel = ({
  at: [x, y],
  color = INK,
  size = USUAL_SIZE,
  anchor = 'middle',
  opacity,
  children,
}: LabelProps) => (
  <text
    x={x}
    y={y}
    fill={color}
    // Where a model is seen from afar, all its letters grow.
    fontSize={`${size / USUAL_SIZE}em`}
    fontWeight={800}
    textAnchor={anchor}
    opacity={opacity}
    stroke="#fff"
    strokeWidth={5}
    strokeLinejoin="round"
    paintOrder="stroke"
  >
    {children}
  </text>
)

interface DimensionProps {
  from: Point
  to: Point
  color?: string
  /** How far to the side, on the right of the way from `from` to `to`. */
  offset?: number
  opacity?: number
  children?: ReactNode
}

export function DimensionLine({ from, to, color = RED, offset = 0, opacity, children }: DimensionProps) {
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]]
  const length = Math.hypot(dx, dy) || 1
  const [nx, ny] = [-dy / length, dx / length]
  const aside = ([x, y]: Point, by = offset): Point => [x + nx * by, y + ny * by]
  const side = offset < 0 ? -1 : 1
  const [x, y] = aside([(from[0] + to[0]) / 2, (from[1] + to[1]) / 2], offset + 16 * side)
  // Beside an upright line a text would run into it from its middle.
  const isUpright = Math.abs(nx) > 0.7
  const isLeft = nx * side < 0
  return (
    <g opacity={opacity}>
      <path
        d={[from, to].map((end) => pathOf([aside(end, offset - 7), aside(end, offset + 7)])).join('')}
        stroke={color}
        strokeWidth={2}
      />
      <path d={pathOf([aside(from), aside(to)])} stroke={color} strokeWidth={2} strokeDasharray="6 4" />
      <ModelLabel
        at={[isUpright ? x + (isLeft ? 11 : -11) : x, y + 6]}
        anchor={isUpright ? (isLeft ? 'end' : 'start') : 'middle'}
        color={color}
      >
        {children}
      </ModelLabel>
    </g>
  )
}

export function GroundLine({ y, from = 10, to = 390 }: { y: number; from?: number; to?: number }) {
  const strokes = Array.from({ length: Math.floor((to - from) / 16) }, (_, i): Point => [from + 16 * i, y])
  return (
    <path
      d={
        pathOf([
          [from, y],
          [to, y],
        ]) + strokes.map(([x]) => `M${x} ${y + 2}l-8 8`).join('')
      }
      stroke="#78716c"
      strokeWidth={3}
    />
  )
}

export interface CaptionLine {
  text: string
  color?: string
  /** Keeps its place while it waits. */
  isHidden?: boolean
}

export const CaptionBox = ({ lines, bottom = 400 }: { lines: readonly CaptionLine[]; bottom?: number }) => (
  <g className="tk-caption" fontWeight={800} textAnchor="middle">
    <rect
      x={14}
      y={bottom - 26 * lines.length + 4}
      width={372}
      height={26 * lines.length + 6}
      rx={10}
      fill="#fef9c3"
      stroke="#fde047"
    />
    {lines.map(({ text, color = INK, isHidden }, i) => (
      <text
        key={i}
        x={200}
        y={bottom - 4 - 26 * (lines.length - 1 - i)}
        fontSize={text.length > 36 ? Math.max(12.5, 648 / text.length) : 18}
        fill={color}
        visibility={isHidden ? 'hidden' : undefined}
      >
        {text}
      </text>
    ))}
  </g>
)

/** An arc between two angles in radians, which turn against the clock. */
export function arcPath([cx, cy]: Point, r: number, from: number, to: number): string {
  const at = (angle: number) =>
    `${(cx + r * Math.cos(angle)).toFixed(1)} ${(cy - r * Math.sin(angle)).toFixed(1)}`
  return `M${at(from)}A${r} ${r} 0 ${Math.abs(to - from) > Math.PI ? 1 : 0} ${to > from ? 0 : 1} ${at(to)}`
}

export const Dot = ({ at: [cx, cy], color = INK, r = 6 }: { at: Point; color?: string; r?: number }) => (
  <circle cx={cx} cy={cy} r={r} fill={color} stroke="#fff" strokeWidth={1.5} />
)
