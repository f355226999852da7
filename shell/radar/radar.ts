import { access, readFile } from 'node:fs/promises'
import { homedir } from 'node:os'
import { basename, join } from 'node:path'
import type { RadarClass, RadarHit, RadarProgress, RadarResult, radar } from '../../bridge/radar'
import type { Handlers } from '../../bridge/request'
import { findDocx } from '../findDocx'
import type { Dialogs } from '../host/dialogs'
import { writeSafely } from '../safeWrite'
import { classifyText } from './classifyText'
import { NoExam, readDocxText } from './readDocxText'

type Verdict = RadarClass | { error: string }

const FILES_AT_ONCE = 12
const LARGEST = 40 * 2 ** 20
const TELL_EVERY_MS = 200

async function drives(): Promise<string[]> {
  if (process.platform !== 'win32') return [homedir()]
  const roots = [...'CDEFGHIJKLMNOPQRSTUVWXYZ'].map((letter) => `${letter}:\\`)
  const found = await Promise.all(
    roots.map((root) =>
      access(root).then(
        () => true,
        () => false,
      ),
    ),
  )
  return roots.filter((_, i) => found[i])
}

/** Calls at most a few times a second. */
function sparingly<Args extends unknown[]>(call: (...args: Args) => void): (...args: Args) => void {
  let last = Number.NEGATIVE_INFINITY
  return (...args) => {
    if (performance.now() - last < TELL_EVERY_MS) return
    last = performance.now()
    call(...args)
  }
}

/** Looks for exams on drives and in folders; what it has found out of a file is remembered until the file changes. */
export function radarHandlers(
  userData: string,
  dialogs: Dialogs,
  tell: (progress: RadarProgress) => void,
): Handlers<typeof radar> {
  const cachePath = join(userData, 'radar-cache.json')
  let cache: Promise<Record<string, Verdict>> | undefined
  const loadCache = async (): Promise<Record<string, Verdict>> => {
    try {
      const stored = JSON.parse(await readFile(cachePath, 'utf8'))
      return stored && typeof stored === 'object' && !Array.isArray(stored) ? stored : {}
    } catch {
      return {}
    }
  }

  const running = new Set<{ isStopped: boolean }>()
  async function run<Result>(work: (isStopped: () => boolean) => Promise<Result>): Promise<Result> {
    const own = { isStopped: false }
    running.add(own)
    try {
      return await work(() => own.isStopped)
    } finally {
      running.delete(own)
    }
  }

  return {
    radarDrives: drives,

    async radarPick() {
      const chosen = await dialogs.chooseFolder({ title: 'Chọn ổ đĩa / thư mục cho Radar tìm đề' })
      return chosen ? [chosen] : []
    },

    radarScan: ({ roots, since = 0 }) =>
      run(async (isStopped) => {
        const hits: RadarHit[] = []
        let scanned = 0
        const tellFolder = sparingly((dir: string, found: number) => tell({ dir, found, scanned }))
        for (const root of roots) {
          const before = hits.length
          const found = await findDocx(root, {
            largest: LARGEST,
            isStopped,
            onFolder(dir, found) {
              scanned++
              tellFolder(dir, before + found)
            },
          })
          for (const file of found) if (file.mtime > since) hits.push({ ...file, name: basename(file.path) })
        }
        tell({ dir: '', found: hits.length, scanned })
        return hits
      }),

    radarClassify: (files) =>
      run(async (isStopped) => {
        cache ??= loadCache()
        const known = await cache
        const results: RadarResult[] = []
        let next = 0
        let done = 0
        let isChanged = false
        const tellCount = sparingly(() => tell({ i: done, n: files.length }))

        async function look(file: RadarHit): Promise<Verdict> {
          const key = `${file.path}|${Math.round(file.mtime)}|${file.size}`
          if (Object.hasOwn(known, key)) return known[key]
          const verdict = await readDocxText(file.path).then(
            (text) => classifyText(file.name, text),
            (error: Error) => ({ error: error.message.slice(0, 80), isSure: error instanceof NoExam }),
          )
          if ('error' in verdict && !verdict.isSure) return { error: verdict.error }
          // A file that another program holds is looked at again the next time.
          isChanged = true
          known[key] = 'error' in verdict ? { error: verdict.error } : verdict
          return known[key]
        }
        const work = async () => {
          while (next < files.length && !isStopped()) {
            const index = next++
            results[index] = { ...files[index], ...(await look(files[index])) }
            done++
            tellCount()
          }
        }
        await Promise.all(Array.from({ length: FILES_AT_ONCE }, work))
        if (files.length) tell({ i: done, n: files.length })
        if (isChanged) await writeSafely(cachePath, JSON.stringify(known)).catch(console.error)
        return results.filter(Boolean)
      }),

    async radarStop() {
      for (const run of running) run.isStopped = true
      return true
    },
  }
}
