/** Gives the page what its browser hasn't. */
export function lendMissing(): void {
  if (!window.requestIdleCallback) lendIdleTime()
  if (!('currentCSSZoom' in Element.prototype)) lendZoom()
  if (!navigator.clipboard) lendClipboard()
}

/** Safari knows no idle moments: all that waits for one comes after what is being done now. */
function lendIdleTime(): void {
  const IDLE_MS = 50
  window.requestIdleCallback = (work) => {
    const begin = () => {
      const until = performance.now() + IDLE_MS
      work({ didTimeout: false, timeRemaining: () => Math.max(0, until - performance.now()) })
    }
    return window.setTimeout(begin)
  }
  window.cancelIdleCallback = (id) => clearTimeout(id)
}

/**
 * Where an element can't tell its zoom, what is measured of it lies on a plane of its own, without the zoom. The editor
 * looks there for the mouse, which knows only the window.
 */
function lendZoom(): void {
  const zoomOf = (element: Element | null): number =>
    element ? (Number(getComputedStyle(element).zoom) || 1) * zoomOf(element.parentElement) : 1
  Object.defineProperty(Element.prototype, 'currentCSSZoom', {
    get(this: Element) {
      return zoomOf(this)
    },
  })

  const inWindow = ({ x, y, width, height }: DOMRect, zoom: number) =>
    new DOMRect(x * zoom, y * zoom, width * zoom, height * zoom)
  const zoomAt = (place: Element | Range) => {
    const node = place instanceof Range ? place.startContainer : place
    return zoomOf(node instanceof Element ? node : node.parentElement)
  }
  for (const kind of [Element.prototype, Range.prototype]) {
    const { getBoundingClientRect, getClientRects } = kind
    kind.getBoundingClientRect = function (this: Element | Range) {
      return inWindow(getBoundingClientRect.call(this as Element & Range), zoomAt(this))
    }
    kind.getClientRects = function (this: Element | Range) {
      const zoom = zoomAt(this)
      const rects = Array.from(getClientRects.call(this as Element & Range), (rect) => inWindow(rect, zoom))
      return Object.assign(rects, { item: (i: number) => rects[i] ?? null })
    }
  }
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
