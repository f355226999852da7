import { createHash } from 'node:crypto'
import { readFile, stat } from 'node:fs/promises'
import type { MailFile, MailProgress, MailSendRequest, MailSent } from '../../bridge/mail'
import { fmtMid } from '../../ui/common/machineCode'
import { number, or, text } from '../../ui/common/readValue'
import { withVideos } from '../../ui/common/videoText'
import type { VideoStore } from '../videos'
import { contact, isFailure, type Listed, type MailAccount, type MailServices } from './account'
import { gcmEnc, type MailMeta, newMessageKey, wrapFor } from './envelope'
import { fileHash } from './opening'
import { patiently } from './patiently'
import type { MailIndex, StoredEntry } from './store'
import { safeName, snippet } from './texts'

const CHUNK = 2 * 1024 * 1024
const MOST = 20 * 1024 * 1024
const TOO_LARGE = { ok: false, error: 'File đính kèm vượt quá 20 MB.' } as const

interface Loaded {
  name: string
  type: string
  bytes: Uint8Array
}

export interface SendServices extends MailServices {
  account: MailAccount
  videos: Pick<VideoStore, 'read'>
  onProgress(progress: MailProgress): void
}

/** How far a letter has come, and whether it is still wanted. */
export interface LetterWay {
  isStopped: boolean
  /** The service may have it, whatever it answers. */
  isHandedOver: boolean
}

const STOPPED = { ok: false, error: 'Đã dừng gửi thư.' } as const

/** Null when they are too large together; nothing more is read then. */
async function load(files: readonly MailFile[], videos: SendServices['videos']): Promise<Loaded[] | null> {
  const loaded: Loaded[] = []
  let size = 0
  for (const file of files) {
    if ('path' in file) size += (await stat(file.path)).size
    if (size > MOST) return null
    const bytes = await bytesOf(file, videos)
    if (!('path' in file)) size += bytes.length
    if (size > MOST) return null
    loaded.push({ name: safeName(file.name), type: ('type' in file && file.type) || '', bytes })
  }
  return loaded
}

async function bytesOf(file: MailFile, videos: SendServices['videos']): Promise<Uint8Array> {
  if ('path' in file) return readFile(file.path)
  if (typeof file.data !== 'string') return file.data
  const parts: Buffer[] = []
  let size = 0
  for await (const part of withVideos(file.data, videos.read)) {
    parts.push(Buffer.from(part))
    size += part.length
    if (size > MOST) break
  }
  return Buffer.concat(parts)
}

/** The same letter sent once more has the same key; a word changed, and it is another letter. */
function letterKey({ key, subject, html, font }: MailSendRequest, files: readonly Loaded[]): string {
  const hash = createHash('sha256').update(JSON.stringify([key, subject, html, font]))
  for (const { name, bytes } of files) hash.update(`\0${name}\0`).update(bytes)
  return hash.digest('hex').slice(0, 32)
}

/** Who gets the letter, with their keys; one that isn't the known one has to be trusted first. */
async function receivers(
  account: MailAccount,
  { contacts }: MailIndex,
  mids: readonly string[],
  trusted: readonly string[] = [],
): Promise<Listed[] | Exclude<MailSent, { ok: true }>> {
  const reply = await account.who(mids)
  if (isFailure(reply)) return reply
  const people = mids.map((mid) => reply.who.find((person) => person.mid === mid && person.pub))
  if (!people.every((person) => person !== undefined))
    return { ok: false, error: 'Có người nhận chưa mở Hộp thư Tesselo Editor.' }
  const newKeys = people.filter(({ mid, pub }) => contacts[mid].pub !== pub && !trusted.includes(pub))
  if (newKeys.length)
    return {
      ok: false,
      error: 'Có người nhận đã đổi khóa hộp thư.',
      newKeys: newKeys.map((person) => ({ ...asPerson(person), pub: person.pub })),
    }
  for (const { mid, pub } of people) agreeTo(contacts[mid], pub)
  return people
}

