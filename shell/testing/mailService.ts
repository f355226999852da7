import type { MailPerson } from '../../bridge/mail'

interface Box extends MailPerson {
  tok: string
  pub: string
}

interface Item {
  id: string
  bid: string
  to: string
  from: string
  wrap: string
  body: string
  atts: { aid: string }[]
  at: number
}

type Body = Record<string, unknown> & { mid: string; mtok: string }

/** So many letters are named at once. */
const PAGE = 20

/** Stands in for the maker's post office: it relays what it can't read, and deletes it once it has arrived. */
export function mailService() {
  const boxes = new Map<string, Box>()
  const files = new Map<string, string[]>()
  let items: Item[] = []
  let count = 0

  const personOf = ({ mid, name, addr }: Box): MailPerson => ({ mid, name, addr })
  const owned =
    (act: (box: Box, body: Body) => object) =>
    (body: Body): object => {
      const box = boxes.get(body.mid)
      return box?.tok === body.mtok ? act(box, body) : { ok: false, error: 'Máy này chưa mở hộp thư.' }
    }

  const actions: Record<string, (body: Body) => object> = {
    'mail-reg'({ mid, mtok, pub, name }) {
      const { name: known = '', addr = '' } = boxes.get(mid) ?? {}
      const box = { mid, tok: mtok, pub: String(pub), name: String(name || known), addr }
      boxes.set(mid, box)
      return { name: box.name, addr }
    },
    'mail-name': owned((box, { name }) => {
      box.name = String(name)
      return {}
    }),
    'mail-account': owned((box, { name, addr }) => {
      const whole = `${addr}@truong.test`
      const isTaken = [...boxes.values()].some((other) => other !== box && other.addr === whole)
      if (isTaken) return { ok: false, error: 'Địa chỉ này đã có người dùng.' }
      Object.assign(box, { name, addr: whole })
      return { name, addr: whole }
    }),
    'mail-find': owned((_box, { q }) => {
      const wanted = String(q).toLowerCase()
      const found = [...boxes.values()].filter(({ name, addr }) =>
        `${name} ${addr}`.toLowerCase().includes(wanted),
      )
      return { found: found.map(personOf) }
    }),
    'mail-who': ({ mids }) => ({
      who: (mids as string[]).flatMap((mid) => {
        const box = boxes.get(mid)
        return box ? [{ ...personOf(box), pub: box.pub }] : []
      }),
    }),
    'mail-up': owned((_box, { uid, i, data }) => {
      const name = String(uid || `u${++count}`)
      const pieces = files.get(name) ?? []
      pieces[Number(i)] = String(data)
      files.set(name, pieces)
      return { uid: name }
    }),
    'mail-send': owned((box, { to, wraps, body, atts }) => {
      const id = `M${++count}`
      const at = Math.floor(Date.now() / 1000)
      for (const mid of to as string[])
        items.push({
          id: `${id}-${mid.slice(0, 4)}`,
          bid: `b${++count}`,
          to: mid,
          from: box.mid,
          wrap: (wraps as Record<string, string>)[mid],
          body: String(body),
          atts: (atts as { uid: string }[]).map(({ uid }) => ({ aid: uid })),
          at,
        })
      return { id, at }
    }),
    'mail-list': owned((box) => {
      const waiting = items.filter(({ to }) => to === box.mid)
      return {
        name: box.name,
        more: waiting.length > PAGE,
        items: waiting.slice(0, PAGE).map(({ to: _, ...item }) => {
          const from = boxes.get(item.from)
          return { ...item, fromName: from?.name, fromAddr: from?.addr, fromPub: from?.pub }
        }),
      }
    }),
    'mail-att': owned((_box, { aid, i }) => {
      const pieces = files.get(String(aid))
      return pieces
        ? { n: pieces.length, data: pieces[Number(i)] }
        : { ok: false, error: 'File không còn trên máy chủ.' }
    }),
    'mail-ack': owned((box, { bids }) => {
      items = items.filter(({ to, bid }) => to !== box.mid || !(bids as string[]).includes(bid))
      return {}
    }),
  }

  return {
    actions,
    boxes,
    files,
    waiting: () => items,
  }
}

export type MailService = ReturnType<typeof mailService>
