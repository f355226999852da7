import { breather } from '../../common/breathe'
import { createStore } from '../../common/store'
import { platformApi } from '../../shell/platformApi'
import { getRole, gradesForRole } from '../../shell/roles'
import { readSetting, writeSetting } from '../../shell/settings'
import { bankMeta, bankRenew } from '../bank'
import type { BankQuestion } from '../record'
import { moduleQuestion } from './moduleQuestions'

export type ModuleSyncResult =
  | { ok: true; unchanged: true }
  /** `added` were not in the bank before. */
  | { ok: true; unchanged?: undefined; added: number; total: number }
  | { ok: false; error: string }

/** How far the running sync is, for every screen that shows it. */
export const moduleSync = createStore<{
  /** First the modules make their questions, then the bank takes them in. */
  step: 'none' | 'making' | 'storing'
  done: number
  total: number
}>({ step: 'none', done: 0, total: 0 })

/** The grades whose questions the last sync took in. */
const GRADES_KEY = 'qor.pembra.grades'
const BATCH = 300

async function sync(force: boolean): Promise<ModuleSyncResult> {
  const { pembraSync, pembraCommit } = platformApi
  if (!pembraSync || !pembraCommit) return { ok: false, error: 'Chỉ có trong bản cài trên máy tính.' }

  const grades = gradesForRole(getRole())
  const stored = (await bankMeta()).filter(({ origin }) => origin === 'pembra')
  const isNew = !stored.length || readSetting(GRADES_KEY) !== String(grades)
  const reply = await pembraSync(force || isNew)
  if (!reply.ok) return reply
  if ('unchanged' in reply) return { ok: true, unchanged: true }

  const items = reply.items.filter(({ g }) => !grades || !Number(g) || grades.includes(Number(g)))
  const now = Date.now()
  const breathe = breather()
  const ids = new Set<string>()
  let batch: BankQuestion[] = []
  for (const [done, item] of items.entries()) {
    const question = moduleQuestion(item, now)
    if (question) {
      ids.add(question.id)
      batch.push(question)
    }
    if (batch.length === BATCH || done === items.length - 1) {
      await bankRenew(batch)
      batch = []
      moduleSync.set({ step: 'storing', done: done + 1, total: items.length })
    }
    await breathe()
  }
  if (!ids.size) return { ok: false, error: 'Kho bài tập chưa có câu nào cho khối lớp của thầy/cô.' }
  // Questions of a generator that broke off are missing now, and may be back the next time.
  if (!reply.fail)
    await bankRenew(
      [],
      stored.map(({ id }) => id).filter((id) => !ids.has(id)),
    )

  writeSetting(GRADES_KEY, String(grades))
  await pembraCommit(reply.version)
  const known = new Set(stored.map(({ id }) => id))
  return { ok: true, added: [...ids].filter((id) => !known.has(id)).length, total: ids.size }
}

let running: Promise<ModuleSyncResult> | null = null

/**
 * Brings the questions of the exercise modules into the bank: those that changed when `force` is left out. Whoever
 * calls while a sync runs gets its result. Rejects when the bank can't be written.
 */
export function syncPembraLibrary(force = false): Promise<ModuleSyncResult> {
  running ??= (async () => {
    moduleSync.set({ step: 'making', done: 0, total: 0 })
    try {
      return await sync(force)
    } finally {
      running = null
      moduleSync.set({ step: 'none' })
    }
  })()
  return running
}
