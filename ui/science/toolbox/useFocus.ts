import { type RefObject, useEffect, useRef } from 'react'

/** The field that a tab begins with has the focus whenever the tab is opened. */
export function useFocus<Field extends HTMLElement>(): RefObject<Field | null> {
  const field = useRef<Field>(null)
  useEffect(() => field.current?.focus(), [])
  return field
}
