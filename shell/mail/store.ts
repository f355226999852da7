import { mkdir, readdir, readFile, rm, stat } from 'node:fs/promises'
import { join } from 'node:path'
import type { MailBody, MailEntry } from '../../bridge/mail'
import { isRecord } from '../../ui/common/stored'
import { layAside, removeSafely, writeSafely } from '../safeWrite'
import { type KeptEnvelope, readKept } from './envelope'
import { fileOf, safeName } from './texts'

export interface MailIndex {
  me: {
    name: string
    /** The service has taken a registration. */
    reg: boolean
    /** The key that it took: letters are written for it. */
    pub: string
    addr: string
    /** Of which computer. */
    mid?: string
    /** When it did so last, in milliseconds since 1970. */
    checked: number
  }
  contacts: Record<string, { name: string; pub: string; addr: string; last: number; olds?: string[] }>
  /** Newest first. */
  msgs: StoredEntry[]
  /** What was deleted for good lately: the service may still send it once more. */
  gone: string[]
}

/** `key` is the same for a letter that came twice, `pub` its sender's, and `tried` are those that don't open it. */
export type StoredEntry = MailEntry & { key?: string; pub?: string; tried?: string[] }

const MOST_GONE = 500

const emptyIndex = (contacts: MailIndex['contacts'], msgs: StoredEntry[]): MailIndex => ({
  me: { name: '', reg: false, pub: '', addr: '', checked: 0 },
  contacts,
  msgs,
  gone: [],
})

const isMissing = (error: unknown) => (error as NodeJS.ErrnoException).code === 'ENOENT'

/** The letters of this computer: a list, a file for each body, and a folder for the files of each. */
export function mailStore(userData: string) {
  const root = join(userData, 'mail')
  const listPath = join(root, 'index.json')
  /** Of the colleagues once more: without their keys a damaged list would let anybody pose as them. */
  const peoplePath = join(root, 'people.json')
  const bodyPath = (id: string) => join(root, 'msg', `${fileOf(id)}.json`)
  const folderOf = (id: string) => join(root, 'att', fileOf(id))
  let index: Promise<MailIndex> | undefined
  let stored = ''

  async function read(): Promise<MailIndex> {
    let text: string
    try {
      text = await readFile(listPath, 'utf8')
    } catch (error) {
      if (isMissing(error)) return emptyIndex(await people(), await gather())
      throw error
    }
    try {
      const { me, contacts, msgs, gone = [] } = JSON.parse(text)
      if (isRecord(me) && isRecord(contacts) && Array.isArray(msgs))
        return { me, contacts, msgs, gone } as unknown as MailIndex
    } catch {}
    await layAside(listPath)
    return emptyIndex(await people(), await gather())
  }

  async function people(): Promise<MailIndex['contacts']> {
    try {
      const contacts = JSON.parse(await readFile(peoplePath, 'utf8'))
      return isRecord(contacts) ? (contacts as MailIndex['contacts']) : {}
    } catch {
      return {}
    }
  }

  /** Each body has its letter's line of the list with it, so that a damaged list costs no letter. */
  async function gather(): Promise<StoredEntry[]> {
    const found: StoredEntry[] = []
    for (const name of await readdir(join(root, 'msg')).catch(() => [])) {
      try {
        const { entry } = JSON.parse(await readFile(join(root, 'msg', name), 'utf8'))
        if (entry?.id) found.push(entry)
      } catch {}
    }
    return found.sort((a, b) => b.at - a.at)
  }

  /** The list, always the same record: whoever changes it saves. */
  function idx(): Promise<MailIndex> {
    const reading = index ?? read()
    index = reading
    reading.catch(() => {
      if (index === reading) index = undefined
    })
    return reading
  }

  async function saveIdx(): Promise<void> {
    const now = await idx()
    await mkdir(root, { recursive: true })
    await writeSafely(listPath, JSON.stringify(now))
    const contacts = JSON.stringify(now.contacts)
    if (contacts !== stored) await writeSafely(peoplePath, contacts)
    stored = contacts
  }

  const writeBody = async (entry: StoredEntry, body: MailBody, kept?: KeptEnvelope): Promise<void> => {
    await mkdir(join(root, 'msg'), { recursive: true })
    await writeSafely(bodyPath(entry.id), JSON.stringify({ ...body, entry, kept }))
  }

  /** What came of a letter that couldn't be opened; null for all others. */
  const readEnvelope = async (id: string): Promise<KeptEnvelope | null> => {
    try {
      return readKept(JSON.parse(await readFile(bodyPath(id), 'utf8')).kept)
    } catch {
      return null
    }
  }

  const readBody = async (id: string): Promise<MailBody | null> => {
    try {
      const { html, font } = JSON.parse(await readFile(bodyPath(id), 'utf8'))
      return { html: String(html), font: String(font ?? '') }
    } catch {
      return null
    }
  }

  return {
    idx,
    saveIdx,
    readBody,

    /** Puts a letter at the head of the list; its files are there already. The caller saves the list. */
    async add(entry: StoredEntry, body: MailBody, kept?: KeptEnvelope): Promise<void> {
      await writeBody(entry, body, kept)
      const { msgs } = await idx()
      msgs.unshift(entry)
    },

    readEnvelope,
    keptFile: (id: string, file: string): Promise<Buffer> => readFile(join(folderOf(id), safeName(file))),

    /** A letter that was opened later takes the place of its envelope. */
    async unseal(
      entry: StoredEntry,
      opened: StoredEntry,
      body: MailBody,
      { files }: KeptEnvelope,
    ): Promise<void> {
      await writeBody(opened, body)
      const { msgs } = await idx()
      msgs[msgs.indexOf(entry)] = opened
      await saveIdx()
      for (const file of files)
        await removeSafely(join(folderOf(entry.id), safeName(file))).catch(console.error)
    },

    /** Stores one file of a letter and answers its name in the letter's folder. */
    async addFile(id: string, k: number, name: string, bytes: Uint8Array): Promise<string> {
      const file = `${k}-${safeName(name)}`
      await mkdir(folderOf(id), { recursive: true })
      await writeSafely(join(folderOf(id), file), bytes)
      return file
    },

    async change(entry: StoredEntry, patch: Partial<StoredEntry>): Promise<void> {
      Object.assign(entry, patch)
      await saveIdx()
      const body = await readBody(entry.id)
      if (body) await writeBody(entry, body, (await readEnvelope(entry.id)) ?? undefined)
    },

    async remove(entry: StoredEntry): Promise<void> {
      const now = await idx()
      now.msgs = now.msgs.filter((other) => other !== entry)
      if (entry.id.startsWith('r-'))
        now.gone = [entry.id, ...(entry.key ? [entry.key] : []), ...now.gone].slice(0, MOST_GONE)
      await saveIdx()
      await removeSafely(bodyPath(entry.id)).catch(console.error)
      await rm(folderOf(entry.id), { recursive: true, force: true }).catch(console.error)
    },

    /** Where a file of a letter lies, and how large it is; null when it's gone. */
    async attPath(id: string, k: number): Promise<{ path: string; name: string; size: number } | null> {
      const { msgs } = await idx()
      const file = msgs.find((entry) => entry.id === id)?.atts[k]
      if (!file) return null
      const path = join(folderOf(id), file.file)
      const found = await stat(path).catch(() => null)
      return found && { path, name: file.name, size: found.size }
    },
  }
}

export type MailStore = ReturnType<typeof mailStore>
