import { deleteDB, openDB } from 'idb'
import { beforeEach, expect, test, vi } from 'vitest'
import { fnv32 } from '../common/fnv'
import { bankAll, bankClear, bankDelete, bankGet, bankHydrate, bankMeta, bankPut, bankUpdate } from './bank'
import {
  type BankQuestion,
  fileSig,
  hasAnswer,
  isLite,
  LITE_SOL,
  langOf,
  questionHash,
  toMeta,
} from './record'

const question = (id: string, more: Partial<BankQuestion> = {}): BankQuestion => ({
  id,
  type: 'tn',
  html: `<p>Câu ${id}. Tính x</p>`,
  ...more,
})

/** The store as another window of the program has it. */
const otherWindow = Object.values(
  import.meta.glob<typeof import('./bank')>('./bank.ts', { query: '?other-window' }),
)[0]

beforeEach(bankClear)

test('a full disk is told, and what was stored before stays', async () => {
  await bankPut([question('1')])
  // All tests share one disk: a real limit would fail those that run beside this one.
  const { put } = IDBObjectStore.prototype
  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    value,
  ) {
    if (value.id === '3') throw new DOMException('', 'QuotaExceededError')
    return put.call(this, value)
  })
  await expect(bankPut([question('2'), question('3')])).rejects.toThrow('Ổ đĩa đã đầy')
  full.mockRestore()
  expect(await bankAll()).toEqual([question('1')])
  expect(await bankMeta()).toHaveLength(1)
})

test('records and files have their identity', () => {
  expect(fnv32('abc')).toBe(0x1a47e90b)
  expect(questionHash('abc')).toBe('7aigaz3')
  expect(fileSig(new TextEncoder().encode('abc'))).toBe('3:qnv1w6')
  expect(questionHash('<p>Câu 12. Tính x</p>')).toBe(questionHash('<p>Câu&nbsp;3.  Tính x</p>'))
  expect(questionHash('<p>Câu 1. Xem Câu 2</p>')).not.toBe(questionHash('<p>Câu 1. Xem Câu 3</p>'))
  expect(hasAnswer(question('1', { type: 'tl' }))).toBe(false)
  expect(hasAnswer(question('1', { type: 'tl', solution: '<p>x</p>' }))).toBe(true)
  expect(hasAnswer(question('1', { answer: ' ' }))).toBe(false)
  expect([langOf([]), langOf([question('1', { lang: 'en' }), question('2')])]).toEqual(['vi', 'vi'])
})

test('a light record carries changes, not the heavy parts', async () => {
  await bankPut([question('1', { solution: '<p>x = 1</p>' }), question('2', { solution: '' })])
  const [first, second] = await bankMeta()
  expect(first).toMatchObject({ html: '', solution: LITE_SOL, lite: 1, sz: 32 })
  expect(second).not.toHaveProperty('solution')

  await bankPut([
    { ...first, type: 'tln' },
    { ...second, solution: '<p>x = 2</p>' },
  ])
  expect((await bankMeta()).map(({ type }) => type)).toEqual(['tln', 'tn'])
  expect(await bankAll()).toEqual([
    question('1', { type: 'tln', solution: '<p>x = 1</p>' }),
    question('2', { solution: '<p>x = 2</p>' }),
  ])

  const whole = [...(await bankGet(['2', 'unknown', '1'])).values()]
  expect(whole.map(({ id }) => id)).toEqual(['2', '1'])
  expect(await bankHydrate(whole)).toBe(whole)
  expect(await bankHydrate(await bankMeta())).toEqual(await bankAll())
})

test('the light list stays true through many changes', async () => {
  await bankPut(Array.from({ length: 30 }, (_, i) => question(String(i))))
  for (let i = 0; i < 260; i++) await bankPut([question(String(i % 20), { num: i })])
  await bankDelete(['3', '29'])
  const expected = (await bankAll()).map(toMeta).sort((a, b) => Number(a.id) - Number(b.id))
  // The first reading tidies up, the second one reads what it left.
  for (let reading = 0; reading < 2; reading++) expect(await bankMeta()).toEqual(expected)
})

test('two windows at once: nothing is lost, and nothing deleted comes back', async () => {
  const other = await otherWindow()
  await bankPut([question('1'), question('2'), question('3')])
  const stale = await bankMeta()
  await other.bankDelete(['1'])
  await Promise.all([
    bankPut(stale.map((record) => ({ ...record, grade: 12 }))),
    other.bankPutAnswers([
      { id: '1', answer: 'A' },
      { id: '2', answer: 'A' },
    ]),
  ])
  expect(await bankAll()).toEqual([
    question('2', { grade: 12, answer: 'A', answerOk: true }),
    question('3', { grade: 12 }),
  ])
  expect((await other.bankMeta()).every(isLite)).toBe(true)
})

test('a change that fails leaves every record as it was', async () => {
  await bankPut([question('1')])
  const broken = { ...question('2'), html: () => '' } as unknown as BankQuestion
  await expect(bankPut([question('1', { num: 5 }), broken])).rejects.toThrow('Kho đề')
  const failing = bankUpdate(['1'], () => {
    throw new Error('unreadable')
  })
  await expect(failing).rejects.toThrow('unreadable')
  expect(await bankAll()).toEqual([question('1')])
  expect(await bankMeta()).toEqual([toMeta(question('1'))])
})

test('a database that was closed is opened again', async () => {
  const transaction = vi.spyOn(IDBDatabase.prototype, 'transaction')
  await bankPut([question('1')])
  const connection = transaction.mock.contexts[0] as IDBDatabase
  connection.close()
  transaction.mockRestore()
  expect(await bankAll()).toEqual([question('1')])
})

test('older databases are taken over; a newer one is left alone', async () => {
  // Our own connection gives way to whoever needs the database.
  await deleteDB('qor-bank')
  const old = await openDB('qor-bank', 1, { upgrade: (db) => db.createObjectStore('q', { keyPath: 'id' }) })
  await old.put('q', question('old', { solution: '<p>x</p>' }))
  old.close()
  // Its questions are known again when their file comes once more.
  const renewed = question('old', { solution: '<p>x</p>' })
  expect(await bankMeta()).toEqual([toMeta({ ...renewed, hash: questionHash(renewed.html) })])

  const newer = await openDB('qor-bank', 99)
  await expect(bankMeta()).rejects.toThrow('bản mới hơn')
  newer.close()
  await deleteDB('qor-bank')
  expect(await bankMeta()).toEqual([])
})
