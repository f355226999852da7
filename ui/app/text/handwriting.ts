import type { App } from '../app'

/** After a pause of the typing as long as this. */
const PAUSE = 500

/**
 * Letters that became documents keep their handwriting. Its fonts come once a text has one: they would make the engine lay
 * out any other text anew.
 */
export function lendHandwriting({ editor }: App): () => void {
  let pause = 0
  const look = () => {
    if (!editor.view.dom.querySelector('[style*="QOR "]')) return
    stop()
    import('../../mail/fontFaces')
  }
  const wait = () => {
    clearTimeout(pause)
    pause = window.setTimeout(look, PAUSE)
  }
  const stop = () => {
    clearTimeout(pause)
    editor.off('transaction', wait)
  }
  editor.on('transaction', wait)
  return stop
}
