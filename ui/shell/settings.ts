import { CHANGES } from '../../bridge/settings'

/**
 * The local settings store. Reading and writing may fail (a full or forbidden store);
 * a setting is a convenience, so the program goes on with its default.
 */
export function readSetting(key: string): string | null {
  try {
    return localStorage.getItem(key)
  } catch {
    return null
  }
}

const listeners = new Set<() => void>()

export const onSettingChange = (listener: () => void): unknown => listeners.add(listener)

/** False when it couldn't be stored. */
export function writeSetting(key: string, value: string | null): boolean {
  try {
    if (value === localStorage.getItem(key)) return true
    if (value === null) localStorage.removeItem(key)
    else localStorage.setItem(key, value)
    localStorage.setItem(CHANGES, String(Number(localStorage.getItem(CHANGES) ?? 0) + 1))
    for (const listener of listeners) listener()
    return true
  } catch {
    return false
  }
}

/** A JSON setting; `read` turns whatever was stored, also damaged or foreign values, into a good one. */
export function readJsonSetting<T>(key: string, read: (stored: unknown) => T): T {
  let stored: unknown
  try {
    stored = JSON.parse(readSetting(key) ?? 'null')
  } catch {
    stored = null
  }
  return read(stored)
}

export const writeJsonSetting = (key: string, value: unknown): boolean =>
  writeSetting(key, JSON.stringify(value))
