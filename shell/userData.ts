import { chmod, mkdir } from 'node:fs/promises'
import { homedir } from 'node:os'
import { join } from 'node:path'

/** The user's data folder. It keeps the program's former name, so that the data outlived the new one. */
export function userDataFolder(): string {
  const home = homedir()
  const root =
    process.platform === 'win32'
      ? process.env.APPDATA || join(home, 'AppData', 'Roaming')
      : process.env.XDG_CONFIG_HOME || join(home, '.config')
  return join(root, 'Corvano Editor')
}

/**
 * Unsaved documents, copied pictures, pupils' marks, what the engine writes down of its faults: nobody else on the
 * computer may look into the folder, whatever rights its files have.
 */
export async function keepPrivate(folder: string): Promise<void> {
  await mkdir(folder, { recursive: true, mode: 0o700 })
  // It may have been made by an older version.
  await chmod(folder, 0o700)
}
