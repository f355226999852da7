import { markerPath } from './markerPath'
import type { PlacedMark } from './useMarkBoxes'

/** Of a letter in the pen's hand, at most. */
const LETTER = 20
const GAP = 26

/** Notes stand behind the line of their mark, or above the mark where the sheet ends. */
function noteAt({ box: { x, y, w, h }, lineEnd, k, room, n = '' }: PlacedMark): { x: number; y: number } {
  const isArrow = k === 'arrow'
  if (room < GAP + LETTER * n.length + (isArrow ? 96 : 0)) return { x, y: y - 18 }
  if (isArrow) return { x: Math.max(x + w + 96, lineEnd + GAP), y: y - 48 }
  return { x: lineEnd + GAP, y: y + h / 2 + 12 }
}

/** What the red pen drew on a sheet. */
export const MarkLayer = ({ marks }: { marks: readonly PlacedMark[] }) => (
  <svg className="stage-marks" aria-hidden="true">
    {marks.map((mark) => (
      <g key={mark.id}>
        <path
          d={markerPath(mark.k, mark.box, mark.id)}
          pathLength={1}
          style={{ animationDelay: `${mark.delay}s` }}
        />
        {mark.n && (
          <text {...noteAt(mark)} style={{ animationDelay: `${mark.delay + 0.6}s` }}>
            {mark.n}
          </text>
        )}
      </g>
    ))}
  </svg>
)
