import { cp, mkdtemp, readdir, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import type { MailEntry, MailSendRequest } from '../../bridge/mail'
import { seededRandom } from '../../ui/common/seededRandom'
import type { Dialogs } from '../host/dialogs'
import { LockedSecret, type Protection } from '../secrets'
import { type MailService, mailService } from '../testing/mailService'
import type { ExamCall } from '../webService'
import { mailHandlers } from './handlers'

vi.mock('./patiently', () => ({ patiently: (call: () => unknown) => call() }))

const [AN, BINH, CHI] = ['ANAN-ANAN-2222', 'BBBB-BBBB-3333', 'CCCC-CCCC-4444']

const OFFLINE = { ok: false, offline: true, error: 'Không kết nối được mạng.' }

/** What happens to a request: it gets lost, or its answer does, or the program is killed while it waits. */
type Luck = 'fine' | 'no way' | 'no answer' | 'killed'

async function computer(service: MailService, mid: string, luckOf: (action: string) => Luck = () => 'fine') {
  const userData = await mkdtemp(join(tmpdir(), 'tesselo-mail-'))
  const protection: Protection = { encrypt: async () => null, decrypt: async () => null }
  const start = () =>
    mailHandlers({
      userData,
      protection,
      examCall,
      machineId: async () => mid,
      dialogs: {} as Dialogs,
      openOutside: (path) => one.opened.push(path),
      videos: { read: async () => undefined },
      onProgress: () => {},
    })
  const examCall: ExamCall = async (action, body) => {
    one.asked.push(action)
    const luck = luckOf(action)
    if (luck === 'no way') return OFFLINE
    const reply = { ok: true, ...service.actions[action]({ ...(body as { mtok: string }), mid }) }
    if (luck !== 'killed') return luck === 'fine' ? reply : OFFLINE
    one.mail = start()
    one.onKilled()
    return new Promise(() => {})
  }
  const one = {
    userData,
    protection,
    opened: [] as string[],
    asked: [] as string[],
    mail: start(),
    onKilled: () => {},
    restart() {
      one.mail = start()
    },
    /** Tries until it is done, as a patient teacher does. */
    async untilDone(work: () => { ok: boolean } | Promise<{ ok: boolean }>): Promise<void> {
      for (let tries = 0; tries < 200; tries++) {
        const killed = new Promise<{ ok: boolean }>((resolve) => {
          one.onKilled = () => resolve({ ok: false })
        })
        if ((await Promise.race([work(), killed])).ok) return
      }
      throw new Error('It never gets done')
    },
  }
  return one
}

const lettersOf = async ({ list }: { list: () => unknown }): Promise<MailEntry[]> =>
  JSON.parse(String(await list()))

let drawn = 0
const letter = (to: string[], subject: string, more: Partial<MailSendRequest> = {}): MailSendRequest => ({
  key: `k${++drawn}`,
  to,
  subject,
  html: `<p>${subject}</p>`,
  font: '',
  files: [],
  ...more,
})

const file = (name: string, size = 10) => ({ name, size, data: new Uint8Array(size).fill(7) })

test('whatever gets lost on the way, and whenever a program is killed, every letter arrives once', async () => {
  const service = mailService()
  const random = seededRandom(51)
  const luck = () => (['no way', 'no answer', 'killed'] as const)[Math.floor(random() * 15)] ?? 'fine'
  const an = await computer(service, AN, luck)
  const binh = await computer(service, BINH, luck)
  await binh.untilDone(() => binh.mail.account({ name: 'Bình', addr: 'binh' }))
  const subjects = Array.from({ length: 20 }, (_, i) => `Đề số ${i}`)
  for (const subject of subjects) {
    const request = letter([BINH], subject, { files: [file('a.pdf')] })
    await an.untilDone(() => an.mail.send(request))
    if (random() < 0.3) await binh.untilDone(() => binh.mail.sync())
  }
  while (service.waiting().length) await binh.untilDone(() => binh.mail.sync())
  const got = (await lettersOf(binh.mail)).filter(({ box }) => box === 'in')
  expect(got.map(({ subject }) => subject).sort()).toEqual([...subjects].sort())
  expect(await binh.mail.attData(got[0].id, 0)).toHaveLength(10)
  const sent = await lettersOf(an.mail)
  expect(new Set(sent.map(({ subject }) => subject)).size).toBe(20)
})

test('a letter that can’t be opened is shown once and holds up no other; its sender is whom the service names', async () => {
  const service = mailService()
  const [an, binh] = [await computer(service, AN), await computer(service, BINH)]
  await binh.mail.me()
  await an.mail.account({ name: 'An', addr: 'an' })
  await an.mail.send(letter([BINH], 'Hỏng'))
  service.waiting()[0].wrap = service.waiting()[0].wrap.replace(/^.{8}/, 'AAAAAAAA')
  await an.mail.send(letter([BINH], 'Thiếu tệp', { files: [file('đề.docx')] }))
  service.files.clear()
  await an.mail.send(letter([BINH], 'Lành'))

  expect(await binh.mail.sync()).toMatchObject({ ok: true, got: 2, errors: ['File không còn trên máy chủ.'] })
  expect(await lettersOf(binh.mail)).toMatchObject([
    { subject: 'Lành', fromAddr: 'an@truong.test' },
    { subject: '', sealed: true, fromName: 'An' },
  ])
  // Its file isn't asked for every minute; in the end the letter comes without it.
  const asked = binh.asked.length
  await binh.mail.sync()
  expect(binh.asked.slice(asked)).toEqual(['mail-list'])
  vi.useFakeTimers({ toFake: ['Date'] })
  for (let hour = 1; hour < 8; hour++) {
    vi.setSystemTime(Date.now() + 3_600_000)
    await binh.mail.sync()
  }
  vi.useRealTimers()
  expect((await lettersOf(binh.mail))[0]).toMatchObject({ subject: 'Thiếu tệp', atts: [], lost: ['đề.docx'] })
  expect(service.waiting()).toEqual([])
})

test('a locked key is tried again and never replaced; one that is given up is kept aside', async () => {
  const service = mailService()
  const [an, binh] = [await computer(service, AN), await computer(service, BINH)]
  const open = { encrypt: async (bytes: Buffer) => bytes, decrypt: async (bytes: Buffer) => bytes }
  const locked = async () => {
    throw new LockedSecret()
  }
  Object.assign(binh.protection, open)
  await binh.mail.me()
  const { pub } = service.boxes.get(BINH)!
  await an.mail.send(letter([BINH], 'Chờ khóa'))

  binh.restart()
  binh.protection.decrypt = locked
  expect(await binh.mail.sync()).toMatchObject({ ok: false, got: 0, error: new LockedSecret().message })
  Object.assign(binh.protection, open)
  expect(await binh.mail.sync()).toMatchObject({ ok: true, got: 1 })
  expect(service.boxes.get(BINH)!.pub).toBe(pub)

  await binh.mail.renewKey()
  expect(await binh.mail.me()).toMatchObject({ ready: true, error: '' })
  expect(service.boxes.get(BINH)!.pub).not.toBe(pub)
  expect((await readdir(binh.userData)).filter((name) => /^mail-key/.test(name))).toHaveLength(2)

  // Whoever knows the old key is told before anything is written for the new one.
  const answer = letter([BINH], 'Khóa mới')
  const newKeys = [{ mid: BINH, pub: service.boxes.get(BINH)!.pub }]
  expect(await an.mail.send(answer)).toMatchObject({ ok: false, newKeys })
  expect(service.waiting()).toEqual([])
  // To one key is agreed, and not to whoever comes next under that name.
  expect(await an.mail.send({ ...answer, trusted: [pub] })).toMatchObject({ ok: false, newKeys })
  expect(await an.mail.send({ ...answer, trusted: [newKeys[0].pub] })).toMatchObject({ ok: true })
  expect(await an.mail.send(letter([BINH], 'Lần sau'))).toMatchObject({ ok: true })
})

test('letters that were under way when their sender set his computer up anew are opened, those of strangers once their key is known', async () => {
  const service = mailService()
  const [an, binh, chi] = await Promise.all([AN, BINH, CHI].map((mid) => computer(service, mid)))
  for (const { mail } of [binh, chi]) await mail.me()
  await an.mail.send(letter([BINH], 'Quen nhau'))
  await binh.mail.sync()
  const { pub } = service.boxes.get(AN)!
  await an.mail.send(letter([BINH, CHI], 'Đang trên đường', { files: [file('đề.docx')] }))
  await an.mail.renewKey()

  await binh.mail.sync()
  const [got] = await lettersOf(binh.mail)
  expect(got).toMatchObject({ subject: 'Đang trên đường', atts: [{ name: 'đề.docx' }] })
  expect(got.otherKey ?? got.altered).toBeUndefined()

  await chi.mail.sync()
  expect(await lettersOf(chi.mail)).toMatchObject([{ sealed: true, subject: '' }])
  expect(service.waiting()).toEqual([])
  chi.restart()
  service.boxes.get(AN)!.pub = pub
  await chi.mail.who([AN])
  await chi.mail.sync()
  const [opened] = await lettersOf(chi.mail)
  expect(opened).toMatchObject({ subject: 'Đang trên đường', atts: [{ name: 'đề.docx' }] })
  expect(opened.sealed).toBeUndefined()
  expect(await chi.mail.attData(opened.id, 0)).toHaveLength(10)
})

test('a letter for a mailbox key that was lost is opened once the key is back', async () => {
  const service = mailService()
  const [an, binh] = [await computer(service, AN), await computer(service, BINH)]
  await binh.mail.me()
  await an.mail.send(letter([BINH], 'Cho khóa cũ'))
  await binh.mail.renewKey()
  await binh.mail.sync()
  expect(await lettersOf(binh.mail)).toMatchObject([{ sealed: true }])

  const keys = await readdir(binh.userData)
  const old = keys.find((name) => /^mail-key/.test(name) && name !== 'mail-key.json')!
  await cp(join(binh.userData, old), join(binh.userData, 'mail-key.json'))
  binh.restart()
  await binh.mail.claim()
  await binh.mail.sync()
  expect(await lettersOf(binh.mail)).toMatchObject([{ subject: 'Cho khóa cũ' }])
})

test('whatever a service hands over, each letter is what its sender wrote, or says that it isn’t', async () => {
  const random = seededRandom(7)
  const pick = <T>(some: readonly T[]): T => some[Math.floor(random() * some.length)]
  for (let round = 0; round < 25; round++) {
    const service = mailService()
    const people = await Promise.all([AN, BINH, CHI].map((mid) => computer(service, mid)))
    const [an, binh, chi] = people
    await an.mail.account({ name: 'An', addr: 'an' })
    await chi.mail.account({ name: 'Chi', addr: 'chi' })
    await binh.mail.me()
    for (const { mail } of [an, chi]) await mail.send(letter([BINH], 'Chào'))
    await binh.mail.sync()
    await binh.mail.send(letter([AN], 'Của tôi', { files: [file('a.pdf', 3)] }))
    const written = new Map<string, string>()
    for (const [i, { mail }] of [an, chi, an, chi].entries()) {
      const subject = `${i % 2 ? 'Chi' : 'An'} ${i}`
      const files = [file(`${i}a.pdf`, 5 + i), file(`${i}b.pdf`, 5 + i)]
      files[1].data.fill(9)
      await mail.send(letter([BINH], subject, { files }))
      written.set(subject, i % 2 ? CHI : AN)
    }
    const items = service.waiting()
    const mine = items.filter(({ to }) => to === BINH)
    const [one, other] = [pick(mine), pick(mine)]
    const deeds = [
      () => Object.assign(one, { from: one.from === AN ? CHI : AN }),
      () => Object.assign(one, { body: other.body }),
      () => Object.assign(one, { wrap: other.wrap, body: other.body }),
      () => Object.assign(one, { atts: other.atts }),
      () => Object.assign(one, { atts: one.atts.toReversed() }),
      () => Object.assign(one, { atts: one.atts.slice(1) }),
      () => Object.assign(items.find(({ to }) => to === AN)!, { to: BINH, from: AN }),
    ]
    deeds[round % deeds.length]()
    for (let tries = 0; tries < 3; tries++) await binh.mail.sync()
    const got = (await lettersOf(binh.mail)).filter(({ box, subject }) => box === 'in' && subject !== 'Chào')
    const isWhole = ({ subject, from, atts }: MailEntry) =>
      written.get(subject) === from && atts.map(({ name }) => name[1]).join('') === 'ab'
    const plain = got.filter(({ sealed, altered, otherKey }) => !(sealed || altered || otherKey))
    expect(
      plain.filter((entry) => !isWhole(entry)),
      `round ${round}`,
    ).toEqual([])
    for (const entry of plain) {
      const bytes = await Promise.all([0, 1].map((k) => binh.mail.attData(entry.id, k)))
      expect(bytes.map((file) => file?.[0])).toEqual([7, 9])
    }
    // What nobody has touched is there.
    expect(plain.length, `round ${round}`).toBeGreaterThanOrEqual(2)
  }
})

test('another user of the computer takes nobody’s mailbox over without a word', async () => {
  const service = mailService()
  const lost = new Set(['mail-who'])
  const first = await computer(service, AN)
  const second = await computer(service, AN, (action) => (lost.delete(action) ? 'no answer' : 'fine'))
  await first.mail.account({ name: 'An', addr: 'an' })
  const { pub } = service.boxes.get(AN)!
  expect(await second.mail.me()).toMatchObject({ ready: false, offline: true })
  expect(await second.mail.me()).toMatchObject({
    ready: false,
    taken: true,
    error: expect.stringContaining('“An”'),
  })
  expect(await second.mail.sync()).toMatchObject({ ok: false })
  expect(service.boxes.get(AN)!.pub).toBe(pub)
  await second.mail.claim()
  expect(await second.mail.me()).toMatchObject({ ready: true, taken: false, addr: 'an@truong.test' })
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_000 })
  expect(await first.mail.me()).toMatchObject({ taken: true })
  vi.useRealTimers()
})

