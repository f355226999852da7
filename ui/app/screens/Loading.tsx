import { useLayoutEffect } from 'react'
import { useLayer } from '../../common/layers'

/** Nothing is shown while a screen loads, and what is typed for it doesn't go into the text behind it. */
export function Loading() {
  useLayer()
  useLayoutEffect(() => {
    const drop = (event: Event) => {
      event.preventDefault()
      event.stopPropagation()
    }
    const kinds = ['keydown', 'beforeinput']
    for (const kind of kinds) window.addEventListener(kind, drop, true)
    return () => {
      for (const kind of kinds) window.removeEventListener(kind, drop, true)
    }
  }, [])
  return null
}
