import { createStore, useStore } from '../../common/store'
import { readJsonSetting, writeJsonSetting } from '../../shell/settings'

/** How documents look on slides, for this teacher's room. */
export interface Preferences {
  /** Of the letters; 1 is as on paper. */
  zoom: number
  /** Empty for the document's own. */
  font: string
}

const KEY = 'qor.pres.prefs'
export const LEAST_ZOOM = 1
export const MOST_ZOOM = 2.6

export const SLIDE_FONTS: readonly { name: string; value: string }[] = [
  { name: 'Phông của bài', value: '' },
  { name: 'Times New Roman', value: "'Times New Roman',serif" },
  { name: 'Arial', value: 'Arial,sans-serif' },
  { name: 'Segoe UI', value: "'Segoe UI',sans-serif" },
  { name: 'Tahoma', value: 'Tahoma,sans-serif' },
  { name: 'Cambria', value: 'Cambria,serif' },
  { name: 'Comic Sans', value: "'Comic Sans MS',cursive" },
]

const sound = ({ zoom, font }: Preferences): Preferences => ({
  zoom: Math.round(Math.min(MOST_ZOOM, Math.max(LEAST_ZOOM, zoom)) * 10) / 10,
  font: SLIDE_FONTS.some(({ value }) => value === font) ? font : '',
})

const preferences = createStore<Preferences>(
  readJsonSetting(KEY, (stored) => {
    const { zoom, font } = (stored ?? {}) as Partial<Preferences>
    return sound({ zoom: Number(zoom) || 1.4, font: font ?? '' })
  }),
)

export const getPreferences = (): Preferences => preferences.get()
export const usePreferences = (): Preferences => useStore(preferences, (now) => now)

export function setPreferences(change: Partial<Preferences>): void {
  preferences.set(sound({ ...preferences.get(), ...change }))
  writeJsonSetting(KEY, preferences.get())
}

export const changeZoom = (by: number): void => setPreferences({ zoom: preferences.get().zoom + by })
