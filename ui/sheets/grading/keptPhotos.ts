import type { DBSchema } from 'idb'
import { storeBeforeClosing, storeNow } from '../../common/closing'
import { openDatabase } from '../../common/database'
import { addressesOf, type Photo, type Pictures, photos, type ReadPhoto } from './photos'

type KeptPhoto = Omit<ReadPhoto, 'pictures' | 'picture' | 'namePicture'> | Exclude<Photo, { status: 'read' }>

interface SheetsSchema extends DBSchema {
  photos: { key: number; value: KeptPhoto }
  /** Apart from the corrections, so that a press on a bubble writes little. */
  pictures: { key: number; value: Pictures }
}

const STORE_AFTER_MS = 500

const database = openDatabase<SheetsSchema>('tesselo-sheets', 1, {
  title: 'Danh sách phiếu đã chấm',
  upgrade(db) {
    db.createObjectStore('photos', { keyPath: 'id' })
    db.createObjectStore('pictures')
  },
})

let stored: readonly Photo[] = []
let timer = 0

function isWaiting(): boolean {
  const { list } = photos.get()
  return list.length !== stored.length || list.some((photo, i) => photo !== stored[i])
}

function withoutPictures(photo: Photo): KeptPhoto {
  if (photo.status !== 'read') return photo
  const { pictures, picture, namePicture, ...kept } = photo
  return kept
}

async function writeChanges(): Promise<void> {
  const { list } = photos.get()
  const before = new Map(stored.map((photo) => [photo.id, photo]))
  const now = new Set(list.map(({ id }) => id))
  await database.transact(['photos', 'pictures'], 'readwrite', async (transaction) => {
    const kept = transaction.objectStore('photos')
    const pictures = transaction.objectStore('pictures')
    for (const { id } of stored) {
      if (now.has(id)) continue
      await kept.delete(id)
      await pictures.delete(id)
    }
    for (const photo of list) {
      const old = before.get(photo.id)
      if (photo === old) continue
      await kept.put(withoutPictures(photo))
      if (photo.status === 'read' && old?.status !== 'read') await pictures.put(photo.pictures, photo.id)
    }
  })
  stored = list
}

let storing = Promise.resolve()
/** One after the other: each writes what differs from the one before. */
function store(): Promise<void> {
  clearTimeout(timer)
  timer = 0
  storing = storing.catch(() => {}).then(writeChanges)
  return storing
}

const keeping = { isWaiting, store }
storeBeforeClosing(keeping)
photos.subscribe(() => {
  // Not put off by later changes, as photos are read one after the other.
  if (!timer && isWaiting()) timer = window.setTimeout(() => storeNow(keeping), STORE_AFTER_MS)
})

const NOT_READ = 'Chương trình đã đóng trước khi đọc ảnh này. Thầy/cô chọn lại ảnh.'

async function read(): Promise<void> {
  const [kept, pictures] = await database.transact(
    ['photos', 'pictures'],
    'readonly',
    async (transaction) => {
      const pictureStore = transaction.objectStore('pictures')
      const ids = await pictureStore.getAllKeys()
      const all = await pictureStore.getAll()
      return [await transaction.objectStore('photos').getAll(), new Map(ids.map((id, i) => [id, all[i]]))]
    },
  )
  const list = kept.flatMap((photo): Photo[] => {
    if (photo.status === 'failed') return [photo]
    if (photo.status !== 'read')
      return [{ id: photo.id, file: photo.file, status: 'failed', error: NOT_READ }]
    const own = pictures.get(photo.id)
    return own ? [{ ...photo, pictures: own, ...addressesOf(own) }] : []
  })
  stored = [...list, ...stored]
  photos.set({ list: [...list, ...photos.get().list] })
}

let reading: Promise<void> | null = null

/** Brings back what was left when the program was closed. */
export function readKeptPhotos(): Promise<void> {
  reading ??= read().catch((error) => {
    reading = null
    throw error
  })
  return reading
}
