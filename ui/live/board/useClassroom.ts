import { useLayoutEffect } from 'react'
import { holdFullScreen } from '../../shell/fullScreen'
import type { TaughtDocument } from './taughtDocument'

/** The page as wide as the screen allows. */
const fittingZoom = (sheet: HTMLElement) =>
  Math.max(80, Math.min(220, Math.floor(((screen.width - 60) / sheet.offsetWidth) * 10) * 10))

/** Makes the window a blackboard while the board is shown, and gives it back as it was. Answers the document's page. */
export function useClassroom({ editor, state }: TaughtDocument): HTMLElement {
  const sheet = editor.view.dom.closest<HTMLElement>('.page')!

  useLayoutEffect(() => {
    const scroller = sheet.parentElement!
    const { zoom } = state.get()
    const { scrollTop } = scroller
    const letGo = holdFullScreen()
    document.body.classList.add('qor-live')
    state.set({ zoom: fittingZoom(sheet) })
    return () => {
      letGo()
      document.body.classList.remove('qor-live')
      state.set({ zoom })
      // Once the page has its old size again.
      requestAnimationFrame(() => scroller.scrollTo(0, scrollTop))
    }
  }, [sheet, state])

  return sheet
}
