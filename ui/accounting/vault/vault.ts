import type { DBSchema } from 'idb'
import { toBase64 } from '../../common/bytes'
import { openDatabase } from '../../common/database'
import { isRecord } from '../../common/stored'
import type { AcctVaultData, OpenForms } from '../books/types'
import { booksJson } from './booksJson'
import {
  decryptBlob,
  deriveVaultKey,
  type EncryptedBlob,
  encryptBlob,
  importDataKey,
  makeRecoveryCode,
  normaliseRecoveryCode,
  randomBytes,
} from './crypto'

/** How the key of the books is kept: once under the password, once under the recovery code. */
interface VaultMeta {
  v: 1
  salt: string
  iter: number
  saltRc: string
  created: string
  wrapPw: EncryptedBlob
  wrapRc: EncryptedBlob
  /** Nobody has said yet that the code was written down: whoever comes back with the password is given another. */
  isCodeNew?: boolean
}

interface VaultFailures {
  n: number
  /** Nothing is tried before. */
  until: number
}

const FORMAT = 'qor-ketoan-backup'

/** A backup is the stored records as they are: whoever finds the file can't read it. */
export interface AcctBackupFile {
  format: typeof FORMAT
  v: 1
  meta: VaultMeta
  data: EncryptedBlob
  at: string
}

/** Books that a backup took the place of. */
export interface ReplacedBooks extends AcctBackupFile {
  owner?: string
}

interface Records {
  meta: VaultMeta
  data: EncryptedBlob
  /** As it was before the last change. */
  prev: EncryptedBlob
  /** Vouchers that are being typed: no part of the books yet, nor of their backups. */
  forms: EncryptedBlob
  fails: VaultFailures
  /** With their own passwords; the newest last. */
  replaced: ReplacedBooks[]
  /** Whose books they are, to tell them apart while they are shut. */
  owner: string
}

interface VaultSchema extends DBSchema {
  records: { key: keyof Records; value: Records[keyof Records] }
}

const database = openDatabase<VaultSchema>('qor-ketoan', 1, {
  title: 'Sổ kế toán',
  upgrade(db) {
    db.createObjectStore('records')
  },
})

const read = <Key extends keyof Records>(key: Key): Promise<Records[Key] | undefined> =>
  database.transact(['records'], 'readonly', (transaction) =>
    transaction.objectStore('records').get(key),
  ) as Promise<Records[Key] | undefined>

/** All of them or none. */
const putRecords = (records: Partial<Records>): Promise<void> =>
  database.transact(['records'], 'readwrite', async (transaction) => {
    const store = transaction.objectStore('records')
    for (const [key, value] of Object.entries(records)) await store.put(value, key as keyof Records)
  })

const ITERATIONS = 600_000
const NO_FAILURES: VaultFailures = { n: 0, until: 0 }
/** Two slips of the finger cost nothing; then each wrong password costs twice as long as the one before. */
const FREE_TRIES = 2
const LONGEST_WAIT = 900

const waitAfter = (failures: number): number =>
  failures <= FREE_TRIES ? 0 : Math.min(LONGEST_WAIT, 5 * 2 ** (failures - FREE_TRIES - 1))

/** A password, or the recovery code in its place. */
export interface Secret {
  text: string
  isCode?: boolean
}

const keyOf = ({ text, isCode }: Secret, { salt, saltRc, iter }: VaultMeta): Promise<CryptoKey> =>
  isCode ? deriveVaultKey(normaliseRecoveryCode(text), saltRc, iter) : deriveVaultKey(text, salt, iter)

const unwrap = async (secret: Secret, meta: VaultMeta): Promise<Uint8Array<ArrayBuffer>> =>
  decryptBlob(await keyOf(secret, meta), secret.isCode ? meta.wrapRc : meta.wrapPw)

/** The raw bytes of the key are gone as soon as they have served. */
async function withRaw<Result>(raw: Uint8Array<ArrayBuffer>, use: () => Promise<Result>): Promise<Result> {
  try {
    return await use()
  } finally {
    raw.fill(0)
  }
}

/** A recovery code, and the key of the books under it. */
export interface NewCode {
  recovery: string
  kept: Pick<VaultMeta, 'saltRc' | 'wrapRc'>
}

