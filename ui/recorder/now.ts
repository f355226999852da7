import type { RecState } from '../../bridge/recorder'
import { createStore } from '../common/store'

export interface RecordingNow {
  on: boolean
  /** It goes to pupils at once, on this platform. */
  live: boolean
  pf: string
  /** When it began. */
  at: number
}

const NONE: RecordingNow = { on: false, live: false, pf: '', at: 0 }

/** What is being recorded, whoever began it. */
export const recordingNow = createStore<RecordingNow>(NONE)

export function keepInMind(told: RecState): void {
  if (told.state === 'rec') recordingNow.set({ on: true, live: told.live, pf: told.pf, at: Date.now() })
  else if (told.state === 'done') recordingNow.set(NONE)
}
