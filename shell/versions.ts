import { createHash } from 'node:crypto'
import { appendFileSync, existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { homedir } from 'node:os'
import { dirname, join, relative } from 'node:path'
import { version as ownVersion } from '../package.json'
import { writeSafely } from './safeWrite'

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

/** What is known of a fetched version; it lies beside its folder and outlives it. */
interface Fetched {
  /** Installing the program anew makes another one, which begins without the versions of the former. */
  installation: string
  digest: string
  /** Its window has been up. */
  hasWorked: boolean
}

const recordOf = (folder: string) => `${folder}.json`
/** Holds a dot for each start since its window was last up. */
const startsOf = (folder: string) => `${folder}.starts`

const countStarts = (folder: string) => statSync(startsOf(folder), { throwIfNoEntry: false })?.size ?? 0

function readFetched(folder: string): Fetched | undefined {
  try {
    const read: Fetched = JSON.parse(readFileSync(recordOf(folder), 'utf8'))
    return read.installation === thisInstallation() ? read : undefined
  } catch {
    return undefined
  }
}

/** Each installation writes the program's first script anew. */
function thisInstallation(): string {
  const { ino, birthtimeMs } = statSync(process.argv[1])
  return `${ino} ${birthtimeMs}`
}

/** Tells whether a file of a folder is missing, cut off or changed. */
function digestOf(folder: string): string {
  const digest = createHash('sha256')
  const files = readdirSync(folder, { recursive: true, withFileTypes: true }).filter((entry) =>
    entry.isFile(),
  )
  for (const path of files.map(({ parentPath, name }) => join(parentPath, name)).sort()) {
    const bytes = readFileSync(path)
    digest.update(`${relative(folder, path)}\n${bytes.length}\n`).update(bytes)
  }
  return digest.digest('hex')
}

/** From now on the next start may take the version in this folder. */
export async function offerVersion(folder: string): Promise<void> {
  await rm(startsOf(folder), { force: true })
  const fetched: Fetched = {
    installation: thisInstallation(),
    digest: digestOf(folder),
    hasWorked: false,
  }
  await writeSafely(recordOf(folder), JSON.stringify(fetched))
}

/** Its last start brought no window up. One that had worked may have been cut off, by a power cut say: it gets one more. */
function isFit(folder: string): boolean {
  const fetched = existsSync(folder) && readFetched(folder)
  if (!fetched) return false
  const starts = countStarts(folder)
  return !starts || (starts === 1 && fetched.hasWorked && digestOf(folder) === fetched.digest)
}

/** The folder of the newest fetched version that can be trusted to start; undefined when none is newer than this one. */
export function newestVersion(versions: string, own = ownVersion): string | undefined {
  return (existsSync(versions) ? readdirSync(versions) : [])
    .filter((name) => isVersion(name) && isNewer(name, own))
    .sort((a, b) => (isNewer(a, b) ? -1 : 1))
    .map((name) => join(versions, name))
    .find(isFit)
}

/** Until `startWasSound` the version counts as one that doesn't start. */
export const beginStart = (folder: string): void => appendFileSync(startsOf(folder), '.')

/** A start has said nothing against the version in this folder, or has even brought its window up. */
export async function startWasSound(folder: string, isWindowUp = false): Promise<void> {
  const fetched = readFetched(folder)
  if (!fetched) return
  if (isWindowUp && !fetched.hasWorked)
    await writeSafely(recordOf(folder), JSON.stringify({ ...fetched, hasWorked: true }))
  rmSync(startsOf(folder), { force: true })
}

/** The window of the version in this folder isn't up yet, and may never be. */
export const isOnTrial = (folder: string): boolean => countStarts(folder) > 0

/** One that never brought a window up isn't fetched a second time. */
export function hasFailed(folder: string): boolean {
  return isOnTrial(folder) && readFetched(folder)?.hasWorked === false
}
