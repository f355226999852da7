import { useLayoutEffect, useRef } from 'react'

/** Something that lies over the document: a dialog, a screen, the board. */
export interface Layer {
  /** The topmost has the keys, the dropped files and the focus to itself. */
  isOnTop(): boolean
  close(): void
}

const open: Layer[] = []

export function openLayer(): Layer {
  const layer: Layer = {
    isOnTop: () => open.at(-1) === layer,
    close() {
      const place = open.indexOf(layer)
      if (place >= 0) open.splice(place, 1)
    },
  }
  open.push(layer)
  return layer
}

export const isDocumentOnTop = (): boolean => open.length === 0

/** Tells whether what lies on top now does so still. */
export function whileOnTop(): () => boolean {
  const layer = open.at(-1)
  return () => open.at(-1) === layer
}

/** The component lies over the document for as long as it's shown; the function tells whether nothing lies over it. */
export function useLayer(): () => boolean {
  const layer = useRef<Layer>(null)
  useLayoutEffect(() => {
    const opened = openLayer()
    layer.current = opened
    return () => opened.close()
  }, [])
  return () => layer.current?.isOnTop() ?? false
}
