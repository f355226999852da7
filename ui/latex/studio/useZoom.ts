import { type RefObject, useEffect, useState } from 'react'

export const ZOOM = { least: 50, most: 160, step: 10, usual: 90 }
/** With the room around it, and a scroll bar. */
const SHEET_PX = 794 + 2 * 16 + 18

/** As large as its pane lets it be, until its reader wants it otherwise. */
export function useZoom(pane: RefObject<HTMLElement | null>) {
  const [fitting, setFitting] = useState(ZOOM.usual)
  const [chosen, setChosen] = useState<number>()
  useEffect(() => {
    const observer = new ResizeObserver(([{ contentRect }]) => {
      const percent = Math.floor(((contentRect.width / SHEET_PX) * 100) / ZOOM.step) * ZOOM.step
      setFitting(Math.min(ZOOM.usual, Math.max(ZOOM.least, percent)))
    })
    observer.observe(pane.current!)
    return () => observer.disconnect()
  }, [pane])
  return [chosen ?? fitting, setChosen] as const
}
