import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto'
import { mkdir } from 'node:fs/promises'
import { dirname } from 'node:path'
import { readRecord } from './config'
import { powershell, run } from './host/run'
import { writeSafely } from './safeWrite'

/** One stored secret: `e` tells whether `v` is encrypted by the system's own protection, or only base64. */
export interface SealedSecret {
  e: boolean
  v: string
}

/** The system's per-user encryption; null stands for "not available". */
export interface Protection {
  encrypt(secret: Buffer): Promise<Buffer | null>
  decrypt(sealed: Buffer): Promise<Buffer | null>
}

const windowsProtection = (): Protection => {
  const call = async (method: 'Protect' | 'Unprotect', bytes: Buffer) => {
    const script = `
      Add-Type -AssemblyName System.Security
      $bytes = [Convert]::FromBase64String($json)
      $done = [Security.Cryptography.ProtectedData]::${method}($bytes, $null, 'CurrentUser')
      [Console]::Out.Write([Convert]::ToBase64String($done))`
    const { code, output } = await powershell(script, bytes.toString('base64'))
    return code === 0 && output ? Buffer.from(output, 'base64') : null
  }
  return { encrypt: (secret) => call('Protect', secret), decrypt: (sealed) => call('Unprotect', sealed) }
}

/**
 * The desktop's keyring keeps a key of its own for each secret, so that sealing a new one can never make
 * an old one unreadable. Sealed bytes: name of the key (8), iv (12), tag (16), text.
 */
const keyringProtection = (): Protection => {
  const item = (id: Buffer) => ['application', 'tesselo-editor', 'key', id.toString('hex')]
  return {
    async encrypt(secret) {
      const [id, key, iv] = [randomBytes(8), randomBytes(32), randomBytes(12)]
      const store = ['store', '--label=Tesselo Editor', ...item(id)]
      const { code } = await run('secret-tool', store, key.toString('base64'))
      if (code !== 0) return null
      const cipher = createCipheriv('aes-256-gcm', key, iv)
      const text = Buffer.concat([cipher.update(secret), cipher.final()])
      return Buffer.concat([id, iv, cipher.getAuthTag(), text])
    },
    async decrypt(sealed) {
      const { code, output } = await run('secret-tool', ['lookup', ...item(sealed.subarray(0, 8))])
      if (code !== 0) return null
      const decipher = createDecipheriv('aes-256-gcm', Buffer.from(output, 'base64'), sealed.subarray(8, 20))
      decipher.setAuthTag(sealed.subarray(20, 36))
      return Buffer.concat([decipher.update(sealed.subarray(36)), decipher.final()])
    },
  }
}

export const systemProtection = (): Protection =>
  process.platform === 'win32' ? windowsProtection() : keyringProtection()

async function seal(protection: Protection, secret: string): Promise<SealedSecret> {
  const plain = Buffer.from(secret)
  const encrypted = await protection.encrypt(plain)
  return { e: encrypted !== null, v: (encrypted ?? plain).toString('base64') }
}

/** Null when the secret can't be read any more: another user, another computer, a damaged file. */
async function unseal(protection: Protection, { e, v }: SealedSecret): Promise<string | null> {
  const bytes = Buffer.from(v, 'base64')
  if (!e) return bytes.toString()
  const plain = await protection.decrypt(bytes).catch(() => null)
  return plain?.toString() ?? null
}

/** All that a page ever sees of a key. */
export const maskKey = (key: string | null | undefined): string => (key ? `••••${key.slice(-4)}` : '')

export interface SecretStore<Name extends string> {
  get(name: Name): Promise<string | null>
  /** An empty secret removes the stored one. */
  set(name: Name, secret: string): Promise<void>
}

/** Named secrets in one small file that only the user may read. */
export function secretStore<Name extends string>(path: string, protection: Protection): SecretStore<Name> {
  let stored: Promise<Partial<Record<Name, SealedSecret>>> | undefined
  // Asking the system takes a while, and a key is needed at every call.
  const open = new Map<Name, Promise<string | null>>()

  const read = () => {
    stored ??= readRecord(path) as Promise<Partial<Record<Name, SealedSecret>>>
    return stored
  }

  return {
    get(name) {
      const known =
        open.get(name) ??
        read().then((secrets) => {
          const sealed = secrets[name]
          return sealed ? unseal(protection, sealed) : null
        })
      open.set(name, known)
      return known
    },
    async set(name, secret) {
      const secrets = await read()
      if (secret) secrets[name] = await seal(protection, secret)
      else delete secrets[name]
      open.set(name, Promise.resolve(secret || null))
      await mkdir(dirname(path), { recursive: true })
      await writeSafely(path, JSON.stringify(secrets), 0o600)
    },
  }
}
