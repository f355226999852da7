import type { MailFailure, MailProgress } from '../../bridge/mail'
import { fields, list, number, or, text } from '../../ui/common/readValue'
import { fileAdvice } from '../fileAdvice'
import { contact, isFailure, type MailAccount, type MailServices } from './account'
import { gcmDec, type MailMeta, readMeta, unwrap } from './envelope'
import type { MailDeviceKey } from './keys'
import { patiently } from './patiently'
import type { StoredEntry } from './store'
import { snippet } from './texts'

const MOST_ROUNDS = 10
/** Pieces of a file: 20 MB and its seal. */
const MOST_PIECES = 11
/** In base64, 2 MB. */
const LONGEST_PIECE = 3 * 2 ** 20
/** Whatever somebody sends, no letter fills the disk. */
const MOST_BYTES = 25 * 2 ** 20
/** So often a letter waits for a file that the service doesn't give, each time twice as long. */
const MOST_TRIES = 5
const FIRST_WAIT_MS = 60_000

const readItem = fields({
  id: text(),
  /** Of this delivery; by it the service hears that the letter is stored. */
  bid: text(),
  from: or(text(14), ''),
  fromName: or(text(60), ''),
  fromAddr: or(text(), ''),
  fromPub: or(text(44), ''),
  wrap: or(text(), ''),
  body: or(text(16 * 2 ** 20), ''),
  atts: or(list(fields({ aid: text() })), []),
  at: or(number, Date.now() / 1000),
})
type Item = ReturnType<typeof readItem>

/** Without a network every other letter would fail in the same way. */
class Offline extends Error {
  constructor(readonly reply: MailFailure) {
    super(reply.error)
  }
}

/** This one file can't be had now. */
class NotGiven extends Error {}

const notStored = (error: unknown): MailFailure => ({
  ok: false,
  error: fileAdvice(error, 'Chưa cất được thư vào máy.'),
})

type Opened = { messageKey: Buffer; meta: Omit<MailMeta, 'v'> }

/** Null when it was written for another key, or damaged: no later try would open it. */
async function open(key: MailDeviceKey, { fromPub, wrap, body }: Item): Promise<Opened | null> {
  try {
    const messageKey = await unwrap(key, fromPub, wrap)
    const text = await gcmDec(messageKey, Buffer.from(body, 'base64'))
    return { messageKey, meta: readMeta(JSON.parse(text.toString())) }
  } catch {
    return null
  }
}

export type Synced =
  { ok: true; got: number; unread: number; errors?: string[] } | (MailFailure & { got: number })

export interface SyncServices extends MailServices {
  account: MailAccount
  onProgress(progress: MailProgress): void
}

