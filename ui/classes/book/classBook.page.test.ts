import { beforeEach, expect, test, vi } from 'vitest'
import { isStoringLeft, storeWhatIsLeft } from '../../common/closing'
import type { ClassBook } from './types'

type Window = typeof import('./classBook')
let windows = 0

/** The book as another tab, or the next start of the program, has it. */
const openWindow = (): Promise<Window> => import(/* @vite-ignore */ `./classBook.ts?window=${windows++}`)

const addClass =
  (name: string) =>
  (book: ClassBook): ClassBook => ({
    ...book,
    classes: [...book.classes, { id: name, name, year: '', subject: '', cols: [], created: 0 }],
  })
const namesOf = ({ classes }: ClassBook) => classes.map(({ name }) => name)

async function withStore(work: (kv: IDBObjectStore) => void): Promise<void> {
  const database = await new Promise<IDBDatabase>((resolve) => {
    const request = indexedDB.open('qor-hocsinh', 1)
    request.onupgradeneeded = () => request.result.createObjectStore('kv')
    request.onsuccess = () => resolve(request.result)
  })
  const transaction = database.transaction('kv', 'readwrite')
  work(transaction.objectStore('kv'))
  await new Promise((resolve) => {
    transaction.oncomplete = resolve
  })
  database.close()
}

beforeEach(() => withStore((kv) => kv.clear()))

test('changes are stored by themselves, soon also while the teacher goes on, and a closing window waits', async () => {
  const { openBook, editBook } = await openWindow()
  expect(namesOf(await openBook())).toEqual([])
  editBook(addClass('10A1'))
  expect(isStoringLeft()).toBe(true)
  await storeWhatIsLeft()
  expect(isStoringLeft()).toBe(false)
  expect(namesOf(await (await openWindow()).openBook())).toEqual(['10A1'])

  for (let i = 0; i < 12; i++) {
    editBook(addClass(String(i)))
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  expect((await (await openWindow()).openBook()).classes.length).toBeGreaterThan(3)
  await storeWhatIsLeft()
})

test('two windows keep what the other one changed', async () => {
  const [one, two] = [await openWindow(), await openWindow()]
  await Promise.all([one.openBook(), two.openBook()])
  one.editBook(addClass('10A1'))
  two.editBook(addClass('10A2'))
  await Promise.all([one.storeBook(), two.storeBook()])
  for (const { openBook } of [one, two, await openWindow()])
    await vi.waitFor(async () => expect(namesOf(await openBook()).sort()).toEqual(['10A1', '10A2']))
})

test('a book that cannot be read is never taken for an empty one', async () => {
  await withStore((kv) => kv.put({ classes: 'damaged' }, 'data'))
  const { openBook, editBook } = await openWindow()
  await expect(openBook()).rejects.toThrow('không còn nguyên vẹn')
  expect(() => editBook(addClass('10A1'))).toThrow()
  await withStore((kv) => kv.put({ classes: [], settings: { school: 'THPT A' } }, 'data'))
  expect((await openBook()).settings).toEqual({ school: 'THPT A', teacher: '', phone: '' })
})

test('a database that the engine has emptied gets the whole book again', async () => {
  const { openBook, editBook, storeBook } = await openWindow()
  await openBook()
  editBook(addClass('10A1'))
  await storeBook()
  await withStore((kv) => kv.clear())
  editBook(addClass('10A2'))
  await storeBook()
  expect(namesOf(await (await openWindow()).openBook())).toEqual(['10A1', '10A2'])
})