test('letters that were taken to a new computer are there, and new ones come and go', async () => {
  const service = mailService()
  const [old, binh, next] = await Promise.all([AN, BINH, CHI].map((mid) => computer(service, mid)))
  await old.mail.me()
  await binh.mail.send(letter([AN], 'Máy cũ'))
  await old.mail.sync()
  await cp(old.userData, next.userData, { recursive: true })
  next.restart()
  expect(await next.mail.send(letter([BINH], 'Máy mới'))).toMatchObject({ ok: true })
  await binh.mail.send(letter([CHI], 'Trả lời'))
  await next.mail.sync()
  expect((await lettersOf(next.mail)).map(({ subject }) => subject)).toEqual(['Trả lời', 'Máy mới', 'Máy cũ'])
})

test('a damaged list is rebuilt from the letters, and a letter that finds no room on the disk stays with the service', async () => {
  const service = mailService()
  const [an, binh] = [await computer(service, AN), await computer(service, BINH)]
  await binh.mail.me()
  for (const subject of ['Một', 'Hai', 'Ba']) await an.mail.send(letter([BINH], subject))
  await binh.mail.sync()
  const [three, two] = await lettersOf(binh.mail)
  await binh.mail.mark(two.id, { read: true })
  await binh.mail.del(three.id)
  const before = (await lettersOf(binh.mail)).map(({ id, box, read }) => ({ id, box, read }))
  const folder = join(binh.userData, 'mail')
  await writeFile(join(folder, 'index.json'), '{"me":{"na')
  binh.restart()
  const after = (await lettersOf(binh.mail)).map(({ id, box, read }) => ({ id, box, read }))
  expect(after).toEqual(expect.arrayContaining(before))
  // Nobody can pose as a known colleague for that.
  await an.mail.renewKey()
  await an.mail.send(letter([BINH], 'Khóa lạ'))
  await binh.mail.sync()
  expect((await lettersOf(binh.mail))[0]).toMatchObject({ subject: 'Khóa lạ', otherKey: true })

  await an.mail.send(letter([BINH], 'Đầy đĩa', { files: [file('a.pdf')] }))
  await writeFile(join(folder, 'att'), '')
  expect(await binh.mail.sync()).toMatchObject({ ok: false, got: 0 })
  expect(service.waiting()).toHaveLength(1)
  await rm(join(folder, 'att'))
  expect(await binh.mail.sync()).toMatchObject({ ok: true, got: 1 })

  // Sent is sent, though the own copy finds no room.
  await rm(join(an.userData, 'mail', 'att'), { recursive: true })
  await writeFile(join(an.userData, 'mail', 'att'), '')
  const sent = await an.mail.send(letter([BINH], 'Không có bản sao', { files: [file('b.pdf')] }))
  expect(sent).toMatchObject({ ok: true, kept: false })
})