/** The key that was known until now still opens letters that are under way. */
function agreeTo(known: MailIndex['contacts'][string], pub: string): void {
  if (known.pub === pub) return
  known.olds = [known.pub, ...(known.olds ?? [])].filter(Boolean).slice(0, MOST_OLD_KEYS)
  known.pub = pub
}

const MOST_OLD_KEYS = 5

const asPerson = ({ mid, name, addr }: Listed) => ({ mid, name, addr })

/** Encrypts a letter and hands it to the service. */
export async function sendLetter(
  services: SendServices,
  request: MailSendRequest,
  way: LetterWay,
): Promise<MailSent> {
  const { keys, store, account, machineId } = services
  const mids = [...new Set(request.to.map(fmtMid).filter(Boolean))]
  if (!mids.length) return { ok: false, error: 'Chưa có người nhận (nhập mã máy, ví dụ ABCD-EFGH-JKLM).' }
  const ready = await account.registered()
  if (isFailure(ready)) return ready
  const files = await load(request.files, services.videos)
  if (!files) return TOO_LARGE

  const key = letterKey(request, files)
  const index = await store.idx()
  // The program ended before it could say so.
  const before = index.msgs.find(
    (entry) =>
      entry.id.startsWith('s-') &&
      entry.key === key &&
      mids.every((mid) => entry.to.some((to) => to.mid === mid)),
  )
  if (before) return { ok: true, id: before.id, kept: true }

  const people = await receivers(account, index, mids, request.trusted)
  if (!Array.isArray(people)) return people

  const own = await keys.load()
  const to = people.map(asPerson)
  const meta: MailMeta = {
    v: 1,
    subject: request.subject.slice(0, 200),
    html: request.html,
    font: request.font,
    fromName: index.me.name,
    fromAddr: index.me.addr,
    to,
    atts: files.map(({ name, type, bytes }) => ({ name, size: bytes.length, type, hash: fileHash(bytes) })),
    key,
  }
  const messageKey = newMessageKey()
  const atts: { uid: string; n: number }[] = []
  for (const { name, bytes } of files) {
    const sent = await upload(services, name, await gcmEnc(messageKey, bytes), way)
    if ('ok' in sent) return sent
    atts.push(sent)
  }
  const wraps: Record<string, string> = {}
  for (const { mid, pub } of people) wraps[mid] = await wrapFor(own, pub, messageKey)
  const body = await gcmEnc(messageKey, Buffer.from(JSON.stringify(meta)))
  if (way.isStopped) return STOPPED
  way.isHandedOver = true
  const accepted = await account.call('mail-send', {
    to: mids,
    wraps,
    body: body.toString('base64'),
    atts,
  })
  if (isFailure(accepted)) return accepted

  const id = `s-${or(text(), key)(accepted.id)}`
  const entry: StoredEntry = {
    id,
    box: 'sent',
    from: await machineId(),
    fromAddr: index.me.addr,
    fromName: index.me.name,
    to,
    at: or(number, Math.floor(Date.now() / 1000))(accepted.at) * 1000,
    subject: meta.subject,
    snippet: snippet(meta.html),
    read: true,
    atts: [],
    key,
  }
  try {
    for (const [k, { name, bytes }] of files.entries())
      entry.atts.push({ name, size: bytes.length, file: await store.addFile(id, k, name, bytes) })
    await store.add(entry, { html: meta.html, font: meta.font })
    for (const person of people) contact(index, person)
    await store.saveIdx()
    return { ok: true, id, kept: true }
  } catch (error) {
    // It has gone all the same: sent once more, it would come twice.
    console.error('mail', error)
    return { ok: true, id, kept: false }
  }
}

async function upload({ account, onProgress }: SendServices, name: string, blob: Buffer, way: LetterWay) {
  const n = Math.max(1, Math.ceil(blob.length / CHUNK))
  let uid = ''
  for (let i = 0; i < n; i++) {
    if (way.isStopped) return STOPPED
    const data = blob.toString('base64', i * CHUNK, (i + 1) * CHUNK)
    const reply = await patiently(() => account.call('mail-up', { uid, i, n, data }))
    if (isFailure(reply)) return reply
    uid = text()(reply.uid)
    onProgress({ file: name, i: i + 1, n })
  }
  return { uid, n }
}