/** Fetches letters. Each is acknowledged once it's stored, and the service then deletes its copy. */
export function mailSync({ keys, store, account, onProgress }: SyncServices): () => Promise<Synced> {
  /** Letters that wait for a file, by their ids, and the pieces that have come. */
  const waiting = new Map<string, { tries: number; until: number }>()
  const pieces = new Map<string, Buffer[]>()

  async function fetchFile(aid: string, name: string): Promise<Buffer> {
    const come = pieces.get(aid) ?? []
    pieces.set(aid, come)
    for (let n = Number.POSITIVE_INFINITY; come.length < n; ) {
      const reply = await patiently(() => account.call('mail-att', { aid, i: come.length }))
      if (isFailure(reply)) {
        if (reply.offline) throw new Offline(reply)
        throw new NotGiven(reply.error)
      }
      n = or(number, 0)(reply.n)
      if (!(n >= 1 && n <= MOST_PIECES)) throw new NotGiven('tải tệp lỗi')
      come.push(Buffer.from(or(text(LONGEST_PIECE), '')(reply.data), 'base64'))
      onProgress({ file: name, i: come.length, n, down: true })
    }
    pieces.delete(aid)
    return Buffer.concat(come)
  }

  /** Stores one letter with its files. */
  async function take(item: Item, opened: Opened | null, withoutMissing: boolean): Promise<void> {
    const id = `r-${item.id}`
    const entry: StoredEntry = {
      id,
      box: 'in',
      from: item.from,
      // Anybody could write another one into the letter itself.
      fromAddr: item.fromAddr,
      fromName: item.fromName,
      to: [],
      at: item.at * 1000,
      subject: '',
      snippet: '',
      read: false,
      atts: [],
    }
    if (!opened) {
      await store.add({ ...entry, sealed: true }, { html: '', font: '' })
      return
    }
    const { messageKey, meta } = opened
    const lost: string[] = []
    let size = 0
    for (const [k, { aid }] of item.atts.entries()) {
      const name = meta.atts[k]?.name || `tep-${k + 1}`
      if (size > MOST_BYTES) {
        lost.push(name)
        continue
      }
      try {
        const sealed = await fetchFile(aid, name)
        let bytes: Buffer
        try {
          bytes = await gcmDec(messageKey, sealed)
        } catch {
          throw new NotGiven('tải tệp lỗi')
        }
        size += bytes.length
        entry.atts.push({ name, size: bytes.length, file: await store.addFile(id, k, name, bytes) })
      } catch (error) {
        if (!(error instanceof NotGiven && withoutMissing)) throw error
        lost.push(name)
      }
    }
    const index = await store.idx()
    if (item.from)
      contact(index, { mid: item.from, name: item.fromName, addr: item.fromAddr, pub: item.fromPub })
    const { subject, to, html, font } = meta
    await store.add(
      {
        ...entry,
        fromName: item.fromName || meta.fromName,
        to,
        subject,
        snippet: snippet(html),
        key: meta.key,
        ...(lost.length && { lost }),
      },
      { html, font },
    )
  }

  async function isStored(item: Item, opened: Opened | null): Promise<boolean> {
    const { msgs, gone } = await store.idx()
    const id = `r-${item.id}`
    // Without an answer the sender's program sends a letter once more, which then has another id.
    const key = opened?.meta.key
    return (
      gone.includes(id) ||
      (!!key && gone.includes(key)) ||
      msgs.some(
        (entry) =>
          entry.id === id ||
          (!!key && entry.key === key && entry.from === item.from && entry.id.startsWith('r-')),
      )
    )
  }

  /** Stores a letter that isn't known yet; one whose file can't be had now comes later. */
  async function receive(
    item: Item,
    key: MailDeviceKey,
    errors: string[],
  ): Promise<'new' | 'known' | 'later'> {
    const wait = waiting.get(item.id)
    if (wait && wait.until > Date.now()) return 'later'
    try {
      const opened = await open(key, item)
      const isKnown = await isStored(item, opened)
      if (!isKnown) await take(item, opened, (wait?.tries ?? 0) >= MOST_TRIES)
      waiting.delete(item.id)
      return isKnown ? 'known' : 'new'
    } catch (error) {
      if (!(error instanceof NotGiven)) throw error
      const tries = (wait?.tries ?? 0) + 1
      waiting.set(item.id, { tries, until: Date.now() + FIRST_WAIT_MS * 2 ** (tries - 1) })
      errors.push(error.message)
      return 'later'
    }
  }

  async function doSync(): Promise<Synced> {
    let got = 0
    const errors: string[] = []
    const ready = await account.registered()
    if (isFailure(ready)) return { ...ready, got }
    const key = await keys.load()
    const index = await store.idx()

    for (let round = 0; round < MOST_ROUNDS; round++) {
      const reply = await account.call('mail-list')
      if (isFailure(reply)) return { ...reply, got }
      const name = or(text(60), '')(reply.name)
      if (name) index.me.name = name
      const items = or(list(readItem), [])(reply.items)
      const stored: string[] = []
      let broken: MailFailure | undefined
      for (const item of items) {
        try {
          const came = await receive(item, key, errors)
          if (came === 'new') got++
          if (came !== 'later') stored.push(item.bid)
        } catch (error) {
          // No other letter would fare better without a network, or on a full disk.
          broken = error instanceof Offline ? error.reply : notStored(error)
          break
        }
      }
      // What isn't on the disk stays with the service.
      try {
        await store.saveIdx()
      } catch (error) {
        return { ...notStored(error), got }
      }
      if (stored.length) await account.call('mail-ack', { bids: stored })
      if (broken) return { ...broken, got }
      if (!reply.more || !stored.length) break
    }
    const unread = index.msgs.filter((entry) => entry.box === 'in' && !entry.read).length
    return { ok: true, got, unread, ...(errors.length && { errors: errors.slice(0, 3) }) }
  }

  let running: Promise<Synced> | undefined
  return () => {
    running ??= doSync().finally(() => {
      running = undefined
    })
    return running
  }
}
