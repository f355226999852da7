import { existsSync } from 'node:fs'
import { mkdir, readFile, stat } from 'node:fs/promises'
import { basename, join } from 'node:path'
import type { RecItem } from '../../bridge/recorder'
import { isRecord, listOf } from '../../ui/common/stored'
import { userFolder } from '../host/userFolders'
import { writeSafely } from '../safeWrite'

type Kind = RecItem['kind']

const MOST_RECENT = 30
const FOLDER = 'VoreloHD'

/** Sorts by time, and stands in the name of a file: 2024-03-09_07-05-00. */
export function stamp(now = new Date()): string {
  const two = (value: number) => String(value).padStart(2, '0')
  const day = [now.getFullYear(), two(now.getMonth() + 1), two(now.getDate())].join('-')
  return `${day}_${[now.getHours(), now.getMinutes(), now.getSeconds()].map(two).join('-')}`
}

/** The first of "name.ext", "name_2.ext", … that is free. */
function uniq(folder: string, name: string, ext: string): string {
  for (let n = 1; ; n++) {
    const path = join(folder, `${name}${n > 1 ? `_${n}` : ''}.${ext}`)
    if (!existsSync(path)) return path
  }
}

const isItem = (value: unknown): value is RecItem =>
  isRecord(value) && typeof value.path === 'string' && typeof value.name === 'string'

/** Where pictures and videos lie, and which came last. */
export function recordings(userData: string) {
  const list = join(userData, 'vorelohd-recent.json')
  let recent: Promise<RecItem[]> | undefined
  const read = () => {
    recent ??= readFile(list, 'utf8').then(
      (text) => listOf(JSON.parse(text)).filter(isItem),
      () => [],
    )
    return recent.catch(() => [])
  }
  const roots = new Map<Kind, Promise<string>>()

  async function folder(kind: Kind): Promise<string> {
    const root = roots.get(kind) ?? userFolder(kind === 'video' ? 'Videos' : 'Pictures')
    roots.set(kind, root)
    const path = join(await root, FOLDER)
    await mkdir(path, { recursive: true })
    return path
  }

  return {
    folder,

    async freePath(kind: Kind, name: string, ext: string): Promise<string> {
      return uniq(await folder(kind), `${name}_${stamp()}`, ext)
    },

    /** Takes a finished file into the list. */
    async add(path: string, item: Pick<RecItem, 'kind' | 'w' | 'h' | 'dur'>): Promise<RecItem> {
      const { size } = await stat(path)
      const added = { ...item, path, name: basename(path), size, at: Date.now() }
      const others = (await read()).filter((one) => one.path !== path)
      const items = [added, ...others].slice(0, MOST_RECENT)
      recent = Promise.resolve(items)
      // The file itself is there; the list only helps to find it.
      await writeSafely(list, JSON.stringify(items)).catch(console.error)
      return added
    },

    /** As large as they are now: a video that was broken off is longer than when it was noted. */
    async recent(): Promise<RecItem[]> {
      const sizes = await Promise.all((await read()).map(({ path }) => stat(path).catch(() => null)))
      return (await read()).flatMap((item, i) => (sizes[i] ? { ...item, size: sizes[i].size } : []))
    },
    isOwn: async (path: string): Promise<boolean> => (await read()).some((one) => one.path === path),
  }
}

export type Recordings = ReturnType<typeof recordings>