test('a letter goes to several colleagues, whole, with files of 20 MB and not a byte more', async () => {
  const service = mailService()
  const [an, binh, chi] = [
    await computer(service, AN),
    await computer(service, BINH),
    await computer(service, CHI),
  ]
  await binh.mail.me()
  const to = [BINH.toLowerCase(), BINH.replaceAll('-', ''), CHI, 'Nguyen Van Anh']
  const html = '<p>Cho <span data-latex="x>0">x</span> &amp; y</p>'
  const request = letter(to, 'Cả tổ', { html, files: [file('không.pdf', 0)] })
  expect(await an.mail.send(request)).toEqual({
    ok: false,
    error: 'Có người nhận chưa mở Hộp thư Tesselo Editor.',
  })
  expect(an.asked).not.toContain('mail-up')
  await chi.mail.me()
  await an.mail.send(request)
  for (const { mail } of [binh, chi]) {
    await mail.sync()
    const [got] = await lettersOf(mail)
    expect(got).toMatchObject({ subject: 'Cả tổ', snippet: 'Cho x>0 & y', to: [{ mid: BINH }, { mid: CHI }] })
    expect(await mail.attData(got.id, 0)).toHaveLength(0)
  }

  const MOST = 20 * 1024 * 1024
  const files = [file('lớn.pdf', MOST)]
  expect(await an.mail.send(letter([BINH], 'x', { files: [...files, file('nữa.pdf', 1)] }))).toEqual({
    ok: false,
    error: 'File đính kèm vượt quá 20 MB.',
  })
  await an.mail.send(letter([BINH], 'Lớn', { files }))
  await binh.mail.sync()
  const [{ id }] = await lettersOf(binh.mail)
  expect(Buffer.compare((await binh.mail.attData(id, 0))!, files[0].data)).toBe(0)
})

