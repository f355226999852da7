import { breather } from '../../common/breathe'
import { toBase64 } from '../../common/bytes'
import type { Picture } from './context'
import { readMetafile } from './metafile/readMetafile'
import type { DocxPackage } from './package'

/** Kinds that a page shows as they are. */
const WEB_TYPES = new Map([
  ['png', 'png'],
  ['jpg', 'jpeg'],
  ['jpeg', 'jpeg'],
  ['gif', 'gif'],
  ['bmp', 'bmp'],
  ['webp', 'webp'],
  ['svg', 'svg+xml'],
])

const METAFILES = new Set(['wmf', 'emf'])

/** Every picture of the document, by its relationship id; those that are damaged or of another kind are missing. */
export async function loadMedia(zip: DocxPackage, rels: Map<string, string>): Promise<Map<string, Picture>> {
  const media = new Map<string, Picture>()
  const breathe = breather()
  for (const [id, target] of rels) {
    const picture = await readPicture(zip, target)
    if (picture) media.set(id, picture)
    await breathe()
  }
  return media
}

async function readPicture(zip: DocxPackage, target: string): Promise<Picture | null> {
  const path = target.startsWith('/') ? target.slice(1) : `word/${target.replace(/^\.\//, '')}`
  const extension = path.slice(path.lastIndexOf('.') + 1).toLowerCase()
  const type = WEB_TYPES.get(extension)
  if (!type && !METAFILES.has(extension)) return null
  const bytes = await zip.bytes(path)
  if (!bytes) return null
  return type ? { src: `data:image/${type};base64,${toBase64(bytes)}` } : readMetafile(bytes)
}
