import { readPictureFile } from '../../common/pictures'
import { servicePicture } from '../../service/servicePicture'
import { dataUrlToBytes } from '../../word/write/pictures'

export interface ReadyPhoto {
  /** No larger than it's shown beside the scheme: one of a phone takes long to draw. */
  small: HTMLImageElement
  /** As the pupil sent it. */
  src: string
}

const SMALL = 1100

/** Photographs that can be shown at once, by the service's names for them. */
const ready = new Map<string, ReadyPhoto>()
const loading = new Map<string, Promise<ReadyPhoto | null>>()

async function load(named: string): Promise<ReadyPhoto | null> {
  const src = await servicePicture(named)
  if (!src) return null
  const type = src.slice('data:'.length, src.indexOf(';'))
  const smaller = await readPictureFile(new Blob([dataUrlToBytes(src)], { type }), SMALL)
  const small = new Image()
  small.src = smaller?.src ?? src
  small.alt = 'Bài làm trên giấy'
  await small.decode()
  const photo = { small, src }
  // The teacher may have gone on meanwhile.
  if (loading.has(named)) ready.set(named, photo)
  return photo
}

export const readyPhoto = (named: string): ReadyPhoto | undefined => ready.get(named)

/** Null when it can't be had; the next call tries again. */
export function loadPhoto(named: string): Promise<ReadyPhoto | null> {
  const photo = loading.get(named) ?? load(named).catch(() => null)
  loading.set(named, photo)
  photo.then((found) => found || loading.delete(named))
  return photo
}

/** Gets these photographs ready, and lets go of all others: a class's take much room. */
export function keepPhotos(names: readonly string[]): void {
  for (const named of loading.keys())
    if (!names.includes(named)) {
      loading.delete(named)
      ready.delete(named)
    }
  for (const named of names) loadPhoto(named)
}
