import type { MailFailure, MailOwner, MailPerson } from '../../bridge/mail'
import type { ExamApiReply } from '../../bridge/webService'
import { fmtMid } from '../../ui/common/machineCode'
import { fields, list, or, text } from '../../ui/common/readValue'
import { LockedSecret } from '../secrets'
import type { ExamCall } from '../webService'
import type { DeviceKey } from './keys'
import type { MailIndex, MailStore } from './store'

export interface MailServices {
  examCall: ExamCall
  machineId(): Promise<string>
  keys: DeviceKey
  store: MailStore
}

export type Listed = MailPerson & { pub: string }

type Refused = MailFailure & { taken?: boolean }

const name = or(text(60), '')
const address = or(text(), '')
const readPerson = fields<MailPerson>({ mid: text(14), name, addr: address })
const readListed = fields<Listed>({ mid: text(14), name, addr: address, pub: or(text(44), '') })

export const isFailure = (reply: { ok: boolean }): reply is MailFailure => !reply.ok
const failed = ({ error = 'Máy chủ không nhận yêu cầu này.', offline }: ExamApiReply): MailFailure => ({
  ok: false,
  error,
  ...(offline && { offline }),
})

/** Who this computer is for the service, and who else is there. */
export function mailAccount({ examCall, machineId, keys, store }: MailServices) {
  /** A failed reply always has a text. */
  async function call(
    action: string,
    body: Record<string, unknown> = {},
  ): Promise<ExamApiReply | MailFailure> {
    const { tok } = await keys.load()
    const reply = await examCall(action, { ...body, mtok: tok })
    return reply.ok ? reply : failed(reply)
  }

  /**
   * Whether the service has somebody else's mailbox for this computer, one for none of these keys: two users of it have
   * one address. Without an answer theirs might be taken over.
   */
  async function otherOwner(own: readonly string[]): Promise<Refused | null> {
    const reply = await call('mail-who', { mids: [await machineId()] })
    if (isFailure(reply)) return reply.offline ? reply : null
    const there = or(list(readListed), [])(reply.who)
    const owner = there.find(({ pub }) => pub && !own.includes(pub))
    return owner
      ? {
          ok: false,
          taken: true,
          error: `Máy này đã có hộp thư của “${owner.name || owner.mid}”, mở từ người dùng khác của máy hoặc từ lần cài trước.`,
        }
      : null
  }

  async function register(wanted?: string, isClaimed = false): Promise<{ ok: true } | Refused> {
    const { pub } = await keys.load()
    const { me } = await store.idx()
    const refused = isClaimed ? null : await otherOwner([pub, me.pub])
    if (refused) return refused
    const reply = await call('mail-reg', { pub, name: wanted ?? me.name })
    if (isFailure(reply)) return reply
    Object.assign(me, { reg: true, pub, name: name(reply.name) || me.name, addr: address(reply.addr) })
    me.mid = await machineId()
    me.checked = Date.now()
    await store.saveIdx()
    return { ok: true }
  }

  /** A key that took the place of a lost one is published before anything else, and so is one on a new computer. */
  async function registered(longestMs = Number.POSITIVE_INFINITY): Promise<{ ok: true } | Refused> {
    const { pub } = await keys.load()
    const { me } = await store.idx()
    const isSame = me.pub === pub && me.mid === (await machineId())
    const isKnown = me.reg && isSame && Date.now() - (me.checked || 0) <= longestMs
    return isKnown ? { ok: true } : register()
  }

  return {
    call,
    registered,

    async me(): Promise<MailOwner> {
      const { me } = await store.idx()
      let failure: Refused | null = null
      let locked = false
      try {
        const reply = await registered(RENEWED_MS)
        if (isFailure(reply)) failure = reply
      } catch (error) {
        if (!(error instanceof LockedSecret)) throw error
        locked = true
        failure = { ok: false, error: error.message }
      }
      return {
        mid: await machineId(),
        name: me.name,
        addr: me.addr,
        ready: me.reg,
        error: failure?.error ?? '',
        offline: failure?.offline ?? false,
        locked,
        taken: failure?.taken ?? false,
      }
    },

    claim: () => register(undefined, true),

    async setName(typed: string): Promise<{ ok: true } | MailFailure> {
      const wanted = typed.trim().slice(0, 60)
      const { me } = await store.idx()
      if (!me.reg) return register(wanted)
      const reply = await call('mail-name', { name: wanted })
      if (isFailure(reply)) return reply
      me.name = wanted
      await store.saveIdx()
      return { ok: true }
    },

    async account(typed: { name: string; addr: string }) {
      const ready = await registered()
      if (isFailure(ready)) return ready
      const reply = await call('mail-account', { name: typed.name.trim(), addr: typed.addr.trim() })
      if (isFailure(reply)) return reply
      const { me } = await store.idx()
      me.name = name(reply.name) || typed.name.trim()
      me.addr = address(reply.addr)
      await store.saveIdx()
      return { ok: true as const, name: me.name, addr: me.addr }
    },

    /** Without a reply nobody is "not found". */
    async find(query: string): Promise<{ found: MailPerson[]; error?: string }> {
      const reply = await call('mail-find', { q: query.slice(0, 60) })
      return isFailure(reply)
        ? { found: [], error: reply.error }
        : { found: or(list(readPerson), [])(reply.found) }
    },

    async who(codes: readonly string[]): Promise<{ ok: true; who: Listed[] } | MailFailure> {
      const mids = codes.map(fmtMid).filter(Boolean)
      if (!mids.length) return { ok: true, who: [] }
      const reply = await call('mail-who', { mids })
      if (isFailure(reply)) return reply
      const who = or(list(readListed), [])(reply.who)
      const index = await store.idx()
      for (const person of who) if (person.pub) contact(index, person)
      await store.saveIdx()
      return { ok: true, who }
    },
  }
}

export type MailAccount = ReturnType<typeof mailAccount>

const RENEWED_MS = 6 * 60 * 60 * 1000

/** Notes whom letters went to or came from. A key that is known stays, until the user agrees to another one. */
export function contact({ contacts }: MailIndex, { mid, name, pub, addr }: Listed): void {
  if (!fmtMid(mid)) return
  const known = contacts[mid] ?? { name: '', pub: '', addr: '', last: 0 }
  contacts[mid] = {
    name: name || known.name,
    pub: known.pub || pub,
    addr: addr || known.addr,
    last: Date.now(),
  }
}