async function newCode(raw: Uint8Array<ArrayBuffer>, iter: number): Promise<NewCode> {
  const recovery = makeRecoveryCode()
  const saltRc = toBase64(randomBytes(16))
  const wrapRc = await encryptBlob(await deriveVaultKey(normaliseRecoveryCode(recovery), saltRc, iter), raw)
  return { recovery, kept: { saltRc, wrapRc } }
}

const readContent = async <Content = AcctVaultData>(key: CryptoKey, blob: EncryptedBlob): Promise<Content> =>
  JSON.parse(new TextDecoder().decode(await decryptBlob(key, blob)))

/** Far more than any version took: a file that asks for more would keep the window busy for hours. */
const MOST_ITERATIONS = 20 * ITERATIONS

const isBlob = (value: unknown): value is EncryptedBlob =>
  isRecord(value) && typeof value.iv === 'string' && typeof value.ct === 'string'

function isBackup(file: unknown): file is AcctBackupFile {
  if (!isRecord(file) || file.format !== FORMAT || !isRecord(file.meta) || !isBlob(file.data)) return false
  const { salt, saltRc, iter, wrapPw, wrapRc } = file.meta
  const isReckonable = Number.isInteger(iter) && Number(iter) > 0 && Number(iter) <= MOST_ITERATIONS
  return (
    isReckonable &&
    [salt, saltRc].every((each) => typeof each === 'string') &&
    isBlob(wrapPw) &&
    isBlob(wrapRc)
  )
}

const ownerOf = ({ books }: AcctVaultData): string => books.map(({ company }) => company.name).join(', ')

/** The encrypted store of all books of this computer's user; an instance is the opened one. */
export class AcctVault {
  readonly #key: CryptoKey

  private constructor(key: CryptoKey) {
    this.#key = key
  }

  static async status(): Promise<'none' | 'locked'> {
    return (await read('meta')) ? 'locked' : 'none'
  }

  static async create(password: string, content: AcctVaultData): Promise<NewCode & { session: AcctVault }> {
    const raw = randomBytes(32)
    const salt = toBase64(randomBytes(16))
    return withRaw(raw, async () => {
      const code = await newCode(raw, ITERATIONS)
      const meta: VaultMeta = {
        v: 1,
        salt,
        iter: ITERATIONS,
        created: new Date().toISOString(),
        wrapPw: await encryptBlob(await deriveVaultKey(password, salt, ITERATIONS), raw),
        ...code.kept,
        isCodeNew: true,
      }
      const session = new AcctVault(await importDataKey(raw))
      await putRecords({
        meta,
        data: await session.encrypt(content),
        owner: ownerOf(content),
        fails: NO_FAILURES,
      })
      return { session, ...code }
    })
  }

  /** With another recovery code when nobody has said that the first one was written down: that may be so all the same. */
  static async unlock(
    secret: Secret,
  ): Promise<{ session: AcctVault; content: AcctVaultData; code?: NewCode }> {
    const meta = await read('meta')
    if (!meta) throw new Error('Chưa có dữ liệu kế toán')
    const { n, until } = (await read('fails')) ?? NO_FAILURES
    // A clock that was set back must not shut the owner out for longer than any wait takes.
    const left = Math.min(LONGEST_WAIT, Math.ceil((until - Date.now()) / 1000))
    if (left > 0) throw new Error(`Nhập sai nhiều lần. Thử lại sau ${left} giây.`)
    const raw = await unwrap(secret, meta).catch(async () => {
      const wait = waitAfter(n + 1)
      await putRecords({ fails: { n: n + 1, until: Date.now() + wait * 1000 } })
      if (secret.isCode) throw new Error('Mã khôi phục không đúng')
      throw new Error(`Mật khẩu không đúng${wait ? ` – chờ ${wait} giây rồi thử lại` : ''}`)
    })
    return withRaw(raw, async () => {
      const session = new AcctVault(await importDataKey(raw))
      await putRecords({ fails: NO_FAILURES })
      const code = meta.isCodeNew && !secret.isCode ? await newCode(raw, meta.iter) : undefined
      return { session, content: await session.load(), code }
    })
  }

  /** The recovery code was written down; only now it takes the place of an earlier one. */
  static async keepCode({ kept }: NewCode): Promise<void> {
    const meta = await read('meta')
    if (meta) await putRecords({ meta: { ...meta, ...kept, isCodeNew: false } })
  }

