import { spawn } from 'node:child_process'
import { createPublicKey, verify } from 'node:crypto'
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises'
import { basename, dirname, join, posix } from 'node:path'
import { unzipSync } from 'fflate'
import type { UpdateStatus } from '../bridge/update'
import { version as ownVersion } from '../package.json'
import { readRecord } from './config'
import { download } from './download'
import { hasFailed, isNewer, isOnTrial, isVersion, offerVersion, versionsFolder } from './versions'

const FIRST_CHECK_MS = 8_000
const NEXT_CHECK_MS = 4 * 3600_000
const LARGEST_PACKAGE = 500 * 1024 * 1024

/** Where newer versions are announced, and the key that only their maker can sign with. */
export interface Feed {
  address: string
  /** Ed25519, as SPKI in Base64. */
  publicKey: string
}

/** What a feed announces: for each system the built program, as a ZIP archive beside it. */
interface Release {
  version: string
  archives: Record<string, { file: string; sha256: string }>
}

/** `latest.json` of a feed: the text of a release, signed as it stands. Whoever merely gets into the folder changes nothing. */
async function readLatest({ address, publicKey }: Feed): Promise<Release> {
  const response = await fetch(`${address}/latest.json`)
  const { release, signature } = await response.json()
  const key = createPublicKey({ key: Buffer.from(publicKey, 'base64'), format: 'der', type: 'spki' })
  if (!verify(null, Buffer.from(release), key, Buffer.from(signature, 'base64')))
    throw new Error('wrong signature')
  return JSON.parse(release)
}

async function unpack(data: Uint8Array, folder: string): Promise<void> {
  for (const [name, bytes] of Object.entries(unzipSync(data))) {
    if (name.endsWith('/')) continue
    if (posix.normalize(`/${name}`) !== `/${name}` || name.includes('\\'))
      throw new Error('unsafe name in an update')
    const path = join(folder, name)
    await mkdir(dirname(path), { recursive: true })
    // The next start trusts what it finds, also after a power cut.
    await writeFile(path, bytes, { flush: true })
  }
}

/** What looks for a newer version, brings it into its folder among `versions`, and tells how far it is. */
export function createUpdater(
  feed: Feed,
  versions: string,
  tell: (status: UpdateStatus) => void,
): () => Promise<void> {
  let ready = ''

  async function bring({ version, archives }: Release): Promise<void> {
    const { file, sha256 } = archives[process.platform]
    let told = -1
    const data = await download(new URL(file, `${feed.address}/`), sha256, LARGEST_PACKAGE, (percent) => {
      if (percent > told) tell({ state: 'downloading', version, percent })
      told = Math.max(told, percent)
    })
    const folder = join(versions, version)
    try {
      await rm(folder, { recursive: true, force: true })
      await unpack(data, folder)
      await offerVersion(folder)
    } catch (error) {
      await rm(folder, { recursive: true, force: true }).catch(() => {})
      throw error
    }
  }

  /** The newest release, if it's newer than what is here; without a network nothing is said. */
  async function findNewer(): Promise<Release | undefined> {
    try {
      const release = await readLatest(feed)
      const { version } = release
      if (!isVersion(version)) throw new Error('no version')
      const isWanted = isNewer(version, ready || ownVersion) && !hasFailed(join(versions, version))
      return isWanted && release.archives[process.platform] ? release : undefined
    } catch (error) {
      console.error('update', error)
    }
  }

  return async () => {
    const release = await findNewer()
    if (!release) return
    const { version } = release
    try {
      tell({ state: 'available', version })
      await bring(release)
      ready = version
      tell({ state: 'ready', version })
    } catch (error) {
      console.error('update', error)
      tell({ state: 'error', error: 'Chưa tải được bản cập nhật. Chương trình sẽ thử lại sau.' })
    }
  }
}

/** Once this version works no older one is needed. Of newer ones that don't, only that is kept. */
export async function removeOthers(versions: string, programFolder: string): Promise<void> {
  if (isOnTrial(programFolder)) return
  for (const name of await readdir(versions).catch(() => [])) {
    const version = name.replace(/\.(json|starts)$/, '')
    const isOwn = version === basename(programFolder)
    const isWarning = name !== version && isNewer(version, ownVersion) && hasFailed(join(versions, version))
    if (isOwn || isWarning) continue
    await rm(join(versions, name), { recursive: true, force: true }).catch(console.error)
  }
}

/** The feed in the program's shipped settings; an update without one goes on with that of the installed program. */
export async function findFeed(programFolder: string): Promise<Feed | undefined> {
  if (basename(process.argv[1]) !== 'installed.js') return
  for (const folder of [programFolder, dirname(process.argv[1])]) {
    const { feed, publicKey } = await readRecord(join(folder, 'update-config.json'))
    if (typeof feed === 'string' && feed.startsWith('https://') && typeof publicKey === 'string' && publicKey)
      return { address: feed.replace(/\/$/, ''), publicKey }
  }
}

/** Keeps an installed program new when its shipped settings name a feed; nothing is asked without one. */
export async function startUpdater(
  programFolder: string,
  tell: (status: UpdateStatus) => void,
): Promise<void> {
  const feed = await findFeed(programFolder)
  if (!feed) return
  const versions = versionsFolder()
  const check = createUpdater(feed, versions, tell)
  async function keepLooking() {
    await check()
    setTimeout(keepLooking, NEXT_CHECK_MS).unref()
  }
  setTimeout(async () => {
    await removeOthers(versions, programFolder)
    await keepLooking()
  }, FIRST_CHECK_MS).unref()
}

/** Starts the program anew, apart from this process. */
export function startAgain(): void {
  spawn(process.execPath, [process.argv[1]], { detached: true, stdio: 'ignore' }).unref()
}
