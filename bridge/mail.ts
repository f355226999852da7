import { event, request } from './request'

export interface MailPerson {
  /** The code of the computer: the mailbox's address for the service. */
  mid: string
  name: string
  /** What people read and type; empty when there is none. */
  addr: string
}

export interface MailContact extends MailPerson {
  /** When letters last went to and fro, in milliseconds since 1970. */
  last: number
}

export type MailBoxName = 'in' | 'sent' | 'trash'

export interface MailEntry {
  id: string
  box: MailBoxName
  /** Where it was before the trash. */
  prev?: MailBoxName
  from: string
  fromAddr: string
  fromName: string
  to: MailPerson[]
  /** In milliseconds since 1970. */
  at: number
  subject: string
  snippet: string
  read: boolean
  star?: boolean
  atts: { name: string; size: number; file: string }[]
  /** None of the sender's known keys opens it. It is kept as it came, and tried again. */
  sealed?: boolean
  /** It isn't what its sender has written to this mailbox. */
  altered?: boolean
  /** Its key isn't that of the colleague whom the service names. */
  otherKey?: boolean
  /** Names of files that the service no longer had. */
  lost?: string[]
}

export interface MailBody {
  html: string
  font: string
}

/** A file on the disk, or one that the page holds. The text of a document gets the videos that it names. */
export type MailFile =
  | { path: string; name: string; size: number }
  | { name: string; size: number; data: Uint8Array | string; type?: string }

export interface MailSendRequest {
  /** Drawn for each letter: whoever gets it twice, since an answer was lost on its way, keeps one. */
  key: string
  to: string[]
  subject: string
  html: string
  font: string
  files: MailFile[]
  /** New keys that the user has agreed to. */
  trusted?: string[]
}

export interface MailFailure {
  ok: false
  /** Vietnamese, for the user. */
  error: string
  offline?: boolean
}

export type MailSent =
  /** `kept` is false when it has gone, but this computer couldn't store its copy. */
  | { ok: true; id: string; kept: boolean }
  /** Nothing has gone: these people have other keys than before. */
  | (MailFailure & { newKeys?: (MailPerson & { pub: string })[] })

export interface MailOwner extends MailPerson {
  ready: boolean
  /** Empty when all is well. */
  error: string
  offline: boolean
  /** The system keeps the mailbox's key to itself just now. */
  locked: boolean
  /** The service has a mailbox for this computer that another key opens. */
  taken: boolean
}

export interface MailProgress {
  file: string
  /** Pieces done, of all. */
  i: number
  n: number
  /** While receiving. */
  down?: boolean
}

/** Letters between colleagues; only the receiver's computer can read them. */
export const mail = {
  me: request<[], MailOwner>('mail:me'),
  setName: request<[name: string], { ok: true } | MailFailure>('mail:name'),
  account: request<
    [account: { name: string; addr: string }],
    { ok: true; name: string; addr: string } | MailFailure
  >('mail:account'),
  /** That mailbox is this user's: from now on it belongs to the key that is here. */
  claim: request<[], { ok: true } | MailFailure>('mail:claim'),
  /** Gives up a key that can't be read, and makes a new one. */
  renewKey: request<[], boolean>('mail:renew-key'),
  /** With `error` nobody could be asked, so an empty list says nothing. */
  find: request<[query: string], { found: MailPerson[]; error?: string }>('mail:find'),
  who: request<[mids: string[]], { ok: true; who: (MailPerson & { pub: string })[] } | MailFailure>(
    'mail:who',
  ),
  contacts: request<[], MailContact[]>('mail:contacts'),
  pick: request<[], { path: string; name: string; size: number }[]>('mail:pick'),
  send: request<[letter: MailSendRequest], MailSent>('mail:send'),
  /** The letter on its way isn't to go; false when the service may have it already. */
  stop: request<[], boolean>('mail:stop'),
  sync: request<
    [],
    { ok: true; got: number; unread: number; errors?: string[] } | (MailFailure & { got: number })
  >('mail:sync'),
  /** Every `MailEntry` as JSON: as records, thousands take the bridge many times as long. */
  list: request<[], Uint8Array<ArrayBuffer>>('mail:list'),
  get: request<[id: string], MailBody>('mail:get'),
  mark: request<[id: string, patch: Partial<Pick<MailEntry, 'read' | 'star' | 'box'>>], boolean>('mail:mark'),
  /** Into the trash, and out of it for good. */
  del: request<[id: string], boolean>('mail:delete'),
  attOpen: request<[id: string, index: number], boolean>('mail:open-file'),
  attSave: request<[id: string, index: number], string | null>('mail:save-file'),
  attData: request<[id: string, index: number], Uint8Array<ArrayBuffer> | null>('mail:read-file'),
  onProgress: event<MailProgress>('mail:progress'),
}
