import { markerPath } from './markerPath'
import type { PlacedMark } from './useMarkBoxes'

const NOTE_ROOM = 340

/** Notes stand beside their mark, or above it where the sheet ends. */
function noteAt({ box: { x, y, w }, k, room }: PlacedMark): { x: number; y: number } {
  if (room < NOTE_ROOM) return { x, y: y - 18 }
  return k === 'arrow' ? { x: x + w + 96, y: y - 48 } : { x: x + w + 26, y: y + 6 }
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
