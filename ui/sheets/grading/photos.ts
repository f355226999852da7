import { finishBeforeClosing } from '../../common/making'
import { createStore } from '../../common/store'
import { compareNames } from '../../common/vietnamese'
import type { SheetMark } from '../book'
import type { OmrLayout } from '../layout'
import { createPhotoReader, READERS } from '../photo/photoReaders'
import type { OmrMark } from '../readOut'

/** The straightened sheet, and the name written on it. */
export interface Pictures {
  sheet: Blob
  name: Blob
}

/** A sheet that was read from its photo, with the teacher's corrections. */
export interface ReadPhoto {
  id: number
  file: string
  status: 'read'
  pictures: Pictures
  /** Their addresses. */
  picture: string
  namePicture: string
  layout: OmrLayout
  marks: Record<string, OmrMark>
  /** By bubble: true for marked, false for not marked. */
  manual: Record<string, boolean>
  /** A typed candidate number and test code; without them, or when they are empty, those that are marked count. */
  sbd?: string
  made?: string
  isReviewed: boolean
  /** What the class book has got from it, for the exam with this key set. */
  entered?: { exam: string; mark: SheetMark }
}

export type Photo =
  | ReadPhoto
  | { id: number; file: string; status: 'waiting' | 'reading' }
  | { id: number; file: string; status: 'failed'; error: string }

export const addressesOf = ({ sheet, name }: Pictures): Pick<ReadPhoto, 'picture' | 'namePicture'> => ({
  picture: URL.createObjectURL(sheet),
  namePicture: URL.createObjectURL(name),
})

/** So many are kept together: their pictures lie on the disk until they are cleared. */
export const MOST_PHOTOS = 1000

interface Photos {
  list: readonly Photo[]
  isReading: boolean
  isStopped: boolean
  /** The sheet that was taken out last, with its corrections. */
  takenOut: { photo: ReadPhoto; place: number } | null
}

/** The photos stay until they are cleared, also when the program is closed: corrections are work. */
export const photos = createStore<Photos>({ list: [], isReading: false, isStopped: false, takenOut: null })

const waiting: { id: number; file: File }[] = []
let readers = 0
/** Later photos have higher ones, also after a restart. */
let lastId = Date.now()

/** Only this one changes: others may have been corrected meanwhile. */
export const changePhoto = (id: number, change: (photo: Photo) => Photo): void =>
  photos.set({ list: photos.get().list.map((photo) => (photo.id === id ? change(photo) : photo)) })

export const rememberEntered = (exam: string, marks: ReadonlyMap<number, SheetMark>): void =>
  photos.set({
    list: photos.get().list.map((photo) => {
      const mark = marks.get(photo.id)
      return mark && photo.status === 'read' ? { ...photo, entered: { exam, mark } } : photo
    }),
  })

const HEIC =
  'Ảnh HEIC (iPhone) chưa đọc được – trên iPhone vào Cài đặt › Camera › Định dạng › chọn “Tương thích nhất” hoặc gửi ảnh qua Zalo để thành JPG.'

async function work(): Promise<void> {
  const reader = createPhotoReader()
  readers++
  while (waiting.length && !photos.get().isStopped) {
    const { id, file } = waiting.shift()!
    changePhoto(id, () => ({ id, file: file.name, status: 'reading' }))
    const reading = /\.hei[cf]$/i.test(file.name) ? { error: HEIC } : await reader.read(file)
    changePhoto(id, () =>
      'error' in reading
        ? { id, file: file.name, status: 'failed', error: reading.error }
        : {
            id,
            file: file.name,
            status: 'read',
            pictures: { sheet: reading.sheet, name: reading.name },
            ...addressesOf(reading),
            layout: reading.layout,
            marks: reading.marks,
            manual: {},
            isReviewed: false,
          },
    )
  }
  reader.close()
  if (--readers === 0) photos.set({ isReading: false })
}

const isPicture = ({ type, name }: File) =>
  type.startsWith('image/') || /\.(?:jpe?g|png|webp|bmp|hei[cf])$/i.test(name)

/** Reads the pictures among the files, after those that wait already; false when there is none. */
export function addPhotos(files: readonly File[]): boolean {
  const added = files
    .filter(isPicture)
    .sort((a, b) => compareNames(a.name, b.name))
    .map((file) => ({ id: ++lastId, file }))
  if (!added.length) return false
  waiting.push(...added)
  const shown = added.map(({ id, file }): Photo => ({ id, file: file.name, status: 'waiting' }))
  photos.set({ list: [...photos.get().list, ...shown] })
  readWaiting()
  return true
}

export function readWaiting(): void {
  photos.set({ isReading: true, isStopped: false })
  for (let free = Math.min(READERS - readers, waiting.length); free > 0; free--) finishBeforeClosing(work())
}

/** Those being read are finished; the others wait until reading goes on. */
export const stopReading = (): void => photos.set({ isStopped: true })

function forget(photo: Photo | undefined): void {
  if (photo?.status !== 'read') return
  URL.revokeObjectURL(photo.picture)
  URL.revokeObjectURL(photo.namePicture)
}

/** Takes photos out of the list for good. */
export function removePhotos(ids: ReadonlySet<number>): void {
  const { list, takenOut } = photos.get()
  for (const photo of list) if (ids.has(photo.id)) forget(photo)
  forget(takenOut?.photo)
  const left = waiting.filter(({ id }) => !ids.has(id))
  waiting.splice(0, waiting.length, ...left)
  photos.set({ list: list.filter(({ id }) => !ids.has(id)), takenOut: null })
}

/** Takes one photo out; a sheet that was read can be put back until the next one goes. */
export function takeOut(id: number): void {
  const { list } = photos.get()
  const place = list.findIndex((photo) => photo.id === id)
  const photo = list[place]
  if (photo?.status !== 'read') {
    removePhotos(new Set([id]))
    return
  }
  forget(photos.get().takenOut?.photo)
  photos.set({ list: list.toSpliced(place, 1), takenOut: { photo, place } })
}

export function putBack(): void {
  const { list, takenOut } = photos.get()
  if (takenOut) photos.set({ list: list.toSpliced(takenOut.place, 0, takenOut.photo), takenOut: null })
}
