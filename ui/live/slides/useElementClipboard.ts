import { type RefObject, useEffect, useRef } from 'react'
import type { Slide, SlideElement } from './deck'
import { readDeck, readElement } from './readDeck'
import { isInField } from './useKeys'

/** A copied element or slides, for this program alone. */
const COPIED = 'application/x-tesselo-slide'

interface Hands {
  chosen: SlideElement | readonly Slide[]
  onCut: () => void
  onPaste: (element: SlideElement) => void
  onSlides: (slides: readonly Slide[]) => void
  onFiles: (files: File[]) => void
  onText: (html: string, plain: string) => void
}

/**
 * Copying and pasting in a screen that has the focus. The engine fires these events where a text is marked, which
 * may be in the document behind.
 */
export function useElementClipboard(root: RefObject<HTMLElement | null>, hands: Hands): void {
  const current = useRef(hands)
  current.current = hands
  useEffect(() => {
    const isOurs = () => {
      const target = document.activeElement
      if (target?.closest('dialog')) return false
      // The body has the focus once the button that had it is gone.
      return (target === document.body || root.current?.contains(target)) && !isInField({ target })
    }
    const copy = (event: ClipboardEvent) => {
      const { chosen, onCut } = current.current
      if (!isOurs()) return
      event.preventDefault()
      event.stopPropagation()
      event.clipboardData!.setData(COPIED, JSON.stringify('id' in chosen ? chosen : { slides: chosen }))
      if (event.type === 'cut') onCut()
    }
    const paste = (event: ClipboardEvent) => {
      if (!isOurs()) return
      event.preventDefault()
      event.stopPropagation()
      const { onPaste, onSlides, onFiles, onText } = current.current
      const data = event.clipboardData!
      const copied = data.getData(COPIED)
      if (copied) {
        const read = JSON.parse(copied)
        const slides = readDeck(read)?.slides
        if (slides) onSlides(slides)
        else readElement(read).forEach(onPaste)
      } else if (data.files.length) onFiles([...data.files])
      else if (data.getData('text/plain').trim())
        onText(data.getData('text/html'), data.getData('text/plain'))
    }
    const stop = new AbortController()
    const options = { capture: true, signal: stop.signal }
    window.addEventListener('copy', copy, options)
    window.addEventListener('cut', copy, options)
    window.addEventListener('paste', paste, options)
    return () => stop.abort()
  }, [root])
}
