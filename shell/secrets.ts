import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto'
import { mkdir, readFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { askWindows } from './host/askWindows'
import { run } from './host/run'
import { layAside, writeSafely } from './safeWrite'

/** One stored secret: `e` tells whether `v` is encrypted by the system's own protection, or only base64. */
export interface SealedSecret {
  e: boolean
  v: string
}

/** The secret is there, but the system doesn't hand it out just now: whoever needs it tries again and replaces nothing. */
export class LockedSecret extends Error {
  override message =
    'Máy tính đang khóa nơi giữ mật khẩu nên phần mềm chưa đọc được khóa. Thầy/cô mở khóa, hoặc đăng nhập lại vào máy, rồi thử lại.'
}

/** The system's per-user encryption. */
export interface Protection {
  /** Null where the system has none. */
  encrypt(secret: Buffer): Promise<Buffer | null>
  /** Null when it can never be opened again; throws a `LockedSecret` when it may be later. */
  decrypt(sealed: Buffer): Promise<Buffer | null>
}

const windowsProtection = (): Protection => {
  const call = async (is: 'protect' | 'unprotect', bytes: Buffer) => {
    const done = await askWindows({ is, bytes: bytes.toString('base64') }).catch(() => null)
    return done === null ? null : Buffer.from(done, 'base64')
  }
  return {
    encrypt: (secret) => call('protect', secret),
    async decrypt(sealed) {
      const secret = await call('unprotect', sealed)
      // Windows gives the same answer for a damaged secret and for one whose user has another password just now.
      if (!secret) throw new LockedSecret()
      return secret
    },
  }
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
      const key = item(sealed.subarray(0, 8))
      const { code, output } = await run('secret-tool', ['lookup', ...key])
      if (code !== 0) {
        // A locked keyring still tells what lies in it.
        const search = await run('secret-tool', ['search', ...key])
        if (search.code === 0 && !search.output) return null
        throw new LockedSecret()
      }
      const decipher = createDecipheriv('aes-256-gcm', Buffer.from(output, 'base64'), sealed.subarray(8, 20))
      decipher.setAuthTag(sealed.subarray(20, 36))
      return Buffer.concat([decipher.update(sealed.subarray(36)), decipher.final()])
    },
  }
}

export const systemProtection = (): Protection =>
  process.platform === 'win32' ? windowsProtection() : keyringProtection()

export async function seal(protection: Protection, secret: string): Promise<SealedSecret> {
  const plain = Buffer.from(secret)
  const encrypted = await protection.encrypt(plain)
  return { e: encrypted !== null, v: (encrypted ?? plain).toString('base64') }
}

/** Null when the secret can never be read again; throws a `LockedSecret` when it may be later. */
export async function unseal(protection: Protection, { e, v }: SealedSecret): Promise<string | null> {
  const bytes = Buffer.from(v, 'base64')
  if (!e) return bytes.toString()
  try {
    return (await protection.decrypt(bytes))?.toString() ?? null
  } catch (error) {
    if (error instanceof LockedSecret) throw error
    return null
  }
}

/** The record in a file of secrets; null where there is none. One that is damaged is laid aside, never written over. */
export async function readSealed<Sealed extends object>(path: string): Promise<Sealed | null> {
  let text: string
  try {
    text = await readFile(path, 'utf8')
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null
    throw new LockedSecret()
  }
  try {
    const read = JSON.parse(text)
    if (typeof read === 'object' && read && !Array.isArray(read)) return read
  } catch {}
  await layAside(path)
  return null
}

/** All that a page ever sees of a key. */
export const maskKey = (key: string | null | undefined): string => (key ? `••••${key.slice(-4)}` : '')

export interface SecretStore<Name extends string> {
  /** Null when there is none, or none that can ever be read again; throws a `LockedSecret` when it may be later. */
  get(name: Name): Promise<string | null>
  /** An empty secret removes the stored one. */
  set(name: Name, secret: string): Promise<void>
}

/** Named secrets in one small file that only the user may read. */
export function secretStore<Name extends string>(path: string, protection: Protection): SecretStore<Name> {
  type Stored = Partial<Record<Name, SealedSecret>>
  let stored: Promise<Stored> | undefined
  // Asking the system takes a while, and a key is needed at every call.
  const open = new Map<Name, Promise<string | null>>()

  const read = () => {
    const reading = stored ?? readSealed<Stored>(path).then((secrets): Stored => secrets ?? {})
    stored = reading
    reading.catch(() => {
      stored = undefined
    })
    return reading
  }

  async function unlock(name: Name): Promise<string | null> {
    const sealed = (await read())[name]
    return sealed ? unseal(protection, sealed) : null
  }

  return {
    get(name) {
      const known = open.get(name) ?? unlock(name)
      open.set(name, known)
      known.catch(() => {
        if (open.get(name) === known) open.delete(name)
      })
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
