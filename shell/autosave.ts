import { mkdir, readFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import type { autosave } from '../bridge/autosave'
import type { Handlers } from '../bridge/request'
import { removeSafely, writeSafely } from './safeWrite'

/** The unsaved document that outlives a crash. */
export function autosaveHandlers(userData: string): Handlers<typeof autosave> {
  const path = join(userData, 'autosave', 'recover.mathdoc')
  return {
    async writeAutosave(record) {
      try {
        await mkdir(dirname(path), { recursive: true })
        await writeSafely(path, record)
        return true
      } catch (error) {
        console.error('autosave', error)
        return false
      }
    },
    readAutosave: () => readFile(path, 'utf8').catch(() => null),
    clearAutosave: () =>
      removeSafely(path).then(
        () => true,
        (error) => {
          console.error('autosave', error)
          return false
        },
      ),
  }
}
