import { type RefObject, useEffect, useRef } from 'react'
import { useLayer } from '../../common/layers'

const FIELDS =
  'input:not([type="range"], [type="checkbox"]), textarea, select, math-field, [contenteditable="true"], [popover] *'

export const isInField = ({ target }: Pick<Event, 'target'>): boolean =>
  target instanceof Element && target.closest(FIELDS) !== null

/**
 * A screen that has all keys to itself while nothing lies over it. What `obey` answers true for is done; no other key
 * reaches the document behind. Answers how to take the focus back.
 */
export function useKeys(
  root: RefObject<HTMLElement | null>,
  obey: (event: KeyboardEvent) => boolean,
): () => void {
  const isOnTop = useLayer()
  const current = useRef(obey)
  current.current = obey
  const top = useRef(isOnTop)
  top.current = isOnTop

  useEffect(() => {
    root.current?.focus({ preventScroll: true })
    const press = (event: KeyboardEvent) => {
      if (!top.current()) return
      // It has closed a menu already.
      if (event.key === 'Escape' && event.defaultPrevented) return
      if (current.current(event)) event.preventDefault()
      else if (isInField(event)) return
      event.stopPropagation()
    }
    window.addEventListener('keydown', press, true)
    return () => window.removeEventListener('keydown', press, true)
  }, [root])

  return () => root.current?.focus({ preventScroll: true })
}
