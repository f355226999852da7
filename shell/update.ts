import { spawn } from 'node:child_process'
import { mkdir, rm, writeFile } from 'node:fs/promises'
import { dirname, join, posix } from 'node:path'
import { unzipSync } from 'fflate'
import type { UpdateStatus } from '../bridge/update'
import { version as ownVersion } from '../package.json'
import { readRecord } from './config'
import { download } from './download'
import { moveTo } from './safeWrite'

const FIRST_CHECK_MS = 8_000
const NEXT_CHECK_MS = 4 * 3600_000
const LARGEST_PACKAGE = 500 * 1024 * 1024

/** `latest.json` of a feed: the built program as a ZIP archive beside it. */
interface Release {
  version: string
  file: string
  sha256: string
}

export interface Updater {
  /** Looks for a newer version and brings it here; tells how far it is. */
  check(): Promise<void>
  /** Lays the new version in place of this one; false when none is ready. For the very end of the program. */
  install(): Promise<boolean>
}

/** "0.10.0" is newer than "0.9.3". */
export function isNewer(version: string, than: string): boolean {
  const [a, b] = [version, than].map((text) => text.split('.').map(Number))
  const differs = a.findIndex((part, i) => part !== (b[i] ?? 0))
  return differs >= 0 && a[differs] > (b[differs] ?? 0)
}

export function createUpdater(
  feed: string,
  programFolder: string,
  tell: (status: UpdateStatus) => void,
): Updater {
  const unpacked = `${programFolder}.new`
  let ready = ''

  function fetchPackage({ version, file, sha256 }: Release): Promise<Uint8Array> {
    let told = -1
    return download(new URL(file, `${feed}/`), sha256, LARGEST_PACKAGE, (percent) => {
      if (percent > told) tell({ state: 'downloading', version, percent })
      told = Math.max(told, percent)
    })
  }

  async function unpack(data: Uint8Array): Promise<void> {
    await rm(unpacked, { recursive: true, force: true })
    for (const [name, bytes] of Object.entries(unzipSync(data))) {
      if (name.endsWith('/')) continue
      if (posix.normalize(`/${name}`) !== `/${name}` || name.includes('\\'))
        throw new Error(`unsafe name ${name}`)
      const path = join(unpacked, name)
      await mkdir(dirname(path), { recursive: true })
      await writeFile(path, bytes)
    }
  }

  return {
    async check() {
      try {
        const release: Release = await (await fetch(`${feed}/latest.json`)).json()
        if (!isNewer(release.version, ready || ownVersion)) return
        tell({ state: 'available', version: release.version })
        await unpack(await fetchPackage(release))
        ready = release.version
        tell({ state: 'ready', version: ready })
      } catch (error) {
        console.error('update', error)
        tell({ state: 'error', error: 'Chưa tải được bản cập nhật. Chương trình sẽ thử lại sau.' })
      }
    },

    async install() {
      if (!ready) return false
      const old = `${programFolder}.old`
      await rm(old, { recursive: true, force: true })
      await moveTo(programFolder, old)
      try {
        await moveTo(unpacked, programFolder)
      } catch (error) {
        await moveTo(old, programFolder)
        throw error
      }
      await rm(old, { recursive: true, force: true })
      return true
    },
  }
}

/** The updater of a program whose shipped settings name a feed; nothing is asked without one. */
export async function startUpdater(
  programFolder: string,
  tell: (status: UpdateStatus) => void,
): Promise<Updater | null> {
  const { feed } = await readRecord(join(programFolder, 'update-config.json'))
  if (typeof feed !== 'string' || !feed.startsWith('https://')) return null
  const updater = createUpdater(feed.replace(/\/$/, ''), programFolder, tell)
  setTimeout(() => {
    updater.check()
    setInterval(updater.check, NEXT_CHECK_MS).unref()
  }, FIRST_CHECK_MS).unref()
  return updater
}

/** Starts the program anew, apart from this process. */
export function startAgain(): void {
  spawn(process.execPath, [process.argv[1]], { detached: true, stdio: 'ignore' }).unref()
}
