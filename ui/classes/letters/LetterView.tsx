import { useDeferredValue, useLayoutEffect, useRef } from 'react'
import { fitPage, letterRoot } from './pages'

const LARGEST = 1.25
const BESIDE = 24

/** Changes only what differs from before: to lay out a large table takes longer than a key may. */
function show(root: ShadowRoot, html: string): void {
  const template = document.createElement('template')
  template.innerHTML = html
  const next = template.content.firstElementChild as HTMLElement
  const letter = root.firstElementChild as HTMLElement | null
  const table = letter?.querySelector('.class')
  if (!letter || !table || letter.childElementCount !== next.childElementCount) {
    root.replaceChildren(next)
    fitPage(next)
    return
  }
  const endOf = () => letter.lastElementChild!.getBoundingClientRect().bottom
  const end = endOf()
  const hasSameTable = next.querySelector('.class')?.isEqualNode(table)
  const parts = [...next.children]
  for (const [i, part] of [...letter.children].entries())
    if (!part.isEqualNode(parts[i])) part.replaceWith(parts[i])
  if (hasSameTable && Math.abs(endOf() - end) < 1) return
  letter.style.removeProperty('--fit')
  fitPage(letter)
}

/** A letter as it will be printed, as large as there is room. */
export function LetterView({ html: latest }: { html: string }) {
  // It follows the typing a moment later.
  const html = useDeferredValue(latest)
  const host = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => show(letterRoot(host.current!), html), [html])
  useLayoutEffect(() => {
    const sheet = host.current!
    const scale = () => {
      const letter = sheet.shadowRoot!.firstElementChild as HTMLElement
      const room = sheet.parentElement!.clientWidth - BESIDE
      sheet.style.zoom = String(Math.min(LARGEST, room / letter.offsetWidth))
    }
    const observer = new ResizeObserver(scale)
    observer.observe(sheet.parentElement!)
    scale()
    return () => observer.disconnect()
  }, [])
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls it
    <section className="letter-view" aria-label="Xem trước thông báo" tabIndex={0}>
      <div ref={host} />
    </section>
  )
}
