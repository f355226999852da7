import type { Editor } from '@tiptap/core'
import { useEffect, useRef, useState } from 'react'
import { type Store, useStore } from '../../common/store'
import type { EditorDoc, PageSetup } from '../../editor/document/types'
import { useUndo } from '../undo'
import { buildDeck } from './buildDeck'
import { emptyDeck, type SlideDeck } from './deck'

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
  return { deck: stored ?? built.current, build, read, ...undo }
}
