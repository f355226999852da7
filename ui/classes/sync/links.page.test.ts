import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { storeWhatIsLeft } from '../../common/closing'
import { NO_SERVICE } from '../../common/serviceReply'
import { addOnlineExam, loadOnlineExams } from '../../service/onlineExams'
import { platformApi } from '../../shell/platformApi'
import { editBook, openBook, storeBook } from '../book/classBook'
import { newClass, newPupil } from '../book/pupils'
import { keepInTouch, linkPhone, parentsPage, publishPage, teachersPhone } from './links'
import { lastTaken } from './operations'

type Sent = { action: string; body: Record<string, unknown> }
const sent: Sent[] = []
const PAGE = { ok: true, url: 'https://x.example/tra-cuu/T1', students: 1 }
let answer: (request: Sent) => object | Promise<object>

const addClass = (name: string) =>
  editBook((book) => ({ ...book, classes: [...book.classes, newClass(name, name)] }))
const actions = () => sent.map(({ action }) => action)

keepInTouch()
beforeEach(async () => {
  localStorage.clear()
  await openBook()
  editBook((book) => ({
    ...book,
    classes: [newClass('10A1', 'a')],
    students: [newPupil('a', 0, { id: 'an', name: 'An' })],
    lessons: [],
    taken: {},
  }))
  await storeBook()
  sent.length = 0
  answer = ({ action }) => (action === 'tc-publish' ? PAGE : { ok: true })
  vi.spyOn(platformApi, 'examApi').mockImplementation(async (action, body) => {
    const request = { action, body }
    sent.push(request)
    return (await answer(request)) as { ok: boolean }
  })
})
afterEach(async () => {
  answer = () => ({ ok: true })
  await parentsPage.close()
  await teachersPhone.close()
  vi.restoreAllMocks()
})

test('what changes during a publish follows it, and what the service has is not sent again', async () => {
  answer = async () => {
    if (sent.length === 1) addClass('10A2')
    return PAGE
  }
  await publishPage()
  expect(parentsPage.view.get()).toMatchObject({ state: 'on', isWaiting: true })
  // The window closes.
  await storeWhatIsLeft()
  await parentsPage.sendNow()
  expect(sent.map(({ body }) => (body.data as { classes: string[] }).classes)).toEqual([
    ['10A1'],
    ['10A1', '10A2'],
  ])
  expect(parentsPage.view.get()).toMatchObject({ isWaiting: false, error: '' })
})

test('a page whose reply was lost is opened again, or taken off the web', async () => {
  answer = () => ({ ok: false, error: 'Máy chủ lỗi (mã 200).' })
  await publishPage()
  answer = ({ action }) => (action === 'gv-sync' ? { ok: true, tc: null } : { ok: true, url: 'u' })
  await linkPhone('Điện thoại')
  await teachersPhone.sendNow()
  expect(parentsPage.isOn()).toBe(true)
  await parentsPage.close()
  expect(actions()).toEqual(['tc-publish', 'gv-link', 'gv-sync', 'tc-off'])
})

test('without a service no page is opened, and none has to be closed', async () => {
  answer = () => ({ ok: false, error: NO_SERVICE })
  expect(await publishPage()).toMatchObject({ ok: false })
  expect(parentsPage.view.get()).toMatchObject({ state: 'off', isWaiting: false, error: NO_SERVICE })
  // As an older version left it.
  parentsPage.switchOn()
  await parentsPage.close()
  expect(parentsPage.view.get()).toMatchObject({ state: 'off', isWaiting: false, error: '' })
})

test('a failed publish is told and tried again; after "off" nothing more goes, also when the service cannot hear it', async () => {
  await publishPage()
  answer = () => ({ ok: false, offline: true, error: 'Không có mạng.' })
  addClass('10A2')
  await parentsPage.sendNow()
  expect(parentsPage.view.get()).toMatchObject({ isWaiting: true, error: 'Không có mạng.' })

  // One publish is on its way while the teacher switches off.
  let reply = (_: object) => {}
  answer = () => new Promise((resolve) => (reply = resolve))
  const running = parentsPage.sendNow()
  await vi.waitFor(() => expect(sent).toHaveLength(3))
  answer = () => ({ ok: false, error: 'Hết thời gian chờ.' })
  const off = parentsPage.close()
  reply(PAGE)
  await running
  expect((await off).ok).toBe(false)
  expect(parentsPage.isOn()).toBe(false)
  addClass('10A3')
  await parentsPage.sendNow()
  answer = () => ({ ok: true })
  await parentsPage.sendNow()
  await parentsPage.sendNow()
  expect(actions().slice(3)).toEqual(['tc-off', 'tc-off', 'tc-off'])
  expect(parentsPage.view.get().state).toBe('off')
})

test('operations are acknowledged once the book is stored, and not taken twice', async () => {
  const operation = {
    id: 7,
    type: 'mark',
    classId: 'a',
    date: '2026-10-05',
    sid: 'an',
    m: 'K',
    at: Date.now(),
  }
  answer = ({ action, body }) =>
    action === 'gv-sync'
      ? { ok: true, ops: (body.ack as number) < 7 ? [operation] : [] }
      : { ok: true, url: 'u' }
  await linkPhone('Điện thoại')

  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError')
  })
  expect(await teachersPhone.sendNow()).toMatchObject({
    ok: false,
    error: expect.stringContaining('Ổ đĩa đã đầy'),
  })
  await teachersPhone.sendNow()
  expect(sent.filter(({ action }) => action === 'gv-sync').map(({ body }) => body.ack)).toEqual([0])
  put.mockRestore()

  await teachersPhone.sendNow()
  const book = await openBook()
  expect([lastTaken(book, 'phone'), book.lessons[0].marks]).toEqual([7, { an: 'K' }])
  expect(sent.at(-1)!.body.ack).toBe(7)
})

test('an exam made on the phone comes into the list, with what its source knows of the bank', async () => {
  const qmap = [{ id: 'q', bankId: 'b', type: 'tn' as const, snippet: '' }]
  addOnlineExam({ code: 'A', token: 't', title: 'Đề', url: '', created: 1, count: 1, qmap })
  const made = { code: 'B', token: 'u', title: 'Đề (2)', src: 'A', classIds: ['a'] }
  const ops = [
    { id: 1, type: 'exam' },
    { id: 2, type: 'exam', exam: made },
  ]
  answer = ({ action }) => (action === 'gv-sync' ? { ok: true, ops } : { ok: true, url: 'u' })
  await linkPhone('Điện thoại')
  await teachersPhone.sendNow()
  await teachersPhone.sendNow()
  expect(loadOnlineExams()).toMatchObject([{ code: 'B', classIds: ['a'], qmap }, { code: 'A' }])
})
