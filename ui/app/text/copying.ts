import { platformApi } from '../../shell/platformApi'
import { type App, writtenNow } from '../app'

const NEEDS_MORE = /<table|data-latex=|data-type="(?:variationTable|graph|solid|figure)"|src="data:image\/svg/

/**
 * What is copied can be pasted here at once. Other programs get its formulas, figures and the lines of its tables a
 * moment later, when their pictures are made: the same text is copied once more.
 */
export function copyForOthers(app: App): () => void {
  const stop = new AbortController()
  const options = { signal: stop.signal }
  let copies = 0

  const copied = async (event: ClipboardEvent) => {
    const copy = ++copies
    const { editor, state } = writtenNow(app)
    const data = event.clipboardData!
    const html = data.getData('text/html')
    // Not by its target, which is gone when it was cut.
    if (!NEEDS_MORE.test(html) || !event.composedPath().includes(editor.view.dom)) return
    const text = data.getData('text/plain')
    const { copiedForOthers } = await import('../../word/write/copied')
    const { html: readable, picture } = await copiedForOthers(html, {
      fontPt: state.get().page.fontPt,
      layPictures: platformApi.layPictures,
    })
    // What was copied since then is what the user wants.
    if (copy !== copies) return
    const item = (type: string, content: BlobPart) => ({ [type]: new Blob([content], { type }) })
    const content = {
      ...item('text/html', readable),
      ...item('text/plain', text),
      ...(picture && item('image/png', picture)),
    }
    // Whoever has gone to another window already finds the text there.
    await navigator.clipboard.write([new ClipboardItem(content)]).catch(() => {})
  }
  window.addEventListener('copy', copied, options)
  window.addEventListener('cut', copied, options)
  return () => stop.abort()
}
