import type { DBSchema } from 'idb'
import { openDatabase } from '../common/database'
import { reasonOf } from '../common/reason'
import { createStore, useStore } from '../common/store'
import { BUILTIN_SIMS } from './builtIn'
import type { SimRecord } from './simulation'

interface Sims extends DBSchema {
  sims: { key: string; value: SimRecord }
}

const database = openDatabase<Sims>('qor.sim.lib', 1, {
  title: 'Thư viện mô phỏng',
  upgrade(db) {
    db.createObjectStore('sims', { keyPath: 'id' })
  },
})

const library = createStore<{ sims: readonly SimRecord[]; error: string }>({ sims: [], error: '' })

/** The teacher's simulations, the newest first, then those of the program. */
export async function listSims(): Promise<readonly SimRecord[]> {
  const own = await database.transact(['sims'], 'readonly', async (transaction) =>
    transaction.objectStore('sims').getAll(),
  )
  return [...own.sort((a, b) => b.at - a.at), ...BUILTIN_SIMS]
}

/** Reads the library again; one that can't be read leaves those of the program. */
export const loadSims = (): Promise<void> =>
  listSims().then(
    (sims) => library.set({ sims, error: '' }),
    (error) =>
      library.set({ sims: BUILTIN_SIMS, error: reasonOf(error, 'Chưa đọc được thư viện mô phỏng.') }),
  )

/** The library as it was last read. */
export const useSims = (): readonly SimRecord[] => useStore(library, ({ sims }) => sims)
export const useLibraryFault = (): string => useStore(library, ({ error }) => error)

export const getSimById = async (id: string): Promise<SimRecord | undefined> =>
  BUILTIN_SIMS.find((sim) => sim.id === id) ??
  database.transact(['sims'], 'readonly', async (transaction) => transaction.objectStore('sims').get(id))

/** Takes the place of an earlier one with the same id. */
export async function saveSim(sim: SimRecord): Promise<void> {
  await database.transact(['sims'], 'readwrite', async (transaction) =>
    transaction.objectStore('sims').put(sim),
  )
  await loadSims()
}

/** What a document brings along is at hand on this computer too; one that is there already stays as it is. */
export async function addMissingSims(sims: readonly SimRecord[]): Promise<void> {
  for (const sim of sims) if (!(await getSimById(sim.id))) await saveSim(sim)
}

export async function deleteSim(id: string): Promise<void> {
  await database.transact(['sims'], 'readwrite', async (transaction) =>
    transaction.objectStore('sims').delete(id),
  )
  await loadSims()
}

/** Words alone, without the question's number: formulas are written in many ways. */
const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .replace(/\$[^$]*\$|<[^>]*>/g, ' ')
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()
    .replace(/^câu \d+ /, '')

const LIKE = 40
const FEWEST = 20

/** Those that were made for a question, told by how it begins. */
export function findSimsForQuestion(sims: readonly SimRecord[], question: string): SimRecord[] {
  const asked = wordsOf(question).slice(0, 2 * LIKE)
  if (asked.length < FEWEST) return []
  return sims.filter(({ src = '' }) => {
    const problem = wordsOf(src)
    return problem && (problem.includes(asked.slice(0, LIKE)) || asked.includes(problem.slice(0, LIKE)))
  })
}
