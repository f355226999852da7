import { useState } from 'react'
import { agree } from '../../../common/ask'
import { notify } from '../../../common/notice'
import type { AcctBook } from '../../books/types'
import { useOffice } from '../context'
import { changeBook } from '../desk'

type Change<Kept> = (book: AcctBook, record: Kept) => { book: AcctBook } | { error: string }

/** The record of a catalogue that is being written, and what becomes of it. */
export function useCatalogue<Kept extends { name: string }>(
  keep: Change<Kept>,
  drop: Change<Kept>,
  afterwards: string,
) {
  const { book } = useOffice()
  const [edited, setEdited] = useState<Kept | null>(null)

  /** Answers whether it could be done; what has changed meanwhile stays. */
  const apply = (change: Change<Kept>, record: Kept): boolean => {
    const made = change(book, record)
    if ('error' in made) {
      notify(made.error)
      return false
    }
    changeBook((now) => {
      const done = change(now, record)
      return 'error' in done ? now : done.book
    })
    return true
  }

  return {
    edited,
    setEdited,
    save() {
      if (apply(keep, edited!)) setEdited(null)
    },
    async remove(record: Kept) {
      const made = drop(book, record)
      if ('error' in made) notify(made.error)
      else if (await agree({ title: `Xóa ${record.name}?`, text: afterwards, yes: 'Xóa', isLoss: true }))
        apply(drop, record)
    },
  }
}
