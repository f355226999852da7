import { changeZoom, LEAST_ZOOM, MOST_ZOOM, SLIDE_FONTS, setPreferences, usePreferences } from './preferences'

/** How large documents are on slides, and in which font. */
export function TextSize() {
  const { zoom, font } = usePreferences()
  return (
    <span className="text-size">
      <button
        type="button"
        className="plain"
        title="Chữ nhỏ lại (phím −)"
        disabled={zoom <= LEAST_ZOOM}
        onClick={() => changeZoom(-0.2)}
      >
        A−
      </button>
      <output title="Cỡ chữ trên trang chiếu">{Math.round(zoom * 100)}%</output>
      <button
        type="button"
        className="plain"
        title="Chữ to lên (phím +)"
        disabled={zoom >= MOST_ZOOM}
        onClick={() => changeZoom(0.2)}
      >
        A+
      </button>
      <select
        title="Phông chữ trên trang chiếu"
        value={font}
        onChange={(event) => setPreferences({ font: event.target.value })}
      >
        {SLIDE_FONTS.map(({ name, value }) => (
          <option key={value} value={value}>
            {name}
          </option>
        ))}
      </select>
    </span>
  )
}
