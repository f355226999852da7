import {
  createCipheriv,
  createDecipheriv,
  createPrivateKey,
  createPublicKey,
  diffieHellman,
  hkdfSync,
  randomBytes,
} from 'node:crypto'
import { setImmediate } from 'node:timers/promises'
import type { MailPerson } from '../../bridge/mail'
import { fields, list, number, or, type Read, text } from '../../ui/common/readValue'
import type { MailDeviceKey } from './keys'

/** What a letter says, as it travels in its envelope. */
export interface MailMeta {
  v: 1
  subject: string
  html: string
  font: string
  fromName: string
  fromAddr: string
  to: MailPerson[]
  /** Programs before this one say no `hash`. */
  atts: { name: string; size: number; type: string; hash: string }[]
  /** The same each time that the letter is sent. */
  key: string
}

const person = fields<MailPerson>({ mid: text(14), name: or(text(60), ''), addr: or(text(), '') })

/** It was written on another computer, by whatever program. */
export const readMeta: Read<Omit<MailMeta, 'v'>> = fields({
  subject: or(text(200), ''),
  html: or(text(8 * 2 ** 20), ''),
  font: or(text(60), ''),
  fromName: or(text(60), ''),
  fromAddr: or(text(), ''),
  to: or(list(person), []),
  atts: or(
    list(
      fields({ name: or(text(1000), ''), size: or(number, 0), type: or(text(), ''), hash: or(text(44), '') }),
    ),
    [],
  ),
  key: or(text(), ''),
})

/** A letter as the service hands it over. */
export interface Envelope {
  fromPub: string
  wrap: string
  body: string
}

/** What is kept of a letter that no key opens yet, beside its files as they came. */
export interface KeptEnvelope extends Envelope {
  files: string[]
}

export const readKept = fields<KeptEnvelope>({
  fromPub: text(44),
  wrap: text(),
  body: text(16 * 2 ** 20),
  files: list(text()),
})

/** The scheme and its version. Who changes it opens no older letter. */
const LABEL = 'tsl-mail-v1'
const [SALT, IV, TAG] = [16, 12, 16]
/** What stands before the 32 bytes of an X25519 key to make it a SubjectPublicKeyInfo. */
const SPKI_HEAD = Buffer.from('302a300506032b656e032100', 'hex')

export const newMessageKey = (): Buffer => randomBytes(32)

/** So much at once, that nobody else in the program waits for a long file. */
const PART = 1024 * 1024

async function inParts(bytes: Uint8Array, work: (part: Uint8Array) => Buffer): Promise<Buffer[]> {
  const done: Buffer[] = []
  for (let at = 0; at < bytes.length; at += PART) {
    if (at) await setImmediate()
    done.push(work(bytes.subarray(at, at + PART)))
  }
  return done
}

/** AES-256-GCM: the random IV, the tag, and the text. */
export async function gcmEnc(key: Uint8Array, bytes: Uint8Array): Promise<Buffer> {
  const iv = randomBytes(IV)
  const cipher = createCipheriv('aes-256-gcm', key, iv)
  const sealed = await inParts(bytes, (part) => cipher.update(part))
  cipher.final()
  return Buffer.concat([iv, cipher.getAuthTag(), ...sealed])
}

/** Throws when the key is another one or a bit has changed. */
export async function gcmDec(key: Uint8Array, blob: Uint8Array): Promise<Buffer> {
  const decipher = createDecipheriv('aes-256-gcm', key, blob.subarray(0, IV), { authTagLength: TAG })
  decipher.setAuthTag(blob.subarray(IV, IV + TAG))
  const bytes = await inParts(blob.subarray(IV + TAG), (part) => decipher.update(part))
  decipher.final()
  return Buffer.concat(bytes)
}

/** The key that the two of them share, the same from either side. */
function kek(own: MailDeviceKey, peerPub: string, salt: Uint8Array): Buffer {
  const secret = diffieHellman({
    privateKey: createPrivateKey({ key: Buffer.from(own.priv, 'base64'), type: 'pkcs8', format: 'der' }),
    publicKey: createPublicKey({
      key: Buffer.concat([SPKI_HEAD, Buffer.from(peerPub, 'base64')]),
      type: 'spki',
      format: 'der',
    }),
  })
  return Buffer.from(hkdfSync('sha256', secret, salt, LABEL, 32))
}

/** The message's key, which only the holder of `peerPub` can take out. */
export async function wrapFor(own: MailDeviceKey, peerPub: string, messageKey: Uint8Array): Promise<string> {
  const salt = randomBytes(SALT)
  return Buffer.concat([salt, await gcmEnc(kek(own, peerPub, salt), messageKey)]).toString('base64')
}

export async function unwrap(own: MailDeviceKey, senderPub: string, wrap: string): Promise<Buffer> {
  const bytes = Buffer.from(wrap, 'base64')
  return gcmDec(kek(own, senderPub, bytes.subarray(0, SALT)), bytes.subarray(SALT))
}
