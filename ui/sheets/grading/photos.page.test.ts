import { expect, test, vi } from 'vitest'
import { DEFAULT_LAYOUT } from '../layout'
import { createPhotographer, printSheet } from '../testing/photographer'
import { addPhotos, changePhoto, photos, putBack, removePhotos, takeOut } from './photos'

const stateOf = () => photos.get().list.map(({ file, status }) => `${file} ${status}`)

test('photos wait for their turn, in the order of their names, and leave corrections alone', async () => {
  const photographer = createPhotographer()
  const print = await printSheet(DEFAULT_LAYOUT)
  const { photo } = await photographer.take({ seed: 3, layout: DEFAULT_LAYOUT, print })
  photographer.close()
  const file = (name: string) => new File([photo], name, { type: 'image/jpeg' })

  expect(addPhotos([new File(['?'], 'notes.txt')])).toBe(false)
  addPhotos([file('a 10.jpg'), file('a 2.jpg')])
  await vi.waitFor(() => expect(stateOf()[0]).toBe('a 2.jpg read'), 60_000)
  const [{ id }] = photos.get().list
  changePhoto(id, (now) => ({ ...now, sbd: '7' }))
  addPhotos([file('b.jpg'), new File(['?'], 'c.heic')])
  await vi.waitFor(() => expect(photos.get().isReading).toBe(false), 60_000)
  expect(stateOf()).toEqual(['a 2.jpg read', 'a 10.jpg read', 'b.jpg read', 'c.heic failed'])
  expect(photos.get().list[0]).toMatchObject({ sbd: '7' })

  takeOut(id)
  expect(stateOf()).toHaveLength(3)
  putBack()
  expect(photos.get().list[0]).toMatchObject({ sbd: '7' })
  removePhotos(new Set([id]))
  putBack()
  expect(stateOf()).toHaveLength(3)
})
