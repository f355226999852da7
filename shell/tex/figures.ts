import { createHash } from 'node:crypto'
import { mkdir, readdir, readFile, rm, stat } from 'node:fs/promises'
import { join } from 'node:path'
import type { Handlers } from '../../bridge/request'
import type { TikzReply, tex } from '../../bridge/tex'
import { writeSafely } from '../safeWrite'
import { explain } from './complaint'
import { openPress } from './press'

const LONGEST_MS = 30_000
const LONGEST_ERROR = 400
const MOST_STORED = 3000
/** Counts up when figures are drawn in another way: those that are stored are drawn anew. */
const DRAWING = 2

interface Options {
  /** TeX's files and the built thread. */
  folder: string
  userData: string
  longestMs?: number
}

const digest = (source: string): string => createHash('sha1').update(`${DRAWING}\n${source}`).digest('hex')

/** The oldest go, when there are many. */
async function thinOut(folder: string): Promise<void> {
  const names = await readdir(folder)
  if (names.length < MOST_STORED) return
  const files = await Promise.all(
    names.map(async (name) => ({ name, at: (await stat(join(folder, name))).mtimeMs })),
  )
  const old = files.sort((a, b) => a.at - b.at).slice(0, MOST_STORED / 2)
  await Promise.all(old.map(({ name }) => rm(join(folder, name), { force: true })))
}

/** Draws figures one after another, and keeps what was drawn for the next time. */
export function figureHandlers({ folder, userData, longestMs = LONGEST_MS }: Options): Handlers<typeof tex> {
  const store = join(userData, 'tikz-cache')
  const press = openPress(folder, longestMs)
  /** Whoever asks for the same figure meanwhile gets the same answer. */
  const wanted = new Map<string, Promise<TikzReply>>()
  let now = ''
  let last: Promise<unknown> = Promise.resolve()
  let isThin = false

  async function keep(file: string, svg: string): Promise<TikzReply> {
    try {
      await mkdir(store, { recursive: true })
      if (!isThin) await thinOut(store)
      isThin = true
      await writeSafely(file, svg)
    } catch (error) {
      // It is only drawn again next time.
      console.error('figures', error)
    }
    return { svg }
  }

  async function draw(source: string): Promise<TikzReply> {
    const file = join(store, `${digest(source)}.svg`)
    const stored = await readFile(file, 'utf8').catch(() => '')
    // The computer may have gone off while it was written.
    if (stored.trimEnd().endsWith('</svg>')) return { svg: stored }
    return new Promise((resolve) => {
      last = last.then(async () => {
        const isWanted = wanted.has(source)
        if (!isWanted) return resolve({ dropped: true })
        now = source
        await press
          .draw(source, ({ svg, complaint }) => {
            if (svg) resolve(keep(file, svg))
            else
              resolve(complaint ? { error: explain(complaint).slice(0, LONGEST_ERROR) } : { dropped: true })
          })
          .catch((error) => {
            console.error('figures', error)
            resolve({ error: 'Bộ vẽ hình TeX chưa chạy được trên máy này.' })
          })
        now = ''
      })
    })
  }

  return {
    tikz(source) {
      const asked = wanted.get(source)
      if (asked) return asked
      const reply = draw(source).finally(() => {
        if (wanted.get(source) === reply) wanted.delete(source)
      })
      wanted.set(source, reply)
      return reply
    },
    dropTikz(source) {
      wanted.delete(source)
      if (source === now) press.stop()
    },
  }
}
