import { existsSync, readdirSync } from 'node:fs'
import { homedir } from 'node:os'
import { dirname, join } from 'node:path'
import { version as ownVersion } from '../package.json'

export const isVersion = (text: unknown): text is string =>
  typeof text === 'string' && /^\d{1,9}(\.\d{1,9})*$/.test(text)

/** "0.10.0" is newer than "0.9.3". */
export function isNewer(version: string, than: string): boolean {
  const [a, b] = [version, than].map((text) => text.split('.').map(Number))
  const differs = a.findIndex((part, i) => part !== (b[i] ?? 0))
  return differs >= 0 && a[differs] > (b[differs] ?? 0)
}

/** Fetched versions lie in a folder of the user's own: the installed one may be the administrator's. */
export const versionsFolder = (): string =>
  process.platform === 'win32'
    ? join(dirname(process.execPath), 'versions')
    : join(process.env.XDG_DATA_HOME || join(homedir(), '.local', 'share'), 'tesselo-editor')

/** The folder of the newest fetched version; undefined when none is newer than this one. */
export function newestVersion(versions: string, own = ownVersion): string | undefined {
  let newest = own
  for (const name of existsSync(versions) ? readdirSync(versions) : [])
    if (isVersion(name) && isNewer(name, newest)) newest = name
  return newest === own ? undefined : join(versions, newest)
}
