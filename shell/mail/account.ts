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

  async function register(wanted?: string): Promise<{ ok: true } | MailFailure> {
    const { pub } = await keys.load()
    const { me } = await store.idx()
    const reply = await call('mail-reg', { pub, name: wanted ?? me.name })
    if (isFailure(reply)) return reply
    Object.assign(me, { reg: true, name: name(reply.name) || me.name, addr: address(reply.addr) })
    me.checked = Date.now()
    await store.saveIdx()
    return { ok: true }
  }

  const registered = async (): Promise<{ ok: true } | MailFailure> =>
    (await store.idx()).me.reg ? { ok: true } : register()

  return {
    call,
    registered,

    async me(): Promise<MailOwner> {
      const { me } = await store.idx()
      let failure: MailFailure | null = null
      let locked = false
      try {
        await keys.load()
        const reply = !me.reg || Date.now() - (me.checked || 0) > RENEWED_MS ? await register() : null
        if (reply && isFailure(reply)) failure = reply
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
      }
    },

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
  const known = contacts[mid] ?? { name: '', pub: '', addr: '', last: 0 }
  contacts[mid] = {
    name: name || known.name,
    pub: known.pub || pub,
    addr: addr || known.addr,
    last: Date.now(),
  }
}
