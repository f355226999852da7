import { mkdir, readFile, rm } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { gunzip } from 'node:zlib'
import type { exercises, PembraSyncReply } from '../../bridge/exercises'
import type { Handlers } from '../../bridge/request'
import { readConfig, readRecord, readShippedConfig } from '../config'
import { download, sha256, WrongFile } from '../download'
import { writeSafely } from '../safeWrite'
import { serviceUrl } from '../webService'
import { runModules } from './runModules'

/** What the maker's service tells of its pack of exercise modules. */
interface PackIndex {
  ok: boolean
  error?: string
  version: unknown
  modules?: unknown
  /** Where the pack lies, compressed with gzip. */
  url: string
  /** The digest of that file as it is served: SHA-256 in hexadecimal digits. Without it no pack is ever run. */
  sha256: string
}

const INDEX = '/corvano-editor/pembra/index.json'
const LONGEST_WAIT_MS = 30_000
const LARGEST_FILE = 50 * 1024 * 1024
const LARGEST_PACK = 200 * 1024 * 1024

/** Where no service is named, the program's own modules are the whole library. */
const OWN_VERSION = 'program'

class Refusal extends Error {
  /** Vietnamese, for the user. */
  constructor(
    message: string,
    readonly isOffline = false,
  ) {
    super(message)
  }
}

const reasonOf = (error: unknown): string => {
  if (!(error instanceof Error)) return String(error)
  if (error.name === 'TimeoutError') return 'hết thời gian chờ'
  if (error instanceof SyntaxError) return 'trả lời không đọc được'
  return error.message.startsWith('HTTP') ? error.message : 'không có mạng'
}

interface Options {
  /** The browser whose engine runs the modules. */
  engine: string
  userData: string
  /** The program's own modules. */
  ownPack: string
}

export function exerciseHandlers({ engine, userData, ownPack }: Options): Handlers<typeof exercises> {
  const folder = join(userData, 'pembra')
  const packFile = join(folder, 'pack.js.gz')
  /** Tells which modules the bank has stored the questions of. */
  const storedFile = join(folder, 'meta.json')

  async function readIndex(url: URL): Promise<PackIndex> {
    const response = await fetch(url, {
      headers: { 'Cache-Control': 'no-cache' },
      signal: AbortSignal.timeout(LONGEST_WAIT_MS),
    })
    if (!response.ok) throw new Error(`HTTP ${response.status}`)
    const index: PackIndex = await response.json()
    if (index.ok !== true) throw new Refusal(index.error || 'Website chưa có kho câu có sẵn.')
    return index
  }

  /** The file that is here is as good as the service's when it has the digest that the service tells now. */
  async function readPack(url: URL | null, digest: unknown): Promise<Buffer> {
    if (!url) throw new Refusal('Địa chỉ gói không hợp lệ.')
    if (typeof digest !== 'string' || !/^[\da-f]{64}$/.test(digest))
      throw new Refusal('Gói bài tập không có mã kiểm tra nên không được dùng.')
    let packed: Buffer = await readFile(packFile).catch(() => Buffer.alloc(0))
    if (sha256(packed) !== digest) {
      packed = await download(url, digest, LARGEST_FILE)
      await mkdir(folder, { recursive: true })
      await writeSafely(packFile, packed)
    }
    return promisify(gunzip)(packed, { maxOutputLength: LARGEST_PACK })
  }

  /** The library's version, and its pack where a service has one. Until the first was stored, our own modules do. */
  async function findLibrary(isFirst: boolean) {
    const { website } = await readConfig(userData)
    if (!website) return { version: OWN_VERSION }
    const base = `${String(website).replace(/\/+$/, '')}/`
    const { website: shipped } = await readShippedConfig()
    const address = serviceUrl(base, shipped, INDEX)
    if (!address) throw new Refusal('Địa chỉ máy chủ không hợp lệ.')
    const unreachable = (error: unknown): never => {
      if (error instanceof Refusal) throw error
      if (error instanceof WrongFile)
        throw new Refusal('Gói bài tập tải về không đúng bản gốc nên không được dùng. Thầy/cô thử lại sau.')
      throw new Refusal(`Chưa kết nối được ${address.hostname} (${reasonOf(error)}).`, true)
    }
    const index = await readIndex(address).catch((error) =>
      isFirst && !(error instanceof Refusal) ? null : unreachable(error),
    )
    if (!index) return { version: OWN_VERSION }
    const { version, modules, url, sha256: digest } = index
    return {
      version,
      modules,
      readPack: () => readPack(serviceUrl(base, shipped, url), digest).catch(unreachable),
    }
  }

  async function sync(force: boolean): Promise<PembraSyncReply> {
    const stored = await readRecord(storedFile)
    const { version, modules, readPack } = await findLibrary(stored.version === undefined)
    const own = await readFile(ownPack)
    if (!force && stored.version === version && stored.own === sha256(own))
      return { ok: true, unchanged: true, version, modules }

    const pack = await readPack?.()
    // The bank may stop half way through what it gets now.
    await rm(storedFile, { force: true })
    const ran = await runModules(engine, own, pack)
    if (!ran.items.length) throw new Refusal('Kho bài tập không ra được câu nào. Thầy/cô thử lại sau.')
    return { ok: true, version, ...ran }
  }

  return {
    pembraSync: (force) =>
      sync(!!force).catch((error) => {
        if (error instanceof Refusal)
          return { ok: false, error: error.message, ...(error.isOffline && { offline: true }) }
        console.error('exercise modules', error)
        return { ok: false, error: 'Kho bài tập chưa chạy được trên máy này. Thầy/cô thử lại sau.' }
      }),

    async pembraCommit(version) {
      try {
        await mkdir(folder, { recursive: true })
        await writeSafely(
          storedFile,
          JSON.stringify({ version, own: sha256(await readFile(ownPack)), at: Date.now() }),
        )
        return true
      } catch (error) {
        console.error('exercise modules', error)
        return false
      }
    },
  }
}
