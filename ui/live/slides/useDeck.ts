import type { Editor } from '@tiptap/core'
import { useEffect, useMemo, useRef, useState } from 'react'
import { ask } from '../../common/ask'
import { notify } from '../../common/notice'
import { type Store, useStore } from '../../common/store'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { useUndo } from '../undo'
import { buildDeck } from './buildDeck'
import { emptyDeck, type SlideDeck } from './deck'
import { renewed } from './editing'
import { type Corrections, correctionsOf, NO_CORRECTIONS, remembering, withCorrections } from './renewal'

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

const tellCorrections = ({ corrected, added, gone }: Corrections): string =>
  [
    corrected && `${corrected} trang có nội dung đã sửa`,
    added && `${added} trang mới`,
    gone && `${gone} trang không còn trong bài`,
  ]
    .filter(Boolean)
    .join(', ')

/**
 * The slides of a document. Until one is changed, they are made of the text as it stands, and the document keeps
 * nothing: so they never fall behind it. Once there are some to keep, they tell what was corrected in the document.
 */
export function useDeck({ editor, state }: PresentedDocument, title: string) {
  const stored = useStore(state, ({ deck }) => deck)
  const opened = useStore(state, (now) => now.opened)
  const built = useRef<SlideDeck>(undefined)
  const [fresh, setFresh] = useState<SlideDeck>()

  const build = async (theme?: string) => {
    const source = { doc: editor.getJSON() as EditorDoc, title, page: state.get().page }
    const deck = remembering(await buildDeck(source, theme))
    built.current = deck
    setFresh(deck)
    return deck
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: made once
  useEffect(() => {
    let isOpen = true
    build(stored?.theme)
      .then((made) => {
        const told = stored && made.slides.length ? tellCorrections(correctionsOf(stored, made)) : ''
        if (told && isOpen) notify(`Bài soạn đã thay đổi: ${told}. Bấm “Lấy lại” để cập nhật trang chiếu.`)
      })
      .catch((error) => {
        console.error('slides', error)
        setFresh(emptyDeck())
      })
    return () => {
      isOpen = false
    }
  }, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the teacher changes is no correction of the document
  const corrections = useMemo(
    () => (stored && fresh?.slides.length ? correctionsOf(stored, fresh) : NO_CORRECTIONS),
    [stored?.made, fresh],
  )

  const read = () => state.get().deck ?? built.current ?? emptyDeck()
  /** The slide that is seen, for the way back. */
  const seen = useRef(0)
  const undo = useUndo<SlideDeck>(
    read,
    (deck) => state.set({ deck, changed: true }),
    opened,
    () => seen.current,
  )

  /** Takes over what the document says now. */
  async function update() {
    const made = await build(read().theme)
    if (!made.slides.length) return notify('Bài soạn đang trống, nên các trang chiếu được giữ nguyên.')
    const told = tellCorrections(correctionsOf(read(), made))
    undo.change((now) => {
      const next = withCorrections(now, made)
      const isSame = (['slides', 'docW', 'docStyle'] as const).every(
        (part) => JSON.stringify(next[part]) === JSON.stringify(now[part]),
      )
      return isSame ? now : next
    })
    notify(told ? `Đã cập nhật từ bài soạn: ${told}.` : 'Các trang chiếu đã khớp với bài soạn.')
  }

  async function rebuild() {
    if (!state.get().deck) {
      await build(read().theme)
      return notify('Đã tạo lại trang chiếu từ bài soạn.')
    }
    const answer = await ask({
      title: 'Lấy lại từ bài soạn',
      text: '“Cập nhật nội dung” lấy câu hỏi, lời giải và đáp án mới từ bài soạn, còn thứ tự, tiêu đề và hình ảnh thầy/cô đã sắp trên trang chiếu được giữ nguyên. “Tạo lại từ đầu” thay mới mọi trang. Cả hai đều hoàn tác được bằng Ctrl+Z.',
      buttons: ['Cập nhật nội dung', 'Tạo lại từ đầu', 'Hủy'],
    })
    if (answer === 0) return update()
    if (answer !== 1) return
    const made = await build(read().theme)
    if (!made.slides.length) return notify('Bài soạn đang trống, nên các trang chiếu được giữ nguyên.')
    undo.change((now) => renewed(made, now))
    notify('Đã tạo lại trang chiếu từ bài soạn.')
  }

  return { deck: stored ?? fresh, corrections, update, rebuild, read, seen, ...undo }
}
