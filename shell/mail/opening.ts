import { createHash } from 'node:crypto'
import { type Envelope, gcmDec, type MailMeta, readMeta, unwrap } from './envelope'
import type { MailDeviceKey } from './keys'
import type { MailIndex, StoredEntry } from './store'

export interface Opened {
  messageKey: Buffer
  meta: Omit<MailMeta, 'v'>
  /** The sender's key that it was written with. */
  pub: string
}

/**
 * The keys that a sender had and has: who set his computer up anew has letters under way that only the old one opens,
 * and the service names the new one alone.
 */
export function keysOf({ contacts }: MailIndex, from: string, named = ''): string[] {
  const { pub = '', olds = [] } = contacts[from] ?? {}
  return [...new Set([named, pub, ...olds])].filter(Boolean)
}

/** "altered" when the envelope was written by one of these keys and what is in it wasn't. */
export async function openEnvelope(
  own: MailDeviceKey,
  { wrap, body }: Envelope,
  pubs: readonly string[],
): Promise<Opened | 'altered' | null> {
  for (const pub of pubs) {
    const messageKey = await unwrap(own, pub, wrap).catch(() => null)
    if (!messageKey) continue
    try {
      const content = await gcmDec(messageKey, Buffer.from(body, 'base64'))
      return { messageKey, pub, meta: readMeta(JSON.parse(content.toString())) }
    } catch {
      return 'altered'
    }
  }
  return null
}

export const fileHash = (bytes: Uint8Array): string => createHash('sha256').update(bytes).digest('base64')

/** Whether a file is the one that the sender has sealed; older programs name its size alone. */
export const isSealedFile = (bytes: Uint8Array, { size, hash }: MailMeta['atts'][number]): boolean =>
  bytes.length === size && (!hash || fileHash(bytes) === hash)

/**
 * Whether the service hands over what its sender has written to this mailbox: both share one key, so a letter of one's
 * own, handed back, opens too.
 */
export function isMeant(
  { meta }: Opened,
  { msgs }: MailIndex,
  { from, fromAddr, to, files }: { from: string; fromAddr: string; to: string; files: number },
): boolean {
  const isOwn = from !== to && msgs.some(({ id, key }) => id.startsWith('s-') && !!key && key === meta.key)
  const isToMe = !meta.to.length || meta.to.some(({ mid }) => mid === to)
  const isFromThem = !meta.fromAddr || !fromAddr || meta.fromAddr === fromAddr
  return !isOwn && isToMe && isFromThem && meta.atts.length === files
}

/** A known colleague's letter that another key than his has written. */
export const isOtherKey = ({ contacts }: MailIndex, { from, pub, id }: StoredEntry): boolean =>
  id.startsWith('r-') &&
  !!pub &&
  !!contacts[from]?.pub &&
  !keysOf({ contacts } as MailIndex, from).includes(pub)
