/** Gives the page what its browser hasn't. */
export function lendMissing(): void {
  if (!window.requestIdleCallback) lendIdleTime()
  // Where an element can't tell its zoom, what is measured of it is free of zoom already.
  if (!('currentCSSZoom' in Element.prototype))
    Object.defineProperty(Element.prototype, 'currentCSSZoom', { value: 1 })
  if (!navigator.clipboard) lendClipboard()
}

/** Safari knows no idle moments: all that waits for one comes after what is being done now. */
function lendIdleTime(): void {
  const IDLE_MS = 50
  window.requestIdleCallback = (work) => {
    const begin = () => {
      const until = Date.now() + IDLE_MS
      work({ didTimeout: false, timeRemaining: () => Math.max(0, until - Date.now()) })
    }
    return window.setTimeout(begin)
  }
  window.cancelIdleCallback = (id) => clearTimeout(id)
}

/** A page that came over an open line (http) has no clipboard; text is then copied as in old days. */
function lendClipboard(): void {
  const refuse = async () => {
    throw new Error('Trình duyệt không cho trang này chép hay dán ảnh. Thầy/cô lưu ảnh thành file.')
  }
  Object.defineProperty(navigator, 'clipboard', { value: { writeText, write: refuse, read: refuse } })
  Object.defineProperty(window, 'ClipboardItem', { value: class {} })
}

async function writeText(text: string): Promise<void> {
  const copy = (event: ClipboardEvent) => {
    event.clipboardData!.setData('text/plain', text)
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  window.addEventListener('copy', copy, { capture: true, once: true })
  const isCopied = document.execCommand('copy')
  window.removeEventListener('copy', copy, true)
  if (!isCopied) throw new Error('Trình duyệt không cho chép. Thầy/cô bôi đen chữ rồi bấm Ctrl+C.')
}