  /** The recovery code stays as it is. */
  static async changePassword(secret: Secret, password: string): Promise<void> {
    const meta = await read('meta')
    if (!meta) throw new Error('Chưa có dữ liệu')
    const raw = await unwrap(secret, meta).catch(() => {
      throw new Error(secret.isCode ? 'Mã khôi phục không đúng' : 'Mật khẩu hiện tại không đúng')
    })
    await withRaw(raw, async () => {
      const salt = toBase64(randomBytes(16))
      // Both keys take the same rounds, and the recovery code isn't here to be wrapped anew.
      const wrapPw = await encryptBlob(await deriveVaultKey(password, salt, meta.iter), raw)
      const isCodeNew = meta.isCodeNew && !secret.isCode
      await putRecords({ meta: { ...meta, salt, wrapPw, isCodeNew }, fails: NO_FAILURES })
    })
  }

  static async backup(): Promise<AcctBackupFile> {
    const [meta, data] = [await read('meta'), await read('data')]
    if (!meta || !data) throw new Error('Chưa có dữ liệu')
    return { format: FORMAT, v: 1, meta, data, at: new Date().toISOString() }
  }

  /**
   * By the file's password or its recovery code; answers which of them it was. The books that are here now stay as they
   * are, with their own password, among the replaced ones.
   */
  static async restore(file: unknown, typed: string): Promise<Secret> {
    if (!isBackup(file)) throw new Error('Không phải file sao lưu kế toán')
    const { meta, data } = file
    const opens = async (secret: Secret) => {
      const raw = await unwrap(secret, meta)
      const content = await readContent(await withRaw(raw, () => importDataKey(raw)), data)
      return { secret, owner: ownerOf(content) }
    }
    const { secret, owner } = await opens({ text: typed })
      .catch(() => opens({ text: typed, isCode: true }))
      .catch(() => {
        throw new Error('Mật khẩu (hoặc mã khôi phục) của file sao lưu không đúng')
      })
    const before = await AcctVault.backup().catch(() => null)
    const replaced = (await AcctVault.replaced()).filter(({ at }) => at !== file.at)
    if (before) replaced.push({ ...before, owner: await read('owner') })
    await putRecords({ meta, data, owner, replaced, fails: NO_FAILURES })
    return secret
  }

  /** Books that a restored backup took the place of. */
  static async replaced(): Promise<ReplacedBooks[]> {
    return (await read('replaced')) ?? []
  }

  encrypt(content: AcctVaultData): Promise<EncryptedBlob> {
    return encryptBlob(this.#key, booksJson(content))
  }

  async load(): Promise<AcctVaultData> {
    const records = [await read('data'), await read('prev')]
    for (const record of records)
      if (record) {
        const content = await readContent(this.#key, record).catch(() => null)
        if (content) return content
      }
    throw new Error('Dữ liệu bị hỏng – hãy khôi phục từ file sao lưu')
  }

  async saveForms(forms: OpenForms): Promise<void> {
    const json = new TextEncoder().encode(JSON.stringify(forms))
    await putRecords({ forms: await encryptBlob(this.#key, json) })
  }

  /** Those of books that a backup took the place of can't be read any more. */
  async loadForms(): Promise<OpenForms> {
    const record = await read('forms')
    return record ? readContent<OpenForms>(this.#key, record).catch(() => ({})) : {}
  }

  /** One at a time: the next one waits, so that the newest stays. */
  async save(content: AcctVaultData): Promise<void> {
    const data = await this.encrypt(content)
    await database.transact(['records'], 'readwrite', async (transaction) => {
      const store = transaction.objectStore('records')
      const prev = await store.get('data')
      if (prev) await store.put(prev, 'prev')
      await store.put(data, 'data')
      await store.put(ownerOf(content), 'owner')
    })
  }
}

/** From 0 to 4, to be shown while a password is chosen. */
export const strength = (password: string): number =>
  Number(password.length >= 8) +
  Number(password.length >= 12) +
  Number(/[a-z]/.test(password) && /[A-Z]/.test(password)) +
  Number(/\d/.test(password) && /[^A-Za-z0-9]/.test(password))
