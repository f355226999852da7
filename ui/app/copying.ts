import type { App } from './app'

const NEEDS_MORE = /data-latex=|data-type="(?:variationTable|graph|solid|figure)"|src="data:image\/svg/

/**
 * What is copied can be pasted here at once. Other programs get its formulas and figures a moment later, when their
 * pictures are made: the same text is copied once more.
 */
export function copyForOthers({ editor, state }: App): () => void {
  const stop = new AbortController()
  const options = { signal: stop.signal }
  let copies = 0

  const copied = async (event: ClipboardEvent) => {
    const copy = ++copies
    const data = event.clipboardData!
    const html = data.getData('text/html')
    // Not by its target, which is gone when it was cut.
    if (!NEEDS_MORE.test(html) || !event.composedPath().includes(editor.view.dom)) return
    const text = data.getData('text/plain')
    const { copiedForOthers } = await import('../word/write/copied')
    const readable = await copiedForOthers(html, state.get().page.fontPt)
    // What was copied since then is what the user wants.
    if (copy === copies) putOnClipboard({ 'text/html': readable, 'text/plain': text })
  }
  window.addEventListener('copy', copied, options)
  window.addEventListener('cut', copied, options)
  return () => stop.abort()
}

function putOnClipboard(content: Record<string, string>): void {
  const options = { capture: true, once: true }
  const write = (event: ClipboardEvent) => {
    event.preventDefault()
    event.stopImmediatePropagation()
    for (const [type, value] of Object.entries(content)) event.clipboardData!.setData(type, value)
  }
  // Without it the engine copies nothing while nothing is selected, as after cutting.
  const allow = (event: Event) => event.preventDefault()
  window.addEventListener('beforecopy', allow, options)
  window.addEventListener('copy', write, options)
  document.execCommand('copy')
  window.removeEventListener('beforecopy', allow, options)
  window.removeEventListener('copy', write, options)
}
