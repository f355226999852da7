import { readPictureFile } from '../../common/pictures'
import { platformApi } from '../../shell/platformApi'
import { stripComments } from '../read/reader'
import { readText } from './encoding'

interface Beside {
  texts: Record<string, string>
  pictures: Record<string, string>
}

interface Named {
  kind: 'text' | 'package' | 'picture'
  name: string
}

const KINDS: Record<string, Named['kind']> = { usepackage: 'package', includegraphics: 'picture' }
const NAMED =
  /\\(input|include|subfile|usepackage|includegraphics)\s*(?:\[[^\]]*\])?\s*\{((?:[^{}]|\{[^{}]*\})*)\}/g
const ENDINGS = { text: ['.tex'], package: ['.sty'], picture: ['.png', '.jpg', '.jpeg'] }

/** The page knows by itself what this package brings. */
const OURS = /^ex_test/

/** The book that a chapter belongs to, and whose commands it uses. */
const MAIN = /\\documentclass\s*\[([^\]]*)\]\s*\{subfiles\}/g

const filesNamedIn = (source: string): Named[] => [
  ...[...source.matchAll(MAIN)].map(([, name]) => ({ kind: 'text' as const, name: name.trim() })),
  ...[...source.matchAll(NAMED)].flatMap(([, command, list]) => {
    const kind = KINDS[command] ?? 'text'
    const names = kind === 'package' ? list.split(',') : [list.replace(/[{}]/g, '')]
    return names.map((name) => ({ kind, name: name.trim() })).filter(({ name }) => name && !OURS.test(name))
  }),
]

/** A source from elsewhere may name any place of the computer, or of another one; only its own folder is read. */
const isInside = (path: string): boolean =>
  path.split('/').every((part) => part !== '' && part !== '..' && !/[\\:*?"<>|]/.test(part))

/** Where a file may lie, as TeX looks for it. */
function placesOf({ kind, name }: Named, folders: readonly string[]): string[] {
  const names = /\.\w{2,4}$/.test(name) ? [name] : ENDINGS[kind].map((ending) => name + ending)
  return (kind === 'picture' ? folders : [''])
    .flatMap((folder) => names.map((one) => folder + one))
    .filter(isInside)
}

const pictureFolders = (source: string): string[] => [
  '',
  ...(/\\graphicspath\s*\{((?:\s*\{[^{}]*\})+)/.exec(source)?.[1].match(/[^{}\s]+/g) ?? []),
]

const MOST_FILES = 500
const MOST_BYTES = 100_000_000

/** What a source reads from its own folder: chapters, packages and pictures, by the names it calls them. */
export async function readBeside(path: string, source: string): Promise<Beside> {
  const found: Beside = { texts: {}, pictures: {} }
  const read = platformApi.readBytes
  if (!read) return found
  const home = /^.*[\\/]/.exec(path)?.[0] ?? ''
  let room = MOST_BYTES
  const find = async (places: readonly string[]) => {
    for (const place of places) {
      const bytes = room > 0 ? await read(home + place) : null
      room -= bytes?.length ?? 0
      if (bytes) return bytes
    }
    return null
  }

  const folders = pictureFolders(source)
  const waiting = filesNamedIn(stripComments(source))
  const known = new Set<string>()
  for (let next = waiting.shift(); next && known.size < MOST_FILES; next = waiting.shift()) {
    const { kind, name } = next
    if (known.has(kind + name)) continue
    known.add(kind + name)
    const bytes = await find(placesOf(next, folders))
    if (bytes && kind === 'picture') {
      const picture = await readPictureFile(new Blob([bytes]))
      if (picture) found.pictures[name] = picture.src
    } else if (bytes) {
      const text = readText(bytes)
      found.texts[kind === 'package' ? `${name}.sty` : name] = text
      waiting.push(...filesNamedIn(stripComments(text)))
    }
  }
  return found
}