test('a letter stopped on its way reaches nobody; one that the service has can’t be stopped', async () => {
  const service = mailService()
  const [an, binh] = [await computer(service, AN, stopAt), await computer(service, BINH)]
  await binh.mail.me()
  let stopped: unknown
  let at = 'mail-up'
  function stopAt(action: string): Luck {
    if (action === at) stopped = an.mail.stop()
    return 'fine'
  }
  const request = letter([BINH], 'Đề thi', { files: [file('Đề.pdf')] })
  expect(await an.mail.send(request)).toEqual({ ok: false, error: 'Đã dừng gửi thư.' })
  expect([await stopped, service.waiting()]).toEqual([true, []])
  at = 'mail-send'
  expect(await an.mail.send(request)).toMatchObject({ ok: true })
  expect([await stopped, service.waiting().length]).toEqual([false, 1])
})

test('"Mở" starts no program, and files keep their endings', async () => {
  const service = mailService()
  const [an, binh] = [await computer(service, AN), await computer(service, BINH)]
  await binh.mail.me()
  const long = 'Đề kiểm tra giữa học kì một '.repeat(8)
  const names = ['Đề.pdf', `${long}.docx`, 'Đề.pdf.exe', 'Đề\u202efdp.lnk', '///', '']
  await an.mail.send(letter([BINH], 'Tệp', { files: names.map((name) => file(name)) }))
  await binh.mail.sync()
  const [{ id, atts }] = await lettersOf(binh.mail)
  expect(atts.map(({ name }) => name.slice(-5))).toEqual(['ề.pdf', '.docx', 'f.exe', 'p.lnk', '___', 'tep'])
  const answers: boolean[] = []
  for (const k of names.keys()) answers.push(await binh.mail.attOpen(id, k))
  expect(answers).toEqual([true, true, false, false, false, false])
  expect(binh.opened).toHaveLength(2)
})
