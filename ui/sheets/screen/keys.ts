import { useState } from 'react'
import { notify } from '../../common/notice'
import { currentKeySet, loadKeySets, saveKeySets, setCurrentKeySet } from '../keySets'
import type { OmrKeySet } from '../score'

export interface KeySets {
  sets: readonly OmrKeySet[]
  current: OmrKeySet | null
  choose(id: string): void
  /** Puts a new or changed set first and makes it the current one. */
  put(set: OmrKeySet): void
  /** Removes the current set. */
  remove(): void
}

export function useKeySets(): KeySets {
  const [sets, setSets] = useState(loadKeySets)
  const [id, setId] = useState(() => currentKeySet() || (sets[0]?.id ?? ''))
  const choose = (chosen: string) => {
    setId(chosen)
    setCurrentKeySet(chosen)
  }
  const store = (changed: OmrKeySet[]) => {
    setSets(changed)
    if (!saveKeySets(changed))
      notify('Máy không còn chỗ nên chưa lưu được đáp án: đóng cửa sổ này là mất. Thầy/cô dọn bớt ổ đĩa.')
    choose(changed[0]?.id ?? '')
  }
  return {
    sets,
    current: sets.find((set) => set.id === id) ?? null,
    choose,
    // By now another tab may have stored some.
    put: (set) => store([set, ...loadKeySets().filter((other) => other.id !== set.id)]),
    remove: () => store(loadKeySets().filter((set) => set.id !== id)),
  }
}
