import { compareNames } from '../../common/vietnamese'
import type { BankQuestionMeta } from '../record'

/** The questions of one source and what they weigh. */
export interface SourceGroup {
  name: string
  isModule: boolean
  ids: string[]
  /** About; the database packs them as it likes. */
  bytes: number
  /** When the latest of them came. */
  addedAt: number
}

export function groupSources(questions: readonly BankQuestionMeta[]): SourceGroup[] {
  const groups = new Map<string, SourceGroup>()
  for (const { source: name = '', origin, id, sz, text = '', addedAt = 0 } of questions) {
    let group = groups.get(name)
    if (!group) {
      group = { name, isModule: origin === 'pembra', ids: [], bytes: 0, addedAt: 0 }
      groups.set(name, group)
    }
    group.ids.push(id)
    group.bytes += sz + text.length
    group.addedAt = Math.max(group.addedAt, addedAt)
  }
  return [...groups.values()]
}

type Compare = (a: SourceGroup, b: SourceGroup) => number

export const ORDERS = {
  heavy: { name: 'Nặng nhất trước', compare: (a, b) => b.bytes - a.bytes },
  few: { name: 'Ít câu nhất trước', compare: (a, b) => a.ids.length - b.ids.length },
  latest: { name: 'Mới nhập trước', compare: (a, b) => b.addedAt - a.addedAt },
  name: { name: 'Theo tên', compare: (a, b) => compareNames(a.name, b.name) },
} satisfies Record<string, { name: string; compare: Compare }>
