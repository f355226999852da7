import { fromBase64, toBase64 } from '../../common/bytes'

/** What was encrypted, as stores and backup files hold it. */
export interface EncryptedBlob {
  iv: string
  ct: string
}

const IV_LENGTH = 12
const KEY_USES: KeyUsage[] = ['encrypt', 'decrypt']

export const randomBytes = (length: number): Uint8Array<ArrayBuffer> =>
  crypto.getRandomValues(new Uint8Array(length))

export async function encryptBlob(key: CryptoKey, bytes: BufferSource): Promise<EncryptedBlob> {
  const iv = randomBytes(IV_LENGTH)
  const ct = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, bytes)
  return { iv: toBase64(iv), ct: toBase64(new Uint8Array(ct)) }
}

/** Throws when the key is another one or a byte was changed. */
export async function decryptBlob(
  key: CryptoKey,
  { iv, ct }: EncryptedBlob,
): Promise<Uint8Array<ArrayBuffer>> {
  const algorithm = { name: 'AES-GCM', iv: fromBase64(iv) }
  return new Uint8Array(await crypto.subtle.decrypt(algorithm, key, fromBase64(ct)))
}

export const importDataKey = (raw: BufferSource): Promise<CryptoKey> =>
  crypto.subtle.importKey('raw', raw, 'AES-GCM', false, KEY_USES)

/** Slow on purpose: whoever guesses passwords pays it for each of them. */
export async function deriveVaultKey(secret: string, salt: string, iterations: number): Promise<CryptoKey> {
  const typed = new TextEncoder().encode(secret.normalize('NFC'))
  const base = await crypto.subtle.importKey('raw', typed, 'PBKDF2', false, ['deriveKey'])
  const how = { name: 'PBKDF2', hash: 'SHA-256', salt: fromBase64(salt), iterations }
  return crypto.subtle.deriveKey(how, base, { name: 'AES-GCM', length: 256 }, false, KEY_USES)
}

/** Without letters and digits that look alike. */
const CODE_SIGNS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'

/** Six groups of four, which open the books when the password is forgotten. */
export const makeRecoveryCode = (): string =>
  Array.from(randomBytes(24), (byte) => CODE_SIGNS[byte % 32])
    .join('')
    .replace(/(.{4})(?=.)/g, '$1-')

export const normaliseRecoveryCode = (typed: string): string => typed.toUpperCase().replace(/[^A-Z0-9]/g, '')
