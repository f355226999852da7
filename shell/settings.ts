import { mkdir } from 'node:fs/promises'
import { join } from 'node:path'
import type { Handlers } from '../bridge/request'
import { CHANGES, type Settings, type settings } from '../bridge/settings'
import { readRecord } from './config'
import { writeSafely } from './safeWrite'

const changesIn = (settings: Settings): number => Number(settings[CHANGES] ?? 0)

/**
 * A copy of the page's settings. Among them are answer keys and the only keys to exams on the web, and the engine
 * drops all of them when the disk is full for a while or its own files are damaged.
 */
export function settingsCopy(userData: string) {
  const path = join(userData, 'settings.json')
  const read = () => readRecord(path) as Promise<Settings>
  const atStart = read()

  const handlers: Handlers<typeof settings> = {
    async keepSettings(settings) {
      try {
        // A page that was loaded anew after such a loss knows less than the copy.
        if (changesIn(settings) < changesIn(await read())) return false
        await mkdir(userData, { recursive: true })
        await writeSafely(path, JSON.stringify(settings), 0o600)
        return true
      } catch (error) {
        console.error('settings', error)
        return false
      }
    },
  }

  return {
    handlers,
    /** What the page has lost, as it counts its changes. */
    async lost(changes: number): Promise<Settings | undefined> {
      const kept = await atStart
      return changesIn(kept) > changes ? kept : undefined
    },
  }
}
