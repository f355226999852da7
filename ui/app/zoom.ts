import type { Store } from '../common/store'
import { readSetting, writeSetting } from '../shell/settings'
import type { AppState } from './app'

const KEY = 'qor.zoom'
const MIN_ZOOM = 50
const MAX_ZOOM = 300

const inRange = (percent: number) => Math.min(MAX_ZOOM, Math.max(MIN_ZOOM, Math.round(percent)))

export const storedZoom = (): number => inRange(Number(readSetting(KEY)) || 100)

export function setZoom(state: Store<AppState>, percent: number): void {
  const zoom = inRange(percent)
  state.set({ zoom })
  // How large the board shows the page says nothing of how it is written on.
  if (!state.get().screens.some(({ id }) => id === 'liveBoard')) writeSetting(KEY, String(zoom))
}

/** Ctrl and the wheel, or two fingers on a touchpad, zoom the page and leave the bars as they are. */
export function zoomWithWheel(state: Store<AppState>): () => void {
  const turn = (event: WheelEvent) => {
    if (!event.ctrlKey) return
    event.preventDefault()
    // A notch of the wheel counts 100, a touchpad sends many small steps.
    const step = Math.min(10, Math.max(1, Math.abs(event.deltaY) / 10))
    setZoom(state, state.get().zoom - Math.sign(event.deltaY) * step)
  }
  window.addEventListener('wheel', turn, { passive: false })
  return () => window.removeEventListener('wheel', turn)
}
