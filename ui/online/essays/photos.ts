import { servicePicture } from '../../service/servicePicture'

/** Photographs that can be shown at once, by the service's names for them. */
const ready = new Map<string, HTMLImageElement>()
const loading = new Map<string, Promise<HTMLImageElement | null>>()

async function load(named: string): Promise<HTMLImageElement | null> {
  const src = await servicePicture(named)
  if (!src) return null
  const photo = new Image()
  photo.src = src
  photo.alt = 'Bài làm trên giấy'
  await photo.decode()
  ready.set(named, photo)
  return photo
}

export const readyPhoto = (named: string): HTMLImageElement | undefined => ready.get(named)

/** Null when it can't be had; the next call tries again. */
export function loadPhoto(named: string): Promise<HTMLImageElement | null> {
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
