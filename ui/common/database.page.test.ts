import type { DBSchema } from 'idb'
import { expect, test } from 'vitest'
import { askForRoom, openDatabase } from './database'

interface Names extends DBSchema {
  names: { key: string; value: string }
}

test('on a nearly full disk nothing is written, and all can be read', async () => {
  const { transact } = openDatabase<Names>('room', 1, {
    title: 'Sổ tên',
    upgrade: (db) => void db.createObjectStore('names'),
  })
  const write = (name: string) =>
    transact(['names'], 'readwrite', (all) => all.objectStore('names').put(name, 'a'))
  await write('An')
  askForRoom(async () => false)
  await expect(write('Bình')).rejects.toThrow('Ổ đĩa sắp đầy nên Sổ tên chưa lưu được')
  expect(await transact(['names'], 'readonly', (all) => all.objectStore('names').get('a'))).toBe('An')
  askForRoom(async () => true)
  await write('Bình')
})
