import type { Editor } from '@tiptap/core'
import { useEffect, useRef, useState } from 'react'
import { ask } from '../../common/ask'
import { notify } from '../../common/notice'
import { type Store, useStore } from '../../common/store'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { useUndo } from '../undo'
import { buildDeck } from './buildDeck'
import { emptyDeck, type SlideDeck } from './deck'
import { renewed } from './editing'

/** The open document, as far as its slides know it. */
export interface PresentedDocument {
  editor: Editor
  state: Store<{
    deck: SlideDeck | undefined
    changed: boolean
    page: PageSetup
    /** Counts the documents that were opened. */
    opened: number
  }>
}

/**
 * The slides of a document. Until one is changed, they are made of the text as it stands, and the document keeps
 * nothing: so they never fall behind it.
 */
export function useDeck({ editor, state }: PresentedDocument, title: string) {
  const stored = useStore(state, ({ deck }) => deck)
  const opened = useStore(state, (now) => now.opened)
  const built = useRef<SlideDeck>(undefined)
  const [isBuilt, setBuilt] = useState(stored !== undefined)

  const build = (theme?: string) =>
    buildDeck({ doc: editor.getJSON() as EditorDoc, title, page: state.get().page }, theme)

  // biome-ignore lint/correctness/useExhaustiveDependencies: made once
  useEffect(() => {
    if (isBuilt) return
    build()
      .catch((error) => {
        console.error('slides', error)
        return emptyDeck()
      })
      .then((deck) => {
        built.current = deck
        setBuilt(true)
      })
  }, [])

  const read = () => state.get().deck ?? built.current ?? emptyDeck()
  const undo = useUndo<SlideDeck>(read, (deck) => state.set({ deck, changed: true }), opened)

  /** Answers whether the slides were made anew. */
  async function rebuild(): Promise<boolean> {
    const answer = await ask({
      title: 'Lấy lại từ bài soạn',
      text: 'Tạo lại các trang chiếu từ bài soạn hiện tại? Các chỉnh sửa trên trang chiếu sẽ được thay mới (vẫn hoàn tác được bằng Ctrl+Z).',
      buttons: ['Tạo lại', 'Hủy'],
    })
    if (answer !== 0) return false
    const fresh = await build(read().theme)
    if (!fresh.slides.length) {
      notify('Bài soạn đang trống, nên các trang chiếu được giữ nguyên.')
      return false
    }
    undo.change((now) => renewed(fresh, now))
    notify('Đã tạo lại trang chiếu từ bài soạn.')
    return true
  }

  return { deck: stored ?? built.current, rebuild, read, ...undo }
}
