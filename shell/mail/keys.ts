import { generateKeyPairSync, randomBytes } from 'node:crypto'
import { mkdir } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { fields, type Read, text } from '../../ui/common/readValue'
import { layAside, writeSafely } from '../safeWrite'
import { type Protection, readSealed, type SealedSecret, seal, unseal } from '../secrets'

/** What makes a computer the owner of its mailbox. It never leaves the shell. */
export interface MailDeviceKey {
  /** The service knows the owner by it. */
  tok: string
  /** X25519, PKCS#8 in base64. */
  priv: string
  /** X25519, the 32 bytes alone in base64. */
  pub: string
}

const readKey: Read<MailDeviceKey> = fields({ tok: text(64), priv: text(), pub: text(44) })

function newKey(): MailDeviceKey {
  const { publicKey, privateKey } = generateKeyPairSync('x25519')
  return {
    tok: randomBytes(32).toString('hex'),
    priv: privateKey.export({ type: 'pkcs8', format: 'der' }).toString('base64'),
    pub: publicKey.export({ type: 'spki', format: 'der' }).subarray(-32).toString('base64'),
  }
}

export interface DeviceKey {
  /** The stored key, a new one only where there is none. Throws a `LockedSecret` while it can't be read. */
  load(): Promise<MailDeviceKey>
  /** Lays the stored key aside for a new one. */
  renew(): Promise<void>
}

export function deviceKey(userData: string, protection: Protection): DeviceKey {
  const path = join(userData, 'mail-key.json')
  let loaded: Promise<MailDeviceKey> | undefined

  async function read(): Promise<MailDeviceKey | null> {
    const sealed = await readSealed<SealedSecret>(path)
    if (!sealed) return null
    const secret = await unseal(protection, sealed)
    try {
      return readKey(JSON.parse(secret ?? ''))
    } catch {
      await layAside(path)
      return null
    }
  }

  /** Nobody writes to a key before it is stored: letters for a lost one stay closed for ever. */
  async function create(): Promise<MailDeviceKey> {
    const key = newKey()
    await mkdir(dirname(path), { recursive: true })
    await writeSafely(path, JSON.stringify(await seal(protection, JSON.stringify(key))), 0o600)
    return key
  }

  return {
    load() {
      const loading = loaded ?? read().then((key) => key ?? create())
      loaded = loading
      loading.catch(() => {
        if (loaded === loading) loaded = undefined
      })
      return loading
    },
    async renew() {
      await layAside(path)
      loaded = undefined
    },
  }
}
