import { existsSync, readFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { join } from 'node:path'
import { askWindows } from './askWindows'

const FOLDERS = ['Documents', 'Pictures', 'Videos', 'Downloads'] as const
type UserFolder = (typeof FOLDERS)[number]

export const isUserFolder = (place: string): place is UserFolder => FOLDERS.some((one) => one === place)

/** On Linux the user's own folders have names in the user's language, kept in a file of the desktop. */
export function desktopFolder(folder: UserFolder): string {
  const settings = join(process.env.XDG_CONFIG_HOME || join(homedir(), '.config'), 'user-dirs.dirs')
  const key = `XDG_${folder === 'Downloads' ? 'DOWNLOAD' : folder.toUpperCase()}_DIR`
  const named =
    existsSync(settings) && RegExp(`^${key}="(.+)"`, 'm').exec(readFileSync(settings, 'utf8'))?.[1]
  return named ? named.replace('$HOME', homedir()) : join(homedir(), folder)
}

/** Where the user keeps such files; it may not be there yet. */
export async function userFolder(folder: UserFolder): Promise<string> {
  if (process.platform !== 'win32') return desktopFolder(folder)
  return (await askWindows({ is: 'folder', name: folder }).catch(() => null)) ?? join(homedir(), folder)
}
