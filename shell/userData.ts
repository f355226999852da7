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
