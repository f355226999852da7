import { spawn } from 'node:child_process'
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises'
import { basename, dirname, join, posix } from 'node:path'
import { unzipSync } from 'fflate'
import type { UpdateStatus } from '../bridge/update'
import { version as ownVersion } from '../package.json'
import { readRecord } from './config'
import { download } from './download'
import { moveTo } from './safeWrite'
import { isNewer, isVersion, versionsFolder } from './versions'

const FIRST_CHECK_MS = 8_000
const NEXT_CHECK_MS = 4 * 3600_000
const LARGEST_PACKAGE = 500 * 1024 * 1024

/** `latest.json` of a feed: for each system the built program, as a ZIP archive beside it. */
interface Release {
  version: string
  archives: Record<string, { file: string; sha256: string }>
}

/** What looks for a newer version, brings it into its folder among `versions`, and tells how far it is. */
export function createUpdater(
  feed: string,
  versions: string,
  tell: (status: UpdateStatus) => void,
): () => Promise<void> {
  let ready = ''

  function fetchPackage({ version, archives }: Release): Promise<Uint8Array> {
    const { file, sha256 } = archives[process.platform]
    let told = -1
    return download(new URL(file, `${feed}/`), sha256, LARGEST_PACKAGE, (percent) => {
      if (percent > told) tell({ state: 'downloading', version, percent })
      told = Math.max(told, percent)
    })
  }

  async function unpack(data: Uint8Array, folder: string): Promise<void> {
    for (const [name, bytes] of Object.entries(unzipSync(data))) {
      if (name.endsWith('/')) continue
      if (posix.normalize(`/${name}`) !== `/${name}` || name.includes('\\'))
        throw new Error(`unsafe name ${name}`)
      const path = join(folder, name)
      await mkdir(dirname(path), { recursive: true })
      // The next start trusts what it finds, also after a power cut.
      await writeFile(path, bytes, { flush: true })
    }
  }

  /** The next start takes the newest version that it finds, so a folder gets its name when it is whole. */
  async function lay(version: string, data: Uint8Array): Promise<void> {
    const folder = join(versions, version)
    const unfinished = `${folder}.new`
    try {
      await rm(unfinished, { recursive: true, force: true })
      await unpack(data, unfinished)
      await rm(folder, { recursive: true, force: true })
      await moveTo(unfinished, folder)
    } finally {
      await rm(unfinished, { recursive: true, force: true }).catch(() => {})
    }
  }

  return async () => {
    try {
      const release: Release = await (await fetch(`${feed}/latest.json`)).json()
      const { version } = release
      if (!isVersion(version)) throw new Error('no version')
      if (!isNewer(version, ready || ownVersion)) return
      tell({ state: 'available', version })
      await lay(version, await fetchPackage(release))
      ready = version
      tell({ state: 'ready', version })
    } catch (error) {
      console.error('update', error)
      tell({ state: 'error', error: 'Chưa tải được bản cập nhật. Chương trình sẽ thử lại sau.' })
    }
  }
}

/** This is the newest version that works: the others in the folder are old, damaged or unfinished. */
export async function removeOthers(versions: string, programFolder: string): Promise<void> {
  for (const name of await readdir(versions).catch(() => [])) {
    if (name === basename(programFolder)) continue
    await rm(join(versions, name), { recursive: true, force: true }).catch(console.error)
  }
}

/** Keeps an installed program new when its shipped settings name a feed; nothing is asked without one. */
export async function startUpdater(
  programFolder: string,
  tell: (status: UpdateStatus) => void,
): Promise<void> {
  const { feed } = await readRecord(join(programFolder, 'update-config.json'))
  const isInstalled = basename(process.argv[1]) === 'installed.js'
  if (!isInstalled || typeof feed !== 'string' || !feed.startsWith('https://')) return
  const versions = versionsFolder()
  const check = createUpdater(feed.replace(/\/$/, ''), versions, tell)
  setTimeout(async () => {
    await removeOthers(versions, programFolder)
    check()
    setInterval(check, NEXT_CHECK_MS).unref()
  }, FIRST_CHECK_MS).unref()
}

/** Starts the program anew, apart from this process. */
export function startAgain(): void {
  spawn(process.execPath, [process.argv[1]], { detached: true, stdio: 'ignore' }).unref()
}
