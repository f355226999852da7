import { isDocumentOnTop } from '../common/layers'
import type { Store } from '../common/store'
import { readSetting, writeSetting } from '../shell/settings'
import type { AppState } from './app'
import { keyName } from './keys'

const KEY = 'qor.zoom'
const MIN_ZOOM = 50
const MAX_ZOOM = 300

const inRange = (percent: number) => Math.min(MAX_ZOOM, Math.max(MIN_ZOOM, Math.round(percent)))

export const storedZoom = (): number => inRange(Number(readSetting(KEY)) || 100)

const isBoardOpen = (state: Store<AppState>) => state.get().screens.some(({ id }) => id === 'liveBoard')

/** A room has no page to enlarge: there the engine enlarges all that it shows, as everywhere else. */
const isInRoom = (state: Store<AppState>) => !isDocumentOnTop() && !isBoardOpen(state)

export const enlargesRoom = (event: KeyboardEvent, state: Store<AppState>): boolean =>
  /^Ctrl\+(?:Shift\+)?[-+=0]$/.test(keyName(event)) && isInRoom(state)

export function setZoom(state: Store<AppState>, percent: number): void {
  const zoom = inRange(percent)
  state.set({ zoom })
  // How large the board shows the page says nothing of how it is written on.
  if (!isBoardOpen(state)) writeSetting(KEY, String(zoom))
}

/** Ctrl and the wheel, or two fingers on a touchpad, zoom the page and leave the bars as they are. */
export function zoomWithWheel(state: Store<AppState>): () => void {
  const turn = (event: WheelEvent) => {
    if (!event.ctrlKey || isInRoom(state)) return
    event.preventDefault()
    // A notch of the wheel counts 100, a touchpad sends many small steps.
    const step = Math.min(10, Math.max(1, Math.abs(event.deltaY) / 10))
    setZoom(state, state.get().zoom - Math.sign(event.deltaY) * step)
  }
  window.addEventListener('wheel', turn, { passive: false })
  return () => window.removeEventListener('wheel', turn)
}
