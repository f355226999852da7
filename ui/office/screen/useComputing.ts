import { useEffect } from 'react'
import type { SheetModel } from '../values/sheet'
import { engineOf, onDesk, setDesk } from './desk'

/** Longer than this in one go, and scrolling would miss a frame. */
const SLICE_MS = 8
/** Values that are ready are shown so often while others are still missing. */
const SHOW_EVERY_MS = 100

/** Computes whatever a change of the sheet asks for, in slices between which the window answers. */
export function useComputing(sheet: SheetModel): void {
  useEffect(() => {
    let isOver = false
    let shown = performance.now()
    const show = () => {
      shown = performance.now()
      setDesk({ computed: onDesk().computed + 1 })
    }
    const channel = new MessageChannel()
    const goOn = () => {
      if (isOver) return
      if (engineOf(sheet).work(SLICE_MS)) return show()
      if (performance.now() - shown > SHOW_EVERY_MS) show()
      // Unlike a timer it isn't slowed down, and what the user does comes first.
      channel.port2.postMessage(null)
    }
    channel.port1.onmessage = goOn
    channel.port2.postMessage(null)
    return () => {
      isOver = true
      channel.port1.close()
    }
  }, [sheet])
}
