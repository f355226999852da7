import { copyFile, readFile, stat, writeFile } from 'node:fs/promises'
import { basename, dirname, extname } from 'node:path'
import type { MailProgress, mail } from '../../bridge/mail'
import type { Handlers } from '../../bridge/request'
import { isOpenable } from '../../ui/common/openableFiles'
import { fileAdvice } from '../fileAdvice'
import { type Dialogs, tell } from '../host/dialogs'
import { LockedSecret, type Protection } from '../secrets'
import type { VideoStore } from '../videos'
import type { ExamCall } from '../webService'
import { mailAccount } from './account'
import { deviceKey } from './keys'
import { isOtherKey } from './opening'
import { type LetterWay, sendLetter } from './send'
import { mailStore, type StoredEntry } from './store'
import { mailSync } from './sync'

export interface MailOptions {
  userData: string
  protection: Protection
  examCall: ExamCall
  machineId(): Promise<string>
  dialogs: Dialogs
  openOutside(path: string): void
  videos: Pick<VideoStore, 'read'>
  onProgress(progress: MailProgress): void
}

const MOST_READ = 25 * 1024 * 1024

const UNREADABLE = { html: '<p><em>(Không đọc được nội dung thư)</em></p>', font: '' }

/** Nothing is read before the mailbox is first opened. */
export function mailHandlers(options: MailOptions): Handlers<typeof mail> {
  const { userData, dialogs, openOutside } = options
  const keys = deviceKey(userData, options.protection)
  const store = mailStore(userData)
  const account = mailAccount({ ...options, keys, store })
  const services = { ...options, keys, store, account }
  const sync = mailSync(services)
  /** Of the letter sent last. */
  let way: LetterWay = { isStopped: false, isHandedOver: false }

  const find = async (id: string) => (await store.idx()).msgs.find((entry) => entry.id === id)

  return {
    me: account.me,
    setName: (name) => orFailure(account.setName(name)),
    account: (typed) => orFailure(account.account(typed)),
    claim: () => orFailure(account.claim()),
    async renewKey() {
      await keys.renew()
      return (await orFailure(account.registered())).ok
    },
    find: (query) => account.find(query).catch((error) => ({ found: [], error: failureOf(error).error })),
    who: (mids) => orFailure(account.who(mids)),
    async contacts() {
      const { contacts } = await store.idx()
      return Object.entries(contacts)
        .map(([mid, { name, addr, last }]) => ({ mid, name, addr, last }))
        .sort((a, b) => b.last - a.last)
    },

    async pick() {
      const paths = await dialogs.openFiles({
        title: 'Chọn file đính kèm (tổng tối đa 20 MB)',
        filters: [],
        many: true,
      })
      return Promise.all(
        paths.map(async (path) => ({ path, name: basename(path), size: (await stat(path)).size })),
      )
    },

    send(letter) {
      way = { isStopped: false, isHandedOver: false }
      return orFailure(sendLetter(services, letter, way), 'Gửi thư lỗi: ')
    },
    async stop() {
      way.isStopped = !way.isHandedOver
      return way.isStopped
    },
    sync: () => sync().catch((error) => ({ ...failureOf(error), got: 0 })),

    async list() {
      const index = await store.idx()
      const told = (entry: StoredEntry) => (isOtherKey(index, entry) ? { ...entry, otherKey: true } : entry)
      return Buffer.from(JSON.stringify(index.msgs.map(told)))
    },
    get: async (id) => (await store.readBody(id)) ?? UNREADABLE,
    async mark(id, { read, star, box }) {
      const entry = await find(id)
      if (!entry) return false
      const patch = {
        ...(read !== undefined && { read }),
        ...(star !== undefined && { star }),
        ...(box && { box }),
      }
      await store.change(entry, patch)
      return true
    },
    async del(id) {
      const entry = await find(id)
      if (!entry) return false
      if (entry.box === 'trash') await store.remove(entry)
      else await store.change(entry, { prev: entry.box, box: 'trash' })
      return true
    },

    async attOpen(id, index) {
      const file = await store.attPath(id, index)
      if (!file || !isOpenable(file.path)) return false
      await markAsForeign(file.path)
      openOutside(file.path)
      return true
    },
    async attSave(id, index) {
      const file = await store.attPath(id, index)
      if (!file) return null
      const ending = extname(file.name).slice(1)
      const path = await dialogs.saveFile({
        place: 'Downloads',
        name: basename(file.path).replace(/^\d+-/, ''),
        filter: { name: ending.toUpperCase() || 'File', extensions: [ending] },
      })
      if (!path) return null
      try {
        await copyFile(file.path, path)
        await markAsForeign(path)
      } catch (error) {
        await tell(dialogs, 'Không lưu được file.', fileAdvice(error))
        return null
      }
      openOutside(dirname(path))
      return path
    },
    async attData(id, index) {
      const file = await store.attPath(id, index)
      return file && file.size <= MOST_READ ? readFile(file.path) : null
    },
  }
}

/** As browsers do for Windows: Office then doesn't offer to run what such a file brings along. Some drives can't keep it. */
async function markAsForeign(path: string): Promise<void> {
  if (process.platform !== 'win32') return
  await writeFile(`${path}:Zone.Identifier`, '[ZoneTransfer]\r\nZoneId=3\r\n').catch(console.error)
}

const failureOf = (error: unknown, before = '') => ({
  ok: false as const,
  error: error instanceof LockedSecret ? error.message : before + fileAdvice(error),
})

async function orFailure<Answer>(answer: Promise<Answer>, before?: string) {
  try {
    return await answer
  } catch (error) {
    console.error('mail', error)
    return failureOf(error, before)
  }
}
